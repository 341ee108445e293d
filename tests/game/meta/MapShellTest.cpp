/*
 * Drives the map scene much as a player would and checks what it shows and what it keeps. Most
 * tests prepare a save, arrive on the map, tap buttons or pins or call the shell and the wallet
 * directly, and then compare layers, labels, windows and balances. The fixture's helpers look up
 * the live save and shell when they are called, so a test can change saved data under a running
 * map and watch the buttons follow. What is on screen lags behind the data, so many checks come
 * after some played frames or seconds.
 */
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/economy/CompensationRewardData.h"
#include "game/data/economy/ScavengerData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/UserNavigationData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/meta/economy/shop/ShopManager.h"
#include "game/meta/map/ClickManager.h"
#include "game/meta/map/UnlockableFeatureBtnBehaviour.h"
#include "game/meta/wallet/CurrencyUIPanel.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/settings/GVLReviewManager.h"
#include "game/startup/settings/SettingsUI.h"
#include "services/cloud/LocalAnalytics.h"
#include "services/phone/LocalReachability.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Map.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using LocationStage::Events::LocationUIManager;
using Shop::ShopCategories;

namespace {

// The order counts: ArriveAfter wins a run of these from the front, so its argument may be at most
// the length of this list.
const std::vector<std::string> story = {"campaign/DayOne",    "campaign/CrazyWorld",   "campaign/OnTheRoad",
                                        "campaign/DesertedStreets", "campaign/Nightfall", "campaign/HotSituation",
                                        "campaign/LastFerry"};

// Holds no state of its own; what its helpers return comes from the save, the shell and the wallet
// at the moment of the call.
class MapShell : public Map {
protected:
    // Marks the first missions of the story as won, so 3 wins DayOne, CrazyWorld and OnTheRoad.
    // Learning everything comes before the arrival, so that the map comes up with its lessons
    // already done; a test that wants one back calls Forget afterwards.
    void ArriveAfter(int missions) {
        HaveWon({story.begin(), story.begin() + missions});
        HaveLearnedEverything();
        Arrive();
    }
    // Undoes a single phase of what HaveLearnedEverything has set, which makes the hint or window
    // tied to that phase possible again.
    static void Forget(GLOBAL_LEARNING_STATE state) { Save().globalLearningData->GetPhase(state)->hasLearned = false; }
    // Gives the saved balances by reference. Writing here goes round Wallet::Spend and
    // Wallet::Earn and their checks.
    static PlayerSaveableMetaData& Purse() { return Save().playerData->saveables; }
    // Reads the text on the panel and not the balance. The two can differ for a while after a
    // change, hence the seconds that tests play before they compare it.
    static std::string Shown(CurrencyType kind) { return Wallet::PanelOf(kind)->valueText->text; }
    static const std::vector<std::string>& Reported() {
        return services::Local<services::LocalAnalytics>().Events();
    }
    // Both halves are needed: a click manager that is active but in another mode than BASE does
    // not count as free for the map.
    static bool TakesTouches() {
        const auto input = LocationStage::Events::ClickManager::SharedInstance;
        return input->object->IsActive() && input->controlMode == LocationStage::Events::ControlMode::BASE;
    }
    static bool IsShown(const std::string& button) { return Shell().FindMenuButton(button)->IsActive(); }
};

TEST_F(MapShell, EachButtonOpensItsLayerAndClosingItGivesTheMapBack) {
    Time::SetUtcNow(DateTime::Of(2026, 5, 10, 12));  // between two weekly events, so that no welcome is in the way
    ArriveAfter(7);
    for (const auto& rung : Save().starRewardData->starRewards) rung->saveables.isCollected = true;
    Purse().aluKeyNum = Purse().goldKeyNum = Purse().eventTicketNum = 5;
    Purse().rerollPointNum = 1234;
    Frames(2);
    Picture("Everything");
    ExpectScreenFits();

    using Shell = LocationUIManager;
    // The pointer to member lets one loop look at a different field of the shell for each button.
    // Rows that leave out hidesMap get false, so the map has to stay visible behind those layers;
    // for the garage it has to go.
    const struct {
        const char *button, *event;
        Ref<SceneObject> Shell::* layer;
        bool hidesMap;
    } cases[] = {
        {"StarPanel", "StarRewards_opened", &Shell::starRewardLayerGO},
        {"AdventuresBtn", "AdventuresMenu_opened", &Shell::adventuresLayerGO},
        {"LocationsBtn", "LocationsMenu_opened", &Shell::locationsLayerGO},
        {"SurvivorsBtn", "HeroesMenu_opened", &Shell::heroesLayerGO, true},
        {"SupportItemsBtn", "ArsenalMenu_opened", &Shell::supportItemsLayerGO, true},
        {"AchievementsBtn", "AchievementsMenu_opened", &Shell::achievementsLayerGO},
        {"EquipmentBtn", "EquipsMenu_opened", &Shell::equipsLayerGO, true},
        {"GarageBtn", "GarageMenu_opened", &Shell::garageLayerGO, true},
        {"ZombiepediaBtn", "ZombiepediaMenu_opened", &Shell::zombiepediaLayerGO},
        {"TasksBtn", "TasksMenu_opened", &Shell::tasksLayerGO},
        {"UpgradeItemsBtn", "UpgradeItemsMenu_opened", &Shell::upgradeItemsLayerGO},
        {"TutorialsBtn", "TutorialsMenu_opened", &Shell::tutorialsLayerGO},
        {"NewsBtn", "NewsMenu_opened", &Shell::newsLayerGO},
        {"CinemaBtn", "Cinema_opened", &Shell::cinemaLayerGO},
        {"ShopBtn", "Shop_opened", &Shell::shopLayerGO},
        {"ScavengerBtn", "Scavenger_opened", &Shell::scavengerLayerGO},
        {"WeeklyEventsBtn", "WeeklyEvent_opened", &Shell::weeklyEventLayerGO},
    };
    for (const auto& [button, event, layer, hidesMap] : cases) {
        SCOPED_TRACE(button);
        // A layer counts as closed when its reference is empty and also when the object is still
        // there but inactive. Map:: is spelled out because the local alias Shell hides the
        // function of that name.
        const auto isOpen = [&] { return Map::Shell().*layer && (Map::Shell().*layer)->IsActive(); };
        Tap(button);
        Play(0.4f);
        EXPECT_TRUE(isOpen());
        // The opening has to be the latest event, so a layer that reported something more after it
        // would fail here.
        EXPECT_EQ(Reported().back(), event);
        EXPECT_EQ(Map::Shell().mapGO->IsActive(), !hidesMap);
        CloseLayer();
        EXPECT_FALSE(isOpen());
        // Checked for each row, also for those that never hid the map, so that one layer that
        // closes badly is named by the trace and does not spoil the next row unseen.
        EXPECT_TRUE(Map::Shell().mapGO->IsActive());
        EXPECT_TRUE(TakesTouches());
    }
    // After all those layers have come and gone, a pin still has to react.
    TapPin("DayOne");
    EXPECT_TRUE(SceneObject::FindByName("MissionWindow"));
}

TEST_F(MapShell, ALayerReplacesAnotherButOneThatLiesOnTopClosesSilently) {
    ArriveAfter(2);
    Shell().ShowScavengerLayer();
    Shell().ShowZombiepediaLayer();
    // No layer was closed by hand, so it is the second Show call that has to remove the first
    // layer.
    EXPECT_FALSE(Shell().scavengerLayerGO);

    Shell().ShowHeroesLayer();
    Frames(2);
    // This layer lies over the heroes and does not replace them, unlike the pair above.
    Shell().ShowUpgradeItems({}, nullptr);
    Play(0.3f);
    // Drops what the openings have logged, so that the checks below see just what the closing
    // writes.
    Log::Clear();
    CloseLayer();
    EXPECT_TRUE(Shell().heroesLayerGO);
    // Closing the upper layer uncovers the heroes and not the map, so the map must not be
    // refreshed yet. The refresh comes when the heroes close as well.
    EXPECT_FALSE(Log::Contains("UpdateLocationUI()"));
    CloseLayer();
    EXPECT_TRUE(Log::Contains("UpdateLocationUI()"));
}

TEST_F(MapShell, ButtonsAppearByStarsAndThreeOfThemNeedTheConnection) {
    ArriveAfter(1);
    // Each button is tried on both sides of its threshold: the garage with 3 stars, where it must
    // be hidden, and with 4, where it must show.
    for (const auto& [button, stars] :
         {std::pair{"GarageBtn", 4}, {"ShopBtn", 5}, {"ScavengerBtn", 9}, {"LocationsBtn", 10}}) {
        for (const int had : {stars - 1, stars}) {
            HaveStars(had);
            Frames();
            EXPECT_EQ(IsShown(button), had == stars) << button << " with " << had;
        }
    }
    // The loop has left 10 stars. The button can be tapped then, but answers with the rules; with
    // 13 it answers with another window, and in neither case may the layer itself come up.
    Tap("WeeklyEventsBtn");
    EXPECT_TRUE(SceneObject::FindByName("UnlockRules"));
    HaveStars(13);
    Tap("WeeklyEventsBtn");
    EXPECT_TRUE(SceneObject::FindByName("LetsClaim"));
    EXPECT_FALSE(Shell().weeklyEventLayerGO);

    services::Local<services::LocalReachability>().reachable = false;
    // Remembered so that the taps without a connection can be shown to report no event at all.
    const std::size_t reported = Reported().size();
    for (const char* button : {"ShopBtn", "CinemaBtn", "WeeklyEventsBtn"}) {
        Tap(button);
        EXPECT_TRUE(Shell().FindMenuButton(button)->FindChild("Offline")->IsActive()) << button;
    }
    EXPECT_EQ(Reported().size(), reported);
    // The two are asked differently: the reference to the cinema has to be empty, while the shop's
    // object exists and has to be inactive.
    EXPECT_FALSE(Shell().cinemaLayerGO || Shell().shopLayerGO->IsActive());
}

TEST_F(MapShell, AButtonCanAlsoWaitForAShortageAPowerUpALocationOrAnAdventure) {
    using Button = LocationStage::UnlockableFeatureBtnBehaviour;
    constexpr auto shortage = GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_NEED_CASH_TUTORIAL;
    HaveWon({"campaign/DayOne"});
    // Empties the stock, so that the rule about owning a power-up starts out unmet whatever the
    // fresh save holds.
    for (const auto& entry : Save().powerUpInventoryData->inventory) entry->saveables.volumen = 0;
    // Pairs the flag that switches a rule on with the step that fulfils it. The steps change one
    // shared save and are not undone, so a later case runs with the earlier conditions already
    // met.
    const std::pair<bool Button::*, std::function<void()>> cases[] = {
        {&Button::hasStarRequirementORAirdropRunComplete, [] { Save().globalLearningData->LearnOnce(shortage); }},
        {&Button::hasPowerUpPossessionRequirement,
         [] { Save().powerUpInventoryData->inventory[0]->saveables.volumen = 1; }},
        {&Button::hasStartedAdventureRequirement, [] {
             Record("campaign/Nightfall")->saveables.missionStatus = MapItemStatus::UNLOCKED;
         }},
        {&Button::hasAvailabledAdventureRequirement, [] {
             // This rule takes both steps together: 20 stars and every rung of the star rewards
             // collected.
             HaveStars(20);
             for (const auto& rung : Save().starRewardData->starRewards) rung->saveables.isCollected = true;
         }}};
    for (const auto& [rule, meet] : cases) {
        // A fresh button for each case has just one alternative rule switched on, so conditions
        // met by earlier cases cannot unlock it.
        const Ref<Button> button = SceneObject::Make("Button")->Add<Button>();
        button->hasStarRequirement = (*button).*rule = true;
        // No case brings 99 stars, so the star rule cannot open the button by itself and the
        // unlocking must come from the rule under test.
        button->starRequirement = button->cond1_starRequirement = 99;
        EXPECT_FALSE(button->IsUnlocked());
        meet();
        EXPECT_TRUE(button->IsUnlocked());
    }
}

TEST_F(MapShell, BadgesAndHintsTellWhatThereIsToDo) {
    ArriveAfter(3);
    // Returns an empty text for a hidden label, so comparing with "" asks whether the label is
    // gone. The two frames give the buttons time to take in what the test has just changed.
    const auto shows = [&](const std::string& button, const std::string& part = "Badge") {
        Frames(2);
        const Ref<SceneObject> label = Shell().FindMenuButton(button)->FindChild(part);
        return label->IsActive() ? label->GetInChildren<Text>()->text : "";
    };
    const auto& zombies = Save().enemyCollectionData->saveables.enemyCollection;
    // Three entries are discovered and one of them is already checked, which leaves 2 for the
    // badge.
    zombies[3]->hasDiscovered = zombies[4]->hasDiscovered = zombies[5]->hasDiscovered = zombies[5]->hasChecked = true;
    EXPECT_EQ(shows("ZombiepediaBtn"), "2");

    TasksData& tasks = *DataManager::SharedInstance->TasksData();
    const TaskList& today = tasks.GetTasksOfToday();
    EXPECT_EQ(shows("TasksBtn"), "");
    // The entries of today carry the ID of a task but not its size, so the matching task is looked
    // up to fill in its full number of pieces. Only the first two entries of today are completed.
    for (const auto& task : tasks.tasks)
        for (const int done : {0, 1})
            if (task->saveables.ID == today[done]->ID) today[done]->pieces = task->maxPieces;
    // Two tasks are complete and one of them is claimed, so the badge has to count the 1 that
    // still waits for its reward.
    today[1]->isClaimed = true;
    EXPECT_EQ(shows("TasksBtn"), "1");

    ScavengerData& scavenger = *DataManager::SharedInstance->ScavengerData();
    // Starts an exploration by writing its ID and its start into the save, without going through
    // the scavenger's layer.
    scavenger.saveables.currentExplorationID = scavenger.explorationOptions[0]->explorationID;
    scavenger.saveables.startDate = Time::UtcNow();
    EXPECT_NE(shows("ScavengerBtn", "Timer"), "");
    // One second past the end: an option of 10 minutes would move the clock by 601 seconds.
    // Rewards must then be there although the layer has not been opened.
    Time::SetUtcNow(Time::UtcNow().PlusSeconds(scavenger.explorationOptions[0]->durationInMinute * 60 + 1));
    EXPECT_EQ(shows("ScavengerBtn", "Timer"), "");
    EXPECT_FALSE(scavenger.saveables.currentRewards.rewards.empty()) << "it ends on the map";

    EXPECT_EQ(shows("ShopBtn", "Hint"), "");
    Forget(GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_CHECK_THE_DEALER);
    EXPECT_NE(shows("ShopBtn", "Hint"), "");
    // With both phases open the hint has to vanish again: the dealer's hint waits until the rules
    // of the airdrop run have been seen.
    Forget(GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_SEE_AIRDROP_RUN_RULES);
    EXPECT_EQ(shows("ShopBtn", "Hint"), "");
}

TEST_F(MapShell, ADragMovesTheMapAndOpensNoPinNorDoesATouchUnderTheSettings) {
    ArriveAfter(1);
    const Ref<Camera> camera = Camera::Main();
    // Puts the camera at x = 0, so that its later position is the distance it was dragged.
    camera->object->SetPosition({0, 0, -10});
    Frames(2);
    // Worked out once, before the drag. The map moves afterwards, so this stays the place where
    // the press began and not where the pin is later.
    const Vector2 pin = camera->WorldToScreen(Vector2(Shell().mapGO->FindChild("Pins/CrazyWorld")->Position()));
    Pointer::Press(pin);
    Frames();
    Pointer::Move(pin + Vector2{100, 0});
    Play(1);
    Pointer::Release(pin + Vector2{100, 0});
    Play(1);
    // Moves the pointer back with nothing pressed. The camera must stay where the drag left it.
    Pointer::Move(pin);
    Play(1);
    // Turns pixels into world units at 11 units to the height of the screen. On a screen 1100
    // pixels high, dragging 100 to the right takes the camera to x = -1, since the map follows the
    // finger and the camera goes the other way.
    EXPECT_NEAR(camera->object->Position().x, -100 * 11.0f / Screen::Size().y, 0.05f) << "a mouse moves on";
    EXPECT_FALSE(SceneObject::FindByName("MissionWindow"));

    Tap("SettingsBtn");
    // The same tap is made twice, under the settings and after they have closed. The second shows
    // that the first failed because of the window and not because it missed the pin.
    TapPin("CrazyWorld");
    EXPECT_FALSE(SceneObject::FindByName("MissionWindow"));
    Utils::SettingsUI::SharedInstance->CloseSettingsWindow();
    Play(0.5f);
    TapPin("CrazyWorld");
    EXPECT_TRUE(SceneObject::FindByName("MissionWindow"));
}

TEST_F(MapShell, TheEndOfAMissionOpensTheWeeklyLayerOrAsksForAReviewOnce) {
    ArriveAfter(1);
    // Held by reference over several arrivals, so this record has to outlive the map scene.
    MapCommand& command = DataManager::SharedInstance->UserNavigationData()->command;
    command = MapCommand::GO_TO_WEEKLY_EVENT_LOBBY;
    Arrive();
    EXPECT_TRUE(Shell().weeklyEventLayerGO);
    command = MapCommand::SHOW_REVIEW_WINDOW;
    Arrive();
    EXPECT_FALSE(Shell().weeklyEventLayerGO);
    const auto review = LocationStage::Review::GVLReviewManager::SharedInstance;
    EXPECT_TRUE(review->instantiatedWindow);
    // The command is not set again before this arrival. A window now would mean that the previous
    // arrival had left the request in place.
    Arrive();  // as from a cutscene that is seen again
    EXPECT_FALSE(review->instantiatedWindow);
}

TEST_F(MapShell, WhoLacksACurrencyIsToldMoreAsTheStarsGrow) {
    ArriveAfter(1);
    // With 40 in the purse, the attempts to spend 41 below fall short by one.
    Purse().moneyNum = 40;
    Forget(GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_NEED_CASH_TUTORIAL);
    // From 13 stars on, the window is the one that offers the shop. The 19 stars stand here twice
    // on purpose: the first refusal still explains itself in a window, the second opens the shop
    // at once.
    for (const auto& [stars, popup] : {std::pair{12, "NeedMoreCash"}, {13, "NeedMoreCashWithShop"},
                                       {18, "NeedMoreCashWithShop"}, {19, "NeedMoreCashWithShop"}, {19, ""}}) {
        HaveStars(stars);
        EXPECT_FALSE(Wallet::Spend(CurrencyType::CASH, 41));
        Play(0.3f);
        // Kept as a reference to this very window, so that it turns empty when the window is
        // destroyed and the closing can be checked through it.
        const Ref<SceneObject> shown = Shell().instantiatedTutorialWindow;
        EXPECT_EQ(shown ? shown->Name() : "", popup) << stars;
        // Right after opening, the button must still be blocked; after the next 0.3 seconds the
        // taps below have to get through.
        if (shown) EXPECT_NE(ReachFor("Okay", shown).hindrance, "") << "a double tap would close it";
        Play(0.3f);
        // Reached in the last row, where no window comes. Leaving here keeps the shop open for the
        // checks after the loop.
        if (!shown) break;
        Picture(popup);
        ExpectScreenFits(shown);
        // The round with 18 stars takes the way to the shop, the others dismiss the window.
        Tap(stars == 18 ? "Okay" : "CloseButton", shown);
        EXPECT_FALSE(shown);
        EXPECT_TRUE(LocationStage::Events::ClickManager::SharedInstance->object->IsActive()) << "or no pin opens";
        if (stars != 18) continue;
        Play(0.5f);
        EXPECT_TRUE(Shell().shopLayerGO->IsActive()) << "the window leads there";
        CloseLayer();
    }
    EXPECT_TRUE(Shell().shopLayerGO->IsActive());
    EXPECT_EQ(Shell().shopLayerGO->Get<Shop::ShopManager>()->currentShopCategory, ShopCategories::CASH);
    // With the shop already in front, opening it again would tell the player nothing, so the
    // window has to come back even at 19 stars.
    EXPECT_FALSE(Wallet::Spend(CurrencyType::CASH, 41));
    ASSERT_TRUE(Shell().instantiatedTutorialWindow) << "nothing else tells why the open shop sells nothing";
    Play(0.3f);
    EXPECT_NE(ReachFor("Okay", Shell().instantiatedTutorialWindow).hindrance, "") << "a double tap would close it";
    // None of the refused attempts may have taken anything. The 30 that can be paid then leave 10,
    // which the panel shows after its count has run.
    EXPECT_EQ(Purse().moneyNum, 40);
    EXPECT_TRUE(Wallet::Spend(CurrencyType::CASH, 30));
    Play(6);
    EXPECT_EQ(Shown(CurrencyType::CASH), "10");
}

TEST_F(MapShell, KeysComeBackOneInThreeHoursUpToEight) {
    const DateTime noon = DateTime::Of(2026, 5, 1, 12);
    ArriveAfter(3);
    // Sets the clock to a number of hours from noon and returns the first six characters of the
    // countdown, which drops the seconds. A hidden timer gives an empty text.
    const auto countdownAt = [&](double hours) {
        Time::SetUtcNow(noon.PlusSeconds(hours * 3600));
        Frames(2);
        const auto panel = Wallet::PanelOf(CurrencyType::ALU_KEY);
        return panel->timerGO->IsActive() ? panel->timerTxt->text.substr(0, 6) : "";
    };
    EXPECT_EQ(countdownAt(0), "");
    EXPECT_EQ(Shown(CurrencyType::ALU_KEY), "8/8") << "the first supply run brings them";
    Wallet::Spend(CurrencyType::ALU_KEY, 2);
    // The three hours began when the two keys were spent: 3 - 1.01 is 1.99 hours, or 1h 59m.
    EXPECT_EQ(countdownAt(1.01), "1h 59m");
    Wallet::Spend(CurrencyType::ALU_KEY, 1);
    // Spending a further key does not restart a countdown that is running: 3 - 1.51 is 1.49 hours,
    // or 1h 29m.
    EXPECT_EQ(countdownAt(1.51), "1h 29m");
    // Five keys were left and seven hours hold two full waits, which makes 7. The next wait begins
    // anew at this moment; had the odd hour been counted, about two hours would be left.
    EXPECT_EQ(countdownAt(7), "2h 59m");
    EXPECT_EQ(Purse().aluKeyNum, 7);
    // Sets the clock back 29 days before noon. The countdown must start over at three hours and
    // not wait until the old time is reached again.
    EXPECT_EQ(countdownAt(-696), "2h 59m") << "the clock had run ahead";
    // A long absence stops at 8, although far more than one wait has passed.
    EXPECT_EQ(countdownAt(100), "");
    EXPECT_EQ(Purse().aluKeyNum, 8);

    // Earned keys may go beyond the 8 of the refill but stop at 99: 8 + 95 would be 103.
    Wallet::Earn(CurrencyType::ALU_KEY, 95);
    EXPECT_EQ(Purse().aluKeyNum, 99);
    EXPECT_TRUE(Wallet::PanelOf(CurrencyType::ALU_KEY)->maxGO->IsActive());
}

TEST_F(MapShell, ACompensationIsPaidOnceAsItsWindowOpens) {
    ArriveAfter(1);
    // Without points the panel is hidden. At the end of the test it has to show, because the 12
    // points are then owned.
    EXPECT_FALSE(Wallet::PanelOf(CurrencyType::REROLL_POINT)->object->IsActive());
    Save().compensationRewardData->moneyNum = 500;
    Save().compensationRewardData->rerollPointNum = 12;
    // Loads the scene and waits for the window alone, since the shell does not become ready while
    // the window is up.
    Scenes::Load("LocationStage");
    PlayUntil([] { return static_cast<bool>(SceneObject::FindByName("CompensationWindow")); }, "it opens");
    Play(0.5f);
    Picture("Compensation");
    // The money is in the purse before Collect is tapped, so leaving the game at this window would
    // not lose it.
    EXPECT_EQ(Purse().moneyNum, 500);
    EXPECT_FALSE(Shell().isReady);
    // No diesel was granted, so its row must be hidden.
    EXPECT_FALSE(SceneObject::FindByName("CompensationWindow")->FindChild("Amounts/Diesel")->IsActive());
    Tap("Collect");
    WaitUntilUsable();
    Play(6);
    EXPECT_EQ(Shown(CurrencyType::CASH), "500");
    EXPECT_EQ(Shown(CurrencyType::REROLL_POINT), "12");
    // Starts again from what was saved. A compensation that had not been used up would be paid a
    // second time and make 1000.
    Restart();
    PlayUntilScene("LocationStage");
    WaitUntilUsable();
    EXPECT_EQ(Purse().moneyNum, 500);
    EXPECT_TRUE(Wallet::PanelOf(CurrencyType::REROLL_POINT)->object->IsActive());
}

}  // namespace
