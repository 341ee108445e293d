/*
 * Plays missions through the battle interface and checks what reaches the player: time scale,
 * control mode, sounds, panels, selection and weapons. Most tests call Begin, which starts the
 * mission and brings the panels in, then tap, drag or call the managers directly and let time pass
 * before they look. Speed and mode are shared by everything on the screen, so many tests set one
 * up, let a window, a conversation or a cinematic take over, and check what is given back. The
 * helpers fetch the singletons at each call, because loading a mission again replaces them.
 */
#include "engine/content/Content.h"
#include "engine/core/Scene.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/render/ScreenEffect.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/layout/RectPlace.h"
#include "game/battle/control/counters/BattleCurrencyUIPanel.h"
#include "game/battle/control/counters/CommonInventoryManager.h"
#include "game/battle/control/counters/HeroRadialXPBar.h"
#include "game/battle/control/counters/IngameResourceIconMover.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/GameSpeed.h"
#include "game/battle/control/hud/HeroUIControl.h"
#include "game/battle/control/hud/MemberButtonsLayout.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/control/hud/StaminaControllerUI.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/windows/RescueSelectionUIBehaviour.h"
#include "game/battle/control/windows/TutorialButtonsBehaviour.h"
#include "game/battle/objects/field/LockedReward.h"
#include "game/battle/scripting/framework/GameEventStatus.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroStaminaController.h"
#include "game/battle/units/heroes/PanicController.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/gear/BusShieldData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/HeroData.h"
#include "game/startup/audio/AudioManager.h"
#include "tests/kit/Achievements.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Mission.h"
#include "tests/kit/Player.h"

using namespace engine;
using namespace GVLEngine;
using namespace Entity::Hero::UI;
using namespace PlayState::Management;
using namespace PlayState::Management::GUI;
using Entity::Hero::HeroAIBehaviour;
using PlayState::Events::ClickManager;
using PlayState::Events::ControlMode;

namespace {

// The squad is Ziro, Harper and Vu. Radidi, around (0, 0).
class HudTest : public Mission {
protected:
    Player player;

    // The wait lets the panels finish coming in, so that taps find them in place. Tests that look
    // at the state before TryShowGUI, or change data before the mission runs, call Prepare and
    // Start or load the scene themselves.
    void Begin(const std::string& objects = "", const std::string& changes = "") {
        Start(objects, changes);
        Hud().TryShowGUI();
        Play(0.4f);
    }
    static SpecialSkillsUIControl& Holder() { return *SpecialSkillsUIControl::SharedInstance; }
    static SpecialSkillsUI& Specials() { return *Holder().specialsSkillsUI; }
    static Ref<HeroAIBehaviour> Ziro() { return Player::Hero("Ziro")->Get<HeroAIBehaviour>(); }
    // Asks the weapon itself and not its button, so a test can tell a shot that was fired from a
    // button that merely changed its look.
    static bool IsLoaded(SpecialSlot slot) { return slot.WeaponOf(*Ziro()->GetHeroWeaponHandler())->IsReady(); }
    // While a special is aimed, the hero holds a weapon other than his base one.
    static bool IsAiming() {
        return Ziro()->GetHeroWeaponHandler()->selectedWeapon != Ziro()->GetHeroWeaponHandler()->baseWeaponObject;
    }
    static bool IsMuted() { return AudioManager::SharedInstance->isIngameVolumeMuted; }
    static std::string TextOf(Ref<SceneObject> parent, const char* path) {
        return parent->FindChild(path)->Get<Text>()->text;
    }
    // The default argument is evaluated where the helper is called, so a failure names the line of
    // the test and not this one.
    static void ExpectState(float speed, ControlMode mode, int line = __builtin_LINE()) {
        EXPECT_FLOAT_EQ(Time::Scale(), speed) << "line " << line;
        EXPECT_EQ(Mode(), mode) << "line " << line;
    }
    // The way counts from where the pointer is now, so pulls add up: (-30, 30) and then (-60, 60)
    // end at (-90, 90) from the press.
    void Pull(Vector2 pixels) {
        Pointer::Move(Pointer::ScreenPosition() + pixels);
        Frames(3);
    }
    void Lift() {
        Pointer::Release(Pointer::ScreenPosition());
        Frames(2);
    }
    // Leaves the finger down. The caller decides how the press ends, with Lift or with something
    // that breaks it off.
    void OpenJoystick() {
        player.Select("Ziro");
        player.PressButton(Specials().special1->object);
        Pull({-60, 60});
    }
};

constexpr ControlMode playing = ControlMode::MOVE_YOUR_SQUAD;

// ---- speed and pause

TEST_F(HudTest, TheTogglesLeadFromEverySpeedToEveryOther) {
    Begin();
    // One walk through all twelve changes between the four speeds 0, 0.63, 1 and 2. Each step
    // starts at the speed the last one left, so none can be taken out or moved alone. A toggle
    // that is already on leads back to 1.
    const std::pair<const char*, float> steps[] = {
        {"TacticalPause", 0}, {"TacticalPause", 1}, {"HalfSpeed", 0.63f}, {"HalfSpeed", 1},     {"DoubleSpeed", 2},
        {"TacticalPause", 0}, {"HalfSpeed", 0.63f}, {"DoubleSpeed", 2},   {"HalfSpeed", 0.63f}, {"TacticalPause", 0},
        {"DoubleSpeed", 2},   {"DoubleSpeed", 1}};
    for (const auto& [toggle, speed] : steps) {
        SCOPED_TRACE(fmt::format("{} to {}", toggle, speed));
        Tap(toggle);
        Play(0.6f);
        ExpectState(speed, playing);
        EXPECT_EQ(Hud().tacticalModeOn, speed == 0);
        EXPECT_EQ(IsMuted(), speed == 0);
        EXPECT_EQ(Hud().tacticalHexLayer->IsActive(), speed == 0);
        // The effect belongs to both the pause and the double speed; normal and half speed show
        // none.
        EXPECT_EQ(Hud().postFX->weight, speed == 0 || speed == 2 ? 1 : 0);
    }
}

TEST_F(HudTest, ThePauseWindowGivesBackSpeedModeAndSounds) {
    Begin();
    player.Select("Ziro");
    // The second round starts at double speed and goes into the tactical pause first. Resuming
    // must then give back 0 with the sounds still off, not the 2 from before.
    for (const auto& [toggle, speed] : {std::pair{"DoubleSpeed", 2.0f}, {"TacticalPause", 0.0f}}) {
        Tap(toggle);
        Tap("PauseButton");
        Play(0.3f);
        ExpectState(0, ControlMode::ON_PAUSE_GAME);
        EXPECT_TRUE(IsMuted());
        ExpectScreenFits();
        Tap("Resume");
        ExpectState(speed, playing);
        EXPECT_EQ(IsMuted(), speed == 0);
        EXPECT_TRUE(Ziro()->IsSelected()) << "the field took the tap, too";
    }
}

TEST_F(HudTest, APressThatSlipsOffThePauseButtonLeavesTheFieldUsable) {
    Begin();
    player.PressButton(Find("Mission/Hud/Screen/Pause/PauseButton"));
    EXPECT_TRUE(Hud().pauseButtonDown);
    // The release comes 300 pixels to the left and below, off the button, so no pause may open.
    // The flag for the held button has to fall all the same.
    Pull({-300, -300});
    Lift();
    EXPECT_FALSE(Hud().pauseButtonDown);
    ExpectState(1, playing);
}

TEST_F(HudTest, RestartKeepsAFoundShieldAndLoadsTheMissionAgainAtNormalSpeed) {
    Begin();
    // The scene that the restart loads. The flag on the next line plays the part of a shield found
    // during this run, and it has to outlast the restart.
    MapDataManager::Mission()->sceneName = "Test";
    MapDataManager::Mission()->busShieldHasJustFarmed = true;
    Tap("PauseButton");
    Play(0.3f);
    Tap("Restart");
    EXPECT_TRUE(MapDataManager::Mission()->saveables.busShieldHasAlreadyFarmed);
    EXPECT_TRUE(MapDataManager::Mission()->busShieldHasJustFarmed) << "the end screen would not list it";
    // Once the restart is under way, the other way out of the window is locked.
    EXPECT_FALSE(Find<Button>("Mission/Hud/Screen/Pause/Window/Exit")->interactable);
    // This reference turns empty when the old manager is destroyed. Waiting for that first keeps
    // the old mission from passing as the new one.
    const Ref<GUIManager> old = GUIManager::SharedInstance;
    PlayUntil([&] { return !old && GUIManager::SharedInstance; }, "the mission starts again");
    ExpectState(1, playing);
    EXPECT_FALSE(Hud().isPaused);
}

TEST_F(HudTest, TheTacticalPauseCanBeEndedWhileAConversationLetsTheTimeRun) {
    Begin();
    Tap("TacticalPause");
    Mode() = ControlMode::ON_DIALOGUE;
    Frames();
    // Time runs again here although the tactical pause is still switched on. The tap has to go by
    // the switch and end the pause; the running clock is no sign that a new one is wanted.
    Tap("TacticalPause");
    Mode() = playing;
    Frames();
    ExpectState(1, playing);
    EXPECT_FALSE(Hud().tacticalModeOn || IsMuted());
}

TEST_F(HudTest, ConversationsRunAtNormalSpeedAndEndAWindowsPause) {
    Begin();
    Tap("DoubleSpeed");
    Play(0.6f);
    Hud().PauseGame();
    Mode() = ControlMode::ON_DIALOGUE;
    Play(1.2f);
    // Not the 2 that was chosen: a conversation sets its own speed and also clears the pause that
    // was open when it began.
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_FALSE(Hud().isPaused || IsMuted());
    EXPECT_EQ(Hud().postFX->weight, 0);
    EXPECT_TRUE(Find("Mission/Hud/Screen/Pause/PauseButton")->IsActive());

    // A window over it: the chosen speed comes back as the one to go on with.
    Hud().PauseGame();
    Mode() = ControlMode::ON_WINDOW_OPENED;
    Play(0.6f);
    EXPECT_EQ(Time::Scale(), 0);
    // The speed went 2, 0, 1 for the conversation and 0 again. Resuming has to find the chosen 2,
    // not the 1 that was running just before this pause.
    Hud().ResumeGame();
    EXPECT_EQ(Time::Scale(), 2);
    EXPECT_EQ(Hud().postFX->weight, 1);
}

TEST_F(HudTest, TheEasedStopWaitsForAWindow) {
    Begin();
    const RoutineHandle stop = Hud().StartRoutine(GameSpeed::EaseToStop(2));
    Play(1);
    // Halfway through the two seconds, half of the speed is left.
    EXPECT_NEAR(Time::Scale(), 0.5f, 0.02f);
    Hud().PauseGame();
    // Longer than the rest of the easing. Had it gone on behind the window, resuming would find
    // the time stopped instead of at 0.5.
    Play(3);
    EXPECT_EQ(Time::Scale(), 0);
    Hud().ResumeGame();
    EXPECT_NEAR(Time::Scale(), 0.5f, 0.02f);
    Play(1.1f);
    EXPECT_EQ(Time::Scale(), 0);
    EXPECT_FALSE(stop.IsRunning());
}

// ---- the hub

TEST_F(HudTest, EachTypeOfMissionBeginsWithItsOwnPanels) {
    using enum Data::MissionType;
    // isOut is the answer of the first TryShowGUI: true where the panels are still out and can be
    // brought in, false for the weekly mission, which has them in from the start. That is why this
    // test does without Begin.
    const struct {
        Data::MissionType type;
        bool spirit, shield, speeds, isOut;
        ControlMode mode;
    } cases[] = {{STORY_EPISODE_MISSION, false, true, true, true, playing},
                 {SIDE_MISSION, false, false, true, true, playing},
                 {WEEKLY_EVENT_MISSION, true, false, true, false, playing},
                 {SUPPLY_RUN, true, false, false, true, ControlMode::ON_CINEMATIC}};
    // Without a running event the outcome check would end a weekly mission at once.
    Prepare("", R"({"name": "Outcome", "components": [{"MapDataManager": {"$enabled": false}}]})");
    const Ref<Data::MissionData> mission = Content::Find<Data::MissionData>(missionData);
    // All four types get a shield, so where its counter is missing, the type alone is the reason.
    mission->busShieldData = Content::All<Data::BusShieldData>().front();
    for (const auto& expected : cases) {
        SCOPED_TRACE(static_cast<int>(expected.type));
        // The mission's data has to be changed before Start, because the panels are chosen while
        // the mission begins.
        mission->missionType = expected.type;
        Start();
        EXPECT_EQ(Hud().playerInventory->IsActive(), expected.spirit);
        EXPECT_EQ(Hud().shieldCounterGO->IsActive(), expected.shield);
        if (expected.shield) EXPECT_EQ(Hud().shieldCounterTxt->text, "0/1");
        EXPECT_EQ(Hud().pauseSpeedToggle->IsActive(), expected.speeds);
        EXPECT_EQ(Mode(), expected.mode);
        EXPECT_EQ(Hud().TryShowGUI(), expected.isOut);
    }
}

TEST_F(HudTest, TheZoomGoesStepByStepBetweenNearAndFar) {
    Begin();
    Tap("PauseButton");
    Play(0.3f);
    // Counted from the normal view: 1 is near, -1 is far. Two taps on ZoomOut are needed from near
    // to far, because the first one stops at the normal size.
    const std::pair<const char*, int> steps[] = {{"ZoomIn", 1}, {"ZoomOut", 0}, {"ZoomOut", -1}, {"ZoomIn", 0}};
    for (const auto& [button, nearness] : steps) {
        Tap(button);
        Play(0.5f);
        const float size = Camera::Main()->orthographicSize;
        // Gives the direction as a sign: 4.2 makes 1 - 0 = 1, 8.4 makes 0 - 1 = -1, and exactly
        // 5.6 makes 0. A zoom that stops just beside the normal size therefore fails.
        EXPECT_EQ((size < 5.6f) - (size > 5.6f), nearness) << button;
    }
}

TEST_F(HudTest, TheBarsTakeTheButtonsAwayAndBringThemBack) {
    Begin();
    player.Select("Ziro");
    const auto place = [](Ref<SceneObject> bar) { return bar->Get<RectPlace>()->AnchoredPosition().y; };
    const Ref<SceneObject> pauseButton = Find("Mission/Hud/Screen/Pause/PauseButton");
    EXPECT_TRUE(Hud().TryHideGUI());
    // The answer tells whether there was anything to hide, so a second call in a row says no.
    EXPECT_FALSE(Hud().TryHideGUI());
    ClickManager::SharedInstance->Follow(Ziro()->object);
    Hud().StartRoutine(Hud().StartCinematic(true, false));
    Play(0.6f);
    EXPECT_FALSE(ClickManager::SharedInstance->cameraFollowTarget) << "the scene could not show anything else";
    // A bar that is in rests at 0; the lower one goes back to -200 when the cinematic ends.
    EXPECT_NEAR(place(Hud().cinematicTopBarGO), 0, 0.01f);
    EXPECT_TRUE(EnemyController::SharedInstance->cutieMode);
    EXPECT_FALSE(pauseButton->IsActive() || Holder().specialsGO->IsActive());
    ExpectScreenFits();
    Hud().StartRoutine(Hud().EndCinematic());
    Play(1.1f);
    EXPECT_NEAR(place(Hud().cinematicBottomBarGO), -200, 0.01f);
    EXPECT_TRUE(pauseButton->IsActive() && Holder().specialsGO->IsActive());
}

TEST_F(HudTest, WhatStaysInDoesNotSlideInAgainAndWhatIsOutDoesNotFlash) {
    Begin();
    const auto alphaOf = [](const std::string& group) {
        return Find("Mission/Hud/Screen/Controls/" + group)->Get<FadeGroup>()->alpha;
    };
    for (const std::string staying : {"Specials", "Right"}) {
        const auto hide = [&] {
            // Each call leaves one group in: the first the specials, the second the group on the
            // right.
            staying == "Specials" ? Hud().TryHideGUI(true) : Hud().TryHideGUIButPowerUps();
            Play(0.4f);
            EXPECT_EQ(alphaOf("Top"), 0);
        };
        hide();
        Hud().TryShowGUI();
        float least = 1;
        // Read before each frame, so the first value is the one right after the call. A group that
        // started its fade again would dip below 1 for some frames even if it ended at 1.
        for (int frame = 0; frame < 20; ++frame, Frames()) least = std::min(least, alphaOf(staying));
        EXPECT_EQ(least, 1) << staying;
        EXPECT_EQ(alphaOf("Top"), 1);

        hide();
        Hud().TryShowGUI();  // a scene takes over
        // Comes in the same frame as the call to show. If that call had already raised the alpha,
        // the top group would be seen for a moment.
        Hud().TryHideGUI();
        Frames(2);
        EXPECT_EQ(alphaOf("Top"), 0);
        Play(0.4f);
        EXPECT_EQ(alphaOf(staying), 0);
        // Brings everything back in, so the next group starts from the same state as the first.
        Hud().TryShowGUI();
        Play(0.4f);
    }
}

TEST_F(HudTest, TheMechanicGetsNoSpecialsBackFromACinematic) {
    Begin("", Squad(R"("hasMechanic": true)"));
    player.Select("Rira");
    Hud().StartRoutine(Hud().StartCinematic(true, false));
    Play(0.6f);
    Hud().StartRoutine(Hud().EndCinematic());
    Play(1.1f);
    // The same cinematic gives the specials back when Ziro is selected. With the mechanic
    // selected, its end must not switch them on.
    EXPECT_FALSE(Holder().specialsGO->IsActive());
}

TEST_F(HudTest, ATimedRemarkGoesButTakesNoLaterSentenceWithIt) {
    Begin();
    Hud().Talk(Ziro()->object, "Wait", 1);
    Play(1.1f);
    EXPECT_FALSE(Hud().dialogueBubble->IsActive());
    Hud().Talk(Ziro()->object, "Wait", 1);
    // Replaces the sentence while its timer of one second is still running. The two seconds that
    // follow go past that moment, so an old timer that still hid the bubble would show up here.
    Hud().Talk(Ziro()->object, "Listen");
    Play(2);
    EXPECT_TRUE(Hud().dialogueBubble->IsActive());
}

TEST_F(HudTest, EverythingAtOnceFitsEveryScreen) {
    Begin();
    player.Select("Ziro");
    // The empty entry here and the empty pages below only have to fill their places on the screen;
    // no tap in this test opens one.
    EnemyController::SharedInstance->enemiesWaitingForCheck.push_back(nullptr);
    // More than a mission shows by itself: none of the four types begins with both the shield
    // counter and the spirit panel. Whatever fits in this crowd fits in less.
    for (const Ref<SceneObject>& panel : {Hud().countdownUI, Hud().shieldCounterGO, Hud().playerInventory,
                                          Hud().zombiepediaBtn, Hud().developerPanelGO, Hud().hordeUI})
        SetActive(panel, true);
    for (int i = 0; i < 3; ++i) TutorialButtonsBehaviour::SharedInstance->AddTutorialButton(nullptr);
    Tap("TacticalPause");
    Play(0.6f);
    ExpectScreenFits();
    Tap("Help");
    Play(0.3f);
    ExpectScreenFits();
    Tap("TacticalHelp/CloseButton");
    EXPECT_FALSE(Hud().tacticalHelpLayerGO->IsActive());
}

// ---- thumbs

TEST_F(HudTest, ThumbsSelectFollowAndSend) {
    Begin();
    ServeAchievements();
    const Ref<Team::TeamController> squad = Team::TeamController::SharedInstance;
    Tap("SelectAll");
    EXPECT_EQ(squad->GetSelectedHeroesCount(), 3);
    // The first tap selects the hero, a second on the same thumb lets the camera follow him, and a
    // tap on another hero's thumb ends that.
    Tap("ZiroHeroUI");
    EXPECT_EQ(squad->GetFirstSelectedHero(), Ziro()->object);
    EXPECT_FALSE(ClickManager::SharedInstance->cameraFollowTarget);
    Tap("ZiroHeroUI");
    EXPECT_EQ(ClickManager::SharedInstance->cameraFollowTarget, Ziro()->object);
    Tap("HarperHeroUI");
    EXPECT_FALSE(ClickManager::SharedInstance->cameraFollowTarget);
    EXPECT_EQ(CountedAchievements(), (std::vector<std::string>{"Facehugger", "Facehugger", "Total Commander"}));
    // With somebody selected the button clears the selection. It took all three above because
    // nobody was selected then.
    Tap("SelectAll");
    EXPECT_EQ(squad->GetSelectedHeroesCount(), 0);

    ClickManager::SharedInstance->Follow(nullptr);
    // A drag that starts on a thumb sends that hero to where it ends, even though the selection
    // was just cleared.
    player.PressButton(Ziro()->heroUI);
    player.MoveTo({3, 2});
    player.Release();
    Play(3);
    EXPECT_LT(Distance(Vector2(Ziro()->object->Position()), Vector2{3, 2}), 0.5f);
}

TEST_F(HudTest, OneRingJumpsAndTheOtherFollows) {
    Begin();
    const Ref<StaminaControllerUI> ring = Ziro()->GetStaminaControllerUI();
    // Angles are 360 times the share, but at least 1, so an empty ring stands at 1 and not at 0.
    // On a loss the front ring jumps and the back one follows; on a gain it is the other way
    // round. From 0.25 to 0.5 the back is at 180 at once while the front climbs from 90. Each row
    // starts where the last one settled.
    const struct {
        float share, frontAtOnce, backAtOnce, settled;
    } changes[] = {{0.25f, 90, 360, 90}, {0.5f, 90, 180, 180}, {0, 1, 180, 1}};
    for (const auto& change : changes) {
        Ziro()->stamina = Ziro()->staminaMax * change.share;
        ring->Refresh();
        EXPECT_NEAR(ring->staminaBar->startAngle, change.frontAtOnce, 0.01f);
        EXPECT_NEAR(ring->animatedBar->startAngle, change.backAtOnce, 0.01f);
        Play(0.54f);
        EXPECT_NEAR(ring->staminaBar->startAngle, change.settled, 0.01f);
        EXPECT_NEAR(ring->animatedBar->startAngle, change.settled, 0.01f);
    }
}

TEST_F(HudTest, TheFanOffersEveryMemberForATurret) {
    Begin(R"({"template": "base/MountableTurret", "name": "Turret", "position": [4, -1]})");
    player.Tap(Find("Turret"));
    Play(0.4f);
    const auto& buttons = MemberSelection::MemberButtonsLayout::SharedInstance->buttons;
    ASSERT_EQ(buttons.size(), 3);
    // Three points on a circle of radius 2 around (4, 0), one unit above the turret, at 150, 90
    // and 30 degrees: 4 - 2 · cos 30° = 2.27 and 2 · sin 30° = 1.
    const Vector2 places[] = {{2.27f, 1}, {4, 2}, {5.73f, 1}};
    for (int i = 0; i < 3; ++i) EXPECT_LT(Distance(Vector2(buttons[i]->Position()), places[i]), 0.05f) << i;
    player.TapButton(buttons[0]);
    PlayUntil([] { return Ziro()->IsSittingInTurret(); }, "Ziro sits in it", 10);
    EXPECT_FALSE(MemberSelection::MemberButtonsLayout::SharedInstance->GetVisible());
}

TEST_F(HudTest, TheThumbOfASeatedHeroIsOffAndSendsNobody) {
    Begin();
    player.Select("Ziro");
    // Seats him without a turret, which is enough for the thumb to treat him as seated.
    Ziro()->SitInTurret(nullptr);
    player.Select("Harper");
    const auto thumbOf = [](const char* hero) {
        return Player::Hero(hero)->Get<HeroAIBehaviour>()->heroUI->Get<HeroUIControl>()->thumb;
    };
    Tap("ZiroHeroUI");
    EXPECT_FALSE(thumbOf("Ziro")->IsOn());
    EXPECT_TRUE(thumbOf("Harper")->IsOn());
    // A seated hero can't be selected, so the very first tap moves the camera to him, and Harper
    // stays selected.
    EXPECT_EQ(ClickManager::SharedInstance->cameraFollowTarget, Ziro()->object);

    player.PressButton(Ziro()->heroUI);
    player.MoveTo({3, 2});
    player.Release();
    Frames(3);
    // Harper is the one selected during this drag. The drag from Ziro's thumb must not turn into
    // an order for her.
    EXPECT_FALSE(Player::Hero("Harper")->Get<HeroAIBehaviour>()->isRunning);
}

// ---- specials

TEST_F(HudTest, SpecialsAreShownWhileOneHeroIsSelectedWhoCanUseThem) {
    Begin();
    // The steps build on each other. What counts is how many of the selected heroes can use a
    // special, and it has to be exactly one. All three selected make 3 and hide the buttons, two
    // seated leave 1 and show them, the third seated leaves 0, and Ziro getting up makes 1 again.
    const struct {
        const char* after;
        std::function<void()> happen;
        bool isShown;
    } steps[] = {{"a tap on his thumb", [&] { player.Select("Ziro"); }, true},
                 {"his fall", [] { Ziro()->GetHeroStaminaController()->TakeDamage(1e4f, Data::DamageType::ULTIMATE); }, false},
                 {"his revival", [] { Ziro()->Revive(50); }, true},
                 {"the squad's button, which drops him", [&] { Tap("SelectAll"); }, false},
                 {"the same for all three", [&] { Tap("SelectAll"); }, false},
                 {"two of them sat down", [] {
                      for (const char* hero : {"Ziro", "Harper"})
                          Player::Hero(hero)->Get<HeroAIBehaviour>()->SitInTurret(nullptr);
                  }, true},
                 {"the third, too", [] { Player::Hero("Vu. Radidi")->Get<HeroAIBehaviour>()->SitInTurret(nullptr); }, false},
                 {"one got up", [] { Ziro()->SitOutTurret(); }, true}};
    for (const auto& step : steps) {
        step.happen();
        Frames(2);
        EXPECT_EQ(Holder().specialsGO->IsActive(), step.isShown) << "after " << step.after;
    }
}

TEST_F(HudTest, BothSpecialsFireByTapAndByJoystickAndTheSpeedComesBack) {
    Begin();
    Tap("DoubleSpeed");
    player.Select("Ziro");
    for (const SpecialSlot slot : {firstSpecial, secondSpecial})
        for (const bool byJoystick : {false, true}) {
            SCOPED_TRACE(fmt::format("special {}, joystick {}", slot.index + 1, byJoystick));
            const Ref<Toggle> button = Specials().ToggleOf(slot);
            // Each special is fired twice in this loop, so it has to be loaded again before the
            // second round.
            slot.WeaponOf(*Ziro()->GetHeroWeaponHandler())->SetReadyToAttack();
            Play(0.4f);
            player.PressButton(button->object);
            if (byJoystick) {
                Pull({-30, 30});
                Pull({-60, 60});
                // Aiming slows the time to 0.4 even at double speed. Lifting the finger must give
                // back the 2 that was chosen, not the normal 1.
                ExpectState(0.4f, ControlMode::DO_SPECIAL);
                EXPECT_TRUE(Holder().joystickGO->IsActive());
            }
            // Without a pull before it, this ends a plain tap, which fires without any aiming.
            Lift();
            ExpectState(2, playing);
            Play(1);
            // The shot is spent, and the button stays locked and off while its counter shows a
            // text.
            EXPECT_FALSE(IsLoaded(slot) || button->interactable || button->IsOn() || Holder().joystickGO->IsActive());
            EXPECT_NE(slot.Of(Specials().special1CounterTxt, Specials().special2CounterTxt)->text, "");
        }
}

TEST_F(HudTest, WhatIsNotTaughtYetDoesNothing) {
    Begin();
    player.Select("Ziro");
    Specials().special1DragToAimLearned = Specials().special1TapToShootLearned = false;
    Tap("Special1/Button");
    Play(1);
    EXPECT_TRUE(IsLoaded(firstSpecial));
    // The flag for dragging is not enough by itself: as long as the one for tapping is off, the
    // pull leaves speed and mode alone.
    Specials().special1DragToAimLearned = true;
    OpenJoystick();
    ExpectState(1, playing);
}

TEST_F(HudTest, AnAimThatIsBrokenOffLeavesNothingBehind) {
    Begin();
    player.Select("Ziro");
    // Taken before the first aim and compared after each break, so a control left locked or a zoom
    // not taken back shows up, also when it comes from an earlier round.
    const auto usable = AllWorkable().size();
    const float zoom = Camera::Main()->orthographicSize;
    const std::pair<const char*, std::function<void()>> breaks[] = {
        {"a cinematic", [&] {
             Mode() = ControlMode::ON_CINEMATIC;
             Hud().StartRoutine(Hud().StartCinematic(false, false));
             Play(0.6f);
             // The cinematic took the mode before the aim ended. Breaking off the aim must not set
             // it back to the one for playing.
             EXPECT_EQ(Mode(), ControlMode::ON_CINEMATIC);
             Hud().StartRoutine(Hud().EndCinematic());
             Play(1.1f);
             Hud().TryShowGUI();
             Mode() = playing;
         }},
        {"the window loses the touch", [] { Pointer::Lose(); }},
        {"the hero goes down", [&] { Ziro()->GetPanicController()->object->SetActive(true); }}};
    for (const auto& [name, happen] : breaks) {
        SCOPED_TRACE(name);
        OpenJoystick();
        ASSERT_TRUE(IsAiming());
        happen();
        // The finger goes up only after the aim has been broken off. This late release must not
        // fire, which the loaded special proves below.
        Lift();
        Play(1);
        ExpectState(1, playing);
        EXPECT_FALSE(IsAiming() || Holder().joystickGO->IsActive() || Specials().isDragged);
        EXPECT_TRUE(IsLoaded(firstSpecial));
        Ziro()->GetPanicController()->object->SetActive(false);
        Frames(2);
        EXPECT_EQ(AllWorkable().size(), usable);
        EXPECT_FLOAT_EQ(Camera::Main()->orthographicSize, zoom);
    }
}

TEST_F(HudTest, AButtonThatGoesUnderTheFingerCostsTheFieldNoTouch) {
    Begin();
    player.Select("Ziro");
    player.PressButton(Specials().special1->object);
    Mode() = ControlMode::ON_DIALOGUE;
    Hud().StartRoutine(Hud().StartCinematic(false, false));
    // The cinematic has begun to take the buttons away while the finger is still down, so the
    // press has no normal end on its button.
    Lift();
    Play(0.6f);
    Hud().StartRoutine(Hud().EndCinematic());
    Play(1.1f);
    Mode() = playing;
    player.Tap({3, -2});
    // A tap on the free ground drops the selection. If he were still selected, the field would
    // have missed the tap because it was still waiting for the old touch to end.
    EXPECT_FALSE(Ziro()->IsSelected());
}

TEST_F(HudTest, InTheTacticalPauseATapPlansAndASecondCallsItOff) {
    Begin();
    player.Select("Ziro");
    Tap("TacticalPause");
    Tap("Special2/Button");
    Play(0.5f);
    // In the tactical pause a tap doesn't fire. It opens the planning while the time stands still,
    // and a second tap on the same button closes it again.
    ExpectState(0, ControlMode::DO_SPECIAL);
    player.TapButton(Specials().special2->object);
    Play(0.5f);
    ExpectState(0, playing);

    Tap("Special2/Button");
    Play(0.5f);
    player.Drag({2, 1}, {3, 1});
    Play(0.5f);
    ExpectState(0, playing);
    // The drag on the field has set the aim. The button stays on to show the plan, and the special
    // is still loaded because nothing fires while the time stands still.
    EXPECT_TRUE(Specials().special2->IsOn() && IsLoaded(secondSpecial));
    Tap("TacticalPause");
    Play(1.5f);
    EXPECT_FALSE(IsLoaded(secondSpecial));
}

TEST_F(HudTest, InALessonEvenALongAndShakyPressOnlyStartsTheAiming) {
    // The trigger lies next to the squad and starts the lesson by itself. The names with # tie it
    // to its group and the group to its enemy, which sleeps far away at (18, 18).
    Begin(R"({"template": "lessons/Special", "position": [2, 0], "components": [
                {"SpecialTutorialTrigger": {"specialType": "SPECIAL1", "enemyGroupBehaviour": "#Group"}}]},
             {"name": "Group", "components": [{"EnemyGroupBehaviour": {"enemyList": ["#Sleeper"]}}]},
             {"template": "zombies/Sleeper", "position": [18, 18]})");
    Play(2);
    ASSERT_EQ(Mode(), ControlMode::ON_SPECIAL_TUTORIAL);
    player.PressButton(Specials().special1->object);
    // Short of the 60 pixels that the other tests pull to aim. Together with the long hold it
    // makes a press that is neither a clean tap nor a clear drag.
    Pull({-20, 20});
    Play(1.5f);
    Lift();
    Play(1);
    // Outside the lesson, lifting the finger fires the special. Here the aiming stays open after
    // it, slowed to 0.4, with the shot unspent.
    ExpectState(0.4f, ControlMode::DO_SPECIAL);
    EXPECT_TRUE(IsAiming() && IsLoaded(firstSpecial));
}

// ---- windows

TEST_F(HudTest, AnInfoButtonOpensItsPageOnce) {
    Begin();
    // As long as this is off, the newest button carries a hint. Opening a page settles it, so the
    // button that is left has none.
    MapDataManager::SharedInstance->hasInfoBtnTutorialized = false;
    const Ref<TutorialButtonsBehaviour> row = TutorialButtonsBehaviour::SharedInstance;
    for (int i = 0; i < 2; ++i) row->AddTutorialButton(Content::Template("hud/InfoPage"));
    // A speed other than 1, so that closing the page has to give back the chosen one and not just
    // the normal one.
    Tap("HalfSpeed");
    Play(0.4f);
    EXPECT_TRUE(row->object->Child(1)->FindChild("TapHere"));
    Tap(row->object->Child(0));
    Play(0.4f);
    ExpectState(0, ControlMode::ON_WINDOW_OPENED);
    // The tapped button leaves the row together with its page, and the second one moves up to its
    // place.
    ASSERT_EQ(row->object->ChildCount(), 1);
    EXPECT_FALSE(row->object->Child(0)->FindChild("TapHere"));
    Tap("CloseButton");
    Play(0.3f);
    ExpectState(0.63f, playing);
    EXPECT_EQ(Hud().windows->ChildCount(), 0);
}

TEST_F(HudTest, TheEncyclopediaShowsEachNewKindOnce) {
    Begin();
    for (const char* kind : {"zombies/Hardhat", "zombies/Gasbag"}) MakeCopy(Content::Template(kind), {18, 18});
    Frames(3);
    // A reference to the live list: it gets shorter as pages are closed, which makes the badge go
    // from 2 to 1.
    const auto& waiting = EnemyController::SharedInstance->enemiesWaitingForCheck;
    for (const char* left : {"2", "1"}) {
        EXPECT_EQ(TextOf(Hud().zombiepediaBtn, "Badge/Count"), left);
        // Kept before the tap, because the kind is no longer waiting once its page has been
        // closed.
        const Ref<Data::EnemyData> kind = waiting.front();
        Tap("ZombiepediaButton");
        Play(0.4f);
        ExpectState(0, ControlMode::ON_WINDOW_OPENED);
        EXPECT_EQ(TextOf(Hud().windows->Child(0), "Name"), kind->name);
        // Armour counts as health on the page, so both are added up.
        EXPECT_EQ(TextOf(Hud().windows->Child(0), "Values/Health/Value"),
                  std::to_string(kind->maxStamina + kind->maxArmor));
        ExpectScreenFits();
        Tap("CloseButton");
        Play(0.6f);
        EXPECT_TRUE(DataManager::SharedInstance->EnemyCollectionData()->HasChecked(kind));
        ExpectState(1, playing);
    }
    EXPECT_FALSE(Hud().zombiepediaBtn->IsActive());
}

TEST_F(HudTest, TheTrucksRewardIsRaisedOrTaken) {
    Begin(R"({"template": "objects/CashTruck", "name": "Truck", "position": [-3, 0]})");
    const Ref<LockedReward> truck = Find("Truck")->GetInChildren<LockedReward>();
    // Taps two cards one after the other, so the last one has to win over the first. Returns the
    // window as a reference, which is empty if the choice has destroyed it.
    const auto choose = [&](const char* first, const char* card, const char* offered) {
        const Ref<SceneObject> window = MakeCopy(Content::Template("hud/RescueWindow"), Hud().windows);
        window->Get<RescueSelectionUIBehaviour>()->Init(truck->object, truck->actualReward);
        Play(0.3f);
        ExpectState(0, ControlMode::ON_WINDOW_OPENED);
        EXPECT_EQ(TextOf(window, "Take/Amount"), offered);
        EXPECT_EQ(TextOf(window, "Raise/Amount"), "Get +75!");
        // There is nothing to confirm until a card has been chosen.
        EXPECT_FALSE(window->FindChild("Go")->IsActive());
        for (const char* name : {first, card}) Tap(window->FindChild(name));
        Frames();
        ExpectScreenFits();
        Tap("Go");
        Play(0.3f);
        return window;
    };
    // Raising closes the window and lets the battle go on with the truck still open. Its reward
    // has gone from 75 to 75 + 75 = 150, which the next window offers.
    EXPECT_FALSE(choose("Take", "Raise", "75"));
    ExpectState(1, playing);
    EXPECT_FALSE(truck->gameEventStatus->isComplete);
    choose("Raise", "Take", "150");
    // Taking the reward completes the truck, but a window still holds the battle after the choice.
    ExpectState(0, ControlMode::ON_WINDOW_OPENED);
    EXPECT_TRUE(truck->gameEventStatus->isComplete);
}

TEST_F(HudTest, APauseWhileTheChoiceOpensGivesTheBattleToTheChoice) {
    Begin(R"({"template": "objects/CashTruck", "name": "Truck", "position": [-3, 0]})");
    const Ref<SceneObject> window = MakeCopy(Content::Template("hud/RescueWindow"), Hud().windows);
    window->Get<RescueSelectionUIBehaviour>()->Init(Find("Truck")->GetInChildren<LockedReward>()->object, 75);
    // Stops in the middle of the opening, for which the other test waits 0.3 seconds. The pause
    // window therefore comes before the choice has settled.
    Play(0.1f);
    Tap("PauseButton");
    Play(0.4f);
    Tap("Resume");
    Play(0.2f);
    // Resuming must not start the time under the open choice. The choice in turn must give back 1
    // and not the 0 it met during the pause.
    ExpectState(0, ControlMode::ON_WINDOW_OPENED);
    Tap(window->FindChild("Raise"));
    Tap("Go");
    Play(0.3f);
    ExpectState(1, playing);
}

TEST_F(HudTest, ARewardThatComesWithTheDefeatDoesNotStopTheEndScreen) {
    Begin();
    Ziro()->Die();
    PlayUntil(PlayState::Management::MapDataManager::IsDecided, "the mission is lost", 5);
    const Ref<SceneObject> window = MakeCopy(Content::Template("hud/RescueWindow"), Hud().windows);
    Play(5);
    // The mission is already decided, so the window has to remove itself instead of holding the
    // end screen back.
    EXPECT_FALSE(window);
    EXPECT_EQ(ReachFor("MissionEnd/Continue").hindrance, "");
}

// ---- counters

TEST_F(HudTest, MoneyFliesToItsCounter) {
    Begin();
    const Ref<IngameResourceIconMover> mover = IngameResourceIconMover::SharedInstance;
    const auto counter = MakeCopy(Content::Template("hud/MoneyIcon"), Hud().windows)->Get<BattleCurrencyUIPanel>();
    const RoutineHandle flight = Hud().StartRoutine(mover->DoCollectMoney(35, Ziro()->object, counter));
    // The coins exist as soon as the routine is started; no frame has to pass before they are
    // counted.
    EXPECT_EQ(mover->flyingIconsTr->ChildCount(), 14);
    Play(0.5f);
    Tap("TacticalPause");
    const Ref<SceneObject> coin = mover->flyingIconsTr->Child(0);
    const Vector3 place = coin->Position();
    Play(0.5f);
    // The places are compared exactly, so a coin that drifts even a little during the tactical
    // pause fails.
    EXPECT_EQ(coin->Position(), place);
    Tap("TacticalPause");
    PlayUntil([&] { return !flight.IsRunning(); }, "the last coin has landed", 5);
    // The number in the counter gets another second after the last landing before it has to show
    // the full 35.
    Play(1);
    EXPECT_EQ(counter->valueText->text, "35");
    EXPECT_EQ(mover->flyingIconsTr->ChildCount(), 0);
}

TEST_F(HudTest, TheExperienceRingShowsItsShareAndIsFullOnTheLastLevel) {
    Begin();
    const auto ring = MakeCopy(Ziro()->heroData->rewardPanel, Hud().missionEndUI)->Get<HeroRadialXPBar>();
    ring->SetXPValue(15, 60);
    // A quarter of the level: 15 / 60 · 360 = 90.
    EXPECT_EQ(ring->staminaBar->startAngle, 90);
    ring->SetXPValue(15, 0);
    // A needed amount of 0 stands for the last level. The ring is full then, and nothing may be
    // divided by that 0.
    EXPECT_EQ(ring->staminaBar->startAngle, 360);
    // Halves go to the even neighbour: 12.5 becomes 12, but 3.5 becomes 4.
    for (const auto& [value, text] : {std::pair{12.5f, "+12"}, {3.5f, "+4"}}) {
        ring->SetCollectedXPValue(value);
        EXPECT_EQ(ring->xpText->text, text);
    }
}

TEST_F(HudTest, TheBackpackHoldsWhatWasPackedIntoItsSlots) {
    Prepare();
    Scenes::Load("Test");
    const auto items = Content::Find<Data::PowerUpInventoryData>("player/PowerUps")->inventory;
    // The last number is the slot. Only this item lands in one: the next is packed too, but slot 9
    // is none of those filled here, and the third lies in the store, so its slot 0 doesn't count.
    // All of it has to be set before the frames in which the slots are filled.
    items[0]->saveables = {2, Data::PowerUpLocation::TEAM_BACKPACK, 1};
    items[1]->saveables = {2, Data::PowerUpLocation::TEAM_BACKPACK, 9};
    items[2]->saveables = {2, Data::PowerUpLocation::STORE, 0};
    Frames(2);
    const auto& slots = CommonInventoryManager::SharedInstance->slotList;
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(static_cast<bool>(slots[i].powerUpThumbRef), i == 1);
        // A slot shows either its item or its empty picture, so the two have to change together.
        EXPECT_EQ(slots[i].emptySlotRef->IsActive(), i != 1);
    }
}

}  // namespace
