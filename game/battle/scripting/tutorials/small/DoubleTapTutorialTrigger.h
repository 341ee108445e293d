#pragma once
#include "game/battle/scripting/tutorials/CoachedLesson.h"

namespace GVLEngine::PlayState::Events {

// Lasts until three heroes are selected, in whichever way.
class DoubleTapTutorialTrigger : public CoachedLesson {
public:
    Ref<SceneObject> handCursorGO;  // taps by itself

    void CheckVisibility() override;
    void CheckCompletion() override;
    void Complete() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
