#include "game/battle/control/counters/CountdownUIBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine {

FIELDS(CountdownUIBehaviour)

}  // namespace GVLEngine
