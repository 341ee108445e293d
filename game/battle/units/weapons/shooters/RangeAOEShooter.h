#pragma once
#include "game/battle/units/weapons/shooters/HeroShooter.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

// Strikes, shields or spurs everything in a circle around the aimed point.
class RangeAOEShooter : public HeroShooter {
public:
    void Shot() override;
    void Shot(Vector2 direction) override;
    void OnAreaDamage() override;
    void OnAreaShield() override;
    void OnAreaDamageMultiplier() override;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
