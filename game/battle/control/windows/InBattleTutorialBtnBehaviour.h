#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::GUI {

// An info button: it opens its window once, and goes.
class InBattleTutorialBtnBehaviour : public Component {
public:
    Ref<SceneObject> tapHereLabelGO;  // until any info button of the mission was used
    Ref<AnimationMachine> animator;

    Ref<SceneObject> tutorialWindowPrefab;

    void OnFrame() override { ShowLabel(); }

    void Init(Ref<SceneObject> windowPrefab);
    void PointerDown();
    void PointerClick();
    DESCRIBED

private:
    void ShowLabel();
};

}  // namespace GVLEngine::PlayState::Management::GUI
