#include "game/battle/control/windows/IngameOptionCard.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::PlayState::Management::GUI {

void IngameOptionCard::OnFirstFrame() {}
void IngameOptionCard::Select() {}
FIELDS(IngameOptionCard)
void IngameOptionCard::Mark(bool) {}

}  // namespace GVLEngine::PlayState::Management::GUI
