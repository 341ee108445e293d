#pragma once
#include "game/battle/objects/deployables/DeployedItem.h"

namespace GVLEngine::Data {
struct ExpBarrelData;
}

namespace GVLEngine {

// Blows up when it is shot or broken.
class ExplosiveBarrelBehaviour : public DeployedItem {
public:
    Ref<Data::ExpBarrelData> originalExpBarrelData;
    float hitMultiplier = 0.5f;  // from one hero to the next
    Ref<SceneObject> hitEffect;  // its tag names the pooled effect
    Ref<Sound> explosionSound;

    float aoe = 300 / pixelsPerUnit;
    int damageOnMonster = 1000, damageOnHeroes = 10;

    void OnFirstFrame() override;

    void Explode();
    void Die() override { Explode(); }
    DESCRIBED

private:
    void HurtHeroes();
};

}  // namespace GVLEngine
