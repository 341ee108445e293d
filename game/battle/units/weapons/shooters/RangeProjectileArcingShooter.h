#pragma once
#include "game/battle/units/weapons/shooters/HeroShooter.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

// Throws a bullet to a point, or after a zombie.
class RangeProjectileArcingShooter : public HeroShooter {
public:
    void Shot() override;
    void Shot(Vector2 direction) override;
    void ShotBulletSimple();
    void ShotBullet();
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
