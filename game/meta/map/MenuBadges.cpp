/*
 * Switches the marks, counters and labels on the menu buttons on and off according to the game's
 * data. Refresh asks the data objects one by one and hands each answer to SetActive, ShowCount or
 * ShowMark; where several answers have to be weighed, a Check method does that first. The class
 * keeps no counts of its own, so each Refresh works from the data as it stands. CheckScavenger
 * does more than read: it can correct and save a start date, and create the reward of an
 * expedition.
 */
#include "game/meta/map/MenuBadges.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/economy/ScavengerData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/economy/daily/DuskreelTechnicalBreakManager.h"
#include "game/meta/economy/weekly/WeeklyChallengeManager.h"

namespace GVLEngine::LocationStage {

FIELDS(MenuBadges, prequelsAlertGO, adventuresAlertGO, locationsAlertGO, zombiepediaAlertGO, shopAlertGO, equipAlertGO,
       achieAlertGO, scavengerAlertGO, upgradeItemsAlertGO, weeklyEventAlertGO, tasksAlertGO, duskreelAlertGO,
       prequelsAlertText, adventuresAlertText, locationsAlertText, zombiepediaAlertText, shopAlertText, equipAlertText,
       achieAlertText, scavengerAlertText, upgradeItemsAlertText, weeklyEventAlertText, tasksAlertText,
       duskreelAlertText, heroesAlertGO, supportItemsAlertGO, newsAlertGO, prequelsNewItemLabelGO,
       prequelsRewardTimeLabelGO, adventureNewItemLabelGO, adventureRewardTimeLabelGO, heroNewItemLabelGO,
       supportItemNewItemLabelGO, shopNewItemLabelGO, weeklyEventLabelGO, weeklyEventRewardLabelGO, scavengerTimerGO,
       scavengerTimerText)

namespace {

// Hidden without a text.
void ShowMark(Ref<SceneObject> badge, Ref<Text> text, const std::string& mark) {
    SetActive(badge, !mark.empty());
    // An empty mark leaves the old text in place, which nobody sees because the badge has just
    // been hidden. A badge without a text object is still shown or hidden.
    if (text && !mark.empty()) text->text = mark;
}

// Zero and negative counts become an empty mark: 3 shows "3", 0 hides the badge.
void ShowCount(Ref<SceneObject> badge, Ref<Text> text, int count) {
    ShowMark(badge, text, count > 0 ? std::to_string(count) : "");
}

// A task of today counts when it is unclaimed and its pieces equal the maxPieces of the definition
// with the same ID. With maxPieces 5, a task at 5 pieces counts and one at 4 does not; nor does a
// task whose ID has no definition.
int CountClaimableTasks(const Data::TasksData& data) {
    // The list may be missing, and it is dereferenced below.
    if (!data.tasksOfToday) return 0;
    return static_cast<int>(std::ranges::count_if(*data.tasksOfToday, [&](const auto& today) {
        return !today->isClaimed && FindFirst(data.tasks, [&](const Data::GVLTask& task) {
            return task.saveables.ID == today->ID && task.maxPieces == today->pieces;
        });
    }));
}

}  // namespace

// The list is written out by hand, so a badge added to the class has to be added here too, or it
// stays visible.
void MenuBadges::HideAll() {
    for (const Ref<SceneObject>& badge :
         {prequelsAlertGO, adventuresAlertGO, locationsAlertGO, zombiepediaAlertGO, shopAlertGO, equipAlertGO,
          achieAlertGO, scavengerAlertGO, upgradeItemsAlertGO, weeklyEventAlertGO, tasksAlertGO, duskreelAlertGO,
          heroesAlertGO, supportItemsAlertGO, newsAlertGO, prequelsNewItemLabelGO, prequelsRewardTimeLabelGO,
          adventureNewItemLabelGO, adventureRewardTimeLabelGO, heroNewItemLabelGO, supportItemNewItemLabelGO,
          shopNewItemLabelGO, weeklyEventLabelGO, weeklyEventRewardLabelGO, scavengerTimerGO})
        SetActive(badge, false);
}

void MenuBadges::Refresh(bool isScavengerLayerOpen) {
    const DataManager& data = *DataManager::SharedInstance;
    CheckAdventures();
    SetActive(heroNewItemLabelGO, data.SurvivorsData()->GetNewOrUnseenHeroesCount() > 0);
    SetActive(heroesAlertGO, data.SurvivorsData()->GetAvailableUpgradeCount() > 0);
    SetActive(supportItemNewItemLabelGO, data.DeployablesData()->GetNewOrUnseenDeployablesCount() > 0);
    SetActive(supportItemsAlertGO, data.DeployablesData()->AreThereAnythingToDo());
    ShowCount(zombiepediaAlertGO, zombiepediaAlertText, data.EnemyCollectionData()->GetUncheckedEnemyCount());
    ShowMark(equipAlertGO, equipAlertText, data.PowerUpInventoryData()->AreThereAnythingToDo() ? "!" : "");
    ShowCount(achieAlertGO, achieAlertText, data.AchievementsData()->GetClaimableCount());
    // CheckScavenger writes the timer and may end the expedition, so it must not run while the
    // scavenger layer is open.
    if (!isScavengerLayerOpen) CheckScavenger();
    ShowCount(upgradeItemsAlertGO, upgradeItemsAlertText, data.UpgradeItemsData()->GetNewCount());
    CheckWeeklyEvent();
    ShowCount(tasksAlertGO, tasksAlertText, CountClaimableTasks(*data.TasksData()));
    CheckCinema();
    SetActive(newsAlertGO, !data.PlayerData()->saveables.hasReadTheLatestNews);
}

// Stories and prequels each count what waits for its start, or else what has a reward to claim.
void MenuBadges::CheckAdventures() {
    const Data::WorldData& world = *DataManager::SharedInstance->WorldData();
    // The answers are kept as numbers because they are summed for the badge. Elite adventures are
    // asked about only when no story waits: answers of 1 story and 2 elites give 1, while 0 and 2
    // give 2.
    int newStories = world.IsStoryAdventureWaitingForStartExist();
    if (newStories == 0) newStories = world.IsEliteAdventureWaitingForStartExist();
    const int newPrequels = world.IsPrequelAdventureWaitingForStartExist();
    // A side with something to start leaves out its rewards. With 1 new story, no new prequel and
    // 2 prequel rewards the badge shows 3, and story rewards are not counted until no story waits
    // for its start.
    const int storyRewards = newStories > 0 ? 0 : world.IsStoryAdventureHasClaimableRewardExist();
    const int prequelRewards = newPrequels > 0 ? 0 : world.IsPrequelAdventureHasClaimableRewardExist();

    const bool isNew = newStories + newPrequels > 0;
    // The label's own active flag serves as the previous state, so that only a change is logged.
    // This has to stay ahead of the SetActive below, which overwrites that flag.
    if (adventureNewItemLabelGO && adventureNewItemLabelGO->IsActiveSelf() != isNew) {
        if (newPrequels > 0) Log::Message("VAN ELÉRHETŐ PREQUEL");
        Log::Message(isNew ? "True" : "False");
    }
    SetActive(adventureNewItemLabelGO, isNew);
    if (!isNew) SetActive(adventureRewardTimeLabelGO, storyRewards + prequelRewards > 0);
    ShowCount(adventuresAlertGO, adventuresAlertText, newStories + newPrequels + storyRewards + prequelRewards);
}

// An expedition also ends here, while its layer is closed.
void MenuBadges::CheckScavenger() {
    Data::ScavengerData& scavenger = *DataManager::SharedInstance->ScavengerData();
    // A start later than now is moved to now, so the expedition counts as just begun, and the
    // correction is saved at once.
    if (scavenger.saveables.startDate > Time::UtcNow()) {  // the clock ran ahead
        scavenger.saveables.SetStartDate(Time::UtcNow());
        TrySave(&Data::SaveManagerLink::SaveScavengeDataToFirestore);
    }
    const auto running = FindFirst(scavenger.explorationOptions, [&](const Data::ExplorationOption& option) {
        return option.explorationID == scavenger.saveables.currentExplorationID;
    });
    // RefreshTimer fills in the timer, and its false is taken as the end of the expedition. It is
    // asked only when an option matches the current ID. The timer is hidden in both cases, but
    // only an expedition that was found gets a reward.
    if (!running || !scavenger.RefreshTimer(running, scavengerTimerGO, scavengerTimerText->text)) {
        SetActive(scavengerTimerGO, false);
        if (running) scavenger.CreateReward(running);
    }
    // Read last, because the steps above can change the expedition's state.
    ShowMark(scavengerAlertGO, scavengerAlertText, scavenger.GetState());
}

void MenuBadges::CheckWeeklyEvent() {
    const auto weekly = Multiplayer::WeeklyChallengeManager::SharedInstance;
    // Without the manager the event's badges keep their state; they are not hidden.
    if (!weekly) return;
    const bool isOngoing = weekly->IsEventOngoing();
    // A past event's reward counts only while no event is ongoing, so one call does not switch on
    // both labels.
    const bool hasReward = !isOngoing && weekly->OutdatedPlayerDataIsOkay();
    if (hasReward && !weekly->outdatedWeeklyEventPlayerDataWithPendingReward.front()) return;
    SetActive(weeklyEventLabelGO, isOngoing);
    SetActive(weeklyEventRewardLabelGO, hasReward);
    ShowMark(weeklyEventAlertGO, weeklyEventAlertText, isOngoing || hasReward ? "!" : "");
}

void MenuBadges::CheckCinema() {
    const auto cinema = Business::Marketing::DuskreelTechnicalBreakManager::SharedInstance;
    if (!cinema) return;
    // During a technical break the count is 0, which hides the badge, and the offers are not asked
    // for.
    ShowCount(duskreelAlertGO, duskreelAlertText, cinema->isInTechnicalBreak ? 0 : cinema->GetAvailableCinemaOffers());
}

}  // namespace GVLEngine::LocationStage
