/*
 * Checks the daily tasks, the cinema offers and the double-reward days by setting the clock and
 * playing over the moments when a day ends. Tasks and offers turn over at local midnight, whereas
 * a double-reward day ends with the UTC day, and the fixture's two-hour offset keeps the two
 * apart. Opening a screen stores its root in a shared field, through which the text and visibility
 * helpers then read. Several tests start the game again to compare balances with what was really
 * saved.
 */
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/daily/CinemaData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/player/UserNavigationData.h"
#include "game/meta/economy/daily/CinemaManager.h"
#include "game/meta/economy/daily/CinemaOfferPackageBehaviour.h"
#include "game/meta/economy/daily/DoubleRewardEventPopupWindow.h"
#include "game/meta/economy/daily/DuskreelTechnicalBreakManager.h"
#include "game/meta/economy/daily/TasksManager.h"
#include "game/meta/map/ClickManager.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/platform/AdsManager.h"
#include "game/startup/scenes/SceneChanger.h"
#include "tests/kit/Map.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using Break = Business::Marketing::DuskreelTechnicalBreakManager;
using Popup = Business::Marketing::DoubleRewardEventPopupWindow;
using TaskSystem::TasksManager;
using Wallet::Balance;
using enum CurrencyType;

namespace {

class DailyScreens : public Map {
protected:
    // Set by Open and by ArriveAtThePopup. The helpers below search in it, so after a layer was
    // closed or the game restarted it has to be set again.
    Ref<SceneObject> layer;

    // The device is two hours ahead of UTC. 4 May 2026 is a Monday.
    static void SetLocalTime(int day, int hour, int minute = 0, int second = 0) {
        // Subtracts the two hours and passes the offset along: local noon on the 4th becomes 10:00
        // UTC, and 01:00 on the 7th becomes 23:00 UTC on the 6th.
        Time::SetUtcNow(DateTime::Of(2026, 5, day, hour, minute, second).PlusSeconds(-7200), 2);
    }
    DailyScreens() {
        // Noon on a Monday is far from either midnight, and it is no double-reward day.
        SetLocalTime(4, 12);
        HaveWon({"campaign/DayOne"});
        HaveLearnedEverything();
    }
    void Open(const std::string& button) {
        Tap(button);
        Play(0.4f);
        // Takes the first child of the container, so the layer that was just opened must be the
        // first one there.
        layer = Shell().upperCurrencyMenuLayerTr->Child(0);
    }
    void StartAgain() {
        Play(1);
        // The time is read after the second of play and set again after the restart, so the new
        // run goes on at the same moment of the test's day. It is already UTC and must not pass
        // through SetLocalTime.
        const DateTime now = Time::UtcNow();
        Restart();
        Time::SetUtcNow(now, 2);
        PlayUntilScene("LocationStage");
        WaitUntilUsable();
    }
    void Look(const std::string& picture) {
        ExpectScreenFits(layer);
        Picture(picture);
    }
    std::string TextOf(const std::string& path) { return layer->FindChild(path)->Get<Text>()->text; }
    bool IsShown(const std::string& path) { return layer->FindChild(path)->IsActive(); }
};

// ---- tasks

class Tasks : public DailyScreens {
protected:
    static TaskSaveableMetaData& Today(int row) { return *Save().tasksData->GetTasksOfToday()[row]; }
    // The ID serves as the index into the list of all tasks, so it has to equal the task's
    // position there.
    static const GVLTask& TaskOf(int row) { return *Save().tasksData->tasks[Today(row).ID]; }
    // The amount is far beyond what a task needs. Progress stops at maxPieces, as the test of
    // saving after a mission expects.
    static void Finish(int row) { TasksManager::SharedInstance->TryIncreaseTask(Today(row).ID, 100000); }
};

TEST_F(Tasks, TheThirdClaimPaysTheBonusAndTheSeventhDayAGoldKey) {
    // One short of a full week: the third claim of the day makes it 7 and brings the gold key.
    Save().tasksData->weeklyRewardProgress = 6;
    Arrive();
    Finish(0);
    Finish(1);
    StoreEverything();
    // Taken after the two finished tasks are stored and before any claim, so the differences below
    // come from claims alone.
    const int cash = Balance(CASH), diesel = Balance(DIESEL), keys = Balance(GOLD_KEY);
    Open("TasksBtn");
    EXPECT_EQ(TextOf("Task3/Progress/Count"), fmt::format("0/{}", TaskOf(2).maxPieces));
    EXPECT_FALSE(IsShown("Task3/Claim"));
    Tap("Task1/Claim");
    ExpectAllIsStored();
    Play(2);
    Look("Tasks");
    Tap("Task2/Claim");
    EXPECT_EQ(Balance(CASH), cash + TaskOf(0).rewardValue + TaskOf(1).rewardValue);
    // Two claims are not enough for the bonus, so only cash has moved so far.
    EXPECT_EQ(Balance(DIESEL), diesel);
    Tap("Week/Info");
    Look("Tasks weekly prize");
    Tap("WeekInfo");
    CloseLayer();

    Finish(2);
    Open("TasksBtn");
    Tap("Task3/Claim");
    EXPECT_EQ(TextOf("Week/Progress/Count"), "7/7");
    EXPECT_TRUE(IsShown("Bonus/Done") && IsShown("Task3/Done"));
    EXPECT_FALSE(IsShown("Task3/Claim") || IsShown("Week/Key"));

    // The balances are read again from the loaded save: the third claim brought 5 diesel and the
    // full week one gold key.
    StartAgain();
    EXPECT_EQ(Save().playerData->saveables.dieselNum, diesel + 5);
    EXPECT_EQ(Save().playerData->saveables.goldKeyNum, keys + 1);
    EXPECT_EQ(Save().tasksData->weeklyRewardProgress, 7);
    EXPECT_TRUE(Today(2).isClaimed);
    Open("TasksBtn");
    EXPECT_FALSE(IsShown("Week/Key")) << "it was paid";
}

TEST_F(Tasks, ProgressAfterTheEndOfAMissionIsSavedOnTheMap) {
    // Happens before the map exists, like progress made at the end of a mission. No explicit store
    // follows, so the arrival has to save it.
    Finish(0);
    Arrive();
    StartAgain();
    EXPECT_EQ(Today(0).pieces, TaskOf(0).maxPieces);
}

TEST_F(Tasks, TheyTurnOverAtLocalMidnightAndAfterASleep) {
    Arrive();
    for (int row = 0; row < 3; ++row) Finish(row);
    Save().tasksData->weeklyRewardProgress = 6;
    Open("TasksBtn");
    for (const char* claim : {"Task1/Claim", "Task2/Claim", "Task3/Claim"}) Tap(claim);

    // After 0.9 seconds it is still the 4th, after 0.2 more it is the 5th. The expected texts fit
    // a countdown to 23:59:59: it stands at zero during the last second, and at 00:00:00.1 there
    // are 23:59:58.9 left, shown as 23:59:58.
    SetLocalTime(4, 23, 59, 59);
    Play(0.9f);
    EXPECT_EQ(TextOf("Next"), "Next daily task will appear in: 00:00:00");
    EXPECT_TRUE(IsShown("Task1/Done"));
    Play(0.2f);
    EXPECT_EQ(TextOf("Next"), "Next daily task will appear in: 23:59:58");
    // The claims raised the week from 6 to 7. A full week begins again at 0 on the next day, with
    // its key on offer once more.
    EXPECT_EQ(TextOf("Week/Progress/Count"), "0/7");
    EXPECT_TRUE(IsShown("Week/Key") && IsShown("Bonus/Reward"));
    EXPECT_FALSE(IsShown("Task1/Done"));
    CloseLayer();

    // Progress made on the 5th must be gone when the clock jumps to the morning of the 7th,
    // although no midnight was played through and the layer is closed.
    Finish(0);
    SetLocalTime(7, 8);
    Frames();
    EXPECT_EQ(Save().tasksData->tasksOfToday->front()->pieces, 0);
}

TEST_F(Tasks, AMidnightWhileTheGameLoadsDoesNotDoubleThem) {
    Restart();
    Frames();
    // The clock may move only once the load is running, because the test needs a day that changes
    // between its start and its end. Tasks dealt for both days would make six instead of three.
    PlayUntil([] { return Save().gate.IsLoadRunning(); }, "the load begins");
    SetLocalTime(5, 0);
    PlayUntil([] { return Save().isSaveGameLoaded; }, "it ends");
    EXPECT_EQ(Save().tasksData->tasksOfToday->size(), 3);
}

// ---- the cinema

class CinemaOffers : public DailyScreens {
protected:
    void OpenWith(const std::vector<std::string>& packages) {
        Arrive();
        // Checked before the screen was ever opened, so the badge cannot depend on a visit to the
        // cinema.
        EXPECT_TRUE(Find("Screen/Menu/Right/CinemaBtn/Badge")->IsActive()) << "also before the first draw";
        CinemaData& cinema = *Save().cinemaData;
        for (std::size_t i = 0; i < packages.size(); ++i) {
            // The reference is bound to the stored ID after 999 was written to it. A name that no
            // package bears, such as "gone", leaves 999 there, and offers beyond the given list
            // keep what they had.
            int& id = cinema.GetCinemaOffersOfToday()[i]->saveables.cinemaOfferID = 999;
            for (const auto& package : cinema.cinemaOfferPackages)
                if (package->name == packages[i]) id = package->ID;
        }
        Open("CinemaBtn");
    }
    void Watch(const std::string& offer, const std::string& placement) {
        // Needs an offer that is not held up by a break. The placement is checked while the video
        // runs, and the two frames at the end let the reward and the labels follow.
        Tap(offer + "/Watch");
        EXPECT_EQ(Utils::AdsManager::SharedInstance->currentPlacement, placement);
        PlayUntil([] { return !Shell().externalWaiterUIGO->IsActive(); }, "the video is over");
        Frames(2);
    }
    void SitOutTheBreak() {
        // 300 seconds are the whole break, which is why its countdown reads 00:04:59 just after it
        // began.
        Time::SetUtcNow(Time::UtcNow().PlusSeconds(300), 2);
        Frames(2);
    }
    static Ref<Cinema::CinemaOfferPackageBehaviour> Offer(int index) {
        // Counts from 0 while the names on the screen count from 1: Offer(1) is the card called
        // Offer2.
        return Cinema::CinemaManager::SharedInstance->cinemaOfferPackageBehaviourList[index];
    }
};

TEST_F(CinemaOffers, EachPaysAfterItsVideosAndSixVideosFillTheBonus) {
    const auto coffee = Save().powerUpInventoryData->inventory[0];
    // Cash pays 50 for each video and the two keys need two videos, while the power-up and the
    // reroll point need one. The fifth is the bonus, which asks for six videos in all.
    OpenWith({"Cash 50", "Alu Key 2", "Power Up - " + coffee->powerUpData->name, "Reroll Point 1", "Diesel 5 - Bonus"});
    const PlayerSaveableMetaData before = Save().playerData->saveables;
    const int cups = coffee->saveables.volumen;
    Look("Cinema");

    Watch("Offer2", "Cinema_AluKey");
    EXPECT_EQ(Balance(ALU_KEY), before.aluKeyNum);
    EXPECT_EQ(TextOf("Offer2/Videos/Count"), "1/2");
    EXPECT_EQ(TextOf("Break/Text"), "I'm taking a short technical break. Please come back in 00:04:59");
    // A tap during the break must bring the warning and start no video.
    Tap("Offer1/Watch");
    EXPECT_TRUE(Cinema::CinemaManager::SharedInstance->technicalBreakWarningGO);
    EXPECT_FALSE(Utils::AdsManager::SharedInstance->isRewardedVideoShowing);
    Play(0.5f);
    Look("Cinema break");

    // With the key video from before, these five make six. At the top of each round the bonus must
    // still be closed, so it is checked after one to five videos.
    for (const auto& [offer, placement] : {std::pair{"Offer2", "Cinema_AluKey"}, {"Offer1", "Cinema_Cash"},
                                           {"Offer3", "Cinema_PowerUp"}, {"Offer4", "Cinema_RerollPoint"},
                                           {"Offer1", "Cinema_Cash"}}) {
        SitOutTheBreak();
        EXPECT_FALSE(IsShown("Break") || IsShown("Bonus/Claim"));
        Watch(offer, placement);
    }
    Play(2);
    Look("Cinema bonus");
    Tap("Bonus/Claim");  // the break does not hold it up
    SitOutTheBreak();
    // Both have paid already: index 1 is the pair of keys, index 4 the bonus. The sums after the
    // restart show that a second claim adds nothing.
    for (const int claimed : {1, 4}) Offer(claimed)->TryDoClaim();
    EXPECT_EQ(Break::SharedInstance->GetAvailableCinemaOffers(), 1);

    StartAgain();
    const PlayerSaveableMetaData& after = Save().playerData->saveables;
    // Two cash videos of 50 each. Of the five offers only this one can still be used, hence the
    // count of 1.
    EXPECT_EQ(after.moneyNum, before.moneyNum + 100);
    EXPECT_EQ(after.aluKeyNum, before.aluKeyNum + 2);
    EXPECT_EQ(after.rerollPointNum, before.rerollPointNum + 1);
    EXPECT_EQ(after.dieselNum, before.dieselNum + 5);
    EXPECT_EQ(Save().powerUpInventoryData->inventory[0]->saveables.volumen, cups + 1);
    EXPECT_EQ(Break::SharedInstance->GetAvailableCinemaOffers(), 1);
}

TEST_F(CinemaOffers, ASkippedVideoCountsForNothingAndMidnightOpensAllAgain) {
    OpenWith({"Cash 50", "Event Ticket 1"});
    Tap("Offer2/Watch");
    // The video has to be running for a moment before it can be skipped. It then counts neither
    // for the offer nor for the bonus, and no break begins.
    Play(1);
    Tap("Skip");
    Play(0.5f);
    EXPECT_EQ(TextOf("Offer2/Videos/Count"), "0/2");
    EXPECT_FALSE(IsShown("Break") || Shell().externalWaiterUIGO->IsActive());

    const int tickets = Balance(EVENT_TICKET);
    for (int video = 0; video < 2; ++video) {
        Watch("Offer2", "Cinema_EventTicket");
        SitOutTheBreak();
    }
    EXPECT_EQ(Balance(EVENT_TICKET), tickets + 1);
    // One of five offers is used up. After midnight the badge goes back to 5.
    EXPECT_EQ(Find<Text>("Screen/Menu/Right/CinemaBtn/Badge/Text")->text, "4");

    SetLocalTime(4, 23, 59, 59);
    Play(0.9f);
    EXPECT_TRUE(IsShown("Offer2/Done"));
    Play(0.2f);
    EXPECT_TRUE(IsShown("Offer2/Watch"));
    EXPECT_EQ(TextOf("Bonus/Videos/Count"), "0/6");
    EXPECT_EQ(Find<Text>("Screen/Menu/Right/CinemaBtn/Badge/Text")->text, "5");
}

TEST_F(CinemaOffers, AVideoThatMidnightPassesInPaysTheOfferItWasFor) {
    const auto coffee = Save().powerUpInventoryData->inventory[0];
    OpenWith({"Cash 50", "Power Up - " + coffee->powerUpData->name});
    const int cups = coffee->saveables.volumen;
    // Three seconds before midnight, so the day changes during the video. The reward still belongs
    // to the old offer, while the new day's offer and bonus start from nothing.
    SetLocalTime(4, 23, 59, 57);
    Watch("Offer2", "Cinema_PowerUp");
    EXPECT_EQ(coffee->saveables.volumen, cups + 1);
    EXPECT_TRUE(IsShown("Offer2/Watch")) << "it is another day's";
    EXPECT_EQ(TextOf("Bonus/Videos/Count"), "0/6");
}

TEST_F(CinemaOffers, OneOfSeveralVideosThatMidnightPassesInCountsForTheNewDay) {
    OpenWith({"Cash 50", "Event Ticket 1"});
    // This offer needs two videos, so the one that crosses midnight completes nothing on the old
    // day. It is counted for the new one: 1/6 here, against 0/6 when a single video paid at once.
    SetLocalTime(4, 23, 59, 57);
    Watch("Offer2", "Cinema_EventTicket");
    EXPECT_EQ(TextOf("Bonus/Videos/Count"), "1/6");
}

TEST_F(CinemaOffers, ItsBreakEndsOnlyOnAVisitAndIsNotProlongedByAClockThatIsSetBack) {
    OpenWith({"Cash 50"});
    const Ref<SceneObject> badge = Find("Screen/Menu/Right/CinemaBtn/Badge");
    // First the break runs out, then the clock is set back by an hour. In both cases the badge
    // stays hidden until the cinema is opened again, and that visit ends the break.
    for (const int secondsLater : {300, -3600}) {
        Watch("Offer1", "Cinema_Cash");
        EXPECT_TRUE(IsShown("Break"));
        CloseLayer();
        Time::SetUtcNow(Time::UtcNow().PlusSeconds(secondsLater), 2);
        Frames(2);
        EXPECT_FALSE(badge->IsActive());
        Open("CinemaBtn");
        EXPECT_FALSE(IsShown("Break"));
        EXPECT_TRUE(badge->IsActive());
    }
}

TEST_F(CinemaOffers, StoredOffersThatNoLongerFitAreShownAsOthers) {
    OpenWith({"Alu Key 2", "Cash 100", "gone", "Event Ticket 2", "gone"});
    // Slot by slot, "Alu Key 2" becomes "Cash 50" and "Cash 100" becomes "Alu Key 1", as do both
    // unknown ones. Only "Event Ticket 2" fits its place and stays.
    const char* shown[] = {"Cash 50", "Alu Key 1", "Alu Key 1", "Event Ticket 2", "Alu Key 1"};
    for (int i = 0; i < 5; ++i) EXPECT_EQ(Offer(i)->cinemaOfferPackage->name, shown[i]);

    const int cash = Balance(CASH);
    Watch("Offer1", "Cinema_Cash");  // without a bonus to count for
    EXPECT_EQ(Balance(CASH), cash + 50);
}

// ---- double-reward days

class DoubleRewardDay : public DailyScreens {
protected:
    static int& Runs() { return Save().playerData->saveables.availableRunsLeftToday; }
    void ArriveAtThePopup() {
        // The map does not become ready while the popup is open, so this waits for the popup
        // instead of a usable map.
        FadeToScene("LocationStage", true);
        PlayUntil([] { return static_cast<bool>(Popup::SharedInstance); }, "the popup opens");
        Play(1);
        layer = Popup::SharedInstance->object;
    }
};

TEST_F(DoubleRewardDay, ItIsAnnouncedOnceAndEndsWithTheUtcDay) {
    Runs() = 0;
    Arrive();
    EXPECT_FALSE(Shell().FindMenuButton("DoubleRewardBtn")->IsActive());
    EXPECT_EQ(Runs(), 0);

    SetLocalTime(7, 1);  // in UTC it is still Wednesday
    ArriveAtThePopup();
    EXPECT_EQ(TextOf("Have/Runs"), "Available today: 5/5");
    EXPECT_TRUE(TextOf("Ends/Time").starts_with("0h 59m"));
    EXPECT_FALSE(Shell().isReady);
    Look("Double rewards");
    Tap("Okay");
    PlayUntil([] { return Shell().isReady; }, "the map is usable");
    ExpectScreenFits();
    Picture("Double rewards button");

    // A second arrival on the same day shows no popup and must leave the runs that are left alone.
    Runs() = 2;
    Arrive();
    EXPECT_EQ(Runs(), 2);
    Tap("DoubleRewardBtn");
    // This is 23:59:59 UTC on Wednesday. The runs must drop to 0, the open popup must go and the
    // map must take clicks again.
    SetLocalTime(7, 1, 59, 59);
    Frames(2);
    EXPECT_EQ(Runs(), 0);
    EXPECT_FALSE(Popup::SharedInstance || Shell().FindMenuButton("DoubleRewardBtn")->IsActive());
    EXPECT_TRUE(LocationStage::Events::ClickManager::SharedInstance->object->IsActive());

    SetLocalTime(9, 12);
    // The 9th is a Saturday and a reward day too. An arrival that has a review window to show
    // grants nothing yet, and the next one gives the 5 runs.
    DataManager::SharedInstance->UserNavigationData()->command = MapCommand::SHOW_REVIEW_WINDOW;
    Arrive();
    EXPECT_FALSE(Shell().FindMenuButton("DoubleRewardBtn")->IsActive()) << "its runs are not granted yet";
    Arrive();
    EXPECT_TRUE(Shell().FindMenuButton("DoubleRewardBtn")->IsActive());
    EXPECT_EQ(Runs(), 5) << "though this run of the game has shown its popup";
}

TEST_F(DoubleRewardDay, ItsPopupClosesOnAnotherDayAndLeavesTheRunsToItsOwn) {
    SetLocalTime(6, 12);
    ArriveAtThePopup();
    // Going back to Tuesday closes the popup but does not take the runs away, unlike the end of
    // the day itself.
    SetLocalTime(5, 12);  // the clock ran ahead
    Frames(2);
    EXPECT_FALSE(Popup::SharedInstance);
    EXPECT_EQ(Runs(), 5);
}

TEST_F(DoubleRewardDay, AnotherStartOnTheSameDayGrantsNoNewRuns) {
    SetLocalTime(6, 12);
    Runs() = 0;
    // 6 May is day 126 of 2026: 120 days up to the end of April and 6 more. The stored day equals
    // today, so the runs stay at 0.
    Save().playerData->saveables.doubleRewardEventStartDayOfYear = 126;
    ArriveAtThePopup();
    EXPECT_EQ(TextOf("Havent/Runs"), "Available today: 0/5");
    EXPECT_FALSE(IsShown("Have"));
    ExpectScreenFits(layer);
}

}  // namespace
