#include "game/battle/objects/deployables/ElectricBogeyBehaviour.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Buildables::Outpost::ElectricBogey {

DERIVED_FIELDS(ElectricBogeyBehaviour, DeployedItem)

}  // namespace GVLEngine::Entity::Buildables::Outpost::ElectricBogey
