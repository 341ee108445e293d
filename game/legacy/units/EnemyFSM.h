/*
 * Declares how an old enemy decides and how it walks. The state machine hands out a routine for a
 * state through `RoutineOf`, and the path finder beside it can put the shared `states` field back
 * to IDLE.
 */
#pragma once
#include "game/battle/objects/common/LoopSound.h"
#include "game/legacy/units/RoutineMachine.h"

namespace GVLEngine::Entity::Enemy::Deprecated {

using namespace Entity::Deprecated;
class EnemyAI;

enum class ENEMY_STATE { IDLE, CHASE, ATTACK, CINEMATIC_IDLE, KNOCKBACKED };

// An old enemy waits until an ally comes near, and follows it for as long as it stays so.
class EnemyFSM : public RoutineMachine<ENEMY_STATE> {
public:
    Ref<EnemyAI> enemyAI;

    void OnFirstFrame() override;
    // Silences the loop whatever state the enemy was in when it was disabled.
    void OnDisable() override { footsteps.Stop(); }

    void UpdateRadar() override;
    DESCRIBED

private:
    Routine RoutineOf(ENEMY_STATE state) override;
    Routine Idle();
    Routine Chase();
    Routine Attack();
    Routine StandStill(ENEMY_STATE state);
    void PickAnyAlly();
    bool HasPreyWithin(float distance) const;

    LoopSound footsteps;
};

class EnemyPathFinderBehaviour : public PathFinderBehaviour {
public:
    Ref<EnemyFSM> enemyFSM;
    Ref<EnemyAI> enemyAI;

    void InitEntityParameters() override;
    // Writes the field and nothing more; no routine is started or stopped here.
    void SetFSMToIDLE() override { enemyFSM->states = ENEMY_STATE::IDLE; }
    void SetEntityDirectionX(float direction) override;
    void SetEntityDirectionY(float direction) override;
    void ClearTarget() override;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Enemy::Deprecated
