/*
 * Guides the player through the episode map by putting pointers at buttons whose function the
 * learning record marks as available but not yet tried. Refresh reads that record and its state,
 * and each PointAt method checks its own conditions before Point makes a pointer. The record is
 * shared through OldLearning, so flags set elsewhere take effect at the next Refresh. Besides the
 * pointers, other code can ask for text labels at any object.
 */
#include "game/legacy/map/EpisodeMapTutorialManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/SceneRecords.h"
#include "game/data/ServiceLinks.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/legacy/data/GlobalLearningData.h"
#include "game/legacy/ui/OldStage.h"
#include "game/legacy/ui/UITutorialLabelBehaviour.h"
#include "game/startup/settings/GVLReviewManager.h"

namespace GVLEngine::Deprecated {

FIELDS(EpisodeMapTutorialManager, globalLearningData, tutorialEventsTransform, tutorialCover, cashFarmBtnRef,
       gasFarmBtnRef, survivorsBtnRef, supportItemBtnRef, stagesBtnRef, junkBoxBtnRef, junkMarketBtnRef,
       legendaryBoxBtnRef, equipmentBtnRef, garageBtnRef, cashFarmTutorialPrefab, gasFarmTutorialPrefab,
       firstHeroHaveGottenTutorialPrefab, supportItemTutorialPrefab, stagesTutorialPrefab,
       survivorManagementTapTutorialPrefab, junkBoxTutorialPrefab, junkMarketTutorialPrefab, legendaryBoxTutorialPrefab,
       equipmentTutorialPrefab, busShieldTutorialPrefab, lockedFunkcionInfoLeftLabelPrefab,
       lockedFunkcionInfoMiddleLabelPrefab, lockedFunkcionInfoRightLabelPrefab, firstMissionTapTutorial,
       secondHeroMissionTutorial, unlockNewStoryMissionTutorial, shopTutorial, dailyRewardTutorial, rescueTutorial)
OPERATIONS(EpisodeMapTutorialManager, KillFirstMissionTapTutorial, KillHeroMissionTapTutorial,
           KillUnlockNewStoryMissionTutorial, KillShopTutorial, KillStagesTutorial)

Ref<EpisodeMapTutorialManager> EpisodeMapTutorialManager::SharedInstance;

namespace {

void AskForReview() {
    // The review manager may be absent, and then nothing is asked.
    if (const auto reviews = LocationStage::Review::GVLReviewManager::SharedInstance) reviews->TryStartReview();
}

}  // namespace

// Gives the record itself and not a copy, so callers such as Farm and the mission controllers
// change it for everyone. Both the shared instance and its globalLearningData must be set before
// the first call, as neither is checked.
Data::Deprecated::GlobalLearningData& OldLearning() {
    return *EpisodeMapTutorialManager::SharedInstance->globalLearningData;
}

void EpisodeMapTutorialManager::OnWake() { BecomeShared(SharedInstance, this); }

void EpisodeMapTutorialManager::Refresh() {
    using enum Data::Deprecated::GLOBAL_LEARNING_STATE;
    auto& known = *globalLearningData;
    // The farm pointers do not depend on the tutorial state and are tried before the switch, whose
    // cases return.
    if (known.cashFarmIsAvailable && !known.cashFarmHasVisited)
        Point(cashFarmTutorial, cashFarmTutorialPrefab, cashFarmBtnRef);
    if (known.gasFarmIsAvailable && !known.gasFarmHasVisited)
        Point(gasFarmTutorial, gasFarmTutorialPrefab, gasFarmBtnRef);
    switch (known.state) {
        case NEW_GAME_STARTED:
        case LOBBY_NAVIGATION_LEARNED: return;
        case PROLOGUE_MISSION_1_OK: return PointAtFirstHero();
        case PROLOGUE_MISSION_2_OK: return PointAtSupportItems();
        case PROLOGUE_MISSION_3_OK: return PointAtStages();
        case WAIT_FOR_LEARN_TEAM_MANAGEMENT:
            // The pointer to the team menu does not hold back those to the boxes; both can stand
            // at once.
            PointAtTeam();
            return PointAtBoxes();
        case WAIT_FOR_LEARN_BOXES_MARKET_AND_EQUIPS:
            AskForReview();
            // All five steps must be done, in any order. With four of them the state stays and the
            // boxes are checked again at the next Refresh.
            if (known.firstJunkBoxOpened && known.firstLegendaryBoxOpened && known.junkMarketHaveVisited &&
                known.equipMenuHaveVisited && known.garageMenuHaveVisited)
                known.state = PASSED;
            // Runs even when the state has just become PASSED, so outdated box pointers are still
            // taken away; the next Refresh goes to the PASSED case instead.
            return PointAtBoxes();
        case PASSED: return AskForReview();
    }
}

void EpisodeMapTutorialManager::PointAtFirstHero() {
    // Nothing to point at without a new or unseen hero, and the cover then stays as it is.
    if (globalLearningData->firstHeroHaveGotten || Records().SurvivorsData()->GetNewOrUnseenHeroesCount() == 0) return;
    Point(firstHeroHaveGottenTutorial, firstHeroHaveGottenTutorialPrefab, survivorsBtnRef);
    SetActive(tutorialCover, true);
}

// Every second refresh takes this pointer away again.
void EpisodeMapTutorialManager::PointAtSupportItems() {
    // Needs an unlocked slot, an introduction not yet seen and, below, a new or unseen deployable.
    // These checks come before the toggle, so when one fails a standing pointer is left alone.
    if (ScenePlayer().saveables.unlockedSupportItemSlotCount < 1 || globalLearningData->supportItemIntroductionHaveSeen)
        return;
    if (Records().DeployablesData()->GetNewOrUnseenDeployablesCount() == 0) return;
    if (supportItemTutorial) return Destroy(supportItemTutorial);
    Point(supportItemTutorial, supportItemTutorialPrefab, supportItemBtnRef);
    SetActive(tutorialCover, true);
}

void EpisodeMapTutorialManager::PointAtStages() {
    if (globalLearningData->lobbyMenuHaveVisited) return;
    Point(stagesTutorial, stagesTutorialPrefab, stagesBtnRef);
    SetActive(tutorialCover, true);
    Data::ShowAchievementOnce("Diriv'u Zadoza");
}

void EpisodeMapTutorialManager::PointAtTeam() {
    // A reference, so the result goes into the learning record. Once true it stays true, even if
    // the team is later taken apart, and the setup is no longer checked.
    bool& hasLearned = globalLearningData->teamManagementHaveLearned;
    hasLearned = hasLearned || Records().TeamData()->CheckTeamSetup(Records().SurvivorsData());
    if (!hasLearned) Point(survivorManagementTapTutorial, survivorManagementTapTutorialPrefab, survivorsBtnRef);
}

// From each kind of box on to where its contents are used.
void EpisodeMapTutorialManager::PointAtBoxes() {
    const auto& known = *globalLearningData;
    const bool hasJunkBox = ScenePlayer().GetCommonBoxCount() > 0,
               hasLegendaryBox = ScenePlayer().GetUncommonBoxCount() > 0;
    // With two junk boxes and one of them opened, neither this test nor the next holds, so a
    // standing pointer remains until the last box is gone. Only then does the pointer move on to
    // the junk market, until that has been visited.
    if (hasJunkBox && !known.firstJunkBoxOpened) Point(junkBoxTutorial, junkBoxTutorialPrefab, junkBoxBtnRef);
    if (!hasJunkBox && known.firstJunkBoxOpened) {
        Destroy(junkBoxTutorial);
        if (!known.junkMarketHaveVisited) Point(junkMarketTutorial, junkMarketTutorialPrefab, junkMarketBtnRef);
    }
    // Legendary boxes follow the same two steps, with the equipment menu in place of the market.
    if (hasLegendaryBox && !known.firstLegendaryBoxOpened)
        Point(legendaryBoxTutorial, legendaryBoxTutorialPrefab, legendaryBoxBtnRef);
    if (!hasLegendaryBox && known.firstLegendaryBoxOpened) {
        Destroy(legendaryBoxTutorial);
        if (!known.equipMenuHaveVisited) Point(equipmentTutorial, equipmentTutorialPrefab, equipmentBtnRef);
    }
    if (known.firstBusShieldHasTaken) Point(busShieldTutorial, busShieldTutorialPrefab, garageBtnRef);
}

void EpisodeMapTutorialManager::Point(Ref<SceneObject>& pointer, Ref<SceneObject> prefab, Ref<SceneObject> target) {
    // The pointer is one of the class's fields, passed by reference so that the new object is
    // stored there. Refresh runs again and again, and the test keeps it from stacking copies on
    // the same button.
    if (!pointer) pointer = UITutorialLabelBehaviour::Make(prefab, tutorialEventsTransform, target)->object;
}

void EpisodeMapTutorialManager::AddUnlockedFunctionLeftLabel(Ref<SceneObject> target, const std::string& text) {
    AddLabel(lockedFunkcionInfoLeftLabelPrefab, target, text);
}

void EpisodeMapTutorialManager::AddUnlockedFunctionMiddleLabel(Ref<SceneObject> target, const std::string& text) {
    AddLabel(lockedFunkcionInfoMiddleLabelPrefab, target, text);
}

void EpisodeMapTutorialManager::AddUnlockedFunctionRightLabel(Ref<SceneObject> target, const std::string& text) {
    AddLabel(lockedFunkcionInfoRightLabelPrefab, target, text);
}

// Unlike Point, makes a new label at every call: two taps that each ask for a label make two.
void EpisodeMapTutorialManager::AddLabel(Ref<SceneObject> prefab, Ref<SceneObject> target, const std::string& text) {
    const Ref<UITutorialLabelBehaviour> label = UITutorialLabelBehaviour::Make(prefab, tutorialEventsTransform, target);
    label->SetText(text);
    lockedFunkcionInfoLabel = label->object;
}

}  // namespace GVLEngine::Deprecated
