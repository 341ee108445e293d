#pragma once
#include "game/battle/units/weapons/shooters/HeroShooter.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

// A straight shot that hits at once, through one object after the other or around the target.
class RangedProjectileLinearShooter : public HeroShooter {
public:
    void Shot() override;
    void Shot(Vector2 direction) override;
    void ShotBullet(Vector3 direction);
    RefList<SceneObject> SelectEnemiesOnShootingRay(Vector2 direction);
    void OnImpact_Enemy_SingleDamage(RefList<SceneObject> objects, std::string shotId);
    void OnImpact_Enemy_AreaDamage(std::string shotId);
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
