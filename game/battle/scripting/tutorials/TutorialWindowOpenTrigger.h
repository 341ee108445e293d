#pragma once
#include "game/battle/scripting/tutorials/BattleLesson.h"

namespace GVLEngine::PlayState::Events {

// Opens a page over the paused battle, as soon as the player is neither building nor aiming, and ends with that page.
class TutorialWindowOpenTrigger : public BattleLesson {
public:
    Ref<SceneObject> tutorialWindowPrefab;  // it has to destroy itself
    bool tryRestoreGUIOnEnd = false;
    float waitBeforeStart = 0;  // game seconds
    bool setContinueTextOff = false;

    bool isWaitingEnded = false;
    Ref<SceneObject> instantiatedWindow;

    void CheckCompletion() override;
    void Complete() override;
    DESCRIBED

private:
    void OnActivated() override { StartRoutine(Waiting()); }
    Routine Waiting();
    void OpenWindow();
};

}  // namespace GVLEngine::PlayState::Events
