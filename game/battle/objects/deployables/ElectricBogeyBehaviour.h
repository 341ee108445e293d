#pragma once
#include "game/battle/objects/deployables/DeployedItem.h"

namespace GVLEngine::Entity::Buildables::Outpost::ElectricBogey {

class ElectricBogeyBehaviour : public DeployedItem {
public:
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Buildables::Outpost::ElectricBogey
