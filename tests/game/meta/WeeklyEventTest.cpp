/*
 * Plays the weekly event from entry to payment against a local document store. SetUp() puts the
 * clock in the middle of the first event; from there a test opens the event layer, claims what its
 * windows offer, and finishes runs through EndRunWith(). Scores and claims are kept in the
 * player's entry below each event, and HaveEntered() writes such entries directly, as if weeks had
 * been played. Moving the clock ends one event and starts the next, and making the store
 * unreachable shows what survives a failed read or write.
 */
#include "engine/data/Json.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/battle/control/counters/BattleCurrencyUIPanel.h"
#include "game/battle/objects/field/FarmableObject.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/economy/LootContent.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/economy/weekly/WeeklyChallengeManager.h"
#include "game/meta/economy/weekly/WeeklyEventEndUIBehaviour.h"
#include "game/meta/economy/weekly/WeeklyEventLayerBehaviour.h"
#include "game/meta/economy/weekly/WeeklyEventUserRow.h"
#include "game/meta/economy/weekly/WeeklyResultBarBehaviour.h"
#include "services/documents/LocalDocumentStore.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Map.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using LocationStage::WeeklyEventLayerBehaviour;
using LocationStage::WeeklyEventUserRow;
using Multiplayer::PositionRewardRowBehavior;
using Multiplayer::WeeklyChallengeManager;
using PlayState::Management::MapDataManager;
using PlayState::Management::GUI::MissionEndUI::WeeklyEventEndUIBehaviour;
using testing::ElementsAre;

namespace {

// "Fuel Frenzy" runs from Monday the 4th, "Survive the Night" from the 11th.
DateTime May(int day, int hour = 12, int minute = 0, int second = 0) {
    return DateTime::Of(2026, 5, day, hour, minute, second);
}

class WeeklyEvent : public Map {
protected:
    void SetUp() override {
        Time::SetUtcNow(May(6));
        HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad", "campaign/DesertedStreets",
                 "campaign/Nightfall"});
        HaveLearnedEverything();
        for (const auto& rung : Save().starRewardData->starRewards) rung->saveables.isCollected = true;
        // No tickets at first, so the 3 from a welcome and the 1 a run costs can be counted
        // exactly.
        Purse().eventTicketNum = 0;
        Save().powerUpInventoryData->inventory[0]->saveables = {2, PowerUpLocation::TEAM_BACKPACK, 0};
        Arrive();
        StoreEverything();
    }

    static WeeklyChallengeManager& Weekly() { return *WeeklyChallengeManager::SharedInstance; }
    // Needs the layer to exist, as the shared instance is followed without a check; after a change
    // of scene, wait for SharedInstance first.
    static WeeklyEventLayerBehaviour& Layer() { return *WeeklyEventLayerBehaviour::SharedInstance; }
    static auto& Bar() { return *Layer().weeklyResultBarGO->Get<Multiplayer::WeeklyResultBarBehaviour>(); }
    static PlayerSaveableMetaData& Purse() { return Save().playerData->saveables; }
    static int Boxes(LOOTBOX_CLASS kind) {
        return std::ranges::count_if(Purse().lootBoxes, [&](const auto& box) { return box->lootBoxClass == kind; });
    }

    static auto& Store() { return static_cast<services::LocalDocumentStore&>(services::DocumentStore::Current()); }
    // There is one document per user below each event, and the event is named by the date it
    // starts.
    static services::DocumentPath EntryOf(const std::string& event, const std::string& user) {
        return services::CollectionPath("weeklyEvents").Document(event).Collection("Players").Document(user);
    }
    Value StoredEntry(const std::string& event) { return Await(Store().Get(EntryOf(event, Save().userId))).fields; }
    // Writes past the game straight into the store, without isEventRewardClaimed; an ended event
    // with such an entry counts as one whose reward is still due.
    void HaveEntered(const std::string& event, int score, int type = 2) {
        const Value::Map entry{{"weeklyEventUID", event}, {"userId", Save().userId}, {"userName", "Me"},
                               {"weeklyEventType", type}, {"highScore", score}};
        Await(Store().Set(EntryOf(event, Save().userId), entry));
    }

    void Open() {
        Tap("WeeklyEventsBtn");
        Play(1);
    }
    void Look(const std::string& name, Ref<SceneObject> at) {
        Picture("Weekly " + name);
        ExpectScreenFits(at);
    }
    void Claim() {
        Tap("Claim");
        EXPECT_NE(ReachFor("Claim").hindrance, "") << "a second tap would be paid again";
        Play(1.5f);
    }
    // Prizes by their titles, entrants as "2. 49", the player as "*2. 49".
    static std::vector<std::string> Rows(Ref<SceneObject> list) {
        std::vector<std::string> rows;
        for (const Ref<SceneObject> child : list->Children()) {
            if (const auto row = child->Get<WeeklyEventUserRow>())
                rows.push_back((row->bottomMarkerGO ? "*" : "") + row->positionTxt->text + " " + row->scoreTxt->text);
            else if (child->IsActive()) rows.push_back(child->Get<PositionRewardRowBehavior>()->prizeTierTxt->text);
        }
        return rows;
    }

    // Returns when a game that is closed right then would end.
    Ref<WeeklyEventEndUIBehaviour> EndRunWith(int points) {
        PlayUntilScene("MAP_PumpAction");
        player.WaitForControl();
        // Sets the score directly instead of farming it; it has to be in place before
        // ForceSuccess() ends the run.
        MapDataManager::SharedInstance->farmableObject->collectedGoods = points;
        MapDataManager::SharedInstance->ForceSuccess();
        Await(Save().FinishSaves());
        return Find("Mission/Hud/Screen/MissionEnd")->GetInChildren<WeeklyEventEndUIBehaviour>();
    }
};

// Follows one player through two events. Tickets go to 3 with the welcome, 2 after a run and 5
// with the second welcome; the cash at the end is up by just the 200 of the first event's reward,
// which shows that it was not paid twice.
TEST_F(WeeklyEvent, APlayerEntersPlaysRanksAndIsPaidOnceWhenItHasEnded) {
    EXPECT_TRUE(Weekly().IsEventOngoing());
    Open();
    Look("welcome", Weekly().welcomePopupGO);
    Claim();
    EXPECT_EQ(Purse().eventTicketNum, 3);
    EXPECT_EQ(Layer().weeklyEventNameTxt->text, "Fuel Frenzy");
    EXPECT_EQ(Layer().totalPlayersTxt->text, "6");
    EXPECT_THAT(Layer().endTimeTxt->text, testing::StartsWith("3d 11h 59m "));
    // Six entrants fall into the smallest size, so the titles stand for places 1 and 3; claiming
    // the welcome has entered the player with 0 points.
    EXPECT_THAT(Rows(Layer().playerListTr), ElementsAre("Top 1 Reward", "1. 74", "Top 3 Reward", "2. 49", "3. 31",
                                                        "Partizipation Loot", "4. 17", "5. 5", "*6. 0"));
    Picture("Weekly entered");

    // From 4 to 35 points: the milestones at 12, 22 and 35 pay, the one at 4 has paid before.
    Save().currentWeeklyEventPlayerData->highScore = 4;
    const PlayerSaveableMetaData before = Purse();
    // Takes the squad away for one tap, to show that a start nobody could join costs no ticket.
    const std::vector<std::string> squad = std::exchange(Save().teamData->saveables.heroes, {});
    Tap("Start");
    EXPECT_EQ(Purse().eventTicketNum, 3) << "nobody would go";
    Save().teamData->saveables.heroes = squad;
    Tap("Start");
    // A second start straight after the tap must not take another ticket: 3 becomes 2, not 1.
    Layer().OnStart();
    EXPECT_EQ(Purse().eventTicketNum, 2);
    ExpectAllIsStored();
    const auto end = EndRunWith(31);
    ExpectAllIsStored();
    EXPECT_EQ(StoredEntry("2026-05-04")["highScore"], 35) << "as early as the rewards";
    ReadEndScreen();
    Play(3);
    Look("end", end->object);
    // The end screen shows this run's 31 points, while the store holds the total of 4 + 31 = 35.
    EXPECT_EQ(end->yourUserRowGO->Get<WeeklyEventUserRow>()->scoreTxt->text, "31");
    std::vector<int> counted;
    for (const auto& reward : end->rewardIconList)
        counted.push_back(reward.icon->Get<PlayState::Management::GUI::BattleCurrencyUIPanel>()->currencyAmount);
    EXPECT_THAT(counted, ElementsAre(3, 10, 1));
    EXPECT_EQ(Purse().moneyNum, before.moneyNum);
    EXPECT_EQ(Purse().aluKeyNum, before.aluKeyNum + 3);
    EXPECT_EQ(Purse().dieselNum, before.dieselNum + 10);
    EXPECT_EQ(Boxes(LOOTBOX_CLASS::RARE_BOX), 1);

    Tap("MissionEnd/Continue");
    PlayUntilScene("LocationStage");
    PlayUntil([] { return WeeklyEventLayerBehaviour::SharedInstance && Layer().isReadyToDraw; }, "the board is shown");
    Play(0.5f);
    // 35 points pass the 31 of the former third. With two titles and two better entrants above it,
    // the own row is at index 4.
    EXPECT_EQ(Rows(Layer().playerListTr).at(4), "*3. 35");
    EXPECT_EQ(Bar().milestoneMarkersTr->ChildCount(), 3);
    const Value entry = StoredEntry("2026-05-04");
    EXPECT_EQ(entry["lastHeroes"].As<Value::List>()->front()["heroName"], "Ziro");
    const auto count = [&](const char* list) { return entry[list].As<Value::List>()->size(); };
    EXPECT_THAT((std::array{count("lastHeroes"), count("lastSupportItems"), count("lastPowerUps")}),
                ElementsAre(3, 2, 1));
    Look("ranked", Layer().object);

    // Just under a second before midnight, so that the event ends while the layer is open and
    // playing.
    Time::SetUtcNow(May(9, 23, 59, 59).PlusSeconds(0.01));
    Play(2.5f);
    EXPECT_THAT(Rows(Weekly().rewardPopupGO->FindChild("Prizes")), ElementsAre("Top 3 Reward", "Partizipation Loot"));
    Look("reward", Weekly().rewardPopupGO);
    Claim();
    // OutdatedPlayerDataIsOkay() is true while a reward of an ended event is still to be claimed,
    // so false is the result wanted after a claim.
    EXPECT_FALSE(Weekly().OutdatedPlayerDataIsOkay()) << "the map would go on announcing it";
    EXPECT_TRUE(Layer().waitingUIGO->IsActive());
    EXPECT_EQ(Layer().weeklyEventNameTxt->text, "Survive the Night");
    Look("waiting", Layer().object);

    // Crosses into Monday the 11th, when the next event begins. The claimed reward must not come
    // back, so the window claimed here is the new welcome.
    Time::SetUtcNow(May(10, 23, 59, 59));
    Play(2.5f);
    EXPECT_FALSE(Weekly().rewardPopupGO);
    Claim();
    EXPECT_EQ(Rows(Layer().playerListTr).size(), 9u);
    EXPECT_EQ(Bar().personalScoreTxt->text, "0");

    Restart();
    Time::SetUtcNow(May(12));
    PlayUntilScene("LocationStage");
    EXPECT_EQ(Purse().moneyNum, before.moneyNum + 200);
    EXPECT_EQ(Purse().eventTicketNum, 5);
    EXPECT_EQ(Boxes(LOOTBOX_CLASS::EPIC_BOX), 2);
    EXPECT_EQ(Boxes(LOOTBOX_CLASS::LEGENDARY_BOX), 0);
    Await(Weekly().TrySncyronizeFromFirestore());
    EXPECT_FALSE(Weekly().OutdatedPlayerDataIsOkay());
    EXPECT_TRUE(Weekly().isPlayerSitInOngoingEvent);
    EXPECT_EQ(StoredEntry("2026-05-11")["userId"], Save().userId);
    EXPECT_EQ(StoredEntry("2026-05-11")["isEventRewardClaimed"], false) << "it would never be paid";
}

TEST_F(WeeklyEvent, EachVisitOffersOneOldRewardByTheFinalPlace) {
    HaveEntered("2025-02-24", 60, 1);  // of a kind that is gone
    HaveEntered("2025-03-03", 75);
    HaveEntered("2026-04-27", 30);
    HaveEntered("2026-05-04", 1);
    Open();
    // 75 points came first and earn all three prizes; the event before it is passed over. The 30
    // points of the later event are left for the next visit, where they earn just the prize for
    // taking part.
    EXPECT_THAT(Rows(Weekly().rewardPopupGO->FindChild("Prizes")),
                ElementsAre("Top 1 Reward", "Top 3 Reward", "Partizipation Loot"));
    Look("winner", Weekly().rewardPopupGO);
    Claim();
    ExpectAllIsStored();
    EXPECT_EQ(Boxes(LOOTBOX_CLASS::LEGENDARY_BOX), 2);
    EXPECT_TRUE(Layer().isReadyToDraw);
    // The claim belongs to the old event; the entry of the running one has to stay unclaimed, or
    // its own reward would be lost.
    EXPECT_FALSE(Save().currentWeeklyEventPlayerData->isEventRewardClaimed);
    CloseLayer();
    Open();
    EXPECT_THAT(Rows(Weekly().rewardPopupGO->FindChild("Prizes")), ElementsAre("Partizipation Loot"));
    const int cash = Purse().moneyNum;
    Claim();
    EXPECT_EQ(Purse().moneyNum, cash + 200);
}

TEST_F(WeeklyEvent, TheMapWaitsNoLongerAfterAHundredEvents) {
    for (int week = 1; week <= 100; ++week) HaveEntered(May(4).PlusDays(-7 * week).ToText().substr(0, 10), week);
    // Started but not awaited, so that the limit of 0.2 covers the read of all hundred entries.
    const Task<> read = Weekly().TryGetOutdatedWeeklyEventPlayerDataWithPendingReward();
    EXPECT_TRUE(Within(0.2f, [&] { return read.IsFinished(); }));
    EXPECT_EQ(Weekly().outdatedWeeklyEventPlayerDataWithPendingReward.size(), 100u);
}

TEST_F(WeeklyEvent, InACrowdTheOwnRowStaysInViewAndAnyRowShowsItsDeck) {
    std::vector<services::DocumentChange> crowd;
    for (int i = 0; i < 200; ++i)
        crowd.push_back({EntryOf("2026-05-04", std::to_string(i)), Value::Map{{"highScore", 3}}});
    Await(Store().Commit(crowd));
    HaveEntered("2026-05-04", 2);
    Open();
    const std::vector<std::string> rows = Rows(Layer().playerListTr);
    // 200 others, the player and 3 titles make 204 rows. For 201 entrants the limits are places 10
    // and 20, so titles stand at 0, 11 and 22, and the player with the lowest score is last, at
    // 203.
    ASSERT_EQ(rows.size(), 204u);
    EXPECT_THAT((std::vector{rows[0], rows[11], rows[22], rows[203]}),
                ElementsAre("Top 10 Reward", "Top 20 Reward", "Partizipation Loot", "*... 2"));
    EXPECT_THAT(Rows(Layer().stuckedTr), ElementsAre("... 2"));

    const Vector2 deckButton = ReachFor("Deck", Layer().playerListTr->Child(1)).point;
    Pointer::Press(deckButton);
    Pointer::Release(deckButton);
    Frames(3);
    ASSERT_TRUE(Layer().playerDeckViewGO);
    EXPECT_EQ(Layer().playerDeckViewGO->ChildCount(), 9);
    Look("deck", Layer().playerDeckViewGO);
    TapAnywhere();
    EXPECT_FALSE(Layer().playerDeckViewGO);

    // Position 0 is the bottom of the list. The own row itself is visible there, so the copy that
    // was held in view has to go.
    Layer().scrollRectTransform->Get<ScrollView>()->SetNormalisedPosition({0, 0});
    Frames(4);
    EXPECT_FALSE(Layer().stuckedPlayerListElementGO);

    // The entry was written by HaveEntered(), so no welcome gave any tickets and the start leads
    // to the shop.
    Tap("Start");
    Play(1);
    EXPECT_TRUE(Shell().shopLayerGO->IsActive()) << "there is no ticket";
}

TEST_F(WeeklyEvent, PrizeTiersGrowWithTheEntrants) {
    // Each row holds the number of entrants and the last place of the first and second tier.
    // Neighbouring rows test both sides of a limit: 50 entrants still give 1 and 3, 51 give 3 and
    // 10.
    const std::array<int, 3> cases[] = {{0, 1, 3},      {50, 1, 3},      {51, 3, 10},      {100, 3, 10},
                                        {101, 10, 20},  {250, 10, 20},   {251, 25, 50},    {1000, 25, 50},
                                        {1001, 50, 100}, {10000, 50, 100}, {10001, 100, 200}};
    for (const auto& row : cases) {
        Weekly().currentPlayersCount = row[0];
        EXPECT_THAT(row, ElementsAre(testing::_, Weekly().GetPrizeTier(1), Weekly().GetPrizeTier(2)));
    }
    EXPECT_EQ(Weekly().GetPrizeTier(3), 0);
}

TEST_F(WeeklyEvent, AFailedReadLeavesNoWaitingIndicatorAndLosesNoReward) {
    HaveEntered("2026-04-27", 99);
    Store().SetReachable(false);
    Log::ExpectError("can't be reached");
    Open();
    EXPECT_FALSE(Shell().externalWaiterUIGO->IsActive());
    CloseLayer();

    Store().SetReachable(true);
    // Open() would play a whole second and miss the moment this test needs, when the window is
    // shown but its button can't be used yet.
    Tap("WeeklyEventsBtn");
    PlayUntil([] { return bool(Weekly().rewardPopupGO); }, "the reward is offered");
    EXPECT_FALSE(Weekly().rewardPopupGO->FindChild("Claim")->Get<Button>()->interactable);
    Store().SetReachable(false);
    Log::ExpectError("can't be reached");
    Play(0.5f);
    EXPECT_FALSE(Weekly().rewardPopupGO || Shell().externalWaiterUIGO->IsActive());
    Store().SetReachable(true);
    Await(Weekly().TryGetOutdatedWeeklyEventPlayerDataWithPendingReward());
    EXPECT_TRUE(Weekly().OutdatedPlayerDataIsOkay());
    EXPECT_EQ(Boxes(LOOTBOX_CLASS::LEGENDARY_BOX), 0);
}

TEST_F(WeeklyEvent, WhatCouldNotBeStoredAtOnceIsNotPaidAgain) {
    HaveEntered("2026-04-27", 99);
    Open();
    // The first pass claims the old reward, the second the welcome that follows it. Each claim is
    // made offline, and a later read from the reachable store must not find a reward due.
    for (const char* window : {"the reward", "the welcome"}) {
        SCOPED_TRACE(window);
        Store().SetReachable(false);
        Log::ExpectError("Firestore failed");
        if (Weekly().welcomePopupGO) Log::ExpectError("can't be reached");  // the leaderboard
        Tap("Claim");
        Play(1.5f);
        Store().SetReachable(true);
        Await(Weekly().TryGetOutdatedWeeklyEventPlayerDataWithPendingReward());
        EXPECT_FALSE(Weekly().OutdatedPlayerDataIsOkay());
    }
    Await(Weekly().IsPlayerEnrolledInEvent(Weekly().GetOngoingEvent()));
    EXPECT_TRUE(Weekly().isPlayerSitInOngoingEvent);
}

TEST_F(WeeklyEvent, AnEventOfANewerVersionAsksForAnUpdateOnceAndIsNone) {
    // One event can't be converted, as its type is a list, and the other has a type the game
    // doesn't know. The first must only log an error and not keep the second from being noticed.
    Store().Publish(FromJson(R"({"weeklyEvents": {"broken": {"weeklyEventType": []},
        "new": {"weeklyEventType": 4, "startDate": "2026-05-06T12:01:00Z", "endDate": "2026-05-09T00:00:00Z"}}})"));
    Weekly().nextWeeklyEventData = New<WeeklyEventData>(WeeklyEventData{"old", WeeklyEventType::FUEL_FRENZY, May(4)});
    Time::SetUtcNow(May(7));
    Log::ExpectError("Hiba a ConvertTo során: ");
    Open();
    Look("update", Weekly().updatePleasePopupGO);
    Tap("CloseButton", Weekly().updatePleasePopupGO);
    Play(0.5f);
    EXPECT_FALSE(Weekly().IsEventOngoing());
    EXPECT_FALSE(Weekly().updatePleasePopupGO || Weekly().welcomePopupGO);
    EXPECT_FALSE(Layer().headerGO->IsActive() || Layer().isReadyToDraw);
    Look("none", Layer().object);
}

TEST_F(WeeklyEvent, TheEndScreenOfAnUnknownEventCanBeLeft) {
    // Swaps the type for one without rewards to show: 50 points would pass the milestones at 12,
    // 22 and 35, yet no reward icon appears.
    Weekly().ongoingEventsData.front()->weeklyEventType = WeeklyEventType::DEAD_ROAD_RAID;
    Enter("campaign/PumpAction");
    EXPECT_TRUE(EndRunWith(50)->rewardIconList.empty());
    ReadEndScreen();
}

}  // namespace
