/*
 * Tells how far a zombie is from its target, forgets targets that are lost, and lays paths to
 * points on the graph. CheckTargets marks a target as reached, and the zombie's states use that
 * mark to tell one that has moved away from one still being approached.
 */
#include "game/battle/units/zombies/EnemyTargetChecker.h"

#include "engine/data/Fields.h"
#include "game/battle/Nearest.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/movement/Walk.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"

namespace GVLEngine::Entity::Enemy {

DERIVED_FIELDS(EnemyTargetChecker, TargetChecker)

void EnemyTargetChecker::OnFirstFrame() { ai = Get<EnemyAIBehaviour>(); }

void EnemyTargetChecker::CheckTargets() {
    if (!currentTarget) return;
    const Ref<SceneObject> entity = currentTarget->targetEntity;
    const Ref<Hero::HeroAIBehaviour> hero = entity ? entity->Get<Hero::HeroAIBehaviour>() : nullptr;
    // A POSITION target has no entity by nature, so a missing one counts as lost only for the
    // other types.
    if ((!entity && currentTarget->targetType != TARGET_TYPE::POSITION) || (hero && hero->IsInPanic())) {
        currentTarget = nullptr;
        return;
    }
    // A barrel is struck from where the zombie stands.
    if (currentTarget->targetType != TARGET_TYPE::EXPLOSIVE_BARREL && GetDistance() < 0.1f)
        currentTarget->hasReached = true;
}

float EnemyTargetChecker::GetDistance() const {
    if (!currentTarget) return anyDistance;
    const Vector3 here = object->Position();
    if (currentTarget->targetType == TARGET_TYPE::POSITION) return Distance(here, currentTarget->targetPosition);
    // Measured to the reserved place, not to the entity. Without a place the target is out of
    // every range.
    return currentTarget->attackerSlot ? Distance(here, currentTarget->attackerSlot->Position()) : anyDistance;
}

bool EnemyTargetChecker::IsDistanceOk() const { return ai && GetDistance() < ai->attackRange; }

bool EnemyTargetChecker::TryGetPath(Vector2 target) {
    pathIsUnderCalculating = true;
    const Ref<PathGraph> graph = PathGraph::SharedInstance;
    if (!graph) return true;
    // Both ends snap to walkable nodes, so a point that can't be walked on still leads somewhere
    // near it.
    startNode = graph->Nearest(object->Position(), {.walkableOnly = true});
    targetNode = graph->Nearest(target, {.walkableOnly = true});
    FollowPath(ai->GetAIPath(), graph->FindPath(startNode.position, targetNode.position));
    return true;
}

}  // namespace GVLEngine::Entity::Enemy
