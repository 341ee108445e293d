#pragma once
#include "game/battle/units/weapons/shooters/HeroShooter.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

// Strikes the nearest zombie or all around the hero, or helps the squad.
class MeleeShooter : public HeroShooter {
public:
    void Shot() override;
    void Shot(Vector2 direction) override;
    void OnSingleDamage() override;
    void OnAreaDamage() override;
    void OnSingleShield() override;
    void OnAreaHeal() override;
    void OnAreaStun() override;
    void OnAreaMechanicMultiplier() override;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
