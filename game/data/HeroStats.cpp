// A hero's and its weapons' stats with equipment.
#include "game/data/HeroData.h"
#include "game/data/WeaponData.h"

namespace GVLEngine::Data {

void CharacterParameter::SetWithUpgradeItems(const CharacterParameter& row, const ItemList& /*not counted yet*/) {
    stamina = row.stamina;
    for (const DamageType type : resistibleDamageTypes) resists.Set(*this, type, resists.Of(row, type));
}

void WeaponParameter::SetWithUpgradeItems(const WeaponParameter& row, const ItemList& /*not counted yet*/) {
    coolDown = row.coolDown;
    critChance = row.critChance;
    critDamageModifier = row.critDamageModifier;
    damageValue = row.damageValue;
    postAttack = row.postAttack;
}

}  // namespace GVLEngine::Data
