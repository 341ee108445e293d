/*
 * Plays missions with a simulated finger on the real HUD and checks what touches do: selecting,
 * sending, dragging the ground, firing specials, planning in the pause, placing deployables and
 * using power-ups. A test sets the fixture's fields first, then calls Begin, which builds the
 * mission from them and fills in the three heroes. Gestures go through Player or straight to
 * Pointer, time passes through Play and Frames, and results are read from the scene and its shared
 * managers. The mode and the time scale are mostly checked as a pair, because a gesture that
 * changes one often has to restore the other. Tests of EitherStyle run once with drags and once
 * with taps.
 */
#include "engine/animation/AnimationMachine.h"
#include "engine/content/Content.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/render/LineRenderer.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Toggle.h"
#include "game/battle/control/camera/CameraZoom.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/control/input/IE_OnOutpostUsage.h"
#include "game/battle/control/input/IE_OnPowerUpUsage.h"
#include "game/battle/control/input/PowerUpThumbBehaviour.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/objects/base/OutpostBehaviour.h"
#include "game/battle/objects/deployables/DeployableHologramBehaviour.h"
#include "game/battle/objects/workplaces/DoorBehaviour.h"
#include "game/battle/objects/workplaces/DoorUIController.h"
#include "game/battle/scripting/cinematics/DialogueManager.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroRangeCircleBehaviour.h"
#include "game/battle/units/heroes/HeroStaminaController.h"
#include "game/battle/units/heroes/PanicController.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/daily/TasksData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/meta/economy/daily/TasksManager.h"
#include "tests/kit/Achievements.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Mission.h"
#include "tests/kit/Player.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace GVLEngine::Entity::Hero;
using namespace GVLEngine::PlayState::Events;
using namespace GVLEngine::PlayState::Management::GUI;
using namespace GVLEngine::PlayState::Management::Team;
using enum ControlMode;
using Names = std::vector<std::string>;

namespace {

// Three heroes in a row, with the real HUD.
class Touch : public Mission {
protected:
    Player player;
    // Filled in by Begin and pointing into its mission, so they are empty before it and renewed
    // when a test begins again.
    Ref<HeroAIBehaviour> ziro, harper, third;
    // This and the fields below are read by Begin; changing them afterwards has no effect on the
    // running mission.
    bool isDragStyle = true;
    std::string thirdHero = "heroes/Aiden";
    Names backpack;
    std::string ground;  // a change of the mission, after a comma

    void Begin(const std::string& objects = "") {
        // The stock has to be changed after Prepare(), which makes the content ready, and before
        // Start(), which runs the mission with it.
        Prepare(objects, Squad(R"("predefinedTeam": [
            {"heroData": "heroes/Ziro", "heroTr": "#Mission/Squad/Spot1"},
            {"heroData": "heroes/Harper", "heroTr": "#Mission/Squad/Spot2"},
            {"heroData": ")" + thirdHero + R"(", "heroTr": "#Mission/Squad/Spot3"}])") + ground);
        // Slots are numbered in the order of the inventory, not of the backpack. With the three of
        // PowerUps, coffee gets 0, the syringe 1 and the dynamite 2. There are two of each.
        int slot = 0;
        for (const auto& item : Content::Find<PowerUpInventoryData>("player/PowerUps")->inventory)
            if (std::ranges::count(backpack, item->powerUpData->name))
                item->saveables = {2, PowerUpLocation::TEAM_BACKPACK, slot++};
        Start();
        ServeAchievements();
        SceneObject::Make("Tasks")->Add<TaskSystem::TasksManager>();
        Input().isDragMoveStyleOn = isDragStyle;
        // The round sum that the prices below are taken from: a barricade costs 24, so 76 is left
        // after one and 52 after two.
        PlayerInventoryManager::SharedInstance->spiritAmount = 100;
        Hud().TryShowGUI();
        // Gives the HUD time to come in before a test reaches for its buttons.
        Play(0.6f);
        const auto& members = Team().teamMemberObjectList;
        ziro = members.at(0).ai;
        harper = members.at(1).ai;
        third = members.at(2).ai;
    }
    // Today's one task; its number.
    static Shared<TaskSaveableMetaData> Ask(GVLTask task) {
        const Ref<TasksData> data = Content::Find<TasksData>("economy/Tasks");
        // The number is the index that the task is about to get, so it must be read before the
        // push. With 7 tasks present the new one is number 7.
        task.saveables.ID = static_cast<int>(data->tasks.size());
        // More than the single use a test makes, so that the task counts a piece without being
        // finished by it.
        task.maxPieces = 5;
        data->tasks.push_back(New<GVLTask>(task));
        data->tasksOfToday = TaskList{New<TaskSaveableMetaData>(task.saveables)};
        // Shared with the list, so the caller sees the pieces as they are counted.
        return data->tasksOfToday->front();
    }

    static Vector2 View() { return Camera::Main()->object->Position(); }
    static Ref<SceneObject> Body(Ref<HeroAIBehaviour> hero) { return hero->object; }
    static float Away(Ref<HeroAIBehaviour> hero, Vector2 place) { return Player::Place(Body(hero)).DistanceTo(place); }
    static Names Selected() {
        Names names;
        for (const auto& member : Team().teamMemberObjectList)
            if (member.ai->selected) names.push_back(member.ai->name);
        return names;
    }
    // The toggles work both ways: tapping the one that is on brings back the normal speed.
    void Switch(Ref<Toggle> speed) { player.TapButton(Ref<SceneObject>(speed->object)); }
    static std::pair<ControlMode, float> State() { return {Input().controlMode, Time::Scale()}; }
};

// The cast lets a speed be written as 1 or 0.25 alike, since a pair with an int would be of
// another type. The comparison is exact, and a failure prints the mode and the speed together.
#define EXPECT_STATE(mode, speed) EXPECT_EQ(State(), std::pair(mode, static_cast<float>(speed)))
#define EXPECT_AT(point, x, y) EXPECT_LT(Distance(Vector2(point), Vector2(x, y)), 0.05f) << #point

// What holds whether heroes are moved by drags or by taps.
class EitherStyle : public Touch, public testing::WithParamInterface<bool> {
protected:
    // GoogleTest sets the parameter before it constructs the fixture, so the style is in place
    // when Begin reads it.
    EitherStyle() { isDragStyle = GetParam(); }
};
INSTANTIATE_TEST_SUITE_P(Touch, EitherStyle, testing::Bool(),
                         [](const auto& style) { return style.param ? "Drags" : "Taps"; });

// ---- the squad

TEST_P(EitherStyle, OneHeroIsSentAloneAndTheSquadInFormation) {
    Begin();
    player.Tap(Body(harper));
    EXPECT_EQ(Selected(), Names{"Harper"});
    player.Send("Harper", {-4, 2});
    // Early enough to catch him on his way. The animator has more than one state whose name begins
    // with Run, hence the test of the prefix.
    Play(0.1f);
    EXPECT_TRUE(harper->bodyAnimator->StateName().starts_with("Run"));
    Play(3);
    EXPECT_FALSE(harper->bodyAnimator->StateName().starts_with("Run"));
    EXPECT_LT(Away(harper, {-4, 2}), 0.4f);
    EXPECT_LT(Away(ziro, {0, 0}), 0.1f);

    player.SendSquad({15, -6});  // beyond the screen
    Play(15);
    for (const auto hero : {ziro, harper, third}) {
        // Admits 0.55 to 1.95 from the point, so it holds for a place in the formation however the
        // squad is turned, but not for a hero who stands on the point itself.
        EXPECT_NEAR(Away(hero, {15, -6}), 1.25f, 0.7f) << hero->name;
        // Compares Ziro with the third, the third with Harper and Harper with Ziro, so the three
        // pairs are covered once and nobody may share a place.
        EXPECT_GT(Away(hero, (hero == ziro ? third : hero == third ? harper : ziro)->object->Position()), 1);
    }
    EXPECT_STATE(MOVE_YOUR_SQUAD, 1);
    EXPECT_EQ(CountedAchievements(), (Names{"Rozuzivado Tactics", "Total Commander"}));
}

TEST_P(EitherStyle, ATapSelectsTheHeroInFrontAndAnotherShowsItsRange) {
    Begin();
    third->object->SetPosition({0.2f, 0.4f});  // behind Ziro, though newer
    player.Tap({0.1f, 0.3f});
    EXPECT_EQ(Selected(), Names{"Ziro"});
    // Ziro is selected by now, so the same tap has another meaning: it turns his range circle on,
    // and the next turns it off.
    for (const bool isShown : {true, false}) {
        player.Tap({0.1f, 0.8f});
        EXPECT_EQ(ziro->GetHeroRangeCircleBehaviour()->object->IsActive(), isShown);
    }
}

TEST_P(EitherStyle, ATapOnThePortraitOfTheSelectedHeroBringsTheCameraToHim) {
    Begin();
    // Selected without a touch, so that the tap below is the first one and already finds him
    // selected.
    Team().SelectHero(Body(ziro));
    player.TapButton(ziro->heroUI);
    EXPECT_EQ(Input().cameraFollowTarget, Body(ziro));
}

TEST_P(EitherStyle, ADoubleTapSelectsThoseAroundItAndSendsNobody) {
    Begin();
    player.DoubleTap({-2, -2});  // 4.65 from the third
    Play(1);
    EXPECT_EQ(Selected(), (Names{"Ziro", "Harper"}));
    // In the tap style the first of the two taps could pass for an order to walk; nobody may have
    // followed it.
    EXPECT_LT(Away(ziro, {0, 0}), 0.1f);
    EXPECT_EQ(CountedAchievements(), Names{"Better leader than Rick"});

    Switch(Hud().pauseSpeedToggle);  // the game's clock stands still between the two
    player.DoubleTap({2, -2});
    // The third stands 2.01 from this point, closer than Ziro was to the earlier double tap at
    // 2.83, so it is not the distance that leaves him out.
    EXPECT_FALSE(third->selected);
}

TEST_P(EitherStyle, TheGroundFollowsADragAlsoInThePauseAndGlidesOnlyInTheTapStyle) {
    Begin();
    Switch(Hud().pauseSpeedToggle);
    // Two reasons for the camera to go elsewhere, a target to follow and a movement not yet begun.
    // The finger must win over both.
    Input().cameraFollowTarget = Body(ziro);
    CameraZoom::SharedInstance->MoveCameraToPosition(Body(harper), 1);  // which waits in the pause
    player.Press({0, -2});
    // Less than a drag: a finger that trembles by 0.19 must not move the ground.
    Pointer::Move(Camera::Main()->WorldToScreen({-0.19f, -2}));
    Frames();
    EXPECT_AT(View(), 0, 0);
    Pointer::Move(Camera::Main()->WorldToScreen({-5, -2}));
    Frames();
    EXPECT_AT(View(), 1, 0);
    Pointer::Release(Pointer::ScreenPosition());
    Play(1);
    // Two steps of 1 and 0.8 have moved the view by 1.8 at the release. In the tap style it glides
    // on, each step 0.7 of the one before: 0.8 * (0.7 + 0.49 + ...) = 0.8 * 0.7 / 0.3, about 1.87,
    // which ends near 3.67.
    EXPECT_AT(View(), isDragStyle ? 1.8f : 1.8f + 0.8f * 0.7f / 0.3f, 0);
    EXPECT_EQ(Input().tapStatus, TapStatus::NONE);
}

TEST_P(EitherStyle, TouchesOfTheHudDoNotReachTheField) {
    Begin();
    player.Select("Ziro");
    Switch(Hud().doubleSpeedToggle);
    // A wait before looking, since a touch that leaked through to the field may act with a delay.
    Play(1);
    EXPECT_EQ(Selected(), Names{"Ziro"});
    EXPECT_LT(Away(ziro, {0, 0}), 0.1f);

    // The counterpart: a tap beside the HUD does reach the field, where the drag style drops the
    // selection and the tap style sends Ziro.
    player.Tap({3, -2});
    Play(2);
    EXPECT_EQ(Selected(), isDragStyle ? Names{} : Names{"Ziro"});
    EXPECT_LT(Away(ziro, isDragStyle ? Vector2(0, 0) : Vector2(3, -2)), 0.4f);
}

TEST_P(EitherStyle, TheSecondTapOnAWindowThatClosesReachesNobody) {
    Begin();
    player.Select("Harper");
    const Vector2 place = Body(harper)->Position();
    for (const bool liesOverAHero : {false, true}) {
        player.TapButton("PauseButton");
        const Vector2 resume = ReachFor("Resume").point;
        // The button's place must be known first, so the hero is moved under the open window. The
        // second tap would select him, or send Harper in the other round, if it got through.
        if (liesOverAHero) third->object->SetPosition(Camera::Main()->ScreenToWorld(resume));
        DoubleTap(resume);
        Play(1);
        EXPECT_STATE(MOVE_YOUR_SQUAD, 1);
        EXPECT_EQ(Selected(), Names{"Harper"});
        EXPECT_LT(Away(harper, place), 0.1f);
    }
}

TEST_F(Touch, ADragTakesAlongTheHeroInFrontWhateverElseWasPressed) {
    for (const char* thing : {"", R"({"template": "objects/Key1"})", R"({"template": "objects/LockedDoor"})"}) {
        SCOPED_TRACE(thing);
        // A new mission for each thing, so the heroes are back at their places and the fields
        // point to the new ones.
        Begin(thing);
        third->object->SetPosition({0.2f, 0.4f});
        // Begins where both bodies lie under the finger; the one in front has to come and the one
        // behind has to stay.
        player.Drag({0.1f, 0.8f}, {-4, -2});
        Play(3);
        EXPECT_LT(Away(ziro, {-4, -2}), 0.4f);
        EXPECT_LT(Away(third, {0.2f, 0.4f}), 0.1f);
    }
}

TEST_F(Touch, ATurretIsMannedThroughItsFanAndLeftByATap) {
    Begin(R"({"name": "Turret", "template": "base/MountableTurret", "position": [3, -2]})");
    player.ManTurret("Harper", Find("Turret"));
    player.WaitUntil([&] { return harper->IsSittingInTurret(); }, "she sits in it", 10);
    EXPECT_STATE(MOVE_YOUR_SQUAD, 1);
    Play(1);
    player.Tap(Find("Turret"));
    EXPECT_FALSE(harper->IsSittingInTurret());
}

TEST_F(Touch, ATappedDoorShowsWhatItNeeds) {
    Begin(R"({"name": "Door", "template": "objects/LockedDoor", "position": [5, 1]})");
    const Ref<SceneObject> sign = Find<DoorBehaviour>("Door")->doorUIController->accessDenied;
    // Hidden by hand first, so that seeing it afterwards can only be due to the tap.
    sign->SetActive(false);
    player.Tap(Find("Door"));
    EXPECT_TRUE(sign->IsActive());
}

TEST_P(EitherStyle, ATapOnAnEventObjectSendsTheSelectedToIt) {
    // It has nothing but a tag, a layer and a trigger collider, so walking to it is the whole
    // effect to be seen.
    Begin(R"({"name": "Event", "tag": "ClickableEventObject", "layer": "ClickableEventObjects", "position": [3, -3],
              "components": [{"CircleCollider": {"radius": 0.5, "trigger": true}}]})");
    player.Select("Harper");
    player.Tap(Find("Event"));
    Play(5);
    EXPECT_LT(Away(harper, {3, -3}), 1.2f);
    EXPECT_LT(Away(ziro, {0, 0}), 0.1f);
}

TEST_P(EitherStyle, AnOutpostFarAwayIsWalkedToAndBuilt) {
    Begin(R"({"name": "Outpost", "template": "base/Outpost", "position": [-14, 12]})");
    player.WalkSquad({-10, 8});
    // After the squad's walk, not before: an order to the squad would take Harper along. She and
    // the third then have to stay where they are while Ziro works.
    player.Walk("Harper", {12, 8});
    player.WorkOn("Ziro", Find("Outpost"), [] {
        return Find<Outpost::OutpostBehaviour>("Outpost")->states == Entity::Buildables::BUILDABLE_STATE::CONSTRUCTED;
    });
    EXPECT_LT(Away(harper, {12, 8}), 0.7f);
    EXPECT_LT(Away(third, {-10, 8}), 2.2f);
}

TEST_F(Touch, OnlyTapsThatBeginInAConversationLeadItOn) {
    Begin();
    const Ref<DialogueManager> talk = DialogueManager::SharedInstance;
    // Handed over by its address, so it has to live until the conversation has been read to its
    // end.
    DialogueData dialogue;
    dialogue.sentences = {{"Ziro", "One."}, {"Ziro", "Two."}, {"Harper", "Three."}};
    // The finger goes down before the conversation starts and comes up in it. Two sentences remain
    // after that, because the first has been taken out to be shown and the release did not call
    // for the next.
    player.Press({0, -3});
    talk->StartDialogue(&dialogue, nullptr);
    Play(4);
    player.Release();
    Play(2);
    EXPECT_EQ(talk->sentences.size(), 2u);
    player.Tap({0, -1});
    Play(2);
    EXPECT_EQ(talk->sentences.size(), 1u);
    player.ReadConversation();
    EXPECT_TRUE(talk->sentences.empty());
}

TEST_F(Touch, AStuckPlayerNamesItsStep) {
    Begin();
    player.Select("Ziro");
    // The player counts its steps and puts the count into the message: the selection was step 1,
    // so sending somebody who is not in the team fails as step 2.
    EXPECT_THAT([&] { player.Send("Mason", {1, 1}); },
                testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr("step 2, sending Mason to (1.0, 1.0)")));
}

// ---- a camera that moves by itself, and a slow picture

TEST_P(EitherStyle, ATapMeansTheSameWhileTheCameraMoves) {
    Begin();
    Switch(Hud().doubleSpeedToggle);
    player.Send("Ziro", {7, -3});
    // The camera now moves along with Ziro, so what lies under the finger changes between press
    // and release.
    Input().Follow(Body(ziro));
    Play(0.3f);
    const Vector2 place = Body(harper)->Position();
    player.Tap(Body(harper));
    EXPECT_EQ(Selected(), Names{"Harper"});
    // The tap picked Harper and must not have cancelled the order that Ziro was given before.
    EXPECT_TRUE(ziro->isRunning);
    Play(0.5f);
    EXPECT_LT(Away(harper, place), 0.1f);

    CameraZoom::SharedInstance->MoveCameraToPosition(Body(third), 1);
    player.Tap(View() + Vector2{-1, -2});
    // The place as the input understood it at the tap. Harper has to arrive there, however far the
    // camera has gone on in the meantime.
    const Vector2 tapped = Input().lastMousePosition2D;
    Play(3);
    EXPECT_EQ(Selected(), isDragStyle ? Names{} : Names{"Harper"});
    EXPECT_LT(Away(harper, isDragStyle ? place : tapped), 0.1f);
}

TEST_F(Touch, AFlickMeansWhatItBeganOnHoweverFewPicturesSeeIt) {
    // A flick has four moves, and a frame passes after every so many of them: 1 gives four frames,
    // 2 gives two, 4 gives one. With 5 none passes before the release, so press, moves and release
    // fall into the same picture.
    for (const int stepsInAPicture : {1, 2, 4, 5}) {
        Begin();
        const auto flick = [&](Vector2 from, Vector2 by) {
            Pointer::Press(from);
            for (int step = 1; step <= 4; ++step) {
                Pointer::Move(from + by * (static_cast<float>(step) / 4));
                if (step % stepsInAPicture == 0) Frames();
            }
            Pointer::Release(from + by);
            Frames();
        };
        const Vector2 start = Camera::Main()->WorldToScreen(Player::Place(Body(harper)).Touchable());
        flick(start, Camera::Main()->WorldToScreen({-4, 3}) - start);
        // The ground did not come along, so the flick was taken for a drag of the hero it began
        // on.
        EXPECT_AT(View(), 0, 0);
        Play(3);
        EXPECT_LT(Away(harper, {-4, 3}), 0.1f) << stepsInAPicture;

        player.Select("Ziro");
        const auto buttons = UI::SpecialSkillsUIControl::SharedInstance->specialsSkillsUI;
        // Equally far to the left and up on the screen, which is an angle of 135 degrees.
        flick(ReachFor(buttons->special2->object).point, {-60, 60});
        const Vector2 aim = ziro->GetHeroWeaponHandler()->GetSpecial2WeaponObject()->aimingPoint -
                            ziro->GetSelectionPivotPoint();
        // An aim close to the hero would have an angle of no meaning, so its length is checked
        // first.
        EXPECT_GT(aim.Length(), 1) << stepsInAPicture;
        EXPECT_NEAR(AngleOf(aim), 135, 2) << stepsInAPicture;
        EXPECT_STATE(MOVE_YOUR_SQUAD, 1);
        Play(1.5f);
        EXPECT_FALSE(ziro->GetHeroWeaponHandler()->GetSpecial2WeaponObject()->IsReady());

        const Vector2 button = ReachFor(buttons->special1->object).point;
        // The same movement without a release: once the finger rests, the aiming tool must appear.
        // Letting go then ends the aiming before the next round.
        Pointer::Press(button);
        Pointer::Move(button + Vector2{-60, 60});
        Play(0.2f);  // the finger rests
        EXPECT_TRUE(TargetingToolBehaviour::SharedInstance);
        player.Release();
    }
}

// ---- specials

TEST_F(Touch, ATapFiresAtTheTargetThatSuitsTheSpecialAsFarAsItReaches) {
    thirdHero = "heroes/VuRadidi";
    Begin(R"({"template": "zombies/Sleeper", "position": [0, 12]})");
    player.FireByTap("Ziro", 2);
    const auto bomb = ziro->GetHeroWeaponHandler()->GetSpecial2WeaponObject();
    // The sleeper is 12 away and the special reaches 400 / 76.8, about 5.21. The aim keeps the
    // direction and stops at that distance.
    EXPECT_AT(bomb->aimingPoint, 0, 400 / 76.8f);
    EXPECT_STATE(MOVE_YOUR_SQUAD, 1);
    Play(1.5f);
    EXPECT_FALSE(bomb->IsReady());

    // Ziro is weakened because this special looks for a comrade: its aim goes to him at (0, 0) and
    // not to the sleeper.
    ziro->GetHeroStaminaController()->SetStamina(30);
    UI::SpecialSkillsUIControl::SharedInstance->specialsSkillsUI->special1DragToAimLearned = true;
    player.FireByTap("Vu. Radidi", 1);
    EXPECT_AT(third->GetHeroWeaponHandler()->GetSpecial1WeaponObject()->aimingPoint, 0, 0);
}

TEST_P(EitherStyle, TheJoystickAimsSlowlyAndGivesTheChosenSpeedBack) {
    Begin();
    Switch(Hud().doubleSpeedToggle);
    player.Select("Ziro");
    player.PressButton(UI::SpecialSkillsUIControl::SharedInstance->specialsSkillsUI->special1->object);
    player.MoveTo({2, 2});
    // Aiming slows the game to 0.4 whatever the player had chosen. The release must give back the
    // 2 of the double speed, not simply 1.
    EXPECT_STATE(DO_SPECIAL, 0.4f);
    player.Release();
    EXPECT_STATE(MOVE_YOUR_SQUAD, 2);
    Play(1);

    player.FireByJoystick("Ziro", 2, {-3, 2});
    EXPECT_AT(ziro->GetHeroWeaponHandler()->GetSpecial2WeaponObject()->aimingPoint, -3, 2);
    EXPECT_FALSE(TargetingToolBehaviour::SharedInstance);
}

TEST_F(Touch, InThePauseALineLeadsEachHeroOfAGroupToItsFlag) {
    Begin();
    Switch(Hud().pauseSpeedToggle);
    player.SendSquad({-4, 2});
    for (const Ref<HeroAIBehaviour> hero : {ziro, harper, third}) {
        // The flags stand apart as the formation does, so a line to a wrong flag would miss by
        // more than the tolerance.
        const Vector2 flag = hero->tacticalFlagGO->Position();
        EXPECT_AT(hero->lineRendererMove->points.back(), flag.x, flag.y);
    }
}

TEST_F(Touch, InThePauseAWalkAndAShotArePlannedChangedAndThenCarriedOut) {
    Begin();
    Switch(Hud().pauseSpeedToggle);
    player.Send("Harper", {-4, 2});
    // The plan is changed by dragging the flag it left; the later walk goes to the new place only.
    player.Drag(harper->tacticalFlagGO, {-4, -2});
    EXPECT_AT(harper->tacticalFlagGO->Position(), -4, -2);

    player.FireByTap("Ziro", 2);
    Play(0.5f);
    player.Press({1, 2});
    // A lost touch is no release: the aiming goes on in the pause and nothing has been decided.
    // The next drag sets the aim and ends it.
    Pointer::Lose();
    Frames();
    EXPECT_STATE(DO_SPECIAL, 0);
    player.Drag({1, 2}, {3, 2});
    EXPECT_STATE(MOVE_YOUR_SQUAD, 0);
    EXPECT_AT(ziro->displayDraggableAttackAimIconGO->Position(), 3, 2);
    Play(0.5f);
    player.Drag(ziro->displayDraggableAttackAimIconGO, {2, -3});
    EXPECT_AT(ziro->displayDraggableAttackAimIconGO->Position(), 2, -3);
    // The direction starts at the hero's pivot point, not at the position of his object. It has to
    // be renewed along with the icon.
    const Vector2 way = Vector2{2, -3} - ziro->GetSelectionPivotPoint();
    EXPECT_NEAR(AngleOf(ziro->tacticalAimingDirection), AngleOf(way), 1);
    const auto bomb = ziro->GetHeroWeaponHandler()->GetSpecial2WeaponObject();
    EXPECT_AT(bomb->aimingPoint, 2, -3);
    // Still loaded, as a plan made in the pause is not carried out before time runs again.
    EXPECT_TRUE(bomb->IsReady());

    Switch(Hud().pauseSpeedToggle);
    Play(3);
    EXPECT_FALSE(bomb->IsReady());
    EXPECT_LT(Away(harper, {-4, -2}), 0.4f);
    EXPECT_FALSE(TargetingToolBehaviour::SharedInstance);

    // Loaded again by hand, since a fired bomb would be unready in either case and could not show
    // whether the plan was used a second time.
    bomb->SetReadyToAttack();
    Switch(Hud().halfSpeedToggle);
    Play(1);
    EXPECT_TRUE(bomb->IsReady()) << "the plan was carried out again";
}

TEST_F(Touch, InThePauseEveryHeroKeepsAnAimOfItsOwn) {
    Begin();
    Switch(Hud().pauseSpeedToggle);
    // Taps the special to start aiming, then drags from open ground to the target, which need not
    // begin at the hero.
    const auto aim = [&](Ref<HeroAIBehaviour> hero, int special, Vector2 target) {
        player.FireByTap(hero->name, special);
        Play(0.5f);
        player.Drag({1, -2}, target);
        Play(0.5f);
    };
    aim(ziro, 2, {1, 3});
    aim(harper, 1, {-4, 3});
    const Vector2 harpersAim = harper->tacticalAimingDirection;
    // Ziro's aim is changed after Harper has made hers. Her direction is compared exactly with the
    // copy taken before, so even a slight shift would show.
    player.Drag(ziro->displayDraggableAttackAimIconGO, {3, 2});
    EXPECT_AT(ziro->GetHeroWeaponHandler()->GetSpecial2WeaponObject()->aimingPoint, 3, 2);
    EXPECT_NEAR(AngleOf(harpersAim), AngleOf(Vector2{-4, 3} - harper->GetSelectionPivotPoint()), 1);
    EXPECT_EQ(harper->tacticalAimingDirection, harpersAim);

    Switch(Hud().pauseSpeedToggle);
    Play(1.5f);
    EXPECT_FALSE(ziro->GetHeroWeaponHandler()->GetSpecial2WeaponObject()->IsReady());
    EXPECT_FALSE(harper->GetHeroWeaponHandler()->GetSpecial1WeaponObject()->IsReady());
}

// ---- placing

// It reaches 5. The wall covers x from -8 to -6.
constexpr auto outpostAndWall = R"(
    {"name": "Outpost", "template": "base/Outpost", "position": [-3, -2],
     "components": [{"OutpostBehaviour": {"states": "CONSTRUCTED", "range": 5}}]},
    {"name": "Wall", "layer": "Obstacle", "position": [-7, -2], "components": [{"BoxCollider": {"size": [3, 2]}}]},
    {"name": "DeployPoint", "position": [1, -2]})";

int Spirit() { return PlayerInventoryManager::SharedInstance->spiritAmount; }
// Gives an empty reference while none stands, which the tests use to see that nothing was built.
Ref<SceneObject> Barricade() { return SceneObject::FindByTag("DeployableBarricade"); }

TEST_P(EitherStyle, ADeployableIsBoughtAndPlacedWithinTheOutpostsRange) {
    Begin(outpostAndWall);
    const auto task = Ask({.taskType = GVLTaskType::USE_SUPPORT_ITEM, .actorSupportItemName = "Barricade"});
    Switch(Hud().halfSpeedToggle);
    player.ChooseSupportItem(Find("Outpost"), "Barricade");
    EXPECT_STATE(ON_OUTPOST_USAGE, 0.25f);
    // Choosing is free; the price is taken when the thing is set down.
    EXPECT_EQ(Spirit(), 100);
    player.SetDown({-3, 4.5f});
    EXPECT_STATE(MOVE_YOUR_SQUAD, 0.63f);
    ASSERT_TRUE(Barricade());
    // The outpost is at y -2 and reaches 5, so the place is pulled back from beyond that to -2 + 5
    // = 3.
    EXPECT_AT(Barricade()->Position(), -3, 3);
    EXPECT_EQ(Spirit(), 76);  // 25, less the team's discount
    EXPECT_FALSE(Input().specialTimeBar);
    EXPECT_FALSE(Input().inputEventsOnOutpostUsage->deployableHologram);
    EXPECT_EQ(CountedAchievements(), Names{"Architect"});
    EXPECT_EQ(task->pieces, 1);
}

TEST_F(Touch, NothingIsBuiltInAWallOrAwayFromALessonsPoint) {
    Begin(outpostAndWall);
    // An empty point means that no lesson restricts the place. The first two are refused because
    // of the wall alone.
    const struct {
        Vector2 finger;
        Ref<SceneObject> point;
    } refused[] = {{{-7, -4}, nullptr}, {{-9.5f, -4}, nullptr}, {{0, -1.1f}, Find("DeployPoint")}};
    for (const auto& [finger, point] : refused) {  // in the wall, pulled back into it, and too far from the point
        Input().inputEventsOnOutpostUsage->deployPoint = point;
        player.ChooseSupportItem(Find("Outpost"), "Barricade");
        Play(0.4f);
        player.Press(finger);
        // The refusal has to show while the finger is still down. The release then ends the
        // placement anyway, without a barricade and without a price.
        EXPECT_TRUE(Input().inputEventsOnOutpostUsage->deployableHologram->Get<DeployableHologramBehaviour>()
                        ->disabledGO->IsActive());
        player.Release();
        EXPECT_STATE(MOVE_YOUR_SQUAD, 1);
        Play(0.6f);
    }
    EXPECT_FALSE(Barricade());
    EXPECT_EQ(Spirit(), 100);
    // The lesson's point is still the one from the last round, and a success removes it from the
    // scene.
    player.Build(Find("Outpost"), "Barricade", {0, 0.7f});
    EXPECT_TRUE(Barricade());
    EXPECT_FALSE(Find("DeployPoint"));
}

TEST_F(Touch, TheThirdTapOnAnOutpostsButtonBuildsNothingThoughTheCameraMovesItAway) {
    Begin(outpostAndWall);
    player.Send("Ziro", {6, -2});
    Input().Follow(Body(ziro));
    Play(0.5f);
    player.Tap(Find("Outpost"));
    const Vector2 view = View();
    player.ChooseSupportItem(Find("Outpost"), "Barricade");
    // The camera was following Ziro, but it has to stand still while the outpost is in use.
    EXPECT_EQ(View(), view);
    const Vector2 button = Pointer::ScreenPosition();
    // In order: a short touch soon after choosing is taken for a tap too many and builds nothing;
    // a drag as soon as that builds; after a full second a short touch builds too. The two
    // purchases take 100 to 76 and then 52.
    const struct {
        float wait;
        bool isDrag;
        int spirit;
    } touches[] = {{0.3f, false, 100}, {0.3f, true, 76}, {1, false, 52}};
    for (const auto& [wait, isDrag, spirit] : touches) {
        // In the first round the choice has been made above already, and making it again would be
        // a different touch.
        if (Mode() != ON_OUTPOST_USAGE) player.ChooseSupportItem(Find("Outpost"), "Barricade");
        Play(wait);
        // The button has left this point, so the touch is not caught by the HUD and goes to the
        // field.
        ASSERT_TRUE(Pointer::InterfaceHits(button).IsEmpty());
        Pointer::Press(button);
        Play(0.1f);
        if (isDrag) player.MoveTo({-4, -4});
        player.Release();
        EXPECT_STATE(MOVE_YOUR_SQUAD, 1);
        EXPECT_EQ(Spirit(), spirit);
    }
}

TEST_F(Touch, NothingIsBuiltWhereTheBusOrTheOutpostWouldHideIt) {
    Begin(outpostAndWall + std::string(R"(, {"template": "base/Bus", "position": [0.5, -3]})"));
    // Just above the bus and just above the outpost on the screen. They are 3.04 and 1.4 from the
    // outpost, so its range is not what refuses them.
    for (const Vector2 hidden : {Vector2(0, -1.5f), Vector2(-3, -0.6f)}) {
        player.Build(Find("Outpost"), "Barricade", hidden);
        EXPECT_FALSE(Barricade()) << hidden.x;
    }
    EXPECT_EQ(Spirit(), 100);
    player.Build(Find("Outpost"), "Barricade", {0, 0});
    EXPECT_TRUE(Barricade());
}

class PowerUps : public Touch {
protected:
    // Set in the constructor, before Begin hands out the slots.
    PowerUps() { backpack = {"Strong Coffee", "Revival Syringe", "Dynamite"}; }
    // Counts the thumbs in the order of the HUD's tree, which matches the slot numbers from Begin.
    // It asks the running mission, so it stays right after another Begin.
    static Ref<PowerUpThumbBehaviour> Thumb(int slot) {
        return Find("Mission/Hud")->GetAllInChildren<PowerUpThumbBehaviour>()[slot];
    }
    static int Stock(int slot) { return Thumb(slot)->powerUpInventoryItem->saveables.volumen; }
};

TEST_F(PowerUps, OneIsUsedUpOnlyWhereItCanBePlaced) {
    Begin(outpostAndWall);
    player.ChoosePowerUp("Dynamite");
    EXPECT_STATE(ON_POWERUP_USAGE, 0.25f);
    Play(0.6f);
    ExpectScreenFits(Input().specialTimeBar);
    // In the wall, so the stock stays at 2 and the thumb's closing button is gone again.
    player.SetDown({-7, -2});
    EXPECT_EQ(Stock(2), 2);
    EXPECT_FALSE(Thumb(2)->closeBtn->IsActive());

    Switch(Hud().pauseSpeedToggle);
    player.ChoosePowerUp("Dynamite");
    // In the pause the speed stays 0 instead of going up to 0.25, and there is no time bar because
    // no time is running out.
    EXPECT_STATE(ON_POWERUP_USAGE, 0);
    EXPECT_FALSE(Input().specialTimeBar);
    player.SetDown({5, 3});
    EXPECT_STATE(MOVE_YOUR_SQUAD, 0);
    const std::string placed = Thumb(2)->powerUpInventoryItem->powerUpData->deployableObjectPrefab->Name();
    EXPECT_AT(Find(placed)->Position(), 5, 3);
    EXPECT_EQ(Thumb(2)->volumenText->text, "1");
    EXPECT_EQ(CountedAchievements(), Names{"Power user"});
}

TEST_F(PowerUps, NothingIsPutBeyondTheEdgeOfTheGround) {
    // The area runs from y -4 to -4 + 8 = 4. So 5 and -5 are outside and -3 is inside. The place
    // at -5 is 3.6 from the outpost and within its reach, which leaves the edge as the only
    // reason.
    ground = R"(, {"name": "Paths", "components": [{"PathGraph": {"area": [-20, -4, 40, 8]}}]})";
    Begin(outpostAndWall);
    player.ChoosePowerUp("Dynamite");
    player.SetDown({3, 5});
    EXPECT_EQ(Stock(2), 2);
    player.Build(Find("Outpost"), "Barricade", {-1, -5});
    EXPECT_EQ(Spirit(), 100);
    player.Build(Find("Outpost"), "Barricade", {-1, -3});
    EXPECT_EQ(Spirit(), 76);
}

TEST_F(PowerUps, APlacementGoesOnWhenTheSelectedHeroDies) {
    Begin();
    Find<PlayState::Management::MapDataManager>("Mission/Outcome")->SetEnabled(false);  // which would see a defeat
    player.Select("Harper");
    player.ChoosePowerUp("Dynamite");
    Play(0.6f);
    player.Press({4, 0});
    // Dies with the finger down. Unlike aiming, a placement does not depend on the selected hero,
    // so the mode and the slow speed stay and the release still uses one up.
    harper->Die();
    EXPECT_STATE(ON_POWERUP_USAGE, 0.25f);
    player.Release();
    EXPECT_STATE(MOVE_YOUR_SQUAD, 1);
    EXPECT_EQ(Stock(2), 1);
    EXPECT_FALSE(Input().inputEventsOnPowerUpUsage->deployableHologram);
}

TEST_F(PowerUps, APlacementEndsByItsButtonByCancellingWithALostTouchOrAfterTenRealSeconds) {
    Begin();
    player.Select("Ziro");
    // Kept from before the placement: however it ends, as many controls must be workable and the
    // camera must be zoomed as before.
    const auto usable = AllWorkable().size();
    const float zoom = Camera::Main()->orthographicSize;
    // In the order of the test's name. Choosing the power-up a second time presses its button
    // again, which closes the placement.
    const std::function<void()> ends[] = {
        [&] { player.ChoosePowerUp("Dynamite"); },
        [&] { player.TapButton("TimerBar/Cancel"); },
        [&] {
            player.Press({4, 0});
            Pointer::Lose();
            Frames();
        },
        [&] {
            // With the 0.6 from the loop this makes 9.8 seconds, just before the end, and 0.3 more
            // makes 10.1. At a quarter of the speed, ten seconds of game time would take 40.
            Play(9.2f);
            EXPECT_STATE(ON_POWERUP_USAGE, 0.25f);
            Play(0.3f);
        },
    };
    for (const auto& end : ends) {
        player.ChoosePowerUp("Dynamite");
        Play(0.6f);
        end();
        EXPECT_STATE(MOVE_YOUR_SQUAD, 1);
        EXPECT_FALSE(Input().specialTimeBar);
        // Lets the HUD come back before it is counted.
        Play(0.6f);
        EXPECT_EQ(AllWorkable().size(), usable);
        EXPECT_FLOAT_EQ(Camera::Main()->orthographicSize, zoom);
    }
    EXPECT_EQ(Stock(2), 2);
}

TEST_F(PowerUps, APlacementThatRunsOutInAnotherModeLeavesItThatMode) {
    Begin();
    for (const auto& [mode, keepsHudAway] : {std::pair(ON_CINEMATIC, true), {ON_WINDOW_OPENED, false}}) {
        player.ChoosePowerUp("Dynamite");
        player.Press({0, -2});
        EXPECT_TRUE(Input().inputEventsOnPowerUpUsage->deployableHologram);
        // Changed behind the back of the placement, as a script would do it. The release must then
        // place nothing, and the end of the time must leave the new mode alone.
        Input().controlMode = mode;
        player.Release();
        Play(10.2f);
        EXPECT_STATE(mode, 1);
        EXPECT_FALSE(Input().inputEventsOnPowerUpUsage->deployableHologram);
        // The result tells whether the HUD was still away and could be shown. The call also brings
        // it back for the next round.
        EXPECT_EQ(Hud().TryShowGUI(), keepsHudAway);
        Input().controlMode = MOVE_YOUR_SQUAD;
    }
}

TEST_F(PowerUps, AnInterruptedPlacementLeavesNothingBehindForTheNext) {
    Begin();
    const auto start = [&] {
        player.ChoosePowerUp("Dynamite");
        player.Press({0, -2});
        // References to the first bar and hologram, so the test can tell later whether those very
        // objects are gone and not just replaced.
        return std::pair(Input().specialTimeBar, Input().inputEventsOnPowerUpUsage->deployableHologram);
    };
    const auto [bar, ghost] = start();
    Input().controlMode = ON_CINEMATIC;
    player.Release();
    Input().controlMode = MOVE_YOUR_SQUAD;
    // Begins while the remains of the interrupted placement may still be there; the old pair has
    // to be destroyed by then.
    start();
    EXPECT_FALSE(bar);
    EXPECT_FALSE(ghost);
}

TEST_F(PowerUps, OneThatLastsIsTakenBackAndPaidForAtItsEnd) {
    Begin();
    const auto task = Ask({.taskType = GVLTaskType::USE_POWERUP, .actorPowerUpName = "Strong Coffee"});
    auto& members = Team().teamMemberObjectList;
    const auto late = members.back();
    // The third is out of the list while the coffee starts and back right after, which makes him a
    // hero who joined during its effect.
    members.pop_back();
    player.ChoosePowerUp("Strong Coffee");
    members.push_back(late);
    EXPECT_FLOAT_EQ(ziro->GetBaseWeapon()->coolDownMod, 1 / 0.6f);
    Play(5);
    // Half of the ring after 5 seconds, so the effect lasts 10.
    EXPECT_NEAR(Thumb(0)->staminaBar->startAngle, Thumb(0)->startAngle / 2, 1);
    Switch(Hud().pauseSpeedToggle);
    // A second tap during the effect must not use up another one. The 8 seconds in the pause and
    // the 8 in the dialogue do not count, so after 21 played seconds only 5 have gone.
    player.ChoosePowerUp("Strong Coffee");
    Play(8);
    Switch(Hud().pauseSpeedToggle);
    ClickManager::SetControlMode(ControlMode::ON_DIALOGUE);
    Play(8);
    EXPECT_FLOAT_EQ(ziro->GetBaseWeapon()->coolDownMod, 1 / 0.6f);
    // Nothing has been taken yet, since the piece is paid for when the effect ends.
    EXPECT_EQ(Stock(0), 2);

    ClickManager::SetControlMode(ControlMode::MOVE_YOUR_SQUAD);
    Play(2);
    ClickManager::SetControlMode(ControlMode::ON_CINEMATIC);
    // Once the mission has ended the clock runs in a cinematic too: 5 + 2 + 3.1 = 10.1, just past
    // the end.
    PlayState::Management::MapDataManager::SharedInstance->missionHasEnded = true;  // the bus leaves
    Play(3.1f);
    EXPECT_FLOAT_EQ(ziro->GetBaseWeapon()->coolDownMod, 1);
    // He did not get the factor, so it must not be taken off him either, which would leave him
    // with 0.6.
    EXPECT_FLOAT_EQ(third->GetBaseWeapon()->coolDownMod, 1);  // who joined meanwhile
    EXPECT_EQ(Stock(0), 1);
    EXPECT_EQ(task->pieces, 1);
}

TEST_F(PowerUps, EachThatLastsChangesWhatItSaysEveryTimeItIsUsed) {
    const struct {
        const char* name;
        float harm, spirit, reload, damage;
    } powerUps[] = {{"Strong Coffee", 1, 1, 1 / 0.6f, 1},
                    {"Battle Cry", 1, 1, 1, 1.5f},
                    {"Tin Armour", 0.5f, 1, 1, 1},
                    {"Spirit Lantern", 1, 2, 1, 1}};
    // Gives harm and spirit first, then reload and damage for each of the three weapons, in the
    // order of the expected list below.
    const auto factors = [&] {
        const auto& level = ziro->heroData->characterParameters.At(ziro->GetBaseWeapon()->weaponLvl);
        std::vector<float> all{level.damageReductionMultiplier, Team().spiritIncomeMultiplicator};
        const auto weapons = ziro->GetHeroWeaponHandler();
        for (const auto& weapon :
             {weapons->GetBaseWeaponObject(), weapons->GetSpecial1WeaponObject(), weapons->GetSpecial2WeaponObject()})
            all.insert(all.end(), {weapon->coolDownMod, weapon->damageMod});
        return all;
    };
    for (const auto& [name, harm, spirit, reload, damage] : powerUps) {
        SCOPED_TRACE(name);
        backpack = {name};
        Begin();
        // Shortened so that one use ends within the 1.1 seconds played below.
        Thumb(0)->powerUpInventoryItem->powerUpData->duration = 1;
        const std::vector<float> usual = factors();
        // Used twice, because a factor that was not taken back exactly would add up and show in
        // the second round.
        for (const int left : {1, 0}) {
            player.ChoosePowerUp(name);
            const std::vector<float> changed{harm, spirit, reload, damage, reload, damage, reload, damage};
            // Compared element by element with the tolerance of floats, as 1 / 0.6 and its
            // reversal are rounded.
            EXPECT_THAT(factors(), testing::Pointwise(testing::FloatEq(), changed));
            Play(1.1f);
            EXPECT_THAT(factors(), testing::Pointwise(testing::FloatEq(), usual));
            EXPECT_EQ(Stock(0), left);
        }
    }
}

// Somebody may fall as the lesson begins.
TEST_F(PowerUps, WhileASpecialIsTaughtTheSyringeStillHelpsUp) {
    Begin();
    Input().SwitchToSpecialTutorialMode(nullptr);
    player.ChoosePowerUp("Revival Syringe");
    // With nobody down in the lesson the syringe is not used up.
    EXPECT_EQ(Stock(1), 2) << "everybody is on his feet";
    harper->GetHeroStaminaController()->TakeDamage(10000, DamageType::ULTIMATE);
    Play(0.6f);
    player.ChoosePowerUp("Strong Coffee");
    // Other power-ups stay locked in this mode; the syringe is the exception, and using it does
    // not end the lesson.
    EXPECT_FALSE(Thumb(0)->onUse);
    player.ChoosePowerUp("Revival Syringe");
    EXPECT_FALSE(harper->IsInPanic());
    EXPECT_STATE(ON_SPECIAL_TUTORIAL, 1);
}

TEST_F(PowerUps, TheSyringeRevivesAtOnceUntilNoneIsLeft) {
    Begin();
    // Changed in the hero's data after the start, so he falls like Harper but gets neither the
    // sign nor the help.
    third->heroData->heroType = HeroType::MECHANIC;  // whom it does not help
    const auto showsSyringe = [](HeroAIBehaviour& hero) { return hero.GetPanicController()->reviveSign->IsActive(); };
    // There are two syringes for three falls. In the last round no sign may promise one, and the
    // tap leaves Harper down.
    for (const bool isLeft : {true, true, false}) {
        for (const auto& hero : {harper, third})
            hero->GetHeroStaminaController()->TakeDamage(10000, DamageType::ULTIMATE);
        Play(0.5f);
        EXPECT_EQ(showsSyringe(*harper), isLeft);
        EXPECT_FALSE(showsSyringe(*third));
        player.ChoosePowerUp("Revival Syringe");
        EXPECT_EQ(harper->IsInPanic(), !isLeft);
        // She gets up with half of her stamina, not all of it.
        if (isLeft) EXPECT_FLOAT_EQ(harper->stamina, harper->staminaMax / 2);
    }
    EXPECT_EQ(Stock(1), 0);
    for (const char* achievement : {"Power user", "Just like Roruzevarid: Don’t give up"})
        EXPECT_EQ(std::ranges::count(CountedAchievements(), achievement), 2) << achievement;
}

TEST_F(PowerUps, WhoeverTapsOnHasTheNextAsSoonAsOneHasWornOff) {
    Begin();
    Thumb(0)->powerUpInventoryItem->powerUpData->duration = 1;
    // Taps during the effect must neither use up another nor block the next one. The wait stands
    // in the loop's last part, so it follows the final tap as well.
    for (int tap = 0; tap < 8; ++tap, Play(0.2f)) player.ChoosePowerUp("Strong Coffee");
    EXPECT_EQ(Stock(0), 0);
}

TEST_F(PowerUps, ADoubleTapUsesOneSyringe) {
    Begin();
    // Looked up once, so that all the taps land on the same spot whatever the button does after
    // the first.
    const Vector2 syringe = ReachFor(Thumb(1)->object).point;
    DoubleTap(syringe);
    EXPECT_EQ(Stock(1), 1);
    harper->GetHeroStaminaController()->TakeDamage(10000, DamageType::ULTIMATE);
    DoubleTap(syringe);
    EXPECT_FALSE(harper->IsInPanic()) << "whoever falls while the player taps on has the next";
}

}  // namespace
