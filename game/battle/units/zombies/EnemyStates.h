#pragma once
#include "game/battle/units/movement/UnitState.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"

namespace GVLEngine::Entity::Tools {
enum class TARGET_TYPE;
}  // namespace GVLEngine::Entity::Tools

namespace GVLEngine::Entity::Enemy::States {

// A state of a zombie's body.
class EnemyStateBase : public Tools::UnitState<EnemyAIBehaviour> {
public:
    DESCRIBED

protected:
    void SwitchAttack(bool on);
    void StandWithAttack(bool on);
    void Face(float way);  // along x

private:
    void FaceVictim();
};

// One that decides. Twice a second it takes the step of the zombie's strategy. A check that answers true has acted,
// which ends the step.
class EnemyDecidingState : public EnemyStateBase {
public:
    float radarUpdateInterval = 0.5f, radarElapsed = 0;  // seconds of game time
    float moveAngle = 0;                                 // -180 to 180
    DESCRIBED

protected:
    virtual void RadarUpdate() = 0;
    void UpdateRadarWhenDue();
    bool IsMoving();  // then `moveAngle` says where to, and the zombie looks there

    // ---- what standing and running zombies do alike
    void PreAttack();
    void DropTarget();
    bool HasFixTargetReached();
    Ref<SceneObject> FindAlly(float range);
    bool TryAttackTheBus();
    void ApproachTheBus(Vector2 point);

    // ---- the places around an ally or a support item
    virtual bool GoAfter(Ref<SceneObject> entity, Tools::TARGET_TYPE type) = 0;
    bool GoAfterDeployable();
    bool HasPlaceAt(Ref<SceneObject> entity) const;
    bool TakePlaceAt(Ref<SceneObject> entity, Tools::TARGET_TYPE type);     // and sets off; false when none is free
    bool GoToItsPlaceAt(Ref<SceneObject> entity, Tools::TARGET_TYPE type);  // false when it is out of reach
};

// Stands.
class EnemyIdleState : public EnemyDecidingState {
public:
    void OnEnter() override;
    void OnUpdate() override;
    void RadarUpdate() override;

    void DoEatHeroStrategy();
    void DoDestroyEnemyBaseStrategy();
    void DoPassiveEnemyStrategy();
    bool OnIdleHasTargetReached();
    bool OnIdleIsDeployablesInChaseRange();
    bool OnIdleIsAnyOpponentCouldChased();
    bool OnIdleTryAutoTarget();
    bool OnIdleTryHealFriends();
    bool OnIdleHasFixTargetReached();
    void TryGoToTheFixPosition();
    DESCRIBED

protected:
    bool GoAfter(Ref<SceneObject> entity, Tools::TARGET_TYPE type) override;
};

// Runs.
class EnemyChaseState : public EnemyDecidingState {
public:
    bool hasBaseCampAttackPos = false;
    Vector2 baseCampAttackPos;  // the point of the bus that it makes for

    void OnEnter() override;
    void OnUpdate() override;
    void RadarUpdate() override;

    void DoEatHeroStrategy();
    void DoDestroyEnemyBaseStrategy();
    bool OnChaseHasTargetReached();
    bool OnChaseIsDeployablesInChaseRange();
    bool OnChaseIsAnyOpponentCouldChased();
    bool OnChaseHasFixTargetReached();
    DESCRIBED

protected:
    bool GoAfter(Ref<SceneObject> entity, Tools::TARGET_TYPE type) override;
};

// Both stand with the attack switched on.
class EnemyPreAttackState : public EnemyStateBase {
public:
    void OnEnter() override;
    DESCRIBED
};
class EnemyAttackState : public EnemyStateBase {
public:
    void OnEnter() override;
    DESCRIBED
};

class EnemyStunState : public EnemyStateBase {
public:
    float stunElapsed = 0;

    void OnEnter() override;
    void OnUpdate() override;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Enemy::States
