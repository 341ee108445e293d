#pragma once
#include "game/battle/units/weapons/shooters/HeroShooter.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

// A straight shot that hits at once, through one object after the other or around the target.
class RangedProjectileLinearShooter : public HeroShooter {
public:
    void Shot() override;
    void Shot(Vector2 direction) override;
    void ShotBullet(Vector2 direction);
    std::vector<Ref<SceneObject>> SelectEnemiesOnShootingRay(Vector2 direction);
    void OnImpact_Enemy_SingleDamage(const std::vector<Ref<SceneObject>>& objects);
    void OnImpact_Enemy_AreaDamage(Vector2 centre);
    DESCRIBED

private:
    Vector2 ExplosionCentre(Vector2 direction);
};

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
