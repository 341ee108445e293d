/*
 * Draws one adventure as a card and carries out its buttons. Redraw picks one of three faces,
 * locked, collectable or open, and for the open one asks CurrentState which of four states to
 * show. The clicks change the adventure's saved flags, save them, and travel to its location
 * through the shared location UI. Since the drawing is derived from those flags, a change shows
 * only after the next Redraw.
 */
#include "game/meta/adventures/AdventureCardBehaviour.h"

#include "engine/core/waiting/Scheduler.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/meta/map/LocationUILayerControl.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/missions/LocationManager.h"
#include "game/meta/missions/WindowManager.h"
#include "game/meta/wallet/Wallet.h"
#include "game/save/GameSaveManager.h"

namespace GVLEngine::LocationStage::Adventures {

FIELDS(AdventureCardBehaviour, adventureData, missionRewardType, whereText, requiredStarsText, collectedStarsText,
       inProgressBtnText, lockedGO, collectableGO, unlockedGO, startedGO, inProgressGO, claimableGO, completedGO,
       newLabelGO, flashGO, tutorialBubbleGO, tutorialPosTr, enterButton, detailWindowPrefab)
OPERATIONS(AdventureCardBehaviour, ClickStarted, ClickContinue, ClickEnter, ClickCollect, ClickClaim, ClickDetails)

namespace {

using Data::AdventureCostType;
using Data::MissionRewardType;
using SaveGame::GameSaveManager;

// Learned at the first claim; until then a claimable card shows the tutorial bubble.
constexpr auto firstClaim = Data::GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_CLAIM_FIRST_ADVENTURE_COMPLETION_REWARD;

Events::LocationUIManager& Shell() { return *Events::LocationUIManager::SharedInstance; }

// Gives null when no adventures layer is open, so callers test the result before using it.
Ref<LocationUILayerControl> Layer() {
    return Shell().adventuresLayerGO ? Shell().adventuresLayerGO->Get<LocationUILayerControl>() : nullptr;
}

}  // namespace

void AdventureCardBehaviour::Redraw() {
    const Data::AdventureData& adventure = *adventureData;
    const bool needsStars = adventure.adventureCostType == AdventureCostType::STAR;
    const bool isAvailable = adventure.GetAvailability();
    // Only a star-priced adventure can be available and still have to be unlocked. It then shows
    // the collectable face instead of the open one, so exactly one of the three faces is on.
    const bool isCollectable = isAvailable && needsStars && !adventure.IsUnlocked();
    whereText->text = "at location " + std::to_string(adventure.locationID) + ".";
    // Switched off before the early return below, so a card that is no longer claimable can't keep
    // its bubble.
    SetActive(tutorialBubbleGO, false);
    SetActive(lockedGO, !isAvailable);
    SetActive(collectableGO, isCollectable);
    SetActive(unlockedGO, isAvailable && !isCollectable);
    if (needsStars) requiredStarsText->text = std::to_string(adventure.GetStarRequirement());
    // Progress and states belong to the open face, so the other two faces end here.
    if (!isAvailable || isCollectable) return;

    int earned = 0;
    for (const Ref<Data::MissionData>& mission : adventure.missionDataList) earned += mission->saveables.starsEarned;
    // Each mission counts for three stars: four missions with 3, 2, 0 and 0 earned give "5/12".
    // Hero adventures don't count stars, so their text is left alone.
    if (adventure.adventureCostType != AdventureCostType::HEROES)
        collectedStarsText->text = std::to_string(earned) + "/" + std::to_string(3 * adventure.missionDataList.size());

    const Ref<SceneObject> state = CurrentState(earned);
    // Comparing each object with the chosen one also switches off the state shown before.
    for (const Ref<SceneObject>& one : {startedGO, inProgressGO, claimableGO, completedGO})
        SetActive(one, one == state);
    if (state == inProgressGO) {
        // Reads the first mission directly, so an adventure in progress needs at least one.
        const bool isNew = adventure.missionDataList[0]->saveables.missionStatus == Data::MapItemStatus::UNSEEN;
        if (inProgressBtnText) inProgressBtnText->text = isNew ? "Go" : "Continue";
        SetActive(newLabelGO, isNew);
    }
    if (state == claimableGO)
        SetActive(tutorialBubbleGO, !DataManager::SharedInstance->GlobalLearningData()->HasLearned(firstClaim));
}

// The order of the tests matters: not started, then unfinished, then claimed, then claimable. A
// finished adventure whose reward can't be claimed yet falls back to in progress.
Ref<SceneObject> AdventureCardBehaviour::CurrentState(int earnedStars) const {
    const Data::AdventureData& adventure = *adventureData;
    const bool isFree = adventure.adventureCostType == AdventureCostType::FREE;
    // A free adventure has no start to record, so its first earned star counts as the start. The
    // others go by the saved flag.
    if (isFree ? earnedStars == 0 : !adventure.saveables.isAdventureStarted) return startedGO;
    const bool countsStars = adventure.adventureCostType != AdventureCostType::HEROES;
    // Hero adventures skip the star test and depend on the claim checks below alone.
    if (countsStars && !adventure.IsFinishedWithAllStar()) return inProgressGO;
    if (adventure.saveables.isAdventureRewardClaimed) return completedGO;
    return adventure.IsRewardClaimable() ? claimableGO : inProgressGO;
}

void AdventureCardBehaviour::ClickStarted() {
    Shell().HideTutorialCover();
    if (Layer()) Layer()->SetAllButtonsInactiveExceptForThis(nullptr);
    SetActive(flashGO, true);
    // Saved with the journey: who closes the game during the flash would come back to a map without a pin.
    adventureData->saveables.isAdventureStarted = true;
    TrySave(&GameSaveManager::SaveAdventureDataToFirestore, adventureData);
    TravelThere();
    // The delay leaves the flash visible before the layer closes; the saving and the travel have
    // already been set off.
    CallAfter(1, [this] { ShowTheFirstMissionOnMap(); });
}

// The refresh of the map that follows the layer's closing unlocks it.
void AdventureCardBehaviour::ShowTheFirstMissionOnMap() {
    // The layer is looked up again because it may have gone during the delay.
    if (const Ref<LocationUILayerControl> layer = Layer()) {
        layer->SetAllButtonsActive();
        layer->CloseWithDestroy();
    }
}

void AdventureCardBehaviour::ClickContinue() {
    // The target mission is set first, so it is known before a map is loaded or the layer closes.
    Shell().SetMissionToJump(adventureData->GetNextMission());
    TravelThere();
    if (Layer()) Layer()->CloseWithDestroy();
}

void AdventureCardBehaviour::TravelThere() {
    // The map is loaded only if the adventure lies at another location than the current one.
    if (adventureData->GetLocationID() != Map::LocationManager::SharedInstance->locationData->locationID)
        Shell().LoadLocationMap(adventureData, true);
}

void AdventureCardBehaviour::ClickCollect() { Shell().ShowStarRewardLayer(); }

void AdventureCardBehaviour::ClickClaim() {
    SetActive(flashGO, true);
    // Only the two key types are paid out here, one key each. The test also guards the dereference
    // of CurrencyOf's result. claimableGO is passed while it is still showing, before Redraw
    // replaces it.
    if (missionRewardType == MissionRewardType::GOLD_KEY || missionRewardType == MissionRewardType::ALU_KEY)
        Wallet::PayOut(*Wallet::CurrencyOf(missionRewardType), 1, claimableGO);
    adventureData->saveables.isAdventureRewardClaimed = true;
    TrySave(&GameSaveManager::SavePlayerDataToFirestore);
    TrySave(&GameSaveManager::SaveAdventureDataToFirestore, adventureData);
    DataManager::SharedInstance->GlobalLearningData()->LearnOnce(firstClaim);
    // With the claimed flag set, CurrentState now gives the completed state.
    Redraw();
}

void AdventureCardBehaviour::ClickDetails() {
    // Removes the copy from an earlier click, so the card has at most one details window.
    Destroy(instantiatedDetailsWindowGO);
    instantiatedDetailsWindowGO = MakeCopy(detailWindowPrefab, WindowManager::SharedInstance->windowContainerTransform);
}

}  // namespace GVLEngine::LocationStage::Adventures
