/*
 * Copies a weapon's values into a component: damage and critical values come from `lastParameter`,
 * collisions and miss chance from the row of the given level.
 */
#include "game/battle/units/weapons/Hit.h"

#include "engine/data/Fields.h"
#include "game/data/units/WeaponData.h"

namespace GVLEngine::Entity::Hero::Weapon {

FIELDS(Hit)

void Hit::SetHitData(Ref<WeaponData> weaponData, int heroLvl) {
    const WeaponParameter &row = weaponData->parameters.At(heroLvl), &last = weaponData->lastParameter;
    calculatedDamage = static_cast<float>(last.damageValue);
    // A row with 0 collisions still gives one hit.
    amountOfHit = std::max(row.amountOfCollisions, 1);
    critChance = last.critChance;
    critDamageModifier = last.critDamageModifier;
    missChance = row.missChance;
}

}  // namespace GVLEngine::Entity::Hero::Weapon
