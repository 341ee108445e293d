#include "game/battle/objects/deployables/ExplosiveBarrelBehaviour.h"

#include "engine/data/Fields.h"

namespace GVLEngine {

DERIVED_FIELDS(ExplosiveBarrelBehaviour, DeployedItem)

void ExplosiveBarrelBehaviour::Explode() { DeployedItem::Die(); }

}  // namespace GVLEngine
