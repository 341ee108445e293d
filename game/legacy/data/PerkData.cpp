/*
 * Lists the perk fields and the names of the perk types for the engine's field macros; there is no
 * perk logic here.
 */
#include "game/legacy/data/PerkData.h"

#include "engine/data/Fields.h"

namespace GVLEngine {

ENUM(PerkType, MODIFIER, HELPER)
FIELDS(PerkParameter, staminaMultiplier, missChanceMultiplier, attackMultiplier, speedMultiplier, delayModifier,
       helperStamina, helperSpeed, helperDamage, helperDelay, helperAttackRange, helperChaseRange)
FIELDS(PerkData, name, cardPrefab, type, description, moddedWeaponName, helperPrefab, helperMasterName, perkParameters)

}  // namespace GVLEngine
