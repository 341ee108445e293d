#pragma once
#include "game/battle/units/movement/UnitState.h"
#include "game/battle/units/survivors/NPCAIBehaviour.h"

namespace GVLEngine::Entity::NPC {

// A state of a survivor's body.
class NPCStateBase : public Tools::UnitState<NPCAIBehaviour> {
public:
    DESCRIBED

protected:
    bool IsWalking();  // its path agent wants to go somewhere
    void Run(float moveAngle);
};

class NPCIdleState : public NPCStateBase {
public:
    float moveAngle = 0;  // of the walk, from the x axis, 0 to 180

    void OnUpdate() override;
    DESCRIBED
};

class NPCRunState : public NPCStateBase {
public:
    float moveAngle = 0;  // -180 to 180, positive upwards

    void OnUpdate() override;
    DESCRIBED
};

// Until the survivor is healed.
class NPCWoundedIdleState : public NPCStateBase {
public:
    void OnEnter() override;
    void OnUpdate() override;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::NPC
