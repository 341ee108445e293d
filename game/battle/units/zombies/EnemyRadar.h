#pragma once
#include "engine/paths/PathGraph.h"
#include "game/battle/Common.h"

namespace GVLEngine {
struct DeployableObject;
}

namespace GVLEngine::Entity::Enemy {

class EnemyAIBehaviour;

// Finds what a zombie can attack or help, around its attack point. Heroes that are down or sit in a turret are no prey.
class EnemyRadar : public Component {
public:
    Ref<SceneObject> attackPoint;
    engine::NodeFilter constraint;
    PathNode startNode, targetNode;
    std::vector<PathNode> gnList;
    Ref<EnemyAIBehaviour> enemyAIBehaviour;

    void OnFirstFrame() override;

    Ref<SceneObject> FindClosestPlayerAllies(float min, float max);
    Ref<SceneObject> FindClosestPlayerAllies(float min, float max, HeroType filter);
    Ref<SceneObject> FindClosestPlayerAllies(float min, float max, bool isAttackerCountCounts);
    DeployableObject FindClosestDeployableObject(float min, float max);  // without a body when there is none
    Ref<SceneObject> FindClosestBarricade(float min, float max);
    RefList<SceneObject> FindAllDestructablesInRange(float min, float max);
    RefList<SceneObject> FindAllFriendsInRange(float min, float max);

    void SetConstrain();
    bool IsTargetReachable();
    void InitAttackPoint(Ref<SceneObject> point) { attackPoint = point; }
    Ref<EnemyAIBehaviour> GetEnemyAIBehaviour();
    DESCRIBED

private:
    Vector3 Centre() const;
    template <class Accepts>
    Ref<SceneObject> FindClosestAlly(float min, float max, Accepts accepts) const;
};

}  // namespace GVLEngine::Entity::Enemy
