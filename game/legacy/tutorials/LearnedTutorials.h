#pragma once
#include "game/Common.h"

namespace GVLEngine::PlayState::Events::Deprecated {

// Opens the page on selecting heroes, for a button of the scene.
class LearnedTutorials : public Component {
public:
    static Ref<LearnedTutorials> SharedInstance;

    Ref<SceneObject> heroSelectTutorialWindowPrefab;
    Ref<SceneObject> instantiatedWindow;

    void OnWake() override;
    void OpenHeroSelectTutorialWindow();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events::Deprecated
