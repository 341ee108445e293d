#include "game/battle/objects/deployables/DeployableTurretBehaviour.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Buildables::Outpost::Turret {

DERIVED_FIELDS(DeployableTurretBehaviour, DeployedItem)

}  // namespace GVLEngine::Entity::Buildables::Outpost::Turret
