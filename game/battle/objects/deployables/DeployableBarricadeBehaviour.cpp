#include "game/battle/objects/deployables/DeployableBarricadeBehaviour.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Buildables::Outpost::Barricade {

DERIVED_FIELDS(DeployableBarricadeBehaviour, DeployedItem)

}  // namespace GVLEngine::Entity::Buildables::Outpost::Barricade
