#pragma once
#include "game/battle/scripting/tutorials/CoachedLesson.h"

namespace GVLEngine::PlayState::Events {

// The coach says what to do, until another node tells that it is done.
class SimpleJanaInstructionTutorialTrigger : public CoachedLesson {
public:
    Ref<GameEventStatus> completionTrigger;

    void CheckCompletion() override;
    DESCRIBED

private:
    void OnActivated() override;
};

}  // namespace GVLEngine::PlayState::Events
