/*
 * Drives a mission node through its life. Refresh runs each frame: it waits for the dependencies,
 * marks the node active and calls OnActivated through CheckVisibility, and from the next frame on
 * calls CheckCompletion. Complete ends it by setting the status and destroying the object, which
 * the nodes that depend on it read as done.
 */
#include "game/battle/scripting/framework/GameEventTrigger.h"

#include "engine/content/Companions.h"
#include "engine/data/Fields.h"
#include "game/battle/Lookup.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/windows/PausingWindow.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/framework/MissionDisplayManager.h"
#include "game/startup/audio/AudioManager.h"

#include <algorithm>

namespace GVLEngine::Utils {

using PlayState::Management::GUI::GUIManager;

FIELDS(GameEventTrigger, eventStatus, dependencies, hasSoundEffectOnAppear, hasSoundEffectOnComplete, pausableObject,
       showAsObjective, taskDescription)
COMPANIONS(GameEventTrigger, eventStatus, pausableObject)

void GameEventTrigger::OnFirstFrame() {
    Init();
    // Only matters for a node whose status is already active on its first frame; the others are
    // activated in Refresh.
    CheckVisibility();
    if (taskDescription.empty()) showAsObjective = false;
}

void GameEventTrigger::OnAreaEnter(Collider& other) {
    if (IsRunning()) OnTriggerEnter2DEvent(other);
}

void GameEventTrigger::OnAreaStay(Collider& other) {
    if (IsRunning()) OnTriggerStay2DEvent(other);
}

void GameEventTrigger::OnAreaLeave(Collider& other) {
    if (IsRunning()) OnTriggerExit2DEvent(other);
}

// Behind a window a node would take the input from it, and behind the end screen give the battle back.
static bool IsScriptHeld() { return PausingWindow::IsOneOpen() || PlayState::Management::MapDataManager::IsDecided(); }

void GameEventTrigger::Refresh() {
    if (IsScriptHeld()) return;
    // A held node stops here for good unless waitForComplete is cleared; a direct call of Complete
    // still ends it.
    if (IsPaused() || eventStatus->isComplete || eventStatus->waitForComplete) return;
    if (eventStatus->isActive) return CheckCompletion();
    if (!CheckDependencies()) return;
    if (hasSoundEffectOnAppear) PlayUISound("ObjectiveAppear");
    // Must be set before CheckVisibility, which calls OnActivated only for an active node.
    eventStatus->isActive = true;
    const Ref<GUIManager> gui = GUIManager::SharedInstance;
    if (showAsObjective && gui && gui->missionDisplayManager) gui->missionDisplayManager->TryAddNewObjective(this);
    CheckVisibility();
}

// An empty list passes, so such a node becomes active at its first refresh that isn't held or
// paused.
bool GameEventTrigger::CheckDependencies() { return std::ranges::all_of(dependencies, IsCompleteOrGone); }

void GameEventTrigger::CheckVisibility() {
    if (eventStatus->isActive) OnActivated();
}

void GameEventTrigger::Complete() {
    if (hasSoundEffectOnComplete) PlayUISound("ObjectiveComplete");
    // The status is written before the object goes, because WasCompleted reads its last value
    // afterwards.
    eventStatus->isActive = false;
    eventStatus->isComplete = true;
    Destroy(object);
}

Ref<PausableObject> GameEventTrigger::GetPausableObject() { return OnSameObject(*this, pausableObject); }

// The lookup has to come first, as the right side reads the field directly.
bool GameEventTrigger::IsPaused() { return !GetPausableObject() || pausableObject->isPaused; }

void CompleteAll(const std::vector<Ref<GameEventTrigger>>& triggers) {
    for (const Ref<GameEventTrigger>& trigger : triggers)
        if (trigger && !trigger->eventStatus->isComplete) trigger->Complete();
}

}  // namespace GVLEngine::Utils
