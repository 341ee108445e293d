#pragma once
#include "game/battle/scripting/tutorials/CoachedLesson.h"

namespace GVLEngine::PlayState::Events {

// The coach comes while zombies attack Rira, and goes when they stop. If they never do, it never completes.
class IsRiraUnderAttackTrigger : public CoachedLesson {
public:
    Ref<GameEventStatus> completionTrigger;
    bool tryRestoreGUIOnEnd = false;

    float checkTimeElapsed = 0;
    bool underAttack = false;  // as it was tested last

    void CheckCompletion() override;
    void Complete() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
