/*
 * Plays through the campaign map on a prepared save and checks what pins look like, what tapping
 * them opens or pays, and what ends up in the save. A test sets up wins and learned tutorials,
 * brings up the location with Arrive, then reaches pins by name through the LocationManager of the
 * running scene. The tests write to the same save data that the game reads, so a change made after
 * arriving shows once the scene is entered again or its UI is refreshed. Arrive and
 * WaitUntilUsable return the names presented in unlock windows on the way, which the hero tests
 * compare in order.
 */
#include "engine/content/Content.h"
#include "engine/render/PaintedTexture.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/DropDown.h"
#include "game/battle/objects/vision/CalculateVision.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/UserNavigationData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/missions/LocationManager.h"
#include "game/meta/missions/MissionPinBehaviour.h"
#include "game/meta/missions/MissionPinStatus.h"
#include "game/meta/missions/MissionRewardBehaviour.h"
#include "game/meta/missions/MissionRewardStatus.h"
#include "game/meta/missions/MissionWindowBehaviour.h"
#include "game/meta/wallet/CurrencyUIPanel.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/scenes/SceneChanger.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Map.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using LocationStage::Map::LocationManager;
using LocationStage::Map::MissionPinBehaviour;
using LocationStage::Windows::MissionWindowBehaviour;
using testing::ElementsAre;

namespace {

class Pins : public Map {
protected:
    // Wins and learned tutorials go into the save before the scene is entered, because the pins
    // are set up from that save on arrival.
    void ArriveAfter(const std::vector<std::string>& missions) {
        HaveWon(missions);
        HaveLearnedEverything();
        Arrive();
    }
    // Looks the pin up afresh through the shared manager on each call, so no test carries a pin
    // over from one arrival to the next. The name must be that of a child of pinsGO.
    static MissionPinBehaviour& Pin(const std::string& name) {
        return *LocationManager::SharedInstance->pinsGO->FindChild(name)->Get<MissionPinBehaviour>();
    }
    // Condenses a pin into one string that a test can compare. The "next" mark wins over the
    // "done" mark, and each active star adds one asterisk, so a completed pin with two stars reads
    // "done**".
    static std::string Look(const std::string& name) {
        const MissionPinBehaviour& pin = Pin(name);
        std::string look = pin.nextGO->IsActive() ? "next" : pin.completedGO->IsActive() ? "done" : "unseen";
        for (const Ref<SceneObject>& star : {pin.star1GO, pin.star2GO, pin.star3GO})
            look += star->IsActive() ? "*" : "";
        // A visible pin hidden by fog gets a suffix, so a plain comparison with "next" or
        // "done***" also proves that the fog has lifted there. An unseen pin gets no suffix,
        // wherever it lies.
        return look != "unseen" && IsInFog(pin.object->Position()) ? look + " in the fog" : look;
    }
    // Turns a map position into a cell of the vision grid: first its share of the plane's width
    // and height, then that share of the cells. With a plane from x = -10, 20 wide, and 100
    // columns, x = 5 gives the share 0.75 and column 75.
    static bool IsInFog(Vector2 place) {
        const CalculateVision& fog = *LocationManager::SharedInstance->calculateVisionRef;
        const Rect plane = fog.visionPlane->Bounds();
        const Vector2 share{(place.x - plane.x) / plane.width, (place.y - plane.y) / plane.height};
        // The cast drops the fraction. A share of exactly 1 would give a column one past the last,
        // so the place has to lie inside the plane's right edge; the same goes for rows.
        const auto column = static_cast<int>(share.x * static_cast<float>(fog.gridWidth));
        const auto row = static_cast<int>(share.y * static_cast<float>(fog.gridHeight));
        // Anything but the exact vision colour counts as fog, including a cell that is only partly
        // cleared.
        return fog.colors.at(fog.visionGrid.Index(column, row)) != fog.visionColor;
    }
    // Searched for anew on each call. The tests take an empty result as proof that a tap on a pin
    // opened nothing.
    static Ref<MissionWindowBehaviour> Window() { return Find("Screen")->GetInChildren<MissionWindowBehaviour>(); }
    static PlayerSaveableMetaData& Purse() { return Save().playerData->saveables; }

    // A failed ASSERT_TRUE returns from this function alone, which is why it is void; the calling
    // test carries on after it.
    void Open(const std::string& pin) {
        TapPin(pin);
        ASSERT_TRUE(Window()) << pin;
        Picture("Window " + pin);
        ExpectScreenFits(Window()->object);
    }
    // The search for the button is confined to the window, as other layers may have a CloseButton
    // too. The short wait lets the window go before the next tap.
    void CloseWindow() {
        Tap("CloseButton", Window()->object);
        Play(0.3f);
    }
    // Sets the flag directly in the adventure's data and has the shell refresh the location, so
    // the pins change without a new arrival.
    void StartAdventure(const std::string& adventure) {
        Content::Find<AdventureData>(adventure)->saveables.isAdventureStarted = true;
        Shell().DoUpdateLocationUI();
        WaitUntilUsable();
    }
};

// Follows the chain from DayOne through CrazyWorld to OnTheRoad: a win opens the next pin, but not
// the one after it.
TEST_F(Pins, AWinShowsItsStarsAndOpensWhatFollowsForGood) {
    ArriveAfter({"campaign/DayOne"});
    EXPECT_EQ(Look("DayOne"), "done***");
    EXPECT_EQ(Look("CrazyWorld"), "next");
    EXPECT_EQ(Look("OnTheRoad"), "unseen");
    EXPECT_TRUE(Pin("CrazyWorld").toBattleLabelGO);
    // Neither a mission nor a reward that is still unseen may react: no window opens and no diesel
    // is paid.
    TapPin("OnTheRoad");
    TapPin("StoryDiesel");
    EXPECT_FALSE(Window());
    EXPECT_EQ(Purse().dieselNum, 0);

    // Storing here first means that the check in the loop concerns what the win and the arrival
    // changed, not leftovers of the setup.
    StoreEverything();
    // The same mission is won twice, with one star and then with three. The total goes from 3 + 1
    // = 4 to 3 + 3 = 6, not 7, so a better result replaces the earlier one instead of adding to
    // it.
    for (const auto& [stars, look] : {std::pair{1, "done*"}, {3, "done***"}}) {
        Win("campaign/CrazyWorld", stars);
        Arrive();
        ExpectAllIsStored();
        EXPECT_EQ(Look("CrazyWorld"), look);
        EXPECT_EQ(Save().playerData->GetStars(), 3 + stars);
    }
    Picture("TwoWon");
    // The second tap must not pay again: the purse holds 20, not 40.
    for (int tap = 0; tap < 2; ++tap) TapPin("StoryDiesel");
    EXPECT_EQ(Purse().dieselNum, 20);

    // After the restart the looks and the collected reward have to come from storage, and another
    // tap still leaves the diesel at 20.
    Restart();
    PlayUntilScene("LocationStage");
    WaitUntilUsable();
    TapPin("StoryDiesel");
    EXPECT_EQ(Purse().dieselNum, 20);
    EXPECT_EQ(Look("CrazyWorld"), "done***");
    EXPECT_EQ(Look("OnTheRoad"), "next");
}

TEST_F(Pins, AMissionsHeroIsPresentedWithTheStoryThatHeOpens) {
    ArriveAfter({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad", "campaign/DesertedStreets"});
    TapPin("StoryBox");
    EXPECT_EQ(Save().playerData->GetRareBoxCount(), 1);
    HaveClaimed("Vu. Radidi");
    Purse().selectedAdventure = Content::Find<AdventureData>("campaign/OutOfTown")->UID;
    // Nightfall is unlocked by hand because the missions between it and the four won ones are
    // skipped.
    Record("campaign/Nightfall")->saveables.missionStatus = MapItemStatus::UNLOCKED;
    Win("campaign/Nightfall");
    // The order matters: first the window of the hero, then that of the story he opens.
    EXPECT_THAT(Arrive(), ElementsAre("Roger", "Still Burning"));
    EXPECT_EQ(Progress("Roger").status, UnitStatus::UNLOCKED_NEW);
    // Roger is unlocked but not put into the team, which already has three heroes.
    EXPECT_THAT(Save().teamData->saveables.heroes, ElementsAre("Ziro", "Harper", "Vu. Radidi"));
    EXPECT_EQ(Look("HotSituation"), "next");
}

TEST_F(Pins, APrequelWaitsForTheThreeOpeningMissionsAndExplainsItselfOnce) {
    ArriveAfter({"campaign/DayOne", "campaign/CrazyWorld"});
    // HaveLearnedEverything has marked this phase as learned, so it is reset to let the prequel's
    // explanation appear.
    Save().globalLearningData->GetPhase(GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_SEE_PREQUEL_RULES)->hasLearned =
        false;
    HaveClaimed("Aiden");
    // Having the hero is not enough; the pin shows up after his adventure has been started.
    EXPECT_EQ(Look("NightClass"), "unseen");
    StartAdventure("campaign/AidensStory");
    TapPin("NightClass");
    EXPECT_FALSE(Window());
    // With two of the three opening missions won, the tap brings up a label with the rule instead
    // of the window.
    EXPECT_TRUE(Pin("NightClass").playRuleLabelGO);

    Win("campaign/OnTheRoad");
    Arrive();
    // Level 1 is also the first pass, so the comparison below expects the explanation in the first
    // window and not in the second. The reward shrinks as the hero grows, from 60 XP at level 1 to
    // 25 at level 3.
    for (const auto& [level, xp] : {std::pair{1, "60"}, {3, "25"}}) {
        Save().survivorsData->GetSurvivorByHeroName("Aiden")->saveables.heroLvl = level;
        Open("NightClass");
        EXPECT_EQ(Window()->prequelTutorialLabelGO->IsActive(), level == 1);
        EXPECT_EQ(Window()->xpRewardVolumenTxt->text, xp);
        EXPECT_EQ(Window()->heroNameText->text, "Aiden");
        CloseWindow();
    }
    Win("campaign/NightClass");
    Arrive();
    EXPECT_EQ(Look("NightClass"), "done");
}

TEST_F(Pins, ASupplyRunNeedsStarsForItsDifficultyAndAKey) {
    ArriveAfter({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad"});
    Open("Airdrop");
    const Ref<MissionWindowBehaviour> window = Window();
    // Difficulty 3 asks for more stars than three won missions give, so Go makes way for the star
    // requirement, while its cash and boss item are still shown. Difficulty 1 can be started and
    // offers 80 without a boss item.
    for (const auto& [difficulty, canGo, cash] : {std::tuple{3, false, "200"}, {1, true, "80"}}) {
        window->difficultySelect->Set(difficulty);
        EXPECT_EQ(window->freeButtonRef->IsActive(), canGo);
        EXPECT_EQ(window->starRequirementGO->IsActive(), !canGo);
        EXPECT_EQ(window->moneyRewardVolumenTxt->text, cash);
        EXPECT_EQ(window->bossItemRewardRef->IsActive(), difficulty == 3);
    }
    Frames();
    Tap("Survivor", window->object);
    Play(0.1f);
    Picture("Synergy");
    EXPECT_EQ(window->synergyInfoCardGO->FindChild("Bonuses")->Get<Text>()->text,
              "+10% HP\n+3% to all resist types of the unit\n");
    // The loop above ended on difficulty 1, which hides the boss item, so 3 is chosen again to
    // bring its icons back.
    window->difficultySelect->Set(3);
    Frames();
    // A set keeps equal texts once, so its size matches the number of icons only if no two
    // collections show the same bonuses.
    std::set<std::string> cards;
    const auto icons = window->bossItemRewardRef->Parent()->GetAllInChildren<Button>(true);
    for (const Ref<Button> icon : icons) {
        Tap(icon->object->Name(), icon->object->Parent());
        cards.insert(window->synergyInfoCardGO->FindChild("Bonuses")->Get<Text>()->text);
    }
    EXPECT_EQ(std::ssize(cards), icons.Count()) << "each collection has its own";
    window->difficultySelect->Set(1);
    Frames();

    Purse().aluKeyNum = 0;
    Tap("Go");
    // Kept to compare after the second tap: the same object must still be there, not a second
    // warning. The check that it is non-empty matters, since two empty references would also be
    // equal.
    const Ref<SceneObject> warning = window->noKeysWarningGO;
    Tap("Go");
    EXPECT_TRUE(warning && window->noKeysWarningGO == warning);
    Picture("NoKeys");
    CloseWindow();
    Open("Airdrop");
    EXPECT_EQ(Window()->difficultySelect->Value(), 1) << "the choice is kept, and shown";
    // The aluminium keys are still at 0, so one gold key must be enough to start the run.
    Purse().goldKeyNum = 1;
    Tap("Go");
    // Once Go is accepted, neither closing nor changing the difficulty may interfere with the
    // start.
    EXPECT_FALSE(Window()->closeBtn->interactable || Window()->difficultySelect->interactable);
    Play(0.52f);
    EXPECT_EQ(Save().playerData->missionDataToLoad, Record("campaign/Airdrop"));
    EXPECT_EQ(Result().goldKeyBeforeMission, 1);
}

TEST_F(Pins, CrazyWorldBringsTheBarricadeAndACutsceneCanBeSeenAgain) {
    ArriveAfter({"campaign/DayOne"});
    Open("DayOne");
    // DayOne has already been won, yet its window still lists the cash and the hero it brings.
    EXPECT_EQ(Window()->moneyRewardVolumenTxt->text, "30");
    EXPECT_TRUE(Window()->heroRewardRef->IsActive());
    // Replay shows the cutscene and returns to the location, whereas Go, further down, leads from
    // the same cutscene into the mission.
    Tap("Replay");
    PlayUntilScene("CutScene01");
    PlayUntilScene("LocationStage");
    WaitUntilUsable();

    // An unmistakable amount, which must turn up again as the money held before the mission.
    Purse().moneyNum = 77;
    StoreEverything();
    Open("CrazyWorld");
    EXPECT_FALSE(Window()->playCutSceneBtnGO->IsActive());
    Tap("Go");
    PlayUntil([] { return Scenes::CurrentName() == "MAP_CrazyWorld2"; }, "the mission starts");
    EXPECT_EQ(Result().moneyBeforeMission, 77);
    // The Barricade and its slot come with the start of the mission, before anything in it has
    // been won.
    EXPECT_EQ(Save().deployablesData->GetDeployableByName("Barricade")->saveable.status, UnitStatus::UNLOCKED_NEW);
    EXPECT_EQ(Purse().unlockedSupportItemSlotCount, 1);
    ExpectAllIsStored();

    EXPECT_EQ(Save().playerData->missionDataToLoad, Record("campaign/CrazyWorld"));
    Arrive();
    Open("DayOne");
    Tap("Go");
    PlayUntilScene("CutScene01");
    PlayUntil([] { return Scenes::CurrentName() == "MAP_DayOne2"; }, "the cutscene leads into its mission");
}

TEST_F(Pins, TheBarricadeFindsNoFourthSlotAndItsRungIsNotPaidAgain) {
    ArriveAfter({"campaign/DayOne"});
    Save().supportItemsData->saveable.usedSupportItems = {"Turret", "Medkit", "Beartrap"};
    Purse().unlockedSupportItemSlotCount = 3;
    // A reference into the save's own data, so the check at the end sees what the game did to it.
    // Giving this reward the Barricade makes the mission start hand out the item it promises; it
    // must then count as collected.
    StarReward& rung = *Save().starRewardData->starRewards.back();
    rung.supportItemName = "Barricade";
    StoreEverything();
    Open("CrazyWorld");
    Tap("Go");
    Play(0.52f);
    // Three items fill three slots, and the Barricade must not raise the count to 4.
    EXPECT_EQ(Purse().unlockedSupportItemSlotCount, 3);
    EXPECT_TRUE(rung.saveables.isCollected);
    ExpectAllIsStored();
}

TEST_F(Pins, APinWaitsForAllOrForAnyOfTheMissionsBeforeIt) {
    ArriveAfter({"campaign/DayOne"});
    const Ref<LocationStage::Map::MissionPinStatus> won = Pin("DayOne").missionPinStatus;
    const Ref<LocationStage::Map::MissionPinStatus> open = Pin("CrazyWorld").missionPinStatus;
    // The live pin is altered in place. Its readiness is worked out from the switch and the
    // dependencies at each call, so no new arrival is needed.
    MissionPinBehaviour& pin = Pin("OnTheRoad");
    using enum LocationStage::Map::LogicalSwitch;
    // AND fails with one mission still open, while OR is content with one win, here the second in
    // the list, and fails with none.
    for (const auto& [logic, first, second, isReady] :
         {std::tuple{AND, won, open, false}, {AND, won, won, true}, {OR, open, won, true}, {OR, open, open, false}}) {
        pin.logicalSwitch = logic;
        pin.dependencies = {first, second};
        EXPECT_EQ(pin.IsReadyToUnlock(), isReady);
    }
}

TEST_F(Pins, TheFirstSupplyRunFillsUpTheKeysAndItsLootIsShownOnce) {
    HaveWon({"campaign/DayOne", "campaign/CrazyWorld", "campaign/OnTheRoad"});
    HaveLearnedEverything();
    // Keys are filled up to 8 but never taken away: 3 becomes 8, and 9 stays 9.
    for (const auto& [before, after] : {std::pair{3, 8}, {9, 9}}) {
        // Put back to unseen in each pass, so that the supply run is discovered for the first time
        // again.
        Record("campaign/Airdrop")->saveables.missionStatus = MapItemStatus::UNSEEN;
        Purse().aluKeyNum = before;
        StoreEverything();
        Arrive();
        EXPECT_EQ(Purse().aluKeyNum, after);
        ExpectAllIsStored();
    }

    // Fills in by hand what a finished mission would leave behind: 10 before it and 50 in the
    // purse now, so 40 has to fly into the panel.
    MissionResultData& result = *Utils::DataManager::SharedInstance->MissionResultData();
    result.missionData = Record("campaign/Airdrop");
    result.heroXPRewardList = {{.xpValue = 10}};
    result.upgradeItems.push_back(Save().upgradeItemsData->GenerateUpgradeItem(UpgradeItemSynergyType::Rookie, true));
    result.moneyBeforeMission = 10;
    Purse().moneyNum = 50;
    FadeToScene("LocationStage", true);
    PlayUntilScene("IntenseLoadingScene");
    PlayUntilScene("LocationStage");
    // Just enough frames for the scene to stand while the loot has not yet arrived.
    Frames(2);
    const auto cash = Wallet::PanelOf(CurrencyType::CASH);
    EXPECT_EQ(cash->valueText->text, "10") << "until it flies in";
    EXPECT_NE(ReachFor("TasksBtn").hindrance, "") << "so that nobody leaves the location meanwhile";
    WaitUntilUsable();
    EXPECT_EQ(cash->valueText->text, "50");
    // Emptied lists and a starting amount raised to 50 leave nothing to present on the next visit.
    // The purse stays at 50, as the flight is mere display.
    EXPECT_TRUE(result.heroXPRewardList.empty() && result.upgradeItems.empty());
    EXPECT_EQ(result.moneyBeforeMission, 50);
    EXPECT_EQ(Purse().moneyNum, 50);
}

TEST_F(Pins, EveryMissionAndRewardCanBeReachedOnItsMap) {
    HaveWon({});
    HaveLearnedEverything();
    // Plain UNLOCKED, since UNLOCKED_NEW_UNSEEN would bring up the hero's window on arrival.
    for (const Shared<Survivor>& hero : Save().survivorsData->heroes) hero->saveables.status = UnitStatus::UNLOCKED;
    for (const Ref<LocationData>& location : Save().worldData->locationList) {
        // The list is a copy, so adding the adventures' missions leaves the location's own list
        // alone. Its elements still refer to the real records, and the statuses set below reach
        // the save.
        std::vector<Ref<MissionData>> missions = location->supplyRunList;
        std::vector<Ref<MissionRewardData>> rewards;
        for (const Ref<AdventureData>& adventure : location->adventureList) {
            std::ranges::copy(adventure->missionDataList, std::back_inserter(missions));
            std::ranges::copy(adventure->missionRewardDataList, std::back_inserter(rewards));
        }
        for (const Ref<MissionData>& mission : missions) mission->saveables.missionStatus = MapItemStatus::UNLOCKED;
        for (const Ref<MissionRewardData>& reward : rewards) reward->saveables.status = MapItemStatus::UNLOCKED;
        for (const Ref<MissionData>& mission : location->adventureList[0]->missionDataList)
            mission->saveables.starsEarned = mission->saveables.starsEarnedLatest = 2;
        Purse().selectedAdventure = location->adventureList[0]->UID;
        Arrive();
        Picture(location->locationName);

        const LocationManager& map = *LocationManager::SharedInstance;
        for (const Ref<MissionData>& mission : missions) {
            ASSERT_TRUE(map.GetMissionMarkerTr(mission)) << mission->title;
            // Opened by the marker's own name, then checked against the record, which catches a
            // pin that is tied to the wrong mission.
            Open(map.GetMissionMarkerTr(mission)->Name());
            EXPECT_EQ(Window()->missionData, mission);
            CloseWindow();
        }
        // Taps what the map holds, then checks what the data lists, so a reward without a pin on
        // the map fails too.
        for (const auto pin : map.rewardList) TapPin(pin->object->Name());
        for (const Ref<MissionRewardData>& reward : rewards)
            EXPECT_TRUE(reward->saveables.completed) << reward->recordName;
    }
}

TEST_F(Pins, EachUnlockWindowPresentsItsOwnerAndGoesWhenItsIconHasLanded) {
    ArriveAfter({"campaign/DayOne"});
    // Puts a copy of the window straight into the unlock layer and waits until it has gone.
    // Exactly one name may come back, so a window that presents someone else or draws in a second
    // one fails.
    const auto expectWindow = [&](Ref<SceneObject> prefab, const std::string& name) {
        ASSERT_TRUE(prefab) << name;
        MakeCopy(prefab, Shell().unlockUILayerTr);
        EXPECT_THAT(WaitUntilUsable(), ElementsAre(name));
    };
    for (const Shared<Survivor>& hero : Save().survivorsData->heroes)
        expectWindow(hero->unlockUILayerPrefab, hero->heroData->name);
    // Presenting a hero does not enlarge a full team: it still has these three after all of them
    // had their window.
    EXPECT_THAT(Save().teamData->saveables.heroes, ElementsAre("Ziro", "Harper", "Vu. Radidi"));
    for (const Shared<Deployable>& item : Save().deployablesData->deployables)
        expectWindow(item->unlockUILayerPrefab, item->name);
    std::vector<std::string> reached;
    for (const Shared<Achievement>& achievement : Save().achievementsData->achievements)
        if (achievement->saveables.isCompleted) reached.push_back(achievement->name);
    // Other achievements may have been completed as well; these two must be among them.
    EXPECT_THAT(reached, testing::IsSupersetOf({"A tool for a legend", "Rira’s 5"}));
    expectWindow(Content::Find<AdventureData>("campaign/OutOfTown")->unlockUILayerPrefab, "Out of Town");
}

TEST_F(Pins, AHeroWhomAnOlderGameMissedIsPresentedAfterTheLoad) {
    ArriveAfter({"campaign/DayOne"});
    const Shared<Survivor> harper = Save().survivorsData->GetSurvivorByHeroName("Harper");
    // Status and team membership are kept apart, so both are undone to make Harper look as if she
    // had never been given.
    Save().survivorsData->SetSurvivorStatusByHeroData(harper->heroData, UnitStatus::LOCKED);
    Save().teamData->RemoveTeamMember(harper->heroData);
    Restart();
    PlayUntilScene("LocationStage");
    EXPECT_THAT(WaitUntilUsable(), ElementsAre("Harper"));
    EXPECT_THAT(Save().teamData->saveables.heroes, ElementsAre("Ziro", "Harper"));
    EXPECT_FALSE(Save().heroCheckNeeded);
}

// As when the game is closed between the mark on a mission's pin and its hero's window.
TEST_F(Pins, AHeroWhoseWindowWasMissedIsPresentedOnTheNextVisitButZiroOnlyAfterTheFirstWin) {
    HaveWon({});
    const auto haveUnseen = [](const std::string& hero) {
        Save().survivorsData->SetSurvivorStatusByHeroData(Save().survivorsData->GetHeroDataByName(hero),
                                                          UnitStatus::UNLOCKED_NEW_UNSEEN);
    };
    // Ziro is unseen but no mission is won yet, so the first arrival presents nobody. His status
    // survives that visit, and three stars are then enough to bring his window.
    haveUnseen("Ziro");
    EXPECT_THAT(Arrive(), testing::IsEmpty());
    HaveStars(3);
    EXPECT_THAT(Arrive(), ElementsAre("Ziro"));
    haveUnseen("Roger");
    // Only Roger comes up, so Ziro's window does not repeat.
    EXPECT_THAT(Arrive(), ElementsAre("Roger"));
}

}  // namespace
