#include "game/battle/control/windows/SceneButtons.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine {

void LockSceneButtons() {}

}  // namespace GVLEngine
