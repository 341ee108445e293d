#include "game/startup/ui/CameraShake.h"

#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(CameraShake)

}  // namespace GVLEngine
