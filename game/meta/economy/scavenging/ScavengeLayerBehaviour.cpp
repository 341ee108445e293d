/*
 * Opens the scavenger screen and decides which of its three state objects is visible. The state is
 * derived from the stored expedition, so the other parts change that data first and then call
 * ShowChange to read it again, flash and redraw. A player who has neither learned the menu nor has
 * finds waiting is put on the tutorial expedition instead.
 */
#include "game/meta/economy/scavenging/ScavengeLayerBehaviour.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/meta/economy/scavenging/Expedition.h"
#include "game/meta/economy/scavenging/ExplorationInfoWindow.h"

namespace GVLEngine::LocationStage::Scavenge {

DERIVED_FIELDS(ScavengeLayerBehaviour, CoachedLayer, selectionStateGO, executionStateGO, evaluationStateGO, flashGO,
               infoTr, infoBgPrefab)

Ref<ScavengeLayerBehaviour> ScavengeLayerBehaviour::SharedInstance;

void ScavengeLayerBehaviour::OnFirstFrame() {
    BecomeShared(SharedInstance, this);
    const bool isKnown = DataManager::SharedInstance->GlobalLearningData()->HasLearned(
        Data::GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_TAP_SCAVENGER_MENU);
    // The first expedition may have ended while the screen was closed.
    if (isKnown || !Expedition().currentRewards.rewards.empty()) {
        RefreshScavengerState();
        Redraw();
    } else if (!std::exchange(tutorialStared, true)) {
        // At most once for this object, and it redraws through ShowChange itself.
        DoSendTutorialScavenge();
    }
}

void ScavengeLayerBehaviour::RefreshScavengerState() {
    using enum ScavengerState;
    // Finds come first: while some are unclaimed they are shown, whatever exploration is stored.
    // Only without them does the ID decide between choosing and waiting.
    if (!Expedition().currentRewards.rewards.empty()) currentScavengerState = EVALUATION;
    else currentScavengerState = Expedition().currentExplorationID == noExploration ? SELECTION : EXECUTION;
}

void ScavengeLayerBehaviour::Flash() { flashGO->SetActive(true); }

void ScavengeLayerBehaviour::Redraw() {
    // The order must match ScavengerState, whose value is the index: SELECTION is 0, EXECUTION 1
    // and EVALUATION 2.
    const Ref<SceneObject> states[] = {selectionStateGO, executionStateGO, evaluationStateGO};
    for (const Ref<SceneObject>& state : states) state->SetActive(false);
    states[static_cast<int>(currentScavengerState)]->SetActive(true);
}

void ScavengeLayerBehaviour::ShowChange() {
    RefreshScavengerState();
    Flash();
    Redraw();
}

void ScavengeLayerBehaviour::ShowExplorationInfoWindow(int explorationID) {
    // Removes the window of an earlier tap, so that only one is open.
    Destroy(infoBgGO);
    infoBgGO = MakeCopy(infoBgPrefab, infoTr);
    infoBgGO->Get<ExplorationInfoWindow>()->Show(explorationID);
}

void ScavengeLayerBehaviour::DoSendTutorialScavenge() {
    Expedition().currentExplorationID = tutorialExploration;
    // On a later opening the start date is already there, so the timer runs on and the stored
    // rewards stay untouched.
    if (TrySetStartDate()) Expedition().currentRewards = {};
    Log::Message(Expedition().startDateStr);
    ShowChange();
}

}  // namespace GVLEngine::LocationStage::Scavenge
