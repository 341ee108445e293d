#pragma once
#include "game/battle/objects/deployables/DeployedItem.h"

namespace GVLEngine {

class ExplosiveBarrelBehaviour : public DeployedItem {
public:
    void Explode();
    void Die() override { Explode(); }
    DESCRIBED
};

}  // namespace GVLEngine
