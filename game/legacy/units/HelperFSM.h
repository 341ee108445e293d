#pragma once
#include "game/legacy/units/RoutineMachine.h"

namespace GVLEngine::Entity::Deprecated {

class HelperAI;

enum class HELPER_STATE { IDLE, MOVE, CHASE, ATTACK, CINEMATIC_IDLE };

// A helper fights what comes near, and otherwise strolls around its master.
class HelperFSM : public RoutineMachine<HELPER_STATE> {
public:
    Ref<HelperAI> helperAI;

    void OnFirstFrame() override;

    void UpdateRadar() override;
    void CalledByMaster();  // to somewhere near the master's goal
    DESCRIBED

private:
    Routine RoutineOf(HELPER_STATE state) override;
    Routine Idle();
    Routine Move();
    Routine Chase();
    Routine Attack();
    void WalkTo(Vector2 point);
};

class HelperPathFinderBehaviour : public PathFinderBehaviour {
public:
    Ref<HelperFSM> helperFSM;
    Ref<HelperAI> helperAI;

    void InitEntityParameters() override;
    void SetFSMToIDLE() override { helperFSM->states = HELPER_STATE::IDLE; }
    void SetEntityDirectionX(float direction) override;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Deprecated
