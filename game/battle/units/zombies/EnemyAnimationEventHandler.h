#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Enemy {

class EnemyAIBehaviour;

// Turns the events of the attack clips into blows and transformations.
class EnemyAnimationEventHandler : public Component {
public:
    Ref<EnemyAIBehaviour> ai;

    void OnFirstFrame() override;
    void DoDamage();
    void TransformIntoEnemy();
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Enemy
