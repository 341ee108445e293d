#pragma once
#include "game/battle/units/weapons/shooters/HeroShooter.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

// What the attacks on a sector in front of the hero share.
class SectorShooter : public HeroShooter {
public:
    Vector2 direction;  // of the current shot

    void Shot(Vector2 aim) override;
    using HeroShooter::Shot;
    std::vector<Ref<SceneObject>> SelectEnemiesInSector();

protected:
    void HoldBaseWeapon();  // its reload starts anew, so it can't fire meanwhile
};

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
