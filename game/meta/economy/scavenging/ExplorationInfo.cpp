/*
 * Fills an entry of the expedition list with its duration, and passes a tap on it to the screen,
 * which opens the window.
 */
#include "game/meta/economy/scavenging/ExplorationInfo.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/meta/economy/scavenging/Expedition.h"
#include "game/meta/economy/scavenging/ScavengeLayerBehaviour.h"

namespace GVLEngine::LocationStage::Scavenge {

FIELDS(ExplorationInfo, explorationID, durationTxt, timeUnitTxt)
OPERATIONS(ExplorationInfo, OnClicked)

void ExplorationInfo::OnEnable() {
    // The ID must belong to an expedition on offer, because the result is used unchecked.
    explorationOption = FindExploration(explorationID);
    ShowDuration(*explorationOption, *durationTxt, *timeUnitTxt);
}

void ExplorationInfo::OnClicked() { ScavengeLayerBehaviour::SharedInstance->ShowExplorationInfoWindow(explorationID); }

}  // namespace GVLEngine::LocationStage::Scavenge
