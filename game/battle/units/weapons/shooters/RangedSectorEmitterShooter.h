#pragma once
#include "game/battle/units/weapons/shooters/HeroShooter.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

// Sprays a sector for a second; every zombie in it burns, freezes or is poisoned.
class RangedSectorEmitterShooter : public HeroShooter {
public:
    Vector2 direction;
    Ref<SceneObject> emitter, effectGO;

    void Shot(Vector2 aim) override;
    using HeroShooter::Shot;
    RefList<SceneObject> SelectEnemiesInSector();
    engine::Routine StartEmitter(RefList<SceneObject> objects, std::string shotId);
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
