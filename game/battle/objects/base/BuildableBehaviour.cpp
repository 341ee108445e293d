#include "game/battle/objects/base/BuildableBehaviour.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Buildables {

ENUM(BUILDABLE_STATE, WAIT_FOR_APPEAR, BLUEPRINT, CONSTRUCTED)
FIELDS(BuildableBehaviour, states, timeNeedToOpen, body, UI, clickable, obstacle, buildingAreaGO)

}  // namespace GVLEngine::Entity::Buildables
