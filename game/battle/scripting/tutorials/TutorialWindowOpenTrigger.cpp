/*
 * Waits for a quiet moment, pauses the battle, hides the HUD and opens a window, then completes
 * when that window is gone. A routine does the waiting and opening, while the repeated completion
 * check watches the reference to the window; completing resumes the game and, if asked, brings the
 * HUD back.
 */
#include "game/battle/scripting/tutorials/TutorialWindowOpenTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"
#include "game/battle/control/input/ClickManager.h"

namespace GVLEngine::PlayState::Events {

using Management::GUI::GUIManager;
using Management::GUI::Outpost::OutpostUIBehaviour;

DERIVED_FIELDS(TutorialWindowOpenTrigger, BattleLesson, tutorialWindowPrefab, tryRestoreGUIOnEnd, waitBeforeStart,
               setContinueTextOff)

static bool IsPlayerBusy() {
    const Ref<OutpostUIBehaviour> ring = OutpostUIBehaviour::SharedInstance;
    return (ring && ring->outpostUI->IsActiveSelf()) || ClickManager::IsAiming();
}

void TutorialWindowOpenTrigger::CheckCompletion() {
    // Before the opening the reference is empty too, so the flag tells "not yet open" from "closed
    // again". Without a prefab nothing is opened, and the next check after the wait completes the
    // lesson.
    if (isWaitingEnded && !instantiatedWindow) Complete();
}

void TutorialWindowOpenTrigger::Complete() {
    GUIManager::SharedInstance->ResumeGame();
    if (tryRestoreGUIOnEnd) GUIManager::SharedInstance->TryShowGUI();
    BattleLesson::Complete();
}

Routine TutorialWindowOpenTrigger::Waiting() {
    while (IsPlayerBusy()) co_await NextFrame();
    // The player may start building or aiming during this delay, which is why the same test
    // follows it once more.
    co_await Seconds(waitBeforeStart);
    while (IsPlayerBusy()) co_await NextFrame();
    OpenWindow();
}

void TutorialWindowOpenTrigger::OpenWindow() {
    const Ref<GUIManager> gui = GUIManager::SharedInstance;
    gui->PauseGame();
    if (setContinueTextOff) gui->SetCinematicContinueBubbleOff();
    gui->TryHideGUI();
    if (tutorialWindowPrefab) instantiatedWindow = MakeCopy(tutorialWindowPrefab, gui->windows);
    isWaitingEnded = true;
}

}  // namespace GVLEngine::PlayState::Events
