/*
 * Tells the engine's data layer the values of the two supply enums and the members of
 * `SupplyData`, in the order in which the header declares them.
 */
#include "game/battle/objects/supplies/SupplyData.h"

#include "engine/audio/Sound.h"
#include "engine/data/Fields.h"

namespace GVLEngine {

ENUM(SUPPLY_TYPE, PLAYER, COMMON, HERO)
ENUM(SUPPLY_CLASS, AMMO, SHIELD, EXPLOSIVE, PETROL, HEALTH_PACK, KEY, JUNK_BOX, LEGENDARY_BOX)
FIELDS(SupplyData, supplyType, supplyClass, gameObject, supplyName, accessDeniedPrefab, value, volume, lootContent,
       appearSound, takeUpSound, useSound, secondaryUseSound)

}  // namespace GVLEngine
