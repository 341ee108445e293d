/*
 * Registers the pause flag, which others read; nothing here acts on it.
 */
#include "game/battle/objects/common/PausableObject.h"

#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(PausableObject, isPaused)

}  // namespace GVLEngine
