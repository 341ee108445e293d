/*
 * Leads the player from tapping an outpost to placing the taught item. Each check looks at two
 * states, ring open and item being placed: with neither, the hand taps and the deploy lesson is
 * off; with either, the hand rests. While something is being placed, the deploy lesson is switched
 * on or dropped. The node finishes once that lesson is complete or gone, or once its deploy point
 * is gone while the ring is closed.
 */
#include "game/battle/scripting/tutorials/outposts/SelectingOutpostFunctionTrigger.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/OutpostFunctionBehaviour.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/input/IE_OnOutpostUsage.h"
#include "game/battle/scripting/tutorials/outposts/DeployTutorialTrigger.h"
#include "game/battle/scripting/tutorials/Hands.h"

namespace GVLEngine::PlayState::Events {

using Management::GUI::Outpost::OutpostUIBehaviour;

DERIVED_FIELDS(SelectingOutpostFunctionTrigger, OutpostLesson, handCursorGO, targetGO, deployEventTriggerRef)

// Nobody is asked for what his ring lacks.
bool SelectingOutpostFunctionTrigger::CheckDependencies() {
    if (!OutpostLesson::CheckDependencies()) return false;
    if (OutpostUIBehaviour::SharedInstance->CheckIfDeployableIsHere(deployableData)) return true;
    // Both lessons end here, so that neither waits for an item that the ring cannot offer.
    DropDeployLesson("Azért nincs tutorial, nincs itt a turret");
    Complete();
    return false;
}

void SelectingOutpostFunctionTrigger::OnActivated() {
    ShowCoach();
    tapping = StartRoutine(Tapping());
    if (deployEventTriggerRef)
        ClickManager::SharedInstance->inputEventsOnOutpostUsage->deployPoint = deployEventTriggerRef->deployPointTr;
}

void SelectingOutpostFunctionTrigger::CheckCompletion() {
    // Comes first because the lines below use the deploy lesson without testing it. After
    // DropDeployLesson() has marked that lesson complete, the next check ends this node here.
    if (!deployEventTriggerRef || deployEventTriggerRef->eventStatus->isComplete) return Finish();
    const bool isRingOpen = OutpostUIBehaviour::SharedInstance->outpostUI->IsActiveSelf();
    const bool isPlacing = ClickManager::IsIn(ControlMode::ON_OUTPOST_USAGE);
    if (!isRingOpen && !deployEventTriggerRef->deployPointTr) {
        SwitchDeployLesson(true);
        return Finish();
    }
    // Looked up while the ring is open, so that GuidePlacing() still has the button afterwards.
    if (isRingOpen) FindFunctionButton();
    if (isRingOpen || isPlacing) {
        StopTapping();
    } else {
        // A running routine is left alone; starting one at each check would begin its half-second
        // wait anew.
        if (!tapping.IsRunning()) tapping = StartRoutine(Tapping());
        SwitchDeployLesson(false);
    }
    if (isPlacing) GuidePlacing();
}

// Also when another node ends it: no mark that is out of sight may limit building.
void SelectingOutpostFunctionTrigger::Complete() {
    StopTapping();
    ClickManager::SharedInstance->inputEventsOnOutpostUsage->deployPoint = nullptr;
    OutpostLesson::Complete();
}

void SelectingOutpostFunctionTrigger::GuidePlacing() {
    // With one slot, the lesson goes on only if the found button has its `on` object active. With
    // two or more it is dropped.
    if (SlotCount() >= 2) DropDeployLesson("Azért nincs tutorial, mert egynél több deployable van már unlockolva");
    else if (outpostFunctionBehaviour && outpostFunctionBehaviour->on->IsActiveSelf()) SwitchDeployLesson(true);
}

void SelectingOutpostFunctionTrigger::SwitchDeployLesson(bool on) {
    deployEventTriggerRef->eventStatus->isActive = on;
    deployEventTriggerRef->object->SetActive(on);
}

void SelectingOutpostFunctionTrigger::DropDeployLesson(const char* reason) {
    Log::Warning(reason);
    ClickManager::SharedInstance->inputEventsOnOutpostUsage->deployPoint = nullptr;
    if (deployEventTriggerRef) deployEventTriggerRef->eventStatus->isComplete = true;
}

void SelectingOutpostFunctionTrigger::Finish() {
    Log::Warning("Complete");
    Complete();
}

void SelectingOutpostFunctionTrigger::StopTapping() {
    tapping.Stop();
    SetActive(handCursorGO, false);
}

Routine SelectingOutpostFunctionTrigger::Tapping() {
    co_await Seconds(0.5);
    co_await TapRhythm(handCursorGO, targetGO);
}

}  // namespace GVLEngine::PlayState::Events
