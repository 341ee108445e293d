/*
 * Lives through a whole campaign in one test, paying for upgrades and gear with what the missions,
 * tasks and rewards bring in. Small helpers tap through the screens, Fight runs a route inside its
 * mission, and the chapter methods string both together. The chapters share one save and one
 * clock, so they depend on their order: what one buys, unlocks or sends off is used or claimed by
 * a later one. Restarts between them show that progress survives. The test ends by checking
 * lessons, rewards and stars for completeness.
 */
#include "engine/render/Camera.h"
#include "engine/ui/controls/Button.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/DataManager.h"
#include "game/data/SceneRecords.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/gear/BusData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroUpgradeCostData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/pages/AchievementCard.h"
#include "game/meta/rewards/StarRewardsGUIBehaviour.h"
#include "game/meta/wallet/Wallet.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Map.h"
#include "tests/kit/routes/AirdropRoute.h"
#include "tests/kit/routes/CrazyWorldRoute.h"
#include "tests/kit/routes/DayOneRoute.h"
#include "tests/kit/routes/DesertedStreetsRoute.h"
#include "tests/kit/routes/Engine12Route.h"
#include "tests/kit/routes/HotSituationRoute.h"
#include "tests/kit/routes/LastFerryRoute.h"
#include "tests/kit/routes/NightClassRoute.h"
#include "tests/kit/routes/NightfallRoute.h"
#include "tests/kit/routes/OnTheRoadRoute.h"
#include "tests/kit/routes/PumpActionRoute.h"

#include <gmock/gmock.h>

#include <set>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace GVLEngine::LocationStage;
using namespace routes;
using PlayState::Management::MapDataManager;
using testing::ElementsAre;
using Wallet::Balance;
using enum CurrencyType;

namespace {

// Fight names the route by its type, so this PlayThrough simply hides the inherited one. It
// borrows the first steps and then leaves through the pause menu, which is why the caller goes
// straight to ReachMap and not through an end screen.
struct RetreatFromNightfall : NightfallRoute {
    void PlayThrough() {
        Arrive();
        // The coffee was put into the backpack and bought in TheBusAndItsGear, so this run needs
        // that chapter before it.
        player.ChoosePowerUp("Strong Coffee");
        ClearSquare();
        SearchShieldCrate("Ziro");
        player.TapButton("PauseButton");
        player.TapButton("Exit");
    }
};

// A player who may look at the records, but changes them by touches alone. Only the clock is set.
class OnePlayer : public Map {
protected:
    // For whoever has to find out how far it came.
    void Note(const std::string& what) {
        const PlayerSaveableMetaData& purse = Save().playerData->saveables;
        fmt::print("== {}: {} stars, {} cash, {} diesel, keys {}/{}/{}, {} boxes, {} items, Ziro on level {}\n", what,
                   Save().playerData->GetStars(), purse.moneyNum, purse.dieselNum, purse.aluKeyNum, purse.brassKeyNum,
                   purse.goldKeyNum, purse.lootBoxes.size(), Save().upgradeItemsData->saveable.upgradeItems.size(),
                   Progress("Ziro").heroLvl);
    }
    void TearDown() override {
        if (HasFailure()) Picture("Stuck");
    }

    // ---- closing the game

    void StartAgain() {
        RestartWithNothingLost();
        ReachMap();
    }
    // The first restart checks that the old day was kept. The clock is moved between the second
    // restart and the way to the map, so that the map opens on the new day. The hour is 18 UTC.
    void SleepUntilMay(int day) {
        StartAgain();
        Restart();
        Time::SetUtcNow(DateTime::Of(2026, 5, day, 18));
        ReachMap();
    }
    // Returns the names of what was presented on arrival. They are gathered before the review
    // window is looked for, as that window may or may not come, and it is declined when it does.
    std::vector<std::string> ReachMap() {
        PlayUntilScene("LocationStage");
        const std::vector<std::string> unlocked = WaitUntilUsable();
        if (Within(1.5f, [] { return CanTap("ReviewWindow/No"); })) Do("ReviewWindow/No");
        return unlocked;
    }

    // ---- the screens

    static bool CanTap(const std::string& control) { return ReachFor(control).hindrance.empty(); }
    // The pause gives the screen time to react, so that the next tap meets the new layer and not
    // the old one.
    void Do(const std::string& control) {
        player.TapButton(control);
        Play(0.6f);
    }
    void DismissCoach() {
        PlayUntil([] { return bool(SceneObject::FindByName("Coach")); }, "the coach speaks", 3);
        Play(0.5f);
        TapAnywhere();
        Play(0.3f);
    }
    // Opens the ladder if it is closed and leaves it open, so a call is followed by CloseLadder.
    // The button is asked for anew in each round, since the current rung moves on with every
    // claim.
    void ClaimRungs(int count) {
        for (int rung = 0; rung < count; ++rung) {
            if (!Shell().starRewardLayerGO) Do("StarPanel");
            const auto ladder = Shell().starRewardLayerGO->Get<LocationStage::StarRewardsGUIBehaviour>();
            Play(1.2f);
            ScrollAndTap(ladder->GetCurrentRewardsCollectButton()->object);
            WaitUntilUsable();
        }
    }
    void CloseLadder() {
        if (Shell().starRewardLayerGO) CloseLayer();
    }
    // Every skill coin goes into the basic weapons, as far as the cash allows.
    void TrainSquad() {
        Do("SurvivorsBtn");
        for (const std::string& hero : Save().teamData->saveables.heroes) {
            Do("Roster/" + hero);
            // A lambda, because each upgrade raises the weapon level and with it the row of the
            // price table. At least 50 cash is left over: at a price of 120 the hero trains with
            // 170 cash, but not with 169.
            const auto price = [&] {
                return Records().HeroUpgradeCostData()->upgradeCost.At(Progress(hero).baseWeaponLvl);
            };
            while (Progress(hero).xpCoinNum > 0 && Balance(CASH) >= price() + 50) Do("Upgrade");
        }
        CloseLayer();
    }
    int ClaimTasks() {
        Do("TasksBtn");
        int claimed = 0;
        // Counting inside the condition is harmless, as the incremented number is at least 1 and
        // so counts as true. With Task1 and Task3 ready, the result is 2.
        for (const char* claim : {"Task1/Claim", "Task2/Claim", "Task3/Claim"})
            if (CanTap(claim) && ++claimed) Do(claim);
        CloseLayer();
        return claimed;
    }
    void ClaimAchievements() {
        Do("AchievementsBtn");
        for (const auto card : Shell().achievementsLayerGO->GetAllInChildren<Achievements::AchievementCard>())
            if (card->claimButtonGO->IsActive()) ScrollAndTap(card->claimButtonGO);
        CloseLayer();
        EXPECT_EQ(Save().achievementsData->GetClaimableCount(), 0);
    }
    // A video may pay something other than cash, so the loop watches until the balance changes,
    // three times at most. A failed ASSERT_LT leaves just this helper, with the layer still open,
    // and the calling chapter goes on.
    void WatchForCash() {
        const int cash = Balance(CASH);
        Do("CinemaBtn");
        for (int videos = 0; Balance(CASH) == cash; ++videos) {
            ASSERT_LT(videos, 3);
            PlayUntil([] { return !SceneObject::FindByName("Break"); }, "the break is over", 310);
            Do("Offer1/Watch");
            PlayUntil([] { return !Shell().externalWaiterUIGO->IsActive(); }, "the video is over");
            Play(0.5f);
        }
        CloseLayer();
    }
    // Needs the scavenger's layer to be open and leaves it open, because SendExpedition starts the
    // next trip from there and then closes it.
    void ClaimExpedition() {
        const int cash = Balance(CASH);
        PlayUntil([] { return CanTap("Evaluation/Claim"); }, "the scavenger is back", 40);
        Do("Evaluation/Claim");
        Play(2);
        EXPECT_GT(Balance(CASH), cash);
    }
    void SendExpedition(const std::string& trip) {
        Do(trip);
        Do("Send");
        Play(1);
        CloseLayer();
    }
    void OpenShop() {
        Do("ShopBtn");
        Play(2);
    }
    // The path starts at the content of the shop list, so OpenShop has to come first. The list is
    // scrolled because the offer may lie outside the visible part.
    void Buy(const std::string& path) {
        ScrollAndTap(Find("Screen/Shop/List/Content/" + path));
        Play(1);
    }
    // The chest must already be owned, as the path leads to its Open button. It has to yield three
    // items or more: with 2 before, at least 5 after.
    void OpenChest(const std::string& kind) {
        const std::size_t before = Items().size();
        Buy("Cases/" + kind + "/Owned/Open");
        Do("ChestOpening/Open");
        Play(2);
        Do("ChestOpening/Claim");
        Play(2);
        EXPECT_GE(Items().size(), before + 3);
    }
    static ItemList& Items() { return Save().upgradeItemsData->saveable.upgradeItems; }

    // ---- missions

    void StartStory(const std::string& tab, const std::string& card, const std::string& button = "Start") {
        // The same path serves a story through its whole life: Start begins it, GoOn continues it
        // and Claim collects its reward, depending on the button asked for.
        Do("AdventuresBtn");
        if (CanTap(tab)) Do(tab);
        const Ref<Button> offer =
            Shell().adventuresLayerGO->FindChild("Row/Content/" + card + "/Open/" + button)->Get<Button>();
        ScrollAndTap(offer->object);
        Play(1.2f);
        // The tap may have closed the layer by itself, so it is closed here only if it is still
        // there.
        if (Shell().adventuresLayerGO) CloseLayer();
        WaitUntilUsable();
    }
    void Launch(const std::string& mission) {
        TapPin(mission);
        Do("Go");
    }
    static bool IsLost() { return MapDataManager::SharedInstance->failedMission; }
    // Through cutscene or comic to the end screen. A route may only get stuck in a mission that is lost.
    template <class Route>
    void Fight(const std::string& mission) {
        // The comic scene is named after the mission, as in "NightfallComic". Not every launch has
        // to show one, so the first wait accepts either scene and the second insists on the
        // battle.
        const std::string scene = Record("campaign/" + mission)->sceneName, comic = mission + "Comic";
        PlayUntil([&] { return Scenes::CurrentName() == scene || Scenes::CurrentName() == comic; }, "it is launched");
        if (Scenes::CurrentName() == comic) ReadComic(comic);
        PlayUntil([&] { return Scenes::CurrentName() == scene; }, scene + " begins");
        Frames(2);
        try {
            // A fresh route is made for every attempt, so nothing is carried over from a lost one.
            // The call is bound to the type given, and PlayThrough need not be virtual.
            Route().PlayThrough();
        } catch (const std::runtime_error&) {
            // The route can get stuck before the loss is recorded, hence the time allowed for it.
            // If the mission is not lost by then, the same exception goes on and fails the test.
            if (!Within(30, IsLost)) throw;
        }
        Note(mission + (IsLost() ? " is lost" : " is over"));
    }
    std::vector<std::string> LeaveEndScreen() {
        // A route that broke off at a loss has not come to its own end screen, so it is read here
        // for lost and won missions alike.
        ReadEndScreen();
        Do("MissionEnd/Continue");
        return ReachMap();
    }
    // Tries up to four times and goes back to the map after each loss, since Launch needs the pins
    // there. After a victory it returns with the end screen still open, so that the caller can do
    // something on it before leaving. Four losses end in an exception.
    template <class Route>
    void FightUntilWon(const std::string& mission) {
        for (int tries = 0; tries < 4; ++tries) {
            Launch(mission);
            Fight<Route>(mission);
            if (!IsLost()) return;
            LeaveEndScreen();
        }
        throw std::runtime_error(mission + " is too hard with what has been earned");
    }
    // Returns what the map then presents.
    template <class Route>
    std::vector<std::string> Win(const std::string& mission) {
        FightUntilWon<Route>(mission);
        return LeaveEndScreen();
    }

    // ---- the life

    void TheFirstStars() {
        AcceptConsent();
        // There is no Launch here: once consent is given, the game starts the first mission by
        // itself.
        Fight<DayOneRoute>("DayOne");
        EXPECT_THAT(LeaveEndScreen(), ElementsAre("Ziro", "Harper"));
        FollowHand();
        DismissCoach();
        Do("Special1");
        Do("Upgrade");
        CloseLayer();
        FollowHand();
        FollowHand();
        CloseLayer();
        EXPECT_EQ(ClaimTasks(), 3);
        WatchForCash();
        StartAgain();
    }
    void TheBusAndItsGear() {
        Win<CrazyWorldRoute>("CrazyWorld");
        FollowHand();
        DismissCoach();
        Do("Upgrade");
        CloseLayer();
        ClaimRungs(3);
        CloseLadder();
        TapPin("StoryDiesel");
        StartAgain();

        Do("GarageBtn");
        DismissCoach();
        Do("Upgrade");
        Do("Shields/Window1");
        Do("MenuItem");
        CloseLayer();
        EXPECT_EQ(Save().busData->saveables.busLvl, 2);
        EXPECT_GT(Save().busShieldStoreData->GetShields(), 0);

        Do("EquipmentBtn");
        Play(1);
        // The slot stands in the world and the card on the screen, so the slot is converted to
        // screen points first. The drag takes a start and an offset: from a card at (100, 200) to
        // a slot at (400, 500) it is (300, 300).
        const Vector2 slot = Camera::Main()->WorldToScreen(SceneObject::FindByName("Slot1")->Position());
        const Vector2 card = ReachFor("Strong Coffee").point;
        DragAndHold(card, slot - card);
        Do("Strong Coffee");
        Do("Buy");
        Do("DetailWindow/CloseButton");
        CloseLayer();
        TrainSquad();
        StartAgain();
    }
    void TheRoadAndTheFirstLoot() {
        Win<OnTheRoadRoute>("OnTheRoad");
        ClaimRungs(3);
        CloseLadder();
        StartAgain();

        // Win would leave the end screen at once, but the supply box has to be opened on it first.
        FightUntilWon<AirdropRoute>("Airdrop");
        Play(3);
        Do("SupplyRunEnd/Open");
        Play(4);
        LeaveEndScreen();
        OpenShop();
        // The control is a std::string because two plain character pointers could not be joined
        // with a plus. Both slots are filled before Craft, and exactly one gold key must come of
        // it.
        for (const std::string control : {"KeySlot", "DieselSlot", "Craft"}) Buy("Dealer/Here/" + control);
        Play(3);
        EXPECT_EQ(Balance(GOLD_KEY), 1);
        Buy("Offers/Free/Buy");
        OpenChest("Common");
        CloseLayer();
        StartAgain();

        Do("UpgradeItemsBtn");
        for (int page = 0; page < 4; ++page) DismissCoach();
        Do("Equip");
        Do("HeroList/Ziro");
        for (const char* control : {"Upgrade", "Auto", "Enhance", "OK"}) Do(control);
        EXPECT_EQ(Items().front()->changeables.ownerHeroName, "Ziro");
        EXPECT_GT(Items().front()->changeables.lvlCurrent, 0);
        CloseLayer();

        Do("ScavengerBtn");
        ClaimExpedition();
        DismissCoach();
        SendExpedition("Trip4");
    }
    void OutOfTown() {
        // This trip is Trip4, sent at the end of the chapter before; the night between them lets
        // it come back.
        Do("ScavengerBtn");
        ClaimExpedition();
        SendExpedition("Trip5");

        StartStory("Backstories", "AidensStory");
        Win<NightClassRoute>("NightClass");
        TapPin("PrequelCash");
        StartStory("Backstories", "AidensStory", "Claim");
        StartAgain();

        EXPECT_THAT(Win<DesertedStreetsRoute>("DesertedStreets"), ElementsAre("Medkit"));
        FollowHand();
        FollowHand();
        EXPECT_THAT(WaitUntilUsable(), ElementsAre("Out of Town"));
        CloseLayer();
        FollowHand();
        Do("OutOfTown/Start");
        Play(0.6f);
        WaitUntilUsable();
        TrainSquad();
        StartAgain();

        // The mission is played twice: once abandoned, then after a restart in earnest. So leaving
        // early must neither block the mission nor use up what it presents when it is won.
        Launch("Nightfall");
        Fight<RetreatFromNightfall>("Nightfall");
        ReachMap();
        StartAgain();
        EXPECT_THAT(Win<NightfallRoute>("Nightfall"), ElementsAre("Roger", "Still Burning"));
        ClaimRungs(3);
        CloseLadder();
        ClaimTasks();
    }
    void TheWeeklyEvent() {
        Do("WeeklyEventsBtn");
        Do("Claim");
        Play(1.5f);
        // The loop relies on Start taking a ticket; it ends when none is left. ReachMap is not
        // used on the way back, because the event board opens again over the map and its Start
        // button is what the next round needs.
        while (Balance(EVENT_TICKET) > 0) {
            Do("Start");
            Fight<PumpActionRoute>("PumpAction");
            Play(3);
            Do("MissionEnd/Continue");
            PlayUntilScene("LocationStage");
            PlayUntil([] { return CanTap("Start"); }, "the board is shown");
            Play(1);
        }
        CloseLayer();
    }
    void StillBurning() {
        StartStory("Campaigns", "StillBurning");
        TapPin("StoryBox");
        EXPECT_THAT(Win<Engine12Route>("Engine12"), ElementsAre("Derrick"));
        TapPin("EliteBox");
        for (const char* story : {"LastStop", "StillBurning"}) StartStory("Campaigns", story, "Claim");
        OpenShop();
        // Read after the story rewards have been claimed, so that a rise can only come from the
        // purchase.
        const int cash = Balance(CASH);
        Buy("Cash/Medium/Buy");
        EXPECT_GT(Balance(CASH), cash);
        OpenChest("Rare");
        CloseLayer();
        ClaimTasks();
    }
    void ThePrize() {
        // The two windows together must pay exactly 200: whoever had 500 cash now has 700. It is
        // the 12th, so the event that ended on Saturday the 9th is over.
        const int cash = Balance(CASH);
        Do("WeeklyEventsBtn");
        Play(1);
        for (int window = 0; window < 2; ++window) {
            Do("Claim");
            Play(1.5f);
        }
        CloseLayer();
        EXPECT_EQ(Balance(CASH), cash + 200);
        EXPECT_EQ(Balance(EVENT_TICKET), 3) << "for the next event";
    }
    void TheWayToTheFerry() {
        StartStory("Campaigns", "OutOfTown", "GoOn");
        TrainSquad();
        Win<HotSituationRoute>("HotSituation");
        TapPin("PlantBox");
        SleepUntilMay(14);
        EXPECT_THAT(Win<LastFerryRoute>("LastFerry"), ElementsAre("Beartrap"));
        TapPin("FerryDiesel");
        // With the three earlier calls of three rungs this makes 14 claims, and the test's last
        // loop expects the whole ladder to be collected by then.
        ClaimRungs(5);
        CloseLadder();
        StartStory("Campaigns", "OutOfTown", "Claim");
        // Left to the end, so that what was achieved in any chapter can be claimed; no claimable
        // achievement may remain.
        ClaimAchievements();
    }
};

// It begins on Wednesday the 6th of May; the weekly event runs until Saturday.
// SEED=n in the environment gives other luck.
TEST_F(OnePlayer, LivesFromTheFirstStartToTheLastStarOnWhatIsEarned) {
    // Text that is not a number becomes 0, so SEED=abc plays like SEED=0.
    if (const char* seed = std::getenv("SEED")) Random::Seed(std::atoi(seed));
    TheFirstStars();
    TheBusAndItsGear();
    TheRoadAndTheFirstLoot();
    SleepUntilMay(7);
    OutOfTown();
    SleepUntilMay(8);
    TheWeeklyEvent();
    SleepUntilMay(9);
    StillBurning();
    SleepUntilMay(12);
    ThePrize();
    TheWayToTheFerry();
    // After this restart the checks below read what was saved and loaded, and not what was merely
    // in memory.
    StartAgain();

    // Nothing teaches the first two, and the others are for whoever tries to spend too much.
    using enum GLOBAL_LEARNING_STATE;
    const std::set optional{LOCATIONS_WAIT_FOR_TAP_PREQUELS_MENU, LOCATIONS_WAIT_FOR_START_FIRST_PREQUEL,
                            LOCATIONS_WAIT_FOR_NEED_CASH_TUTORIAL, LOCATIONS_WAIT_FOR_NEED_FUEL_TUTORIAL,
                            LOCATIONS_WAIT_FOR_NEED_GOLD_KEY_TUTORIAL};
    for (const auto& phase : Save().globalLearningData->saveables.learningPhases)
        EXPECT_TRUE(phase->hasLearned || optional.contains(phase->learningState))
            << static_cast<int>(phase->learningState);
    for (const auto& rung : Save().starRewardData->starRewards) EXPECT_TRUE(rung->saveables.isCollected);
    EXPECT_EQ(Save().playerData->GetStars(), Save().playerData->GetAllAvailableStars());
}

}  // namespace
