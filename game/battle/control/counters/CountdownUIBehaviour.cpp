/*
 * Lists the countdown's text as a field and holds no logic.
 */
#include "game/battle/control/counters/CountdownUIBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"

namespace GVLEngine {

FIELDS(CountdownUIBehaviour, timeValue)

}  // namespace GVLEngine
