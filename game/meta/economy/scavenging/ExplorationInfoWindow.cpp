/*
 * Shows one expedition's duration and chances, then starts it. Sending first writes the choice and
 * a local start date into the shared expedition, then lets the store replace that date, and only
 * then switches the screen and removes the window.
 */
#include "game/meta/economy/scavenging/ExplorationInfoWindow.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/meta/economy/scavenging/Expedition.h"
#include "game/meta/economy/scavenging/ScavengeLayerBehaviour.h"
#include "game/save/GameSaveManager.h"

namespace GVLEngine::LocationStage::Scavenge {

using SaveGame::GameSaveManager;

DERIVED_FIELDS(ExplorationInfoWindow, RewardChances, durationTxt, timeUnitTxt)
OPERATIONS(ExplorationInfoWindow, Send, Close)

namespace {

// The store's clock says when the expedition began. Where it can't, the device's does.
Routine StoreAndReadBack() {
    // A copy, because reading back overwrites the shared expedition.
    const Data::ScavengerSaveableMetaData sent = Expedition();
    try {
        co_await GameSaveManager::SharedInstance->SaveScavengeDataToFirestore();
        co_await GameSaveManager::SharedInstance->TrySyncronizeScavengerDataFromFirestore();
        // The answer counts only if it names the same expedition and has a start date. Otherwise,
        // as after an exception, the copy is put back and the device's date stands.
        if (Expedition().currentExplorationID == sent.currentExplorationID && Expedition().startDate) co_return;
    } catch (const std::exception& error) {
        Log::Warning(std::string("The start of the expedition could not be read back: ") + error.what());
    }
    Expedition() = sent;
}

}  // namespace

void ExplorationInfoWindow::Show(int shownID) {
    explorationID = shownID;
    explorationOption = FindExploration(shownID);
    ShowDuration(*explorationOption, *durationTxt, *timeUnitTxt);
    ShowChances(explorationOption);
}

void ExplorationInfoWindow::Send() {
    // The flag is never lowered: a second tap does nothing, and the window is destroyed when the
    // routine ends.
    if (!std::exchange(isSending, true)) StartRoutine(DoSend());
}

Routine ExplorationInfoWindow::DoSend() {
    Expedition().currentExplorationID = explorationID;
    // Nothing is stored if a start date already existed or there is no save manager.
    if (TrySetStartDate() && GameSaveManager::SharedInstance) co_await StoreAndReadBack();
    Log::Message(Expedition().startDateStr);
    ScavengeLayerBehaviour::SharedInstance->ShowChange();
    co_await NextFrame();
    Destroy(Ref<SceneObject>(object));
}

void ExplorationInfoWindow::Close() {
    if (!isSending) Destroy(Ref<SceneObject>(object));
}

}  // namespace GVLEngine::LocationStage::Scavenge
