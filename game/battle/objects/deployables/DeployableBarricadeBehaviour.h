#pragma once
#include "game/battle/objects/deployables/DeployedItem.h"

namespace GVLEngine::Entity::Buildables::Outpost::Barricade {

class DeployableBarricadeBehaviour : public DeployedItem {
public:
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Buildables::Outpost::Barricade
