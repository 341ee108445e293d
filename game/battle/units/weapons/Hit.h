#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero::Weapon {

// The hit values of a weapon.
class Hit : public Component {
public:
    float calculatedDamage = 0;
    int amountOfHit = 0;
    float critChance = 0, critDamageModifier = 0, missChance = 0;

    void SetHitData(Ref<WeaponData> weaponData, int heroLvl);
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::Weapon
