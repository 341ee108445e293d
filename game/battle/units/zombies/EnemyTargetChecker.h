#pragma once
#include "game/battle/units/targets/TargetChecker.h"

namespace GVLEngine::Entity::Enemy {

class EnemyAIBehaviour;

// Keeps a zombie's target after it has been reached, and drops one that is gone or down.
class EnemyTargetChecker : public Tools::TargetChecker {
public:
    Ref<EnemyAIBehaviour> ai;
    PathNode startNode, targetNode;
    bool pathIsUnderCalculating = false;

    void OnFirstFrame() override;
    void CheckTargets() override;
    float GetDistance() const;  // infinite without a target
    bool IsDistanceOk() const;
    bool TryGetPath(Vector2 target);
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Enemy
