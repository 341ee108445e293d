#pragma once
#include "engine/ui/layout/RectPlace.h"
#include "game/Common.h"

namespace GVLEngine::Utils {

// Darkens the screen but for a hole around one object. It is laid out once each time that it is shown,
// and again when the window changes its shape.
class TutorialCoverBehaviour : public Component {
public:
    Ref<engine::RectPlace> cTopTr, cBottomTr, cLeftTr, cRightTr, cMaskTr;  // all anchored to the whole screen
    Ref<SceneObject> tutorializedGO;
    Ref<AnimationMachine> animator;

    bool done = false;

    void OnFrame() override;
    void OnDisable() override { done = false; }

    void SetTutorializedGO(Ref<SceneObject> revealed) { tutorializedGO = revealed; }
    DESCRIBED

private:
    bool IsWhole() const { return cTopTr && cBottomTr && cLeftTr && cRightTr && cMaskTr; }
};

}  // namespace GVLEngine::Utils
