#include "game/battle/control/windows/InfoWindowBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine {

void InfoWindowBehaviour::Close() {}
void InfoWindowBehaviour::Shake() {}
FIELDS(InfoWindowBehaviour)

}  // namespace GVLEngine
