#pragma once
#include "engine/paths/PathGraph.h"
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Tools {

enum class TARGET_TYPE {
    NO_TARGET, POSITION, ENEMY, CRATE, BARRICADE, SUPPLY, CLICKABLE_EVENT_OBJECT, DOOR, TURRET, EXPLOSIVE_BARREL,
    ELECTRIC_BOGEY,
};

// What a unit is heading for. The unit, its target checker and its path follower share one.
struct Target {
    TARGET_TYPE targetType{};
    Ref<SceneObject> targetEntity;  // none for a position
    PathNode targetNode;
    Vector3 targetPosition;
    Ref<SceneObject> attackerSlot;  // reserved for this unit around the entity
    bool hasReached = false;        // only checkers that keep a reached target set it
};

}  // namespace GVLEngine::Entity::Tools
