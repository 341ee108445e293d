#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"
#include "game/battle/scripting/waves/EnemyController.h"

namespace GVLEngine {
class EnemyGroupBehaviour;
}

// The small nodes about zombies that are in play.
namespace GVLEngine::PlayState::Events {

// Turns one zombie against the bus.
class EnemyStrategyChangeTrigger : public GameEventTrigger {
public:
    Ref<Entity::Enemy::EnemyAIBehaviour> enemyAI;
    DESCRIBED

private:
    void OnActivated() override;
};

// Waits until one zombie is hurt.
class EnemyHPCheckerTrigger : public GameEventTrigger {
public:
    Ref<Entity::Enemy::EnemyAIBehaviour> enemyAIBehaviour;
    bool isSpecificChecker = false;  // and has less than this share of its hit points
    float specificPercentage = 1;

    void CheckCompletion() override;
    DESCRIBED
};

// Waits until the listed zombies are gone. An entry needs only its `GO`.
class WaitingForKillEnemiesTrigger : public GameEventTrigger {
public:
    std::vector<Management::ControlledEnemyObject> enemyList;

    void CheckCompletion() override;
    DESCRIBED
};

// Also for all that are in play at its activation.
class WaitingForKillAllEnemiesTrigger : public WaitingForKillEnemiesTrigger {
public:
    DESCRIBED

private:
    void OnActivated() override;
};

class EliminateEnemyGroupTrigger : public GameEventTrigger {
public:
    Ref<EnemyGroupBehaviour> enemyGroupBehaviour;

    void CheckCompletion() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
