#include "game/battle/control/hud/HordeUIBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine {

void HordeUIBehaviour::OnFrame() {}
void HordeUIBehaviour::PlayKongSound() {}
void HordeUIBehaviour::PlayWarningSound() {}
FIELDS(HordeUIBehaviour)

}  // namespace GVLEngine
