#include "game/battle/objects/deployables/InteractiveTurretBehaviour.h"

#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(InteractiveTurretBehaviour)

void InteractiveTurretBehaviour::TryUse(Ref<SceneObject> newUser) {
    if (CheckIfEmpty()) user = newUser;
}

}  // namespace GVLEngine
