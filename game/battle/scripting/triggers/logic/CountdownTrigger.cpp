/*
 * Runs a hold-out countdown. The visibility check shows the HUD clock once the node is active and
 * sets isTimerRunning, which the refresh and the completion check both wait for. Each refresh
 * takes off the frame's time, and the completion check ends the node when nothing is left.
 */
#include "game/battle/scripting/triggers/logic/CountdownTrigger.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/control/counters/CountdownUIBehaviour.h"
#include "game/battle/control/hud/GUIManager.h"

namespace GVLEngine::PlayState::Events {

using Management::GUI::GUIManager;

DERIVED_FIELDS(CountdownTrigger, GameEventTrigger, initialSurvivalTimeRemaining, objectsToDestroyAtComplete)

void CountdownTrigger::CheckVisibility() {
    Log::Message("CheckVisibility()");
    if (IsPaused()) return;
    Log::Message("Not paused");
    if (!eventStatus->isActive) return;
    GUIManager::SharedInstance->ShowCountdownUI();
    isTimerRunning = true;
}

void CountdownTrigger::Refresh() {
    GameEventTrigger::Refresh();
    if (IsPaused() || !isTimerRunning) return;
    if (timeRemaining <= 0) Log::Message("Time has run out!");
    // Stops at exactly zero, so the clock can't show a negative time.
    timeRemaining = std::max(timeRemaining - Time::Frame(), 0.0f);
    const int seconds = static_cast<int>(timeRemaining);
    const Ref<Text> display = GUIManager::SharedInstance->countdownUIBehaviour->timeValue;
    // With 125.7 seconds left, the cast gives 125 and the clock reads 02:05.
    display->text = fmt::format("{:02}:{:02}", seconds / 60, seconds % 60);
}

void CountdownTrigger::CheckCompletion() {
    if (!isTimerRunning) return;
    if (timeRemaining <= 0) return Complete();
    // Brings the clock back if it was hidden while the time still runs.
    if (!GUIManager::SharedInstance->countdownUI->IsActiveSelf()) GUIManager::SharedInstance->ShowCountdownUI();
}

// Also when another node ends it early, its clock leaves the screen.
void CountdownTrigger::Complete() {
    // A node that completes before its timer started leaves the HUD alone.
    if (std::exchange(isTimerRunning, false)) GUIManager::SharedInstance->HideCountdownUI();
    for (const Ref<SceneObject>& done : objectsToDestroyAtComplete) Destroy(done);
    GameEventTrigger::Complete();
}

}  // namespace GVLEngine::PlayState::Events
