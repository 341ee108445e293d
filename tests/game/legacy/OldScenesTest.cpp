/*
 * Plays the old scenes through simulated touches and checks what they leave on screen and in the
 * saved records. A typical test prepares the wallet, learning flags or episodes first, because a
 * scene may read them as it starts, then visits the scene, touches controls by path and lets time
 * run until animations and fades are over. Scenes hand over to each other through shared records,
 * such as the mission or box class to load, and through the control mode of the hub that takes the
 * touches. Later tests load scenes directly, without the prepared map, or try single old
 * components inside a battle.
 */
#include "engine/animation/AnimationMachine.h"
#include "engine/audio/SoundSource.h"
#include "engine/content/Content.h"
#include "engine/core/Layers.h"
#include "engine/core/Preferences.h"
#include "engine/core/Scene.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Scrollbar.h"
#include "engine/ui/layout/RectPlace.h"
#include "game/battle/control/hud/MemberButtonsLayout.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/campaign/MissionRewardData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/legacy/data/EpisodeData.h"
#include "game/legacy/data/GlobalLearningData.h"
#include "game/legacy/data/JunkListData.h"
#include "game/legacy/data/PerkData.h"
#include "game/legacy/data/PlayerData.h"
#include "game/legacy/lobby/LobbyGUIManager.h"
#include "game/legacy/lobby/LobbyInput.h"
#include "game/legacy/map/ClickManagerEpisodeMap.h"
#include "game/legacy/map/DailyRewardManager.h"
#include "game/legacy/map/EpisodeMapInput.h"
#include "game/legacy/map/EpisodeMapTutorialManager.h"
#include "game/legacy/map/MissionItemController.h"
#include "game/legacy/map/MissionMarkerBehaviour.h"
#include "game/legacy/stages/MainMenuGUI.h"
#include "game/legacy/tutorials/IE_DoDoorTutorial.h"
#include "game/legacy/ui/FlyingUIIcon.h"
#include "game/legacy/ui/SmallParts.h"
#include "game/legacy/windows/HubWindow.h"
#include "game/legacy/windows/RescueMissionWindowBehaviour.h"
#include "game/legacy/windows/WindowManager.h"
#include "game/meta/heroes/backpack/PowerUpStoreCardBehaviour.h"
#include "game/meta/heroes/backpack/PowerUpStoreManager.h"
#include "engine/audio/Sound.h"
#include "game/startup/scenes/SceneChanger.h"
#include "game/startup/ui/CameraShake.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Map.h"
#include "tests/kit/Mission.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Deprecated;
using Data::LOOTBOX_CLASS;
using MapHub = EpisodeMapState::Events::ClickManager;
using MapMode = EpisodeMapState::Events::ControlMode;
using OldState = Data::Deprecated::GLOBAL_LEARNING_STATE;
using testing::Contains;

namespace {

// Gives the tests a player who has won the first mission and finished the old tutorial, so that no
// lesson gets in the way unless a test sets the learning state back.
class OldScenes : public Map {
protected:
    OldScenes() {
        HaveWon({"campaign/DayOne"});
        Learned().state = OldState::PASSED;
    }

    // This and the next accessors return references to the live records, so a write is seen by the
    // running scene and a read shows what the scene has changed.
    static Data::PlayerSaveableMetaData& Wallet() { return Save().playerData->saveables; }
    static Data::Deprecated::GlobalLearningData& Learned() {
        return *Content::Find<Data::Deprecated::GlobalLearningData>("legacy/Learning");
    }
    static Data::Deprecated::EpisodeData& Episode(const std::string& name) {
        return *Content::Find<Data::Deprecated::EpisodeData>("legacy/" + name);
    }
    static JunkListData& Junk() { return *Content::Find<JunkListData>("legacy/Junk"); }
    static Ref<SceneObject> Shown(const std::string& path) { return Find("Stage/Screen/" + path); }
    // Objects are placed in world units while the pointer works in screen points, hence the
    // conversion through the main camera, which must exist by then.
    static Vector2 PointOf(const std::string& path) { return Camera::Main()->WorldToScreen(Shown(path)->Position()); }
    static float XOf(const std::string& ribbon) { return Shown(ribbon)->Get<RectPlace>()->AnchoredPosition().x; }
    static std::vector<std::string> Texts() {
        std::vector<std::string> texts;
        for (const Ref<Text> text : Find("Stage")->GetAllInChildren<Text>(true)) texts.push_back(text->text);
        return texts;
    }
    static void GiveBox(LOOTBOX_CLASS boxClass) {
        Save().playerData->AddLootBox(New<Data::LootContent>(Data::LootContent{{}, boxClass}));
    }

    // Adds the window behaviour to a copy of a bare template. Fields that a behaviour would
    // otherwise find filled in have to be set by the caller before Init or before time runs on.
    template <class T>
    static Ref<T> MakeWindow() {
        return MakeCopy(Content::Template("ui/Window"), Find("Stage/Front/Windows"))->Add<T>();
    }

    // Returns after the scene has been reached and has run for the given seconds. Tests that need
    // a map ready for touches pass 4; a short time catches it still busy.
    void Visit(const std::string& scene, float seconds = 1) {
        FadeToScene(scene, false);
        PlayUntilScene(scene);
        Play(seconds);
    }
    // Spreads one gesture over several frames, so that code which polls the pointer sees press,
    // movement and release separately. The moves stop at 0, 1/4, 1/2 and 3/4 of the way and the
    // release comes at its end. Without a way it is a slow tap on one spot.
    void Swipe(Vector2 from, Vector2 way = {}) {
        Pointer::Press(from);
        for (int step = 0; step < 4; ++step) {
            Frames();
            Pointer::Move(from + way * (static_cast<float>(step) / 4));
        }
        Frames();
        Pointer::Release(from + way);
        Frames();
    }
    // The pause lets a window or animation started by the touch get under way before the caller
    // looks at the result.
    void Touch(const std::string& path) {
        Swipe(PointOf(path));
        Play(0.6f);
    }
    void Look(const std::string& name) {
        Picture(name);
        ExpectScreenFits();
    }
    // Doubles as a check that the button leads back to the map, since the wait needs that scene to
    // arrive.
    void LeaveBy(const std::string& button) {
        Tap(button);
        PlayUntilScene("EpisodeMap");
    }
};

TEST_F(OldScenes, TheEpisodeMapCreditsStarsPaysAPickupOnceAndStartsAMission) {
    Record("campaign/DayOne")->saveables.starsEarned = 1;
    const int diesel = Wallet().dieselNum;
    // Half a second is short enough that the touch below comes while the markers are still being
    // shown and must be ignored.
    Visit("EpisodeMap", 0.5f);
    Touch("Map/DayOne");
    EXPECT_FALSE(SceneObject::FindByName("MissionWindow")) << "not before the markers have had their turn";
    PlayUntil([] { return MapHub::SharedInstance->controlMode == MapMode::BASE; }, "the map takes touches");
    EXPECT_EQ(Shown("Stars/Amount")->Get<Text>()->text, "3");
    EXPECT_FALSE(Shown("Map/CrazyWorld/Marker")->IsActive());
    EXPECT_TRUE(Shown("Map/NightClass/Marker")->IsActive());
    Play(6);
    Look("EpisodeMap");

    // The second tap hits the pickup while its icons are in flight. It must neither add to the
    // three icons nor pay again, so the diesel rises by 20 in all.
    for (int tap = 0; tap < 2; ++tap) Swipe(PointOf("Map/Pickup"));
    EXPECT_EQ(Find("Stage/Front/Icons")->ChildCount(), 3);
    Play(8);
    EXPECT_EQ(Find("Stage/Front/Icons")->ChildCount(), 0);
    EXPECT_EQ(Wallet().dieselNum, diesel + 20);

    Tap("GarageBtn");
    EXPECT_FALSE(Shown("Menu/GarageBtn/Pressed")->IsActive()) << "after a tap within one frame";

    // An open window puts the hub into ON_WINDOW_OPENED, so it has to be closed before the next
    // marker can be touched.
    Touch("GasFarm");
    EXPECT_THAT(Texts(), Contains("18"));
    EXPECT_EQ(MapHub::SharedInstance->controlMode, MapMode::ON_WINDOW_OPENED);
    Tap("CloseButton");
    Play(0.5f);
    Touch("Map/NightClass");
    Look("OldMissionWindow");
    Tap("Go");
    PlayUntilScene("NightClassComic");
    // The comic comes first, so the chosen mission has to be kept in the player record for
    // whatever loads it afterwards.
    EXPECT_EQ(Save().playerData->missionDataToLoad, Record("campaign/NightClass"));
}

TEST_F(OldScenes, AStoryMissionNeedsAWholeSquadOfKnownHeroes) {
    Visit("EpisodeMap", 4);
    // Aiden's status alone is changed here, and the touch then brings up a request to set up the
    // team instead of a mission that can be started.
    Save().survivorsData->GetSurvivorByHeroName("Aiden")->saveables.status = Data::UnitStatus::UNLOCKED;
    Touch("Map/DayOne");
    EXPECT_THAT(Texts(), Contains("Setup your team in the survivors menu"));

    // In this mode the window does offer Go, but with Harper locked the button must not start
    // anything, and the map has to return to the mode it had before the window.
    MapHub::SharedInstance->controlMode = MapMode::PROLOGUE_MISSIONS;
    Save().survivorsData->GetSurvivorByHeroName("Harper")->saveables.status = Data::UnitStatus::LOCKED;
    Touch("Map/DayOne");
    Tap("Go");
    Play(3);
    EXPECT_EQ(Scenes::CurrentName(), "EpisodeMap");
    EXPECT_EQ(MapHub::SharedInstance->controlMode, MapMode::PROLOGUE_MISSIONS);
}

TEST_F(OldScenes, PointersLeadFromABoxToTheMarketUntilAllIsLearned) {
    // The state and the box are set before the visit because the pointers are chosen when the map
    // starts.
    Learned().state = OldState::WAIT_FOR_LEARN_BOXES_MARKET_AND_EQUIPS;
    GiveBox(LOOTBOX_CLASS::COMMON_BOX);
    Visit("EpisodeMap", 4);
    EpisodeMapTutorialManager& tutorials = *EpisodeMapTutorialManager::SharedInstance;
    EXPECT_EQ(MapHub::SharedInstance->controlMode, MapMode::LOOTING_TUTORIAL);
    EXPECT_FLOAT_EQ(tutorials.junkBoxTutorial->Position().x, Shown("Menu/JunkBoxBtn")->Position().x);

    Wallet().lootBoxes.clear();
    Learned().firstJunkBoxOpened = true;
    // The records were changed behind the map's back, so the pointers are brought up to date by
    // hand. With the box opened and gone, the pointer moves from the box button to the market.
    tutorials.Refresh();
    EXPECT_TRUE(tutorials.junkMarketTutorial && !tutorials.junkBoxTutorial);
    // The garage is left out on purpose: one missing visit is enough to keep the state from
    // becoming PASSED.
    Learned().firstLegendaryBoxOpened = Learned().junkMarketHaveVisited = Learned().equipMenuHaveVisited = true;
    tutorials.Refresh();
    EXPECT_NE(Learned().state, OldState::PASSED);
    Learned().garageMenuHaveVisited = true;
    tutorials.Refresh();
    EXPECT_EQ(Learned().state, OldState::PASSED);
}

TEST_F(OldScenes, TheTutorialMovesOnWithWhatThePlayerTries) {
    using enum Data::Deprecated::GLOBAL_LEARNING_STATE;
    Learned().state = NEW_GAME_STARTED;
    Visit("EpisodeMap", 4);
    // Visiting the map is itself a step of the lesson: it moves the state on and picks the
    // matching control mode.
    EXPECT_EQ(Learned().state, PROLOGUE_MISSION_1_OK);
    EXPECT_EQ(MapHub::SharedInstance->controlMode, MapMode::PROLOGUE_MISSIONS);

    Visit("Lobby");
    // Asks the shared manager afresh on each call, because the pointer appears some time after the
    // scene has started and vanishes again once the story is entered.
    const auto pointer = [] { return LobbyState::LobbyTutorialManager::SharedInstance->firstStoryEnterTutorial; };
    PlayUntil([&] { return static_cast<bool>(pointer()); }, "the first story is pointed at");
    EXPECT_TRUE(Learned().lobbyMenuHaveVisited);
    Tap("LastStop/Open/Enter");
    EXPECT_FALSE(pointer());
    EXPECT_EQ(Learned().state, WAIT_FOR_LEARN_TEAM_MANAGEMENT);

    GiveBox(LOOTBOX_CLASS::COMMON_BOX);
    // The loot stage learns from this field which class of box to present, so it is set before the
    // visit.
    Save().playerData->lootboxClassToHandle = LOOTBOX_CLASS::COMMON_BOX;
    Visit("LootStage");
    Touch("Stand");
    // Opening a common box must set its own flag and leave the one for legendary boxes alone.
    EXPECT_TRUE(Learned().firstJunkBoxOpened && !Learned().firstLegendaryBoxOpened);
    Visit("JunkMarketStage");
    EXPECT_TRUE(Learned().junkMarketHaveVisited);
    EXPECT_EQ(Learned().state, WAIT_FOR_LEARN_BOXES_MARKET_AND_EQUIPS);
}

TEST_F(OldScenes, WindowsGiveTheMapTheModeThatTheyWereHanded) {
    using namespace EpisodeMapState::Windows;
    Visit("EpisodeMap", 4);
    // Runs the common life of a window: it blocks the map while open, and the mode given to Init
    // applies once it has gone. The reference turns false when the window is destroyed, which is
    // how the end of the closing animation is noticed.
    const auto expectAfterClosing = [&](Ref<HubWindow> window, MapMode mode) {
        Play(0.5f);
        EXPECT_EQ(MapHub::SharedInstance->controlMode, MapMode::ON_WINDOW_OPENED);
        window->Close();
        PlayUntil([&] { return !window; }, "the window is gone", 10);
        EXPECT_EQ(MapHub::SharedInstance->controlMode, mode);
    };

    // A stand-alone object takes the place of the real pointer, so its removal by the daily window
    // can be seen through this reference.
    const Ref<SceneObject> pointer = SceneObject::Make("Pointer");
    EpisodeMapTutorialManager::SharedInstance->dailyRewardTutorial = pointer;
    const auto daily = MakeWindow<DailyRewardWindowBehaviour>();
    daily->Init(MapMode::LOOTING_TUTORIAL);
    expectAfterClosing(daily, MapMode::LOOTING_TUTORIAL);
    EXPECT_TRUE(Learned().dailyRewardHaveSeen && !pointer);

    const auto hero = MakeWindow<UnPurchasedHeroWindowBehaviour>();
    hero->Init(MapMode::PROLOGUE_MISSIONS);
    expectAfterClosing(hero, MapMode::PROLOGUE_MISSIONS);

    const Shared<Data::Deployable> turret = Save().deployablesData->GetDeployableByName("Turret");
    const auto card = MakeWindow<NewDeployableWindowBehaviour>();
    // Both fields are filled before Init, since the card shows this item and sends off an icon
    // made from this template.
    card->supportItemData = turret->deployableData;
    card->flyingRewardIconPrefab = Content::Template("icons/Coin");
    card->Init(MapMode::BASE);
    expectAfterClosing(card, MapMode::BASE);
    EXPECT_TRUE(turret->isUnlockPopupOpened);
    EXPECT_EQ(Find("Stage/Front/Icons")->ChildCount(), 0) << "the card waits for its icon";

    // Init takes no mode here, so the hub must stay in BASE while the window is open, unlike with
    // the three windows above.
    const auto package = MakeWindow<MissionPackageDetailsWindowBehaviour>();
    package->Init();
    Play(0.5f);
    EXPECT_EQ(MapHub::SharedInstance->controlMode, MapMode::BASE) << "this one leaves the map alone";
    package->Close();
    PlayUntil([&] { return !package; }, "the package's window is gone", 2);
}

TEST_F(OldScenes, TheOlderControllerStartsTheMapOnceEveryTaggedMarkerIsReady) {
    Visit("EpisodeMap", 4);
    // REMOTE stands out from the BASE that the visit left behind, so a change back can come only
    // from the controller added below.
    MapHub::SharedInstance->controlMode = MapMode::REMOTE;
    // The tags are set before the controller is added, as it picks its markers by them. One marker
    // of each kind shows that both tags are waited for.
    Shown("Map/DayOne")->SetTag("MainMissionMarker");
    Shown("Map/NightClass")->SetTag("HeroMissionMarker");
    Find("Stage")->Add<EpisodeMapState::MissionMarkerController>();
    // The check comes before each marker is made ready. On the second round one marker is ready
    // and one is not, and the mode must still be REMOTE.
    for (const char* marker : {"Map/NightClass", "Map/DayOne"}) {
        Frames(2);
        EXPECT_EQ(MapHub::SharedInstance->controlMode, MapMode::REMOTE);
        Shown(marker)->Get<EpisodeMapState::MissionMarker::MissionMarkerBehaviour>()->SetReadyToUse();
    }
    Frames();
    EXPECT_EQ(MapHub::SharedInstance->controlMode, MapMode::BASE);
    Touch("GasFarm");
    EXPECT_EQ(MapHub::SharedInstance->controlMode, MapMode::ON_WINDOW_OPENED);
}

TEST_F(OldScenes, TheOlderHubPansAndLeadsToTheStagesThatItsModeAllows) {
    GiveBox(LOOTBOX_CLASS::COMMON_BOX);
    Visit("EpisodeMap", 4);
    // The hub that came with the scene would answer the same touches as the old one, so it is
    // switched off while the old one is tried.
    MapHub::SharedInstance->SetEnabled(false);
    const Ref<ClickManagerEpisodeMap> hub = Find("Stage")->Add<ClickManagerEpisodeMap>();
    hub->mainCamera = Camera::Main();
    // Dragging to the right pulls the map along, so the camera moves to the left. The wait gives
    // the glide after the release time to run.
    Swipe({100, 600}, {20, 0});
    Play(1.5f);
    EXPECT_LT(Camera::Main()->object->Position().x, 950);
    EXPECT_EQ(hub->tapStatus, TapStatusEpisodeMap::NONE);

    Touch("Menu/SurvivorsBtn");  // that scene is gone
    // A press that is dragged 200 points off its button is a pan and must not open the stage.
    Swipe(PointOf("Menu/JunkBoxBtn"), {0, 200});
    // In this tutorial mode the market button is refused while the box buttons still work. The old
    // legendary button stands for UNCOMMON_BOX.
    hub->controlMode = ControlModeEpisodeMap::ON_TUTORIAL_JUNK_BOX;
    Touch("Menu/JunkMarketBtn");
    EXPECT_FALSE(SceneChanger::SharedInstance->IsLeavingScene());
    EXPECT_EQ(Scenes::CurrentName(), "EpisodeMap");
    Swipe(PointOf("Menu/LegendaryBoxBtn"));
    PlayUntilScene("LootStage");
    EXPECT_EQ(Save().playerData->lootboxClassToHandle, LOOTBOX_CLASS::UNCOMMON_BOX);
}

TEST_F(OldScenes, TheLobbyUnlocksByItsRulesAndThenTakesTouches) {
    using LobbyHub = LobbyState::Events::ClickManager;
    HaveStars(9);
    // This is exactly the price of the story bought below, so the full amount is enough and leaves
    // 0.
    Wallet().dieselNum = 30;
    Episode("LastStop").isCompleted = true;
    Visit("Lobby");
    Tap("MasonsStory/Buy");
    EXPECT_EQ(Wallet().dieselNum, 30) << "not while the cards are shown";
    // Unlock and completion cards play one after another, and purchases are accepted once the hub
    // reaches BASE.
    PlayUntil([] { return LobbyHub::SharedInstance->controlMode == LobbyState::Events::ControlMode::BASE; },
              "all is shown");
    for (const char* name : {"LastStop", "OutOfTown", "LongNight"})
        EXPECT_TRUE(Episode(name).isUnlockedAnimationPlayed) << name;
    EXPECT_TRUE(Episode("LastStop").isCompletedAnimationPlayed);
    // Nine stars and one completed episode open three episodes but not this one.
    EXPECT_FALSE(Episode("StillBurning").isUnlocked);
    Picture("Lobby");
    Tap("MasonsStory/Buy");
    EXPECT_TRUE(Episode("MasonsStory").isUnlocked);
    EXPECT_EQ(Wallet().dieselNum, 0);

    // Showing the cards has already moved the ribbon to the left, which gives the swipes below
    // room to move it back.
    const float scrolledTo = XOf("Stories");
    EXPECT_LT(scrolledTo, -100);
    // This swipe starts off the ribbon and must not move it, while the same swipe from a picture
    // does. The 80 points only start the movement; the rest is glide, which stops at 30.
    Swipe({400, 20}, {80, 0});
    EXPECT_EQ(XOf("Stories"), scrolledTo);
    Swipe(PointOf("Stories/StillBurning/Picture"), {80, 0});
    Play(3);
    EXPECT_NEAR(XOf("Stories"), 30, 0.1f) << "it glides on to its edge";

    Touch("ShopBtn");
    // The lobby's hub is inactive while the shop is open, so touches on the shop cannot reach the
    // stories behind it.
    EXPECT_FALSE(LobbyHub::SharedInstance->IsActive());
    Tap("Categories/Powers");
    Play(1.2f);
    Picture("OldShop");
    // The category button scrolls the list to its own section, two thirds of the way along.
    EXPECT_NEAR(Shown("Shop/Scrollbar")->Get<Scrollbar>()->Value(), 1440.0f / 2160, 0.01f);
    Tap("Shop/CloseButton");
    EXPECT_TRUE(LobbyHub::SharedInstance->IsActive());
    LeaveBy("Back");
}

TEST_F(OldScenes, BoxesGiveJunkThatTheMarketBuys) {
    // Counts pieces over the whole list, because which junk a box holds is not fixed; the test can
    // ask just for a minimum.
    const auto pieces = [] {
        int sum = 0;
        for (const Shared<JunkItemData>& junk : Junk().junks) sum += junk->volumen;
        return sum;
    };
    GiveBox(LOOTBOX_CLASS::COMMON_BOX);
    Wallet().dieselNum = 5;
    Visit("LootStage");
    // No box lies on the stand until one is chosen with a box button.
    EXPECT_EQ(Shown("Stand")->ChildCount(), 0);
    for (const char* path : {"JunkBoxBtn", "Stand", "Stand", "LegendaryBoxBtn"}) Touch(path);
    EXPECT_THAT(Texts(), Contains("15"));
    // The box leaves the wallet on Claim and not on opening, so a player who goes away in between
    // still has it.
    EXPECT_EQ(Save().playerData->GetCommonBoxCount(), 1) << "it was opened, but not claimed";
    for (const char* path : {"OneMore", "JunkBoxBtn", "Stand"}) Touch(path);
    Look("LootStage");
    for (const char* path : {"Claim", "OneMore", "Stand", "Claim", "OneMore"}) Touch(path);
    // The paid extra rounds bring the diesel from 5 down to 2.
    EXPECT_EQ(Wallet().dieselNum, 2);
    EXPECT_TRUE(Wallet().lootBoxes.empty());
    EXPECT_GE(pieces(), 2);
    LeaveBy("Back");

    // Two pieces are on sale and three taps follow. The third must find nothing to sell, so the
    // money grows by 10 and no more.
    Junk().junks[0]->volumen = 2;
    const int money = Wallet().moneyNum;
    Visit("JunkMarketStage");
    Look("JunkMarket");
    for (int tap = 0; tap < 3; ++tap) Tap(Shown("List/Content")->Child(0));
    // The icons need this time to land; by then the shown amount must have caught up with the
    // wallet.
    Play(8);
    EXPECT_EQ(Wallet().moneyNum, money + 10);
    EXPECT_EQ(Shown("Money/Amount")->Get<Text>()->text, std::to_string(money + 10));
    EXPECT_EQ(Find("Stage/Front/Icons")->ChildCount(), 0);
    for (const char* path : {"Help", "Info/CloseButton"}) Touch(path);
    LeaveBy("Back");
}

TEST_F(OldScenes, TheMarketsHubDragsPowerUpsIntoAFreeSlotAndBack) {
    using namespace LocationStage::Equips;
    Visit("JunkMarketStage");
    // This stage does not show the equipment layer by itself, so a copy is put on its screen and
    // activated.
    MakeCopy(Content::Template("layers/Equips"), Find("Stage/Screen"))->SetActive(true);
    Play(1);
    std::vector<Ref<PowerUpStoreCardBehaviour>> cards;
    for (const auto card : Shown("Equips")->GetAllInChildren<PowerUpStoreCardBehaviour>()) {
        card->SetEnabled(false);  // on the map a card drags itself
        // The hub finds what can be dragged by this tag, now that the cards no longer handle the
        // pointer themselves.
        card->object->SetTag("PowerUpThumb");
        cards.push_back(card);
    }
    // Drags a card towards a target and returns the slot stored for its item, or -1 when it is in
    // none. The way is lengthened by a tenth, so the last move before the release is at about 0.83
    // of the distance (3/4 of 1.1) and the release lies slightly past the centre.
    const auto slotAfter = [&](int card, const std::string& target) {
        const Vector2 from = Camera::Main()->WorldToScreen(cards.at(card)->object->Position());
        Swipe(from, (PointOf("Equips/" + target) - from) * 1.1f);
        Play(1);
        return cards[card]->powerUpInventoryItem->saveables.inventorySlotNum;
    };
    // Slots are counted from 0, so Slot2 is stored as 1. The second card is turned away because
    // that slot is taken, and the shelf frees the first card again.
    EXPECT_EQ(slotAfter(0, "Backpack/Slot2"), 1);
    EXPECT_EQ(slotAfter(1, "Backpack/Slot2"), -1);
    EXPECT_EQ(slotAfter(0, "Shelf"), -1);
    // Drags must not count as taps: the details open for a plain tap alone.
    EXPECT_FALSE(PowerUpStoreManager::SharedInstance->detailWindowGO);
    Tap(cards[0]->object);
    EXPECT_TRUE(PowerUpStoreManager::SharedInstance->detailWindowGO);
}

TEST_F(OldScenes, ARescueCostsGasAndTakesThePerkTappedLast) {
    Visit("EpisodeMap", 4);
    Find("Stage")->Add<ClickManagerEpisodeMap>()->mainCamera = Camera::Main();
    const auto window = MakeWindow<RescueMissionWindowBehaviour>();
    // The bare template has none of the buttons this window refers to, so they are made here
    // before its first frame runs.
    for (Ref<Button>* button : {&window->closeBtn, &window->goMission1Btn, &window->goMission2Btn})
        *button = SceneObject::Make("Button", window->object)->Add<Button>();
    window->mission1Data = Record("campaign/DayOne");
    window->mission1Data->cost = 4;
    Play(0.5f);
    EXPECT_TRUE(Learned().rescueMissionWindowHaveSeen);
    // The cost is 4: with 3 the window stays open, and with exactly 4 it closes and the rescue
    // goes ahead.
    for (const int diesel : {3, 4}) {
        Wallet().dieselNum = diesel;
        window->ClickMission1Btn();
        EXPECT_EQ(window->IsClosing(), diesel == 4);
    }
    PlayUntilScene("PerkSelectionStage");
    // The second card replaces the first as the choice, which the last line checks in the old
    // player record.
    for (const char* card : {"HeavyRounds", "SteadyHand"}) Touch(card);
    Look("Perks");
    Tap("Go");
    PlayUntil([] { return Scenes::CurrentName() == "MAP_DayOne2"; }, "the mission starts");
    EXPECT_EQ(Content::Find<Data::Deprecated::PlayerData>("legacy/Player")->selectedPerk->name, "Steady Hand");
}

TEST_F(OldScenes, TheMissionEndCountsMoneyAndExperienceAndOffersMoreOnce) {
    Data::MissionResultData& result = *Content::Find<Data::MissionResultData>("events/MissionResult");
    // The return type is a reference on purpose; a plain auto would copy the values, and the
    // writes below would be lost.
    const auto hero = [](const char* name) -> auto& {
        return Save().survivorsData->GetSurvivorByHeroName(name)->saveables;
    };
    // Aiden starts at level 30 with plenty of experience, so the 500 added below must not lift him
    // any higher.
    hero("Aiden").heroLvl = 30;
    hero("Aiden").xp = 20000;
    result.success = true;
    result.moneyReward = 40;
    result.adsMoneyReward = {25};
    for (const auto& [name, xp] : {std::pair{"Ziro", 120}, {"Harper", 48}, {"Aiden", 500}})
        result.heroXPRewardList.push_back({Save().survivorsData->GetHeroDataByName(name), xp});
    const int money = Wallet().moneyNum;
    Visit("MissionEndStage");
    // The advert appears after money and experience have been counted, so the values below are
    // final.
    PlayUntil([] { return Shown("Advert")->IsActive(); }, "all is counted");
    EXPECT_EQ(std::tuple(hero("Ziro").heroLvl, hero("Ziro").xp, hero("Ziro").xpCoinNum), std::tuple(3, 120, 6));
    // The threshold has to be passed, not just reached, so 48 leaves Harper at level 1.
    EXPECT_EQ(hero("Harper").heroLvl, 1) << "exactly on the threshold";
    EXPECT_EQ(hero("Aiden").heroLvl, 30);
    Play(0.5f);
    Look("OldMissionEnd");
    // The second tap must not pay again: 40 for the mission and 25 for the advert make 65.
    for (int tap = 0; tap < 2; ++tap) Tap("Advert");
    Play(15);
    EXPECT_EQ(Wallet().moneyNum, money + 65);
    EXPECT_THAT(Texts(), Contains("65"));
    LeaveBy("Continue/Shown");

    // The result record outlives the visit, so the rewards of the won mission are cleared before
    // the lost one is shown.
    result.success = false;
    result.moneyReward = 0;
    result.heroXPRewardList.clear();
    result.adsMoneyReward.clear();
    Visit("MissionEndStage", 2);
    EXPECT_THAT(Texts(), Contains("Mission failed"));
    LeaveBy("Continue/Shown");
}

TEST_F(OldScenes, TheMainMenuWarnsUntilSilencedAndStartsANewPlayersFirstMission) {
    Visit("TestMenu");
    Tap("Level2");
    Visit("MainMenu");
    Tap("Silence");
    // Leaving for another scene and coming back proves that the warning stays silenced, since the
    // pages below are used without touching Silence again.
    Visit("TestMenu");
    Visit("MainMenu");
    Look("MainMenu");
    for (const std::string page : {"News", "Credits"}) {
        Tap(page + "Btn");
        Play(0.5f);
        ExpectScreenFits(Shown(page));
        Tap(page + "/CloseButton");
        EXPECT_FALSE(Shown(page)->IsActive());
    }
    Tap("NewGame");
    PlayUntilScene("LocationStage");

    // With this phase marked as not learned the player counts as new, and the same button starts
    // the first mission instead of the location stage.
    Save().globalLearningData->GetPhase(Data::GLOBAL_LEARNING_STATE::NEW_GAME_STARTED)->hasLearned = false;
    Visit("MainMenu");
    Tap("NewGame");
    PlayUntil([] { return Scenes::CurrentName() == "MAP_DayOne2"; }, "the first mission starts");
}

TEST_F(OldScenes, TheClipsOfSmallPartsShakeSoundAndReachTheMenu) {
    Visit("MainMenu");
    // One object carries all the small components. A second one, listed with the camera shake,
    // shows by its offset whether a shake took place.
    const Ref<SceneObject> part = SceneObject::Make("Part"), shaken = SceneObject::Make("Shaken");
    part->Add<CameraShake>()->canvasElementList = {shaken};
    const auto isHeard = [](const std::string& sound) {
        return Content::Find<Sound>("sounds/" + sound)->source->IsPlaying();
    };
    // The two seconds let an earlier shake die down first; otherwise its offset would be taken for
    // the effect of the new call.
    const auto shakes = [&](auto call) {
        Play(2);
        call();
        Frames();
        return shaken->Position().Length() > 0;
    };
    EXPECT_TRUE(shakes([&] { part->Add<CompletedSign>()->FlashCard(); }));
    EXPECT_TRUE(isHeard("OpenWindow1") && isHeard("OpenWindow2"));
    EXPECT_FALSE(shakes([&] { part->Add<PowerUpCardBehaviour>()->Shake(); })) << "it asks the camera, which never does";

    const auto box = part->Add<FallingLootBoxUIBehaviour>();
    EXPECT_TRUE(shakes([&] { box->Shake(); }));
    box->PlayUISound({"GetStar"});
    EXPECT_TRUE(isHeard("GetStar"));

    const auto relay = part->Add<MainMenuUIEvents>();
    // The parts are hidden by hand so that finding them active at the end is the work of the
    // relay.
    for (const char* hidden : {"Logo", "Menu", "Flash"}) Shown(hidden)->SetActive(false);
    relay->StartLoadingExternals();
    EXPECT_TRUE(shakes([&] { relay->ScreenShake(); }));
    for (const char* shown : {"Logo", "Menu", "Flash"}) EXPECT_TRUE(Shown(shown)->IsActive()) << shown;

    const auto gas = part->Add<GasPanelManager>();
    const auto navigation = part->Add<UserNavigationManager>();
    EXPECT_TRUE(GasPanelManager::SharedInstance == gas && UserNavigationManager::SharedInstance == navigation);
}

TEST_F(OldScenes, AchievementsAreClaimedOnTheirOwnRibbon) {
    Data::Achievement& first = *Save().achievementsData->achievements.at(0);
    first.saveables.isCompleted = true;
    // The two currencies are added up so that the check holds whichever one the reward is paid in.
    const int before = Wallet().moneyNum + Wallet().dieselNum;
    Visit("AchievementsStage");
    Picture("OldAchievements");
    Tap("Claim", Shown("Ribbon")->Child(0));
    EXPECT_EQ(Wallet().moneyNum + Wallet().dieselNum, before + first.rewardValue);
    // Dragging to the left has to move the ribbon to lower x values.
    Swipe({800, 400}, {-200, 0});
    EXPECT_LT(XOf("Ribbon"), -50);
    LeaveBy("Back");
}

using OldSceneAlone = Game;

// Runs on the plain game fixture, so no map has been prepared, no mission won and no lesson
// passed. Each scene has to start, stay for four seconds and react to its buttons on its own.
TEST_F(OldSceneAlone, RunsToItsExitWithoutTheRestOfTheGame) {
    Content::Reload("content");
    Content::ServeScenes();
    // A row gives the scene, the controls to tap in order and the scene expected at the end, which
    // is the map unless stated. The test menu is expected to stay where it is.
    const struct {
        std::string scene;
        std::vector<std::string> taps;
        std::string next = "EpisodeMap";
    } visits[] = {{"EpisodeMap", {"NightClass/Marker", "Go"}, "NightClassComic"},
                  {"Lobby", {"Back"}},
                  {"JunkMarketStage", {"Back"}},
                  {"LootStage", {"Back"}},
                  {"PerkSelectionStage", {"Back"}},
                  {"MissionEndStage", {"Continue/Shown"}},
                  {"AchievementsStage", {"Back"}},
                  {"TestMenu", {"Level1"}, "TestMenu"},
                  {"MainMenu", {"Silence", "Continue"}, "LocationStage"}};
    for (const auto& visit : visits) {
        // Names the scene in the message of any check that fails during this round.
        SCOPED_TRACE(visit.scene);
        Scenes::Load(visit.scene);
        Play(4);
        EXPECT_EQ(Scenes::CurrentName(), visit.scene);
        for (const std::string& control : visit.taps) {
            Tap(control);
            Play(2.5f);
        }
        EXPECT_EQ(Scenes::CurrentName(), visit.next);
    }
}

using OldBattleParts = Mission;

TEST_F(OldBattleParts, TheDoorLessonAsksWhoIsToGoOnlyAtItsOwnDoor) {
    Start(R"({"name": "Door", "template": "objects/Door", "position": [3, 0]},
             {"name": "Other", "template": "objects/Door", "position": [-3, 0]})");
    // The lesson is tried during a cinematic.
    Input().controlMode = PlayState::Events::ControlMode::ON_CINEMATIC;
    const Ref<IE_DoDoorTutorial> lesson = Input().object->Add<IE_DoDoorTutorial>();
    lesson->tutorializedDoorRef = Find("Door");
    const auto& fan = *PlayState::Management::GUI::MemberSelection::MemberButtonsLayout::SharedInstance;
    // The wrong door comes first, while the fan is still hidden, so a fan that opened for any door
    // would be noticed. Pressing notes the door in both cases, and releasing clears it again.
    for (const std::string door : {"Other", "Door"}) {
        Pointer::Move(Camera::Main()->WorldToScreen(Find(door)->Position()));
        // Lets the new pointer position take effect before the press looks for what lies under it.
        Frames();
        lesson->OnMouseJustPressed();
        EXPECT_EQ(Input().clickedGameObject, Find(door));
        lesson->OnMouseJustReleased();
        EXPECT_EQ(fan.isVisible, door == "Door");
        EXPECT_FALSE(Input().isMousePressed || Input().clickedGameObject);
    }
}

TEST_F(OldBattleParts, APickupHidesWhileItsIconFliesAlsoInAPause) {
    Start(R"({"name": "JunkBoxIcon", "position": [6, 4]}, {"name": "Shadow"},
             {"name": "Pickup", "components": [{"FlyingUIIcon": {"stageType": "INGAME", "iconType": "JUNK_BOX",
               "iconPrefab": "icons/Coin", "onStageObjects": ["#Shadow"], "posMod": [0, 1, 0], "flyTime": 1}}]})");
    const Ref<FlyingUIIcon> pickup = Find<FlyingUIIcon>("Pickup");
    // With time stopped, the flight can end only if it runs on unscaled time.
    Time::SetScale(0);
    pickup->CreateFlyingIcon();
    // At 0.9 of a flight of 1 second the icon is all but at its goal: the box icon at (6, 4)
    // shifted by posMod, which is (6, 5).
    Play(0.9f);
    EXPECT_LT(Distance(Vector2(pickup->flyingIcon->Position()), Vector2(6, 5)), 0.01f);
    EXPECT_EQ(Find("Shadow")->layer, Layers::Find("Hidden Objects"));
    // The total of 1.1 seconds is past the flight time, so the icon and the pickup are gone and
    // the shadow, hidden by its layer during the flight, is on a visible layer again.
    Play(0.2f);
    EXPECT_FALSE(pickup->flyingIcon || pickup->object->IsActive());
    EXPECT_EQ(Find("Shadow")->layer, Layers::Find("Supplies"));
}

}  // namespace
