/*
 * Declares the shared component through which other code adds a button for a tutorial window.
 */
#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::GUI {

// The row of info buttons.
class TutorialButtonsBehaviour : public Component {
public:
    // Set in OnWake(), so callers must come after that.
    static Ref<TutorialButtonsBehaviour> SharedInstance;

    Ref<SceneObject> tutorialButtonPrefab;

    void OnWake() override;

    void AddTutorialButton(Ref<SceneObject> tutorialWindowPrefab);
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::GUI
