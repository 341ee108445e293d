/*
 * Lists the fields of an item's flat saved form, with the modifiers from the shared base, and of a
 * smaller form.
 */
#include "game/data/items/UpgradeItemFirestore.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

DERIVED_FIELDS(UpgradeItemFirestore, UpgradeItemModifiers, synergyType, itemType, ownerHeroName, tier,
               durabilityCurrent, lvlCurrent, currentPoints, isNew, isMarked, durabilityMax, createDate)
FIELDS(UpgradeItemChangeablesFirestore, ownerHeroName, isNew)

}  // namespace GVLEngine::Data
