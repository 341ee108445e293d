#pragma once
#include "game/battle/units/weapons/shooters/SectorShooter.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

// Sprays a sector for a second; every zombie in it burns, freezes or is poisoned.
class RangedSectorEmitterShooter : public SectorShooter {
public:
    Ref<SceneObject> emitter, effectGO;  // shown meanwhile, with the x axis along the spray

    void Shot(Vector2 aim) override;
    using SectorShooter::Shot;
    Routine StartEmitter(std::vector<Ref<SceneObject>> objects, std::string shotId);
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
