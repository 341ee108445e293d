#include "game/battle/control/counters/ShieldCounter.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::PlayState::Management::GUI {

void ShieldCounter::Refresh() {}
Vector3 ShieldCounter::GetCurrencyIconPosition() const { return {}; }
FIELDS(ShieldCounter)

}  // namespace GVLEngine::PlayState::Management::GUI
