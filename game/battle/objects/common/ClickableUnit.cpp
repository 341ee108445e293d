/*
 * Registers the one field that leads from a touched place to its unit.
 */
#include "game/battle/objects/common/ClickableUnit.h"

#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(ClickableUnit, unitRef)

}  // namespace GVLEngine
