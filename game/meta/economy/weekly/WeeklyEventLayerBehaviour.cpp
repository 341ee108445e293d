/*
 * Runs the weekly event layer as a cycle: read the event data, show the popups that are due, then
 * display the running event or the wait for the next one. ReSync clears isReadyToDraw and starts
 * Refresh; ShowRunningEvent or ShowNextEvent sets the flag again once there is something to count
 * down to. OnFrame then draws the countdown, and when that runs out it calls ReSync, which begins
 * the cycle anew. The event data is kept in WeeklyChallengeManager, so everything drawn here
 * depends on its reads having finished. OnStart stands apart: it trades a ticket for a run and
 * leaves for the mission's scene.
 */
#include "game/meta/economy/weekly/WeeklyEventLayerBehaviour.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/SceneRecords.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/economy/weekly/WaitingIndicator.h"
#include "game/meta/economy/weekly/WeeklyChallengeManager.h"
#include "game/meta/economy/weekly/WeeklyEventUserDeckView.h"
#include "game/meta/economy/weekly/WeeklyEventUserRow.h"
#include "game/meta/economy/weekly/WeeklyResultBarBehaviour.h"
#include "game/meta/wallet/Wallet.h"
#include "game/save/GameSaveManager.h"
#include "game/startup/scenes/SceneChanger.h"
#include "game/startup/ui/TimeSpanText.h"

namespace GVLEngine::LocationStage {

FIELDS(WeeklyEventLayerBehaviour, headerGO, headerPic, weeklyEventNameTxt, totalPlayersGO, totalPlayersTxt,
       weeklyResultBarGO, waitingUIGO, startTimeTxt, ongoingUIGO, remainingTimeTilEndGO, endTimeTxt, playerListTr,
       scrollRectTransform, playerListElementPrefab, yourPlayerListElementPrefab, top100RewardRowPrefab,
       top200RewardRowPrefab, consolationRewardRowPrefab, stuckedPlayerListElementPrefab, stuckedTr,
       playerDeckViewPrefab, noSquadWarningPrefab)
OPERATIONS(WeeklyEventLayerBehaviour, OnStart)

Ref<WeeklyEventLayerBehaviour> WeeklyEventLayerBehaviour::SharedInstance;

namespace {

using Multiplayer::PositionRewardRowBehavior;
using Multiplayer::PositionRewardType;
using Multiplayer::WeeklyChallengeManager;

// Needs the manager to exist. ReSync tests for that before Refresh or the countdown can get here.
WeeklyChallengeManager& Weekly() { return *WeeklyChallengeManager::SharedInstance; }

// Null when no event runs. The callers use it both as the test for a running event and as the
// source of its header, prizes and mission.
Shared<Data::WeeklyEventMetaData> RunningKind() {
    return Records().WeeklyEventOrderData()->GetMetaDataOfCurrentlyOngoingWeeklyEvent();
}

}  // namespace

void WeeklyEventLayerBehaviour::OnWake() { BecomeShared(SharedInstance, this); }

void WeeklyEventLayerBehaviour::OnFrame() {
    if (isReadyToDraw) DrawCountdown();
    // The frame number protects a view that was opened by this same touch: one opened in frame 500
    // ignores the press of frame 500, and a press in frame 512 closes it.
    if (engine::Pointer::WentDown() && deckViewFrame != Time::FrameCount()) Destroy(playerDeckViewGO);
}

// ---- the refresh

Task<> WeeklyEventLayerBehaviour::ReSync() {
    // Cleared before anything else, because an expired countdown calls this from OnFrame. If the
    // flag stayed set, each further frame would start another refresh.
    isReadyToDraw = false;
    for (const Ref<SceneObject>& part : {waitingUIGO, ongoingUIGO, remainingTimeTilEndGO}) part->SetActive(false);
    // The flag is already false here, so OnFrame won't try to draw a countdown without a manager.
    if (!WeeklyChallengeManager::SharedInstance) return {};
    return Refresh().EndWith(this);
}

Task<> WeeklyEventLayerBehaviour::Refresh() {
    {
        // The inner block ends the indicator's life together with the read, so it isn't held while
        // a popup waits for the player.
        const WaitingIndicator waiting;
        Weekly().isSyncronized = false;
        co_await Weekly().TrySncyronizeFromFirestore();
    }
    // One reward is shown in each refresh, the front of the list; further entries stay there for a
    // later one. Waiting until its window is gone keeps it from overlapping the welcome.
    if (Weekly().OutdatedPlayerDataIsOkay()) {
        co_await Weekly().ShowWeeklyEventEndWindow(Weekly().outdatedWeeklyEventPlayerDataWithPendingReward.front());
        while (Weekly().rewardPopupGO) co_await NextFrame();
    }
    if (RunningKind() && !Weekly().isPlayerSitInOngoingEvent) co_await Weekly().ShowWeeklyEventWelcomeWindow();
    while (Weekly().welcomePopupGO) co_await NextFrame();

    // Asked again instead of being remembered from before the popups, which stay open as long as
    // the player likes.
    if (RunningKind()) co_await ShowRunningEvent().EndWith(this);
    else ShowNextEvent();
}

Task<> WeeklyEventLayerBehaviour::ShowRunningEvent() {
    ShowHeader(RunningKind(), true);
    // The header and the own score need neither of the two reads below, so they are shown before
    // the waiting starts.
    weeklyResultBarGO->Get<Multiplayer::WeeklyResultBarBehaviour>()->ShowOwnScore();
    Log::Message("TrySyncronizeThePlayers()");
    const WaitingIndicator waiting;
    const WeeklyChallengeManager::Event event = Weekly().GetOngoingEvent();
    Log::Message("OngoingEventsDataIsOkay");
    co_await Weekly().TryGetHowManyPlayersInTheEvent(event);
    Log::Message("count players");
    totalPlayersTxt->text = std::to_string(Weekly().currentPlayersCount);
    co_await Weekly().TryGetBestTwoHundredPlayer(event);
    Log::Message("BestTwoHundredPlayer finished");
    BuildLeaderboard();
    Log::Message("rows okay");
    // Set last, so the countdown begins only when the rows stand. A read that throws leaves the
    // flag false and the countdown hidden.
    isReadyToDraw = true;
}

// One whose start has passed is left over from an earlier read; waiting for it would refresh without end.
void WeeklyEventLayerBehaviour::ShowNextEvent() {
    const WeeklyChallengeManager::Event next = Weekly().nextWeeklyEventData;
    const bool isToCome = next && Weekly().TryGetRemainingTimeToStart(next) > 0;
    const auto kind = isToCome ? Records().WeeklyEventOrderData()->GetMetaDataOfWeeklyEvent(next) : nullptr;
    ShowHeader(kind, false);
    // Without a kind the flag stays false. Otherwise DrawCountdown could find no next event and
    // ask for a refresh, which would end up here again, over and over.
    isReadyToDraw = kind != nullptr;
    if (!kind) Log::Warning("Nincs esemény. Próbáld egy kicsit később!");
}

// A null kind hides the header and returns before its picture and name are needed.
void WeeklyEventLayerBehaviour::ShowHeader(Shared<Data::WeeklyEventMetaData> kind, bool isRunning) {
    headerGO->SetActive(kind != nullptr);
    totalPlayersGO->SetActive(isRunning);
    weeklyResultBarGO->SetActive(isRunning);
    if (!kind) return;
    headerPic->picture = kind->headerPic;
    weeklyEventNameTxt->text = kind->weeklyEventNameStr;
}

// ---- the leaderboard: each prize stands above the places that win it

void WeeklyEventLayerBehaviour::BuildLeaderboard() {
    playerListTr->DestroyChildren();
    DeleteStucked();
    const std::vector<WeeklyChallengeManager::Entry>& best = Weekly().weeklyEventPlayersData;
    // With no entries the list stays blank: neither the prize rows nor the own row are added.
    if (best.empty()) return;
    Log::Message("weeklyEventPlayersData is okay");

    const int count = static_cast<int>(best.size());
    const std::pair<PositionRewardType, int> lastPlaces[] = {{PositionRewardType::TOP_100, Weekly().GetPrizeTier(1)},
                                                             {PositionRewardType::TOP_200, Weekly().GetPrizeTier(2)},
                                                             {PositionRewardType::CONSOLATION, count}};
    // The place runs on through all three prizes and isn't reset. If the tiers end at 10 and 20
    // and there are 25 entries, places 1 to 10 stand under the first prize, 11 to 20 under the
    // second and 21 to 25 under the consolation. With 5 entries all of them stand under the first,
    // and the other two prize rows follow with nobody below them.
    int place = 1;
    bool isListed = false;
    for (const auto& [prize, lastPlace] : lastPlaces) {
        AddRewardRow(prize);
        for (; place <= std::min(lastPlace, count); ++place) {
            const Data::WeeklyEventPlayerData& entry = *best[place - 1];
            const bool isOwn = entry.userId == Records().PlayerData()->userMeta.userID;
            AddPlayerRow(isOwn ? yourPlayerListElementPrefab : playerListElementPrefab, std::to_string(place) + ".",
                         entry);
            isListed |= isOwn;
        }
    }
    // A player outside the list that was read still gets a row at the bottom, filled from the own
    // entry and without a number.
    if (!isListed) AddPlayerRow(yourPlayerListElementPrefab, "...", *Records().CurrentWeeklyEventPlayerData());
}

void WeeklyEventLayerBehaviour::AddRewardRow(PositionRewardType type) {
    // The value of the type is the index, so the prefabs must stand in the order of
    // PositionRewardType.
    const Ref<SceneObject> prefabs[] = {top100RewardRowPrefab, top200RewardRowPrefab, consolationRewardRowPrefab};
    const Ref<SceneObject> row = MakeCopy(prefabs[static_cast<int>(type)], playerListTr);
    row->Get<PositionRewardRowBehavior>()->Init(type, RunningKind(), PositionRewardRowBehavior::TitleOf(type));
}

void WeeklyEventLayerBehaviour::AddPlayerRow(Ref<SceneObject> prefab, const std::string& position,
                                             const Data::WeeklyEventPlayerData& entry) {
    MakeCopy(prefab, playerListTr)->Get<WeeklyEventUserRow>()->Init(position, entry);
}

void WeeklyEventLayerBehaviour::TryShowStucked(const std::string& positionStr) {
    // Repeated calls don't pile up copies. The row keeps the position it was first given until
    // DeleteStucked removes it.
    if (stuckedPlayerListElementGO) return;
    stuckedPlayerListElementGO = MakeCopy(stuckedPlayerListElementPrefab, stuckedTr);
    stuckedPlayerListElementGO->Get<WeeklyEventUserRow>()->Init(positionStr, *Records().CurrentWeeklyEventPlayerData());
}

void WeeklyEventLayerBehaviour::DeleteStucked() { Destroy(stuckedPlayerListElementGO); }

void WeeklyEventLayerBehaviour::ShowDeckView(const Data::WeeklyEventPlayerData& entry, Ref<SceneObject> tr) {
    // The previous view goes first, so only one deck is open at a time.
    Destroy(playerDeckViewGO);
    playerDeckViewGO = MakeCopy(playerDeckViewPrefab, tr);
    playerDeckViewGO->Get<WeeklyEventUserDeckView>()->Init(entry);
    deckViewFrame = Time::FrameCount();
}

// ---- the countdown

void WeeklyEventLayerBehaviour::DrawCountdown() {
    const bool isRunning = Weekly().IsEventOngoing();
    waitingUIGO->SetActive(!isRunning);
    ongoingUIGO->SetActive(isRunning);
    remainingTimeTilEndGO->SetActive(isRunning);
    if (isRunning) {
        const double left = Weekly().TryGetRemainingTimeToEnd(Weekly().GetOngoingEvent());
        endTimeTxt->text = TimeSpanText(left);
        if (left <= 0) RefreshWith(endTimeTxt, "Finishing...");
        return;
    }
    // With neither a running nor a next event there is nothing to count, so the data is read
    // again.
    if (!Weekly().nextWeeklyEventData) return RefreshWith(startTimeTxt, "...");
    const double left = Weekly().TryGetRemainingTimeToStart(Weekly().nextWeeklyEventData);
    startTimeTxt->text = TimeSpanText(left);
    if (left > 0) return;
    Log::Message("Lejárt az idő");
    RefreshWith(startTimeTxt, "Starting...");
}

// The refresh isn't awaited. The last words are written first because ReSync hides the parts and
// stops the drawing.
void WeeklyEventLayerBehaviour::RefreshWith(Ref<Text> countdown, const std::string& lastWords) {
    countdown->text = lastWords;
    ReSync();
}

// ---- a run

void WeeklyEventLayerBehaviour::OnStart() {
    const Shared<Data::WeeklyEventMetaData> kind = RunningKind();
    // isStarting is set once the ticket is spent and isn't cleared here, so another press while
    // the scene fades can't spend a second one.
    if (isStarting || !kind) return;
    // Tested before the ticket is spent, so an empty squad costs nothing. Further presses reuse
    // the warning as long as it is open.
    if (Records().TeamData()->saveables.heroes.empty()) {
        if (!noSquadWarningGO) noSquadWarningGO = MakeCopy(noSquadWarningPrefab, object);
        return;
    }
    if (!Wallet::Spend(Data::CurrencyType::EVENT_TICKET, 1)) return;
    isStarting = true;
    TrySave(&SaveGame::GameSaveManager::SavePlayerDataToFirestore);
    // Set before the scene changes, so that the record already names the mission when the new
    // scene loads.
    Records().PlayerData()->missionDataToLoad = kind->missionData;
    FadeToScene(kind->missionData->sceneName, true);
}

}  // namespace GVLEngine::LocationStage
