#pragma once
#include "game/battle/units/weapons/shooters/HeroShooter.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

// Throws a bullet to a point, or after a zombie. The bullet does the rest where it lands.
class RangeProjectileArcingShooter : public HeroShooter {
public:
    void Shot() override;
    void Shot(Vector2 direction) override;
    void ShotBulletSimple();  // at the target
    void ShotBullet();        // at the aimed point
    DESCRIBED

private:
    Ref<SceneObject> TakeBullet();
};

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
