#pragma once
#include "game/battle/units/weapons/shooters/HeroShooter.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

// Fires a burst at everything in a sector, or sweeps it as long as the attack clip lasts.
class RangedSectorShooter : public HeroShooter {
public:
    Vector2 direction;

    void Shot(Vector2 aim) override;
    using HeroShooter::Shot;
    RefList<SceneObject> SelectEnemiesInSector();
    Ref<SceneObject> SelectEnemyOnLine(int degrees);
    void ShotBullets();
    engine::Routine ShotBullets(RefList<SceneObject> objects);
    engine::Routine ShotBulletsWithDuration2(std::string shotId);
    engine::Routine ShotBulletsWithDuration();
    engine::Routine ShotBulletsWithDuration(RefList<SceneObject> objects, std::string shotId);
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
