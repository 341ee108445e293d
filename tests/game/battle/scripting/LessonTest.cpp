/*
 * Plays the tutorial lessons of the battle in a staged mission and checks when they begin, what
 * they point at, what they let the player do and how they end. A test describes its lesson as
 * JSON, Stage builds the scene around it, Arrive brings up the battle and its HUD, and completing
 * the status "Start" sets the lesson going. A simulated player then makes right and wrong gestures
 * while time is played on. The vanishing of the object "Lesson" is the sign of its end, after
 * which ExpectEnd asks that control mode, time, coach and hand are given back. Changes to the
 * squad must come before Stage, which reads it, and changes to the profile after Stage, which
 * resets part of it.
 */
#include "engine/content/Content.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/layout/RectPlace.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/control/hud/TeamControlUIBehaviour.h"
#include "game/battle/control/hud/TeamSelectButtonControl.h"
#include "game/battle/control/squad/TeamInventoryManager.h"
#include "game/battle/scripting/tutorials/CoachedLesson.h"
#include "game/battle/scripting/tutorials/Hands.h"
#include "game/battle/scripting/tutorials/HeroSpecialTutorialTrigger.h"
#include "game/battle/scripting/tutorials/JanaFaces.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/DataManager.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/TeamData.h"
#include "tests/kit/Mission.h"
#include "tests/kit/Player.h"

#include <fmt/format.h>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::PlayState::Events;
using Entity::Hero::HeroAIBehaviour;
using Entity::Hero::TargetingToolBehaviour;
using Entity::Hero::UI::SpecialSkillsUIControl;
using PlayState::Management::Team::TeamInventoryManager;
using enum Data::SKILL_AIM_CONTROL;

namespace {

// Ziro at (-2, 0), with Harper and Vu. Radidi behind him. The object "Lesson" starts when "Start" completes; "Done" is
// a status for it to wait for.
class Lessons : public Mission {
protected:
    Player player;
    // A fragment of JSON without outer braces, so that a test can append further keys after the
    // closing bracket or replace it whole. Stage reads it, so a later change has no effect on the
    // scene.
    std::string squad = R"("predefinedTeam": [{"heroData": "heroes/Ziro", "heroTr": "#A"},
        {"heroData": "heroes/Harper", "heroTr": "#B"}, {"heroData": "heroes/VuRadidi", "heroTr": "#C"}])";

    // Both optional fragments are pasted in front of another key, so each must end with a comma
    // unless it is empty. "more" lands on the object itself, "fields" inside the trigger
    // component. Lesson("Scroll", "ScrollTutorialTrigger") gives an object from "lessons/Scroll"
    // with one component, {"ScrollTutorialTrigger": {"dependencies": ["#Start"]}}. The doubled
    // braces are how fmt writes a single one.
    static std::string Lesson(const std::string& name, const std::string& type, const std::string& fields = "",
                              const std::string& more = "") {
        return fmt::format(R"({{"name": "Lesson", "template": "lessons/{}", {} "components": [
                               {{"{}": {{{} "dependencies": ["#Start"]}}}}]}})", name, more, type, fields);
    }
    // The argument is one or more JSON objects separated by commas, without a comma at either end,
    // since the fixed objects are appended with their own leading comma.
    void Stage(const std::string& objects) {
        Prepare(objects + R"(, {"name": "Start", "components": ["GameEventStatus"]},
                  {"name": "Done", "components": ["GameEventStatus"]}, {"name": "A", "position": [-2, 0]},
                  {"name": "B", "position": [-4, 1]}, {"name": "C", "position": [-4.5, -1]})",
                Squad(squad));
        // Defaults for the tests. One that needs another number of slots or another way of aiming
        // has to set it after this call, or it is overwritten here.
        Profile().unlockedSupportItemSlotCount = 1;
        Profile().skillAimControl = DRAG_TO_AIM;
    }
    // Runs the mission up to a visible HUD. The lesson is still waiting at the end of this,
    // because "Start" is not complete, so a test can put the player into some awkward state before
    // Teach.
    void Arrive() {
        Start();
        Hud().TryShowGUI();
        Play(1);
    }
    // Completes the lesson's dependency by hand and lets frames pass so that the lesson can react
    // before the test goes on.
    void Teach() {
        Find<GameEventStatus>("Start")->isComplete = true;
        Frames();
    }
    // The usual way in. Tests that must change the profile, or have a finger down when the lesson
    // starts, call the three steps themselves.
    void Begin(const std::string& objects) {
        Stage(objects);
        Arrive();
        Teach();
    }
    // Matters to lessons built with waitsForDone, which name this status as their completion
    // trigger. For the others it changes nothing unless their JSON refers to "#Done".
    void Done() { Find<GameEventStatus>("Done")->isComplete = true; }
    // Waits for the lesson's object to go and then checks what a lesson might leave behind: the
    // control mode, the time scale, the coach and the HUD's hand. The two extra frames leave room
    // for clean-up that follows the removal.
    void ExpectEnd(float mostSeconds = 1) {
        PlayUntil([] { return !Find("Lesson"); }, "the lesson ends", mostSeconds);
        Frames(2);
        EXPECT_EQ(Mode(), ControlMode::MOVE_YOUR_SQUAD);
        EXPECT_EQ(Time::Scale(), 1);
        EXPECT_FALSE(ShownCoach());
        EXPECT_FALSE(HudHand()->IsActive());
    }
    // Proves that what the player just did was not taken for the goal: the lesson must still exist
    // 2.5 seconds later. The ASSERT leaves only this helper when it fails, so the calling test
    // runs on.
    void ExpectGoesOn() {
        Play(2.5f);
        ASSERT_TRUE(Find("Lesson"));
    }

    // Returns a reference into the loaded content, so writing through it changes the profile that
    // the content holds rather than a copy.
    static Data::PlayerSaveableMetaData& Profile() {
        return Content::Find<Data::PlayerData>("player/Player")->saveables;
    }
    // Dereferences the shared control without a check, so it may be called only once the HUD
    // exists, which here means after Arrive.
    static Entity::Hero::UI::SpecialSkillsUI& Specials() {
        return *SpecialSkillsUIControl::SharedInstance->specialsSkillsUI;
    }
    static Ref<JanaFaces> ShownCoach() { return Hud().windows->GetInChildren<JanaFaces>(true); }
    static Ref<HeroAIBehaviour> Hero(const std::string& name) { return Player::Hero(name)->Get<HeroAIBehaviour>(); }
    // Compares x and y and ignores depth, with a tolerance of 0.05 units. An inactive hand counts
    // as being nowhere, even if it lies exactly on the target.
    static bool IsOn(Ref<SceneObject> hand, Ref<SceneObject> target) {
        return hand->IsActive() && Distance(Vector2(hand->Position()), Vector2(target->Position())) < 0.05f;
    }
};

// Goes into the "fields" of Lesson, hence the comma at its end.
const std::string waitsForDone = R"("completionTrigger": "#Done",)";
// The group lasts until the test removes "Done" as well.
const std::string zombies = R"(, {"name": "Zombie", "template": "zombies/Ovum", "position": [2, 0]},
    {"name": "Group", "components": [{"EnemyGroupBehaviour": {"enemyList": ["#Zombie", "#Done"]}}]})";

// Follows the coach's three faces through a whole visit. Three seconds in the tactical pause must
// not move her on from smiling, while the same wait in running time would.
TEST_F(Lessons, TheCoachGreetsWatchesAndTakesHerLeaveInGameTime) {
    Begin(Lesson("Instruction", "SimpleJanaInstructionTutorialTrigger", waitsForDone + R"("coachText": "Run!",)"));
    const Ref<JanaFaces> faces = ShownCoach();
    EXPECT_EQ(faces->GetInChildren<Text>()->text, "Run!");
    // Plays on for the given time and then looks at all three faces, so two shown at once fail as
    // well as a wrong one. The times add up over successive calls: after Done the waiting face is
    // due at 0.06 s and the smile at 0.06 + 0.72 = 0.78 s.
    const auto expectFace = [&](float after, Ref<SceneObject> face) {
        Play(after);
        for (const auto& each : {faces->smilingGO, faces->waitingGO, faces->watchingGO})
            EXPECT_EQ(each->IsActive(), each == face) << each->Name() << " after " << after;
    };
    player.TapButton("TacticalPause");
    expectFace(3, faces->smilingGO);
    player.TapButton("TacticalPause");
    PlayUntil([&] { return faces->waitingGO->IsActive(); }, "she blinks", 1);
    expectFace(0.2f, faces->watchingGO);
    player.Press({3, 1});
    expectFace(0.04f, faces->smilingGO);
    player.Release();
    Done();
    expectFace(0.06f, faces->waitingGO);
    expectFace(0.72f, faces->smilingGO);
    ExpectEnd(0.2f);
}

// Compares each image of the coach with each image of the team controls and expects no two
// rectangles to overlap.
TEST_F(Lessons, TheCoachCoversNothingOfTheHudAtAnyShapeOfTheScreen) {
    // Adds a key after the team's array, which works only because it happens before Begin stages
    // the scene.
    squad += R"(, "hasMechanic": true)";
    Begin(Lesson("Pause", "UIButtonTutorialTrigger") + R"(, {"template": "lessons/InfoButton"})");
    player.Select("Ziro");
    // Opposite corners are enough to describe an upright rectangle: the first is used as its low
    // end and the third as its high end.
    const auto area = [](Ref<SceneObject> object) {
        const auto corners = object->Get<RectPlace>()->ScreenCorners();
        return std::pair(corners[0], corners[2]);
    };
    // With a height of 720 these widths make screens of 4:3, 16:9 and 7:3. The play time after
    // each change lets the layout follow before it is measured.
    for (const float width : {960.0f, 1280.0f, 1680.0f}) {
        Screen::SetSize({width, 720});
        Play(1.5f);
        for (const Ref<Image> part : ShownCoach()->object->GetAllInChildren<Image>(true)) {
            const auto [low, high] = area(part->object);
            for (const Ref<Image> control : Hud().teamControlUIBehaviour->object->GetAllInChildren<Image>(true)) {
                const auto [from, to] = area(control->object);
                // Two rectangles overlap when they do so on both axes. The comparisons are strict,
                // so parts that merely touch at an edge pass.
                EXPECT_FALSE(from.x < high.x && to.x > low.x && from.y < high.y && to.y > low.y)
                    << Describe(*control) << " at a width of " << width;
            }
        }
    }
}

TEST_F(Lessons, PagesAndTheCoachsWordsFitTheScreen) {
    // A bare object takes the lesson's name here, as no trigger is to run. The coach is driven
    // directly with the prefab and the words that each template holds.
    Stage(R"({"name": "Lesson"})");
    Arrive();
    Coach coach;
    for (const char* name : {"DragToMove", "DoubleTap", "Pause", "OpenDoor", "Special1Tap", "RingChoice"}) {
        const auto lesson = Content::Template(std::string("lessons/") + name)->Get<CoachedLesson>();
        coach.Show(lesson->janaTutorialCoatchPrefab, lesson->coachText);
        Play(0.3f);
        ExpectScreenFits(ShownCoach()->object);
    }
    for (const char* name : {"RiraPage", "BuildingPage", "SquadPage"}) {
        // The page is copied into the HUD's windows, and its reference turns false once the copy
        // is destroyed. Waiting for that keeps one page from lying under the next.
        const Ref<SceneObject> page = MakeCopy(Content::Template(std::string("lessons/") + name), Hud().windows);
        Play(0.6f);
        ExpectScreenFits(page);
        player.TapButton("GotIt");
        PlayUntil([&] { return !page; }, "it closes", 1);
    }
}

// These lessons have no dependency on "Start", so they act as soon as the mission runs. Two of
// them name a hero who is not in the squad, and that has to be reported in the log instead of
// leaving a lesson that waits forever.
TEST_F(Lessons, LessonsWithNothingToTeachEndAtOnce) {
    Stage(R"({"name": "Lessons", "children": [{"template": "lessons/Instruction"},
        {"template": "lessons/QuickReload",
         "components": [{"ReloadTimeReducatorTutorialTrigger": {"heroName": "Nobody"}}]},
        {"template": "lessons/Special", "components": [{"SpecialTutorialTrigger": {"tutorializedHeroName": "Nobody"}}]},
        {"template": "lessons/RingChoice"}, {"template": "lessons/InfoButton"}]})");
    // Not Arrive, because the lessons must be gone within two frames and before the HUD is shown.
    // The HUD comes up afterwards to prove that the info button still opens its page.
    Start();
    Frames(2);
    EXPECT_EQ(Find("Lessons")->ChildCount(), 0);
    EXPECT_TRUE(Log::Contains("\"Nobody\""));
    EXPECT_FALSE(ShownCoach());
    Hud().TryShowGUI();
    Play(1);
    player.TapButton("InfoButtons/InfoButton");
    player.TapButton("BuildingPage/GotIt");
}

// The times trace one round of the hand: on Ziro at 0.6 s, a dashed path visible at 1.75 s and the
// hand on the goal at 2.15 s. Once Ziro is sent the hand hides, and it comes back on Harper for
// the second half.
TEST_F(Lessons, TheHandDragsEachHeroInTurnAndWaitsWhileOneWalks) {
    Begin(Lesson("DragToMove", "DragToMoveTutorialTrigger",
                 R"("targetGO": "#Goal", "twoHeroes": true, "tutorializedHero2Name": "Harper",)") +
          R"(, {"name": "Goal", "template": "script/Checkpoint", "position": [3, 1]})");
    const Ref<SceneObject> hand = Find("Lesson/Hand");
    Play(0.6f);
    EXPECT_TRUE(IsOn(hand, Player::Hero("Ziro")));
    Play(1.15f);
    EXPECT_TRUE(SceneObject::FindByTag("TrajectoryDash"));
    Play(0.4f);
    EXPECT_TRUE(IsOn(hand, Find("Goal")));
    player.Send("Ziro", {3, 1});
    Play(0.3f);
    EXPECT_FALSE(hand->IsActive());
    PlayUntil([&] { return IsOn(hand, Player::Hero("Harper")); }, "the hand goes to Harper", 8);
    player.SendSquad({3, 1});
    ExpectEnd(12);
}

// A finger on the map hides the hand at once. After its release the hand begins again at the hero
// instead of going on from where it was.
TEST_F(Lessons, TheRepairLessonRestsUnderAFingerAndEndsInTheWorkArea) {
    Begin(Lesson("DragToRepair", "DragToRepairTutorialTrigger", R"("targetGO": "#Work/WorkArea",)") +
          R"(, {"name": "Work", "template": "objects/Repairable", "position": [0, -4]})");
    const Ref<SceneObject> hand = Find("Lesson/Hand");
    Play(2.3f);
    EXPECT_LT(ShownCoach()->GetInChildren<FadeGroup>()->alpha, 0.5f) << "the work area lies behind her";
    player.Press({3, 2});
    Frames();
    EXPECT_FALSE(hand->IsActive());
    player.Release();
    Play(0.6f);
    EXPECT_TRUE(IsOn(hand, Player::Hero("Ziro")));
    player.Send("Ziro", Find("Work/WorkArea"));
    ExpectEnd(6);
}

// A tap on the ground and an order to a hero also begin with a touch on the field, so both are
// tried first and must leave the lesson running.
TEST_F(Lessons, OnlyDraggingTheMapEndsTheScrollLesson) {
    Begin(Lesson("Scroll", "ScrollTutorialTrigger"));
    player.Tap({2, 2});
    player.Send("Ziro", {0, 0});
    ExpectGoesOn();
    player.Drag({3, 2}, {1, 2});
    ExpectEnd();
}

// Going by their marks, the heroes stand about 5, 3.2 and 2.7 units from (-7, 0), and that double
// tap selects two of them. From (-2.5, -1.2) they are about 1.3, 2.7 and 2 units away, so it gets
// all three and the lesson ends.
TEST_F(Lessons, TheDoubleTapLessonNeedsThreeHeroes) {
    Begin(Lesson("DoubleTap", "DoubleTapTutorialTrigger", "", R"("position": [-2.5, -1],)"));
    player.DoubleTap({-7, 0});
    EXPECT_EQ(Team().GetSelectedHeroesCount(), 2);
    ExpectGoesOn();
    player.DoubleTap({-2.5f, -1.2f});
    ExpectEnd(0.1f);
}

// The lesson is started while a special is being aimed and must leave that aim alone until the
// finger lifts. In the late case "Done" comes first, so after the release the normal mode has to
// return without the lesson having taken over.
TEST_F(Lessons, TheSelectAllLessonWaitsForTheEndOfAnAimAndEndsBeforeAFight) {
    for (const bool isLate : {false, true}) {
        Stage(Lesson("SelectAll", "UIButtonTutorialTrigger", waitsForDone));
        Arrive();
        player.Select("Ziro");
        player.PressButton(Specials().special1GO);
        player.MoveTo({1, 0});
        Teach();
        Play(0.5f);
        EXPECT_EQ(Mode(), ControlMode::DO_SPECIAL) << "the HUD would stay away";
        if (isLate) Done();
        player.Release();
        Play(0.5f);
        EXPECT_EQ(Mode(), isLate ? ControlMode::MOVE_YOUR_SQUAD : ControlMode::ON_PAUSE_GAME);
        // The late lesson never took control, so the mode check above is all there is to see. The
        // next pass, if any, stages a new scene.
        if (isLate) continue;
        Done();
        ExpectEnd(3);
    }
}

// The order is begun before the lesson and finished after it, once from the hero's portrait and
// once from the hero. He must run to his place although the lesson then takes the controls.
TEST_F(Lessons, TheSelectAllLessonCutsOffNoOrder) {
    for (const bool byThumb : {false, true}) {
        Stage(Lesson("SelectAll", "UIButtonTutorialTrigger"));
        Arrive();
        if (byThumb) player.PressButton(Hero("Ziro")->heroUI);
        else player.Press(Player::Hero("Ziro"));
        player.MoveTo({1, 0});
        Teach();
        Play(0.5f);
        player.Release();
        Play(0.5f);
        EXPECT_TRUE(Hero("Ziro")->isRunning) << byThumb;
        EXPECT_EQ(Mode(), ControlMode::ON_PAUSE_GAME) << byThumb;
    }
}

// Each pass opens one menu, the ring of a finished outpost or the member buttons of a turret, and
// then starts the lesson. The menu has to be closed within the frames that Teach plays.
TEST_F(Lessons, TheSelectAllLessonClosesWhatHasPoppedUpOverTheField) {
    for (const auto& [tapped, menu] :
         {std::pair("Outpost", "Mission/OutpostRing/Ring"), std::pair("Gun", "Mission/Hud/MemberButtons")}) {
        Stage(Lesson("SelectAll", "UIButtonTutorialTrigger") + R"(,
            {"name": "Gun", "template": "base/MountableTurret", "position": [5, 0]},
            {"name": "Outpost", "template": "base/Outpost", "position": [1, 0],
             "components": [{"OutpostBehaviour": {"states": "CONSTRUCTED"}}]})");
        Arrive();
        player.Tap(Find(tapped));
        Play(0.5f);
        ASSERT_TRUE(Find(menu)->IsActive()) << menu;
        Teach();
        EXPECT_FALSE(Find(menu)->IsActive()) << menu << ": its buttons would still answer";
    }
}

TEST_F(Lessons, TheSelectAllLessonShutsEverythingElse) {
    Stage(Lesson("SelectAll", "UIButtonTutorialTrigger"));
    Arrive();
    // This is a reference into the live team data, while wholeTeam below is a copy. Cutting the
    // list to one hero therefore acts on the game at once, and the copy is needed to put the
    // others back.
    auto& heroes = DataManager::SharedInstance->TeamData()->saveables.heroes;
    const auto wholeTeam = heroes;
    heroes.resize(1);
    Teach();
    EXPECT_FALSE(ShownCoach()) << "a team of one has nobody else to select";
    player.FireByJoystick("Ziro", 1, {2, 0});  // the shot that ends a fight
    heroes = wholeTeam;
    // Pressed after the team is whole again, so the finger is now the thing that holds the lesson
    // back.
    player.Press({3, -2});
    player.MoveTo({1, -2});  // the lesson waits for the finger on the map
    Frames();
    player.Release();
    PlayUntil([] { return static_cast<bool>(ShownCoach()); }, "the lesson begins", 1);
    // With the lesson running, a drag from a hero must give no order. The same drag is repeated
    // after the end, where it has to work at the first try.
    player.Drag(Player::Hero("Ziro"), {2, 0});
    EXPECT_FALSE(Hero("Ziro")->isRunning);
    player.TapButton("TacticalPause");
    const Ref<HandCursor> poses = HudHand()->Get<HandCursor>();
    // Going from release to tap and back proves that the hand is really moving. Each change must
    // come within 0.6 s although the tactical pause is on.
    for (const auto& pose : {poses->onReleaseGO, poses->onTapGO, poses->onReleaseGO})
        PlayUntil([&] { return pose->IsActive(); }, "the hand taps on while time stands", 0.6f);
    player.TapButton("TacticalPause");
    ExpectGoesOn();
    EXPECT_FALSE(Specials().special2->interactable);
    const Ref<SceneObject> button = TeamSelectButtonControl::SharedInstance->object;
    EXPECT_TRUE(IsOn(HudHand(), button));
    player.TapButton(button);  // lets Ziro go
    player.TapButton(button);
    ExpectEnd();
    // A copy of the camera's place, compared half a second later. If the lesson left a touch
    // hanging, the map would go on following it.
    const Vector3 view = Camera::Main()->object->Position();
    Play(0.5f);
    EXPECT_EQ(Camera::Main()->object->Position(), view) << "the map is dragged without a finger";
    player.Drag(Player::Hero("Ziro"), {2, 0});
    Play(0.2f);
    EXPECT_TRUE(Hero("Ziro")->isRunning) << "the first touch is lost";
    // Special 2 was shut during the lesson, so firing one here shows that it answers again.
    player.FireByTap("Harper", 2);
}

// Using the neighbouring speed button twice must not count. The end is checked after the tactical
// pause was both opened and closed.
TEST_F(Lessons, ThePauseLessonLabelsItsToggle) {
    Begin(Lesson("Pause", "UIButtonTutorialTrigger"));
    player.TapButton("DoubleSpeed");
    player.TapButton("DoubleSpeed");
    ExpectGoesOn();
    EXPECT_TRUE(IsOn(Find("Lesson/Screen/Label"), Hud().pauseSpeedToggle->object));
    player.TapButton("TacticalPause");
    Play(1);
    player.TapButton("TacticalPause");
    ExpectEnd();
}

// One of the six modes about a special's button, with a player who knows only what comes before it.
struct ButtonCase {
    // Serves twice: as the template's name under "lessons/" and as the suffix of the test's name,
    // so it may hold only letters, digits and underscores and must be unique.
    const char* name;
    // Counted from 1 as the player helpers expect. SpecialSlot counts from 0, so special 2 becomes
    // slot 1.
    int special;
    enum { Reveal, Drag, Tap } gesture;
};
class ButtonLessons : public Lessons, public testing::WithParamInterface<ButtonCase> {};

// Runs one button lesson from its pointer to its gesture and checks that the gesture is then
// stored as learned.
TEST_P(ButtonLessons, EndByTheirGesture) {
    const auto [name, special, gesture] = GetParam();
    const SpecialSlot slot{special - 1};
    Stage(Lesson(name, "UIButtonTutorialTrigger", waitsForDone) + zombies);
    Arrive();
    auto& buttons = Specials();
    // References to the flags of the chosen slot, so the same two names set up what the player
    // knows before Teach and read what he has learned at the end.
    bool &knowsDrag = slot.Of(buttons.special1DragToAimLearned, buttons.special2DragToAimLearned),
         &knowsTap = slot.Of(buttons.special1TapToShootLearned, buttons.special2TapToShootLearned);
    // Reveal starts with both gestures known, Drag with neither and Tap with the drag alone. The
    // flags have to be set before Teach so that the lesson finds them when it starts.
    knowsDrag = gesture != ButtonCase::Drag;
    knowsTap = gesture == ButtonCase::Reveal;
    slot.Of(buttons.special1Learned, buttons.special2Learned) = false;
    buttons.special2TapToShootTryoutCounterForZiro = 0;
    Teach();
    player.Select("Ziro");
    ExpectGoesOn();
    // The reveal lesson brings its own label, while the two gestures use the joystick hint of the
    // specials' control. Either must be destroyed at the end, not merely hidden, as the check of
    // the bare reference asks.
    const Ref<SceneObject> pointer = gesture == ButtonCase::Reveal
                                         ? Find("Lesson/Screen/Label")
                                         : SpecialSkillsUIControl::SharedInstance->joystickTutorialGO;
    EXPECT_TRUE(IsOn(pointer, buttons.ToggleOf(slot)->object));
    // With the whole squad selected the special's button is not shown, so the pointer has to hide
    // too. Firing for Ziro afterwards goes on from that state.
    player.SelectAll();
    Frames(2);
    EXPECT_FALSE(pointer->IsActive()) << "it points at a button that is not there";

    if (gesture == ButtonCase::Drag) player.FireByJoystick("Ziro", special, {2, 0});
    else player.FireByTap("Ziro", special);
    if (special == 1 && gesture != ButtonCase::Reveal) Done();  // it is practised until the mission says so
    ExpectEnd(2);
    EXPECT_FALSE(pointer);
    EXPECT_TRUE(gesture == ButtonCase::Drag ? knowsDrag : knowsTap);
    Play(1);
    // The lesson must not leave the other special shut, so this is asked a second after the end.
    EXPECT_TRUE(buttons.ToggleOf(slot.Other())->interactable);
}

// The empty prefix is allowed by GoogleTest and keeps the names short, as in
// ButtonLessons.EndByTheirGesture/Special1Drag.
INSTANTIATE_TEST_SUITE_P(, ButtonLessons,
                         testing::Values(ButtonCase{"Special1", 1, ButtonCase::Reveal},
                                         ButtonCase{"Special1Drag", 1, ButtonCase::Drag},
                                         ButtonCase{"Special1Tap", 1, ButtonCase::Tap},
                                         ButtonCase{"Special2", 2, ButtonCase::Reveal},
                                         ButtonCase{"Special2Drag", 2, ButtonCase::Drag},
                                         ButtonCase{"Special2Tap", 2, ButtonCase::Tap}),
                         [](const auto& info) { return info.param.name; });

// Copies the arrow drawn in the hint with a real finger and checks the shot it would give, once
// for each of two ways of aiming, whose pulls need not point the same way.
TEST_F(Lessons, APullAsTheHintBesideASpecialShowsItShootsToTheRight) {
    for (const auto style : {DRAG_TO_AIM, SLINGSHOT}) {
        Stage(Lesson("Special1Drag", "UIButtonTutorialTrigger", waitsForDone));
        // Set after Stage, which would put it back to DRAG_TO_AIM.
        Profile().skillAimControl = style;
        Arrive();
        Specials().special1DragToAimLearned = false;
        Teach();
        player.Select("Ziro");
        const Ref<SceneObject> hint = SpecialSkillsUIControl::SharedInstance->joystickTutorialGO;
        const auto onScreen = [](Ref<SceneObject> object) { return Camera::Main()->WorldToScreen(object->Position()); };
        // Taken in screen coordinates because the pointer is moved in them: the way from the
        // middle of the hint to its arrow.
        const Vector2 pull = onScreen(hint->FindChild("Arrow")) - onScreen(hint);
        player.PressButton(Specials().special1->object);
        // Each step starts from where the pointer then is, so the finger travels 0.2 + 1.0 = 1.2
        // times the arrow's length. The frames between them let the game see a movement and not a
        // jump.
        for (const float share : {0.2f, 1.0f}) {
            Pointer::Move(Pointer::ScreenPosition() + pull * share);
            Frames(2);
        }
        // For a direction of length 1 an x above 0.7 means no more than about 45 degrees away from
        // straight right.
        EXPECT_GT(TargetingToolBehaviour::SharedInstance->GetAimingDirection().x, 0.7f);
        player.Release();
    }
}

// Here the mission ends the lesson before the gesture was tried. The other special stays shut
// beyond that end and opens with the next shot, so the player cannot skip the gesture altogether.
TEST_F(Lessons, AfterAGestureThatNobodyTriedTheNextShotFreesTheOtherSpecial) {
    Stage(Lesson("Special1Tap", "UIButtonTutorialTrigger", waitsForDone));
    Arrive();
    Specials().special1TapToShootLearned = false;
    Teach();
    player.Select("Ziro");
    ExpectGoesOn();
    Done();
    ExpectEnd(2);
    EXPECT_FALSE(Specials().special2->interactable);
    player.FireByTap("Ziro", 1);
    Play(1);
    EXPECT_TRUE(Specials().special2->interactable);
}

// The same weapon object is read before and after, so the end of the lesson has to put its
// modifier back from 100 to exactly 1.
TEST_F(Lessons, SpecialsReloadAHundredTimesAsFastWhileTheyArePractised) {
    Begin(Lesson("QuickReload", "ReloadTimeReducatorTutorialTrigger", waitsForDone));
    const auto special = Hero("Ziro")->GetHeroWeaponHandler()->GetSpecial2WeaponObject();
    EXPECT_FLOAT_EQ(special->coolDownMod, 100);
    Done();
    ExpectEnd();
    EXPECT_EQ(special->coolDownMod, 1);
}

// The lesson alternates between two states: the HUD's hand on the button in ON_SPECIAL_TUTORIAL,
// and the field's hand showing the aim in DO_SPECIAL. A shot that leaves the group alive leads
// back to the first.
TEST_F(Lessons, TheSpecialLessonGoesRoundFromButtonToGestureUntilItsGoal) {
    Begin(Lesson("Special", "SpecialTutorialTrigger", R"("enemyGroupBehaviour": "#Group",)", R"("position": [2, 0],)") +
          zombies);
    const Ref<SceneObject> button = Specials().special1GO, hand = Find("Lesson/Hand");
    // The field's hand has to be hidden here, or the player would see two hands asking for
    // different things.
    const auto expectPointing = [&] {
        PlayUntil([&] { return IsOn(HudHand(), button); }, "the hand is on the button", 3);
        EXPECT_EQ(Mode(), ControlMode::ON_SPECIAL_TUTORIAL);
        EXPECT_FALSE(hand->IsActive());
    };
    expectPointing();
    player.Drag(Player::Hero("Ziro"), {0, 2});
    EXPECT_FALSE(Hero("Ziro")->isRunning);
    EXPECT_FALSE(Specials().special2->interactable);

    player.TapButton(button);
    EXPECT_EQ(Mode(), ControlMode::DO_SPECIAL);
    const Vector2 start = Player::Hero("Ziro")->Position();
    Play(3.15f);
    // The hand should have gone 0.6 of the way from Ziro to the lesson at (2, 0). From (-2, 0)
    // that is x = -2 + 0.6 * 4 = 0.4.
    EXPECT_LT(Distance(Vector2(hand->Position()), Lerp(start, Vector2{2, 0}, 0.6f)), 0.1f);
    EXPECT_GT(TargetingToolBehaviour::SharedInstance->GetAimingDirection().x, 0.99f);
    player.Drag({-1, 0}, {1, 0});
    expectPointing();

    player.TapButton(button);
    Play(1);
    // The shot may already have killed the zombie, so each member is looked up before it is
    // destroyed. The group counts as beaten when both are gone, and that happens here in the
    // middle of an aim.
    for (const char* member : {"Zombie", "Done"})
        if (Find(member)) Destroy(Find(member));
    ExpectEnd();
    EXPECT_FALSE(TargetingToolBehaviour::SharedInstance);
    // Selecting another hero shows that the controls answer again after the aim was cut off.
    player.Select("Harper");
}

// The last shot is still in the air, and the hand asks for the next.
TEST_F(Lessons, TheSpecialLessonMayEndJustAsItsButtonWasTappedAgain) {
    // No time is played between the tap on the button and the end of the group, so the lesson has
    // to finish from an aim that has only just opened.
    Begin(Lesson("Special", "SpecialTutorialTrigger", R"("enemyGroupBehaviour": "#Group",)") + zombies);
    Play(2);
    player.TapButton(Specials().special1GO);
    ASSERT_EQ(Mode(), ControlMode::DO_SPECIAL);
    for (const char* member : {"Zombie", "Done"}) Destroy(Find(member));
    ExpectEnd();
    player.Select("Harper");
}

// Makes one mistake after another in a single lesson. After each the right gesture must still lead
// round to the hand on the button, whatever state the mistake left behind.
TEST_F(Lessons, NoWrongTouchLocksTheSpecialLesson) {
    Stage(Lesson("Special", "SpecialTutorialTrigger", R"("enemyGroupBehaviour": "#Group",)", R"("position": [2, 0],)") +
          zombies);
    Arrive();
    player.SelectAll();  // as after a walk of the whole squad
    Teach();
    const Ref<SceneObject> button = Specials().special1GO;
    const auto pause = [&] { player.TapButton("TacticalPause"); };
    const auto menu = [&] {
        player.TapButton("PauseButton");
        Play(0.5f);
        player.TapButton("Pause/CloseButton");
    };
    const auto tap = [&] { player.TapButton(button); };
    const auto aim = [&] { player.Drag({-1, 0}, {1, 0}); };
    // Slides the finger off the button before lifting it, which is neither a clean tap nor an aim
    // that starts on the field.
    const auto pull = [&] {
        player.PressButton(button);
        player.MoveTo({1, 0});
        player.Release();
    };
    const std::vector<std::vector<std::function<void()>>> mistakes = {
        {tap, tap}, {pull}, {tap, pull}, {tap, [&] { player.Tap({3, 3}); }},
        {pause, pause}, {pause, tap}, {pause, tap, aim, pause}, {menu}, {tap, menu}};
    for (const auto& touches : mistakes) {
        // The distance from the first element is the index of the mistake, from 0 to 8, so a
        // failure tells which one it was. Index 3, for instance, is a tap on the button followed
        // by one on the map.
        SCOPED_TRACE(&touches - mistakes.data());
        Play(2);
        for (const auto& touch : touches) {
            touch();
            Play(1);
        }
        // Some mistakes leave the aim open and others close it. Tapping without asking could close
        // an open one, so the button is used only when it is needed.
        if (Mode() != ControlMode::DO_SPECIAL) tap();
        ASSERT_EQ(Mode(), ControlMode::DO_SPECIAL);
        aim();
        Play(1);
        // A row such as pause and tap leaves the tactical pause on. It has to be lifted here, or
        // the next mistake would start from a different state.
        if (Hud().tacticalModeOn) pause();
        ASSERT_EQ(Mode(), ControlMode::ON_SPECIAL_TUTORIAL);
    }
}

// Vu. Radidi's heal for Roger, who waits at (1, 0), or the antidote for Ziro in that place.
struct AimCase {
    const char* name;
    Data::SKILL_AIM_CONTROL style;
    // Chooses patient, special and goal together: true gives Roger, special 1 and a group to heal,
    // false gives Ziro, special 2 and a group to be made resistant.
    bool heals;
    Vector2 handGoesTo;  // 0.6 of the way to the lesson at (-0.3, 0), or as far away from it
    // Where a drag from the hero ends in the tactical pause, in which a pull counts once.
    std::optional<Vector2> plan = {};
};
class AimLessons : public Lessons, public testing::WithParamInterface<AimCase> {};

// Does what the hand shows, round after round, and expects the goal to be reached that way in
// every style of aiming.
TEST_P(AimLessons, APlayerWhoCopiesTheHandReachesTheGoal) {
    const auto [name, style, heals, handGoesTo, plan] = GetParam();
    // The string breaks off right after "heroData", and the next line supplies the hero and closes
    // the array. The patient stands on "#Bed", the object that also carries both kinds of group,
    // of which the goal refers to one.
    squad = R"("predefinedTeam": [{"heroData": "heroes/VuRadidi", "heroTr": "#A"}, {"heroTr": "#Bed", "heroData": )";
    squad += heals ? R"("heroes/Roger", "meetLater": true, "startStamina": 10}])" : R"("heroes/Ziro"}])";
    const std::string goal = heals ? R"("survivorGroupBehaviour": "#Bed",)"
                                   : R"("heroGroupBehaviour": "#Bed", "specialType": "SPECIAL2",)";
    Stage(Lesson("Special", "SpecialTutorialTrigger", goal + R"("tutorializedHeroName": "Vu. Radidi",)",
                 R"("position": [-0.3, 0],)") + R"(, {"name": "Bed", "position": [1, 0], "components": [
        {"SurvivorGroupToHeal": {"survivorList": ["Roger"]}},
        {"HeroGroupToGivePosionResist": {"survivorList": ["Ziro"]}}]})");
    Profile().skillAimControl = style;
    Arrive();
    Teach();
    // One treatment need not be enough, so up to six are given and the loop stops as soon as the
    // lesson is gone. If it outlasts them all, ExpectEnd reports it.
    for (int round = 0; round < 6 && Find("Lesson"); ++round) {
        if (plan) player.TapButton("TacticalPause");
        player.PressButton(heals ? Specials().special1GO : Specials().special2GO);
        player.Release();
        Play(3.2f);
        ASSERT_LT(Distance(Vector2(Find("Lesson/Hand")->Position()), handGoesTo), 0.1f);
        ASSERT_GT(TargetingToolBehaviour::SharedInstance->GetAimingDirection().x, 0.99f);
        // Starts on Vu. Radidi at (-2, 0) and ends where the hand went, or at the planned point
        // when the battle is paused.
        player.Drag({-2, 0}, plan.value_or(handGoesTo));
        if (plan) player.TapButton("TacticalPause");
        Frames();
        EXPECT_FALSE(TargetingToolBehaviour::SharedInstance);
        Play(3);
    }
    ExpectEnd();
}

// From the hero at -2 to the lesson at -0.3 are 1.7 units, and 0.6 of that is 1.02. The hand thus
// goes to -2 + 1.02 = -0.98, or for the slingshot to -2 - 1.02 = -3.02. The planned drags go 3
// units, to the patient at 1 or, mirrored, to -5.
INSTANTIATE_TEST_SUITE_P(, AimLessons,
                         testing::Values(AimCase{"DragToAim", DRAG_TO_AIM, true, {-0.98f, 0}},
                                         AimCase{"Slingshot", SLINGSHOT, true, {-3.02f, 0}},
                                         AimCase{"Joystick", JOYSTICK, false, {-0.98f, 0}},
                                         AimCase{"Planned", DRAG_TO_AIM, true, {-0.98f, 0}, {{1, 0}}},
                                         AimCase{"PlannedBySlingshot", SLINGSHOT, false, {-3.02f, 0}, {{-5, 0}}}),
                         [](const auto& info) { return info.param.name; });

// The group's own object also carries the objective, and both it and the lesson look at the same
// group. Destroying the one member settles both at once, and the lesson must still give the
// controls back.
TEST_F(Lessons, TheSpecialLessonEndsAlsoWhenItsGroupGoesWithTheObjective) {
    Begin(R"({"name": "Group", "components": [{"EnemyGroupBehaviour": {"enemyList": ["#Done"]}},
              {"EliminateEnemyGroupTrigger": {"enemyGroupBehaviour": "#Group"}}]},)" +
          Lesson("Special", "SpecialTutorialTrigger", R"("enemyGroupBehaviour": "#Group",)"));
    ExpectGoesOn();
    Destroy(Find("Done"));
    ExpectEnd();
    player.TapButton(Hero("Harper")->heroUI);
    EXPECT_TRUE(Hero("Harper")->IsSelected()) << "the portraits stay shut";
}

// The zombie group is left alive, so the end can come only from the single try.
TEST_F(Lessons, HarpersShieldEndsALessonThatAsksForOneTry) {
    Begin(Lesson("Special", "SpecialTutorialTrigger", R"("enemyGroupBehaviour": "#Group", "checkOnlyOnceTap": true,
                 "tutorializedHeroName": "Harper", "specialType": "SPECIAL2",)") + zombies);
    Play(2);
    player.TapButton(Specials().special2GO);
    // Drags only if the tap has opened an aim. If the special went off with the tap itself, there
    // is nothing left to direct.
    if (Mode() == ControlMode::DO_SPECIAL) player.Drag({-4, 1}, {-3.5f, 1});
    ExpectEnd(3);
}

// Here the HUD's hand shows the aim as well. It must end at (-4, 0), the point opposite the lesson
// at (0, 0) as seen from Ziro at (-2, 0): two units to the other side.
TEST_F(Lessons, TheLighterSpecialLessonOnlyPoints) {
    Begin(Lesson("HeroSpecial", "HeroSpecialTutorialTrigger", R"("enemyGroupBehaviour": "#Group",)") + zombies);
    player.Select("Ziro");
    Play(0.6f);
    EXPECT_TRUE(HudHand()->IsActive());
    EXPECT_TRUE(Specials().special1GO->Get<RectPlace>()->Contains(HudHand()->Position()));
    player.FireByTap("Ziro", 1);
    Find<HeroSpecialTutorialTrigger>("Lesson")->StartShowClickAndDragAimControl();
    Play(3.9f);
    EXPECT_LT(Distance(Vector2(HudHand()->Position()), Vector2{-4, 0}), 0.1f) << "it pulls away from (0, 0)";
    for (const char* member : {"Zombie", "Done"}) Destroy(Find(member));
    ExpectEnd();
}

// The finger is held in an aim for three seconds after the start, and the battle must not be
// paused under it. The page then opens with a time scale of 0, which ExpectEnd wants back at 1
// once it is closed.
TEST_F(Lessons, APageWaitsForTheAimingToEndAndPausesTheBattle) {
    Stage(Lesson("Window", "TutorialWindowOpenTrigger"));
    Arrive();
    player.Select("Ziro");
    player.PressButton(Specials().special1GO);
    player.MoveTo({2, 0});
    Teach();
    Play(3);
    EXPECT_FALSE(Hud().isPaused);
    player.Release();
    Play(0.3f);
    EXPECT_FALSE(Hud().isPaused) << "it waits half a second more";
    PlayUntil([] { return Time::Scale() == 0; }, "the page opens", 2);
    ExpectGoesOn();
    player.TapButton("RiraPage/CloseButton");
    ExpectEnd();
    player.Select("Harper");
}

// Two lessons in a row: "Usage" depends on "#Lesson", so it starts by itself once both keys from
// the crate are picked up.
TEST_F(Lessons, TheHandShowsEachDroppedSupplyAndThenTheCarriedOnes) {
    Begin(Lesson("SupplyPickUp", "SupplyPickUpTutorialTrigger", R"("crateBehaviour": "#Crate",)") + R"(,
        {"name": "Crate", "template": "objects/Crate", "position": [1, 1], "components": [{"CrateBehaviour": {
          "timeNeedToOpen": 1, "content": [{"supply": "objects/Key1"}, {"supply": "objects/Key2"}]}}]},
        {"name": "Usage", "template": "lessons/SupplyUsage",
         "components": [{"SupplyUsageTutorialTrigger": {"dependencies": ["#Lesson"]}}]})");
    const Ref<SceneObject> hand = Find("Lesson/Hand");
    player.Send("Ziro", Find("Crate/UI/WorkArea"));
    PlayUntil([&] { return hand->IsActive(); }, "the hand appears", 10);
    for (int i = 0; i < 2; ++i) {
        // Wherever the hand points after a second is where the player taps, so both supplies are
        // found without the test knowing where they fell.
        Play(1);
        player.Tap(Vector2(hand->Position()));
    }
    const Ref<TeamInventoryManager> inventory = TeamInventoryManager::SharedInstance;
    PlayUntil([] { return !Find("Lesson"); }, "both are picked up", 2);
    // Ends when the inventory has no first supply left. Each pass removes the one it was shown,
    // which moves the hand on to the next and keeps the loop from running forever.
    while (const Ref<SceneObject> thumb = inventory->supplies.First()) {
        Play(0.5f);
        EXPECT_EQ(Mode(), ControlMode::ON_SUPPLY_USAGE_TUTORIAL);
        EXPECT_TRUE(IsOn(HudHand(), thumb));
        Pointer::Press(Camera::Main()->WorldToScreen(thumb->Position()));
        Frames();
        EXPECT_EQ(Input().tapStatus, TapStatus::TAP_SUPPLY_THUMB);
        Pointer::Release(Pointer::ScreenPosition());
        Frames();
        // Neither press nor release may leave an object marked as clicked, since the next touch
        // would then be taken as belonging to it.
        EXPECT_FALSE(Input().clickedGameObject);
        inventory->RemoveSupply(thumb);
    }
    // "Lesson" has been gone since the pick-up, so this checks only what the second lesson gives
    // back. The line below asks for its object.
    ExpectEnd();
    EXPECT_FALSE(Find("Usage"));
}

// The key is picked up first so that there is something to point at. The lesson is then completed
// from outside, without the gesture, and has to clean up all the same.
TEST_F(Lessons, TheUsageLessonGivesTheFieldBackWhenAnotherNodeEndsIt) {
    Stage(Lesson("SupplyUsage", "SupplyUsageTutorialTrigger") +
          R"(, {"name": "Key", "template": "objects/Key1", "position": [1, 1]})");
    Arrive();
    player.Tap(Find("Key"));
    Play(1);
    Teach();
    ExpectGoesOn();
    EXPECT_TRUE(HudHand()->IsActive());
    Find<GameEventTrigger>("Lesson")->Complete();
    ExpectEnd();
}

// The coach's lesson carries its goal as a child with a trigger of its own. Selecting Ziro is not
// enough, but sending him to within 0.7 units of the locked door is.
TEST_F(Lessons, TheDoorLessonEndsAtALockedDoorToo) {
    Begin(Lesson("OpenDoor", "SimpleJanaInstructionTutorialTrigger", "", R"("children": [
              {"name": "Goal", "components": [{"OpenDoorTutorialTrigger": {"doorBehaviour": "#Door"}}]}],)") +
          R"(, {"name": "Door", "template": "objects/LockedDoor", "position": [2, 1]})");
    player.Select("Ziro");
    ExpectGoesOn();
    player.Send("Ziro", {2, 0.3f});
    ExpectEnd(6);
}

// The order to open the crate must not end the lesson, which is still there 2.5 seconds later. The
// end has to come from the opened crate.
TEST_F(Lessons, TheShieldCrateLessonEndsWhenTheCrateIsOpen) {
    Begin(Lesson("ShieldCrate", "SimpleJanaInstructionTutorialTrigger", "", R"("children": [{"name": "Goal",
              "components": [{"ShieldCrateOpenTutorialTrigger": {"shieldCrateBehaviour": "#Crate"}}]}],)") +
          R"(, {"name": "Crate", "template": "objects/ShieldCrate", "position": [1, 1]})");
    player.Send("Ziro", Find("Crate/UI/WorkArea"));
    ExpectGoesOn();
    ExpectEnd(15);
}

// The hand is attached to the turret and not to the lesson. It would therefore outlive the
// lesson's object if it were not removed separately, which the last line checks.
TEST_F(Lessons, AHandStaysOnItsObjectUntilThatIsTapped) {
    Begin(Lesson("HandOnObject", "SimpleHandTutorialOnObjectTrigger", R"("tutorializedObjectRef": "#Turret",)") +
          R"(, {"name": "Turret", "template": "base/MountableTurret", "position": [2, 1]})");
    player.Tap(Player::Hero("Ziro"));
    ExpectGoesOn();
    EXPECT_TRUE(Find("Turret/TappingHand"));
    player.Tap(Find("Turret"));
    ExpectEnd(0.1f);
    EXPECT_FALSE(Find("Turret/TappingHand"));
}

// The zombie is inactive and stands two units from the mechanic's mark at (12, 0), far from the
// squad. The coach comes when it attacks and goes when it is destroyed, but the lesson itself
// stays until "Done".
TEST_F(Lessons, TheCoachWarnsOnlyWhileRiraIsAttacked) {
    squad += R"(, "hasMechanic": true, "mechanicStartPosition": "#Far")";
    Begin(Lesson("RiraUnderAttack", "IsRiraUnderAttackTrigger", waitsForDone) +
          R"(, {"name": "Far", "position": [12, 0]},
               {"name": "Zombie", "template": "zombies/Slowie", "position": [14, 0], "active": false,
                "components": [{"EnemyAIBehaviour": {"autoTargetOnStart": true}}]})");
    ExpectGoesOn();
    EXPECT_FALSE(ShownCoach());
    Team().AddMechanicToAttackableAllies();
    Find("Zombie")->SetActive(true);
    PlayUntil([] { return bool(ShownCoach()); }, "she warns", 10);
    Destroy(Find("Zombie"));
    PlayUntil([] { return !ShownCoach(); }, "she goes", 1.2f);
    ExpectGoesOn();
    Done();
    ExpectEnd(0.1f);
}

// Adds an outpost, a place to deploy at and the lesson inside the outpost's ring. Its Begin takes
// the number of slots and hides the one inherited from Lessons.
class OutpostLessons : public Lessons {
protected:
    Ref<SceneObject> ringChoice;

    // The slots are set between Stage, which puts them to 1, and Arrive. The ring's lesson is
    // copied in last, after the outer lesson has begun.
    void Begin(int slots) {
        Stage(Lesson("SelectOutpost", "SelectingOutpostFunctionTrigger",
                     R"("targetGO": "#Outpost", "deployEventTriggerRef": "#Deploy",)") + R"(,
            {"name": "Deploy", "template": "lessons/Deploy", "position": [4, 1]},
            {"name": "Outpost", "template": "base/Outpost", "position": [1, 0],
             "components": [{"OutpostBehaviour": {"states": "CONSTRUCTED"}}]})");
        Profile().unlockedSupportItemSlotCount = slots;
        Arrive();
        Teach();
        ringChoice = MakeCopy(Content::Template("lessons/RingChoice"), Find("Mission/OutpostRing/Ring"));
        Play(0.6f);
    }
};

// With one slot a barricade at (-1, -2) is refused, and it can be set down only on the mark at (4,
// 1). The steps follow the hand, the coach and the mark through a refused and an accepted attempt.
TEST_F(OutpostLessons, APlayerWithOneSlotMayOnlyBuildOnTheMark) {
    Begin(1);
    const Ref<SceneObject> hand = Find("Lesson/Hand");
    EXPECT_TRUE(IsOn(hand, Find("Outpost")));
    player.Tap(Find("Outpost"));
    Play(0.5f);
    EXPECT_FALSE(hand->IsActive());
    player.Build(Find("Outpost"), "Barricade", {-1, -2});
    EXPECT_FALSE(SceneObject::FindByTag("DeployableBarricade"));
    ExpectGoesOn();
    // The refused attempt may or may not leave the barricade in hand, so it is chosen again only
    // if the mode says otherwise.
    if (Mode() != ControlMode::ON_OUTPOST_USAGE) player.ChooseSupportItem(Find("Outpost"), "Barricade");
    Play(0.7f);
    EXPECT_FALSE(hand->IsActive());
    EXPECT_TRUE(Find("Deploy/Point/Spot")->IsActive());
    const auto coaches = Hud().windows->GetAllInChildren<JanaFaces>(true);
    ASSERT_EQ(coaches.Count(), 2);
    EXPECT_EQ(coaches[1]->object->FindChild("Speech/Words")->Get<Text>()->text,
              ringChoice->Get<CoachedLesson>()->coachText) << "she says again where to put it";
    player.SetDown({4, 1});
    // Building does not end the ring's own lesson. It only silences the coach, and the test
    // completes it further down in the mission's place.
    ASSERT_TRUE(ringChoice) << "it is left to the mission to end it";
    Play(0.6f);
    player.Tap(Find("Outpost"));
    Play(0.5f);
    EXPECT_FALSE(ShownCoach()) << "it is built";
    ringChoice->Get<GameEventTrigger>()->Complete();
    ExpectEnd(0.1f);
    Play(0.7f);
    // The mark outlives the lesson for a while: it is still there 0.7 s after the end and gone at
    // 1.4 s.
    EXPECT_TRUE(Find("Deploy"));
    Play(0.7f);
    EXPECT_FALSE(Find("Deploy"));
}

// The spot refused with one slot is accepted with two. "Deploy" must then be complete although
// nobody used its mark, so that whatever depends on it can go on.
TEST_F(OutpostLessons, APlayerWithTwoSlotsBuildsAnywhere) {
    Begin(2);
    player.Build(Find("Outpost"), "Barricade", {-1, -2});
    ExpectEnd(0.1f);
    EXPECT_TRUE(SceneObject::FindByTag("DeployableBarricade"));
    EXPECT_TRUE(Find<GameEventStatus>("Deploy")->isComplete);
}

TEST_F(Lessons, TheTacticalLessonLabelsEachStepUntilItWasTriedInThePause) {
    // Placed 50 units to the left so that the check of the canvas means something: the labels in
    // the field must be seen although the lesson is far from the squad.
    Begin(Lesson("TacticalMode", "TacticalModeTutorialTrigger", "", R"("position": [-50, 0],)"));
    // Joins the names of the active labels in this fixed order, each followed by a space, so one
    // comparison checks which are shown and which are not, as in "Aim Pause ".
    const auto labels = [] {
        std::string shown;
        for (const char* label : {"Field/Hero", "Field/Flag", "Field/Aim", "Screen/Special", "Screen/Pause"})
            if (const Ref<SceneObject> found = Find(std::string("Lesson/") + label); found->IsActive())
                shown += found->Name() + " ";
        return shown;
    };
    // A walk outside the pause must count for nothing, so no label and no coach may appear yet.
    player.Walk("Ziro", {-1, 0});
    EXPECT_EQ(labels(), "");
    EXPECT_FALSE(ShownCoach());
    player.TapButton("TacticalPause");
    Play(0.5f);
    EXPECT_EQ(labels(), "Hero Special Pause ");
    EXPECT_TRUE(Find<Canvas>("Lesson/Field")->IsSeen());  // wherever the squad is
    EXPECT_TRUE(ShownCoach());
    // Each gesture strikes its label off the list. Moving the hero also brings up "Flag", and
    // moving the flag and using the special leave "Aim", which goes when the aim icon is dragged.
    player.Drag(Player::Hero("Ziro"), {2, 1});
    Play(0.5f);
    EXPECT_EQ(labels(), "Flag Special Pause ");
    player.Drag(Hero("Ziro")->tacticalFlagGO, {3, 0});
    player.TapButton(Specials().special1GO);
    Play(0.5f);
    // The drag is made only if the tap left an aim open.
    if (Mode() == ControlMode::DO_SPECIAL) player.Drag({0, 0}, {2, 2});
    Play(0.5f);
    EXPECT_EQ(labels(), "Aim Pause ");
    player.Drag(Hero("Ziro")->displayDraggableAttackAimIconGO, {1, -1});
    EXPECT_EQ(labels(), "Pause ");
    player.TapButton("TacticalPause");
    ExpectEnd(0.1f);
}

}  // namespace
