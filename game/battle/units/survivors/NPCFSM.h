#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

class NPCAI;
class NPCPathFinderBehaviour;
class PausableObject;

enum class NPC_STATE { IDLE, MOVE, MOVE_TO_USE_OBJECT, CHASE, ATTACK, CINEMATIC_IDLE };

// Runs the routine of the current state, and then that of the next.
class NPCFSM : public Component {
public:
    NPC_STATE states{};
    Ref<PausableObject> pausableObject;
    NPC_STATE savedState{};
    Ref<NPCAI> npcAI;
    Ref<NPCPathFinderBehaviour> npcPathFinderBehaviour;

    void OnFirstFrame() override;
    void SaveState() { savedState = states; }
    void ContinueFromSavedState() { states = savedState; }
    void Become(NPC_STATE state);  // in the pose of a cinematic: afterwards
    void FollowTargetEnemy();
    void UpdateRadar();
    DESCRIBED

private:
    bool IsPaused() const;
    bool IsAt(Ref<SceneObject> door) const;
    void Arrive();
    Routine Run();
    Routine Idle();
    Routine Move();
    Routine MoveToUseObject();
    Routine CinematicIdle();
};

}  // namespace GVLEngine
