#pragma once
#include "game/battle/objects/deployables/DeployedItem.h"

namespace GVLEngine::Entity::Buildables::Outpost::Turret {

class DeployableTurretBehaviour : public DeployedItem {
public:
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Buildables::Outpost::Turret
