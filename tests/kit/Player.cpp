/*
 * Turns the steps of a play-through into pointer events and frames. Orders, specials and placing
 * come down to selecting, scrolling and gestures, and these to `PressAt`, `MoveAt` and `Release`,
 * which share `finger` and run a frame after each event so that the game can react. The game's
 * state is read to decide when and where to touch and whether a step has worked. Each larger step
 * puts its name on `steps` while it runs, and `GiveUp` throws with that chain when a step can't go
 * on.
 */
#include "tests/kit/Player.h"

#include "engine/core/Runtime.h"
#include "engine/core/Time.h"
#include "engine/input/Pointer.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/HeroUIControl.h"
#include "game/battle/control/hud/MemberButtonsLayout.h"
#include "game/battle/control/hud/MemberSelectionButton.h"
#include "game/battle/control/hud/OutpostFunctionBehaviour.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/control/hud/TeamControlUIBehaviour.h"
#include "game/battle/control/hud/TeamSelectButtonControl.h"
#include "game/battle/control/input/PlacementHandler.h"
#include "game/battle/control/input/PowerUpThumbBehaviour.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/common/ClickableUnit.h"
#include "game/battle/objects/common/UsageSensorBehaviour.h"
#include "game/battle/scripting/cinematics/DialogueManager.h"
#include "game/battle/scripting/framework/GameEventTrigger.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/units/HeroData.h"
#include "game/startup/ui/DialogueSpeechBubble.h"
#include "tests/kit/Interface.h"

#include <fmt/ranges.h>
#include <gtest/gtest.h>
#include <filesystem>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Entity::Hero;
using namespace GVLEngine::PlayState::Events;
using namespace GVLEngine::PlayState::Management::GUI;
using PlayState::Management::Team::TeamController;

namespace {

constexpr float patience = 3;  // seconds for the interface to answer

// This and `Team` dereference the battle's singletons, so code that may run outside a battle, such
// as `Hero` and `GiveUp`, tests the instance first.
ClickManager& Hub() { return *ClickManager::SharedInstance; }
TeamController& Team() { return *TeamController::SharedInstance; }
HeroAIBehaviour& AI(Ref<SceneObject> hero) { return *hero->Get<HeroAIBehaviour>(); }
// Frames have a fixed length, so the loops below can convert seconds to a count of frames.
void Frame() { Runtime::Current().Frame(Time::fixedStep); }
Vector2 OnScreen(Vector2 point) { return Camera::Main()->WorldToScreen(point); }
std::string Name(const Player::Place& place) {
    return place.object ? place.object->Name() : fmt::format("({:.1f}, {:.1f})", place.point.x, place.point.y);
}

template <class T>
RefList<T> AllInScene() {
    RefList<T> all;
    for (const Ref<SceneObject> root : Runtime::Current().CurrentScene().Roots())
        if (root)
            for (const Ref<T> one : root->GetAllInChildren<T>(true)) all.Add(one);
    return all;
}

// Free means inside a margin of 20 and with no interface on top. On a screen of 1280 by 720, x
// must lie between 20 and 1260, and y between 20 and 700.
bool IsFree(Vector2 point) {
    constexpr float edge = 20;
    const Rect screen{edge, edge, Screen::Size().x - 2 * edge, Screen::Size().y - 2 * edge};
    return screen.Contains(OnScreen(point)) && Pointer::InterfaceHits(OnScreen(point)).IsEmpty();
}

// Free ground near the middle of the screen, from which a drag takes nobody along.
Vector2 Grip() {
    const Vector2 middle = Camera::Main()->object->Position();
    // The tries spiral outwards: the radius grows by a twelfth of a unit each time while the
    // direction turns by 75. Step 0 is the middle itself, step 12 lies 1 unit out, and the last,
    // 59, about 4.9.
    for (int step = 0; step < 60; ++step) {
        const Vector2 point = middle + Rotated({static_cast<float>(step) / 12, 0}, static_cast<float>(step) * 75);
        if (IsFree(point) && !Physics::PointTop(point, Layers::Mask({"ClickableObjects"}))) return point;
    }
    // Nothing was free, so this point may be covered. `SetDown` then gives up in `Press`, while
    // `ScrollTo` presses it unchecked.
    return middle;
}

// The mode alone is not enough: where there is a team panel, it must have come in as well.
bool HasControl() {
    if (!ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD)) return false;
    const auto panel = GUIManager::SharedInstance->teamControlUIBehaviour;
    return !panel || panel->GetUIStatus() == TeamControlUI::TeamControlUIStatus::IN;
}

// Judges a line once it is typed out, shown, and framed by both bars; before that it returns
// without a verdict. A failed expectation is recorded and the play goes on, unlike after `GiveUp`.
void ExpectLineIsReadable() {
    const GUIManager& hud = *GUIManager::SharedInstance;
    const Ref<DialogueSpeechBubble> line = hud.dialogueSpeechBubble;
    if (!line || !line->finishedTypeing || !line->object->IsActive() || !hud.AreBarsIn()) return;
    EXPECT_TRUE(IsInFullView(line->text->object, {hud.cinematicTopBarGO, hud.cinematicBottomBarGO}))
        << "cut off: " << line->sentence;
}

}  // namespace

// An object is followed as it moves; once it is gone, the point stored at construction takes over.
Vector2 Player::Place::Position() const { return object ? Vector2(object->Position()) : point; }

Vector2 Player::Place::Touchable() const {
    if (!object) return point;
    // A child's area may belong to another unit, hence the look at `unitRef`. Without a fitting
    // area the object's own collider serves, and without that its position.
    for (const Ref<ClickableUnit> area : object->GetAllInChildren<ClickableUnit>(true))
        if (area->unitRef == object) return area->Get<Collider>()->Bounds().Centre();
    const Ref<Collider> own = object->Get<Collider>();
    return own ? own->Bounds().Centre() : Position();
}

// Names what the player is doing for as long as it lives.
struct Player::Step {
    Step(Player& player, const std::string& what) : player(player) {
        // Steps begun inside another are not counted, so the number in a failure is that of the
        // outermost step.
        if (player.steps.empty()) ++player.stepCount;
        player.steps.push_back(what);
    }
    ~Step() { player.steps.pop_back(); }
    Player& player;
};

// The message is put together before the throw, while `steps` is still whole: unwinding destroys
// the `Step` objects, and each takes its name off.
void Player::GiveUp(const std::string& why) const {
    std::vector<std::string> nodes, heroes;
    for (const Ref<GameEventTrigger> node : AllInScene<GameEventTrigger>())
        if (node->eventStatus && node->IsRunning()) nodes.push_back(node->object->Name());
    if (TeamController::SharedInstance)
        for (const auto& member : Team().LiveMembers())
            heroes.push_back(member.ai->name + " at " + Name(Vector2(member.GO->Position())));
    throw std::runtime_error(fmt::format(
        "\nThe player is stuck at step {}, {}: {}\nActive nodes: {}\nSquad: {}\n"
        "Control mode {}, speed {}, after {:.1f} s",
        stepCount, fmt::join(steps, " > "), why, fmt::join(nodes, ", "), fmt::join(heroes, ", "),
        ClickManager::SharedInstance ? static_cast<int>(Hub().controlMode) : -1, Time::Scale(), Time::SinceScene()));
}

// ---- waiting

void Player::Wait(float seconds) {
    // Rounds to whole frames, so a wait of less than half a frame passes none.
    for (int frame = 0; frame < std::lround(seconds / Time::fixedStep); ++frame) Frame();
}

// The condition is tested before each frame, so one that holds already costs no time.
// Conversations are not read here; a wait that one may interrupt needs `WaitUntil`.
void Player::Await(const Condition& holds, const std::string& what, float mostSeconds) {
    for (const double end = Time::RealClock() + mostSeconds; !holds(); Frame())
        if (Time::RealClock() > end) GiveUp(fmt::format("not in {} s: {}", mostSeconds, what));
}

void Player::WaitUntil(const Condition& holds, const std::string& what, float mostSeconds) {
    const Step step(*this, "waiting");
    int frame = 0;
    // The condition handed to `Await` also acts: at every tenth look during a dialogue it taps,
    // which runs frames of its own. Looks outside a dialogue do not advance the count.
    const auto reading = [&] {
        if (holds()) return true;
        if (ClickManager::IsIn(ControlMode::ON_DIALOGUE) && ++frame % 10 == 0) {
            // The line is checked before the tap, which may replace it.
            if (DialogueManager::SharedInstance->readyToDisplayNextSentence) ExpectLineIsReadable();
            // `PressAt` is used because `Press` would refuse a spot that the interface covers.
            PressAt(Screen::Size() / 2);
            EndTap();
        }
        return false;
    };
    Await(reading, what, mostSeconds);
}

void Player::WaitForControl() { WaitUntil(HasControl, "the squad can be played"); }

void Player::ReadConversation() {
    const Step step(*this, "reading a conversation");
    // `Await` doesn't tap, so the start is noticed before any reading can bring the conversation
    // to its end.
    Await([] { return DialogueManager::SharedInstance->hasConversationStarted; }, "it begins", 60);
    WaitUntil([] { return !DialogueManager::SharedInstance->hasConversationStarted; }, "it ends");
}

// ---- the squad

Player::Object Player::Hero(const std::string& name) {
    return TeamController::SharedInstance ? Team().GetHeroByName(name) : nullptr;
}

// Looks the hero up anew at each call, so a condition that uses it ends the step if the hero
// leaves the squad midway.
Player::Object Player::Member(const std::string& name) const {
    if (!Hero(name)) GiveUp(name + " is not in the squad");
    return Hero(name);
}

// Absent when the hero has no interface; `Select` then taps the hero itself.
static Ref<SceneObject> ThumbOf(Ref<SceneObject> hero) {
    const Ref<SceneObject> thumb = AI(hero).heroUI;
    return thumb ? thumb->GetInChildren<UI::HeroUIControl>()->thumb->object : nullptr;
}

void Player::Select(const std::string& hero) {
    const Step step(*this, "selecting " + hero);
    const auto isSelected = [&] { return Team().IsOnlyThatHeroSelected(Member(hero)); };
    if (isSelected()) return;
    WaitForControl();
    if (ThumbOf(Member(hero))) TapButton(ThumbOf(Member(hero)));
    // The field is the second way, for a hero without a thumb or one whose thumb did not select
    // it.
    if (!isSelected()) Tap(Member(hero));
    Await(isSelected, "it is selected", patience);
}

void Player::SelectAll() {
    const Step step(*this, "selecting all");
    WaitForControl();
    const auto members = Team().LiveMembers();
    // The mechanic and heroes who panic or sit in a turret do not count as left out; waiting for
    // them to be selected could make the loop give up for nothing.
    const auto isLeftOut = [](const auto& member) {
        return !member.ai->selected && member.GO != Team().mechanic && !member.ai->IsInPanic() &&
               !member.ai->IsSittingInTurret();
    };
    // While somebody is selected, the first tap lets all go.
    for (int tap = 0; std::ranges::any_of(members, isLeftOut); ++tap) {
        // Two taps are enough: one to let go, one to select. If somebody is still left out after
        // taps 0 and 1, a third would not help.
        if (tap == 2) GiveUp("the button does not select them");
        TapButton(TeamSelectButtonControl::SharedInstance->button->object);
    }
}

void Player::Send(const std::string& hero, Place goal) {
    const Step step(*this, "sending " + hero + " to " + Name(goal));
    WaitForControl();
    Select(hero);
    SendSelected(Member(hero), goal);
}

void Player::SendSquad(Place goal) {
    const Step step(*this, "sending the squad to " + Name(goal));
    SelectAll();
    // One gesture carries the order for the whole selection, so the first selected member serves
    // as its start.
    for (const auto& member : Team().LiveMembers())
        if (member.ai->selected) return SendSelected(member.GO, goal);
    GiveUp("nobody is selected");
}

// By a drag from the hero when it stands free and in sight of the goal, else from its thumb.
void Player::SendSelected(Object leader, Place goal) {
    // Scrolling comes first, because it moves the camera and so changes where leader and goal are
    // on the screen.
    ScrollTo(goal.Position());
    if (!Hub().isDragMoveStyleOn) {
        Tap(goal.Position());
        // The pause shrinks as the game speeds up: 0.25 s at speed 1, 0.125 s at speed 2. The
        // lower bound of 0.25 limits it to 1 s and prevents a division by zero while the game is
        // paused.
        return Wait(0.25f / std::max(Time::Scale(), 0.25f));
    }
    LetTapsPass();
    const Vector2 grip = Place(leader).Touchable();
    const auto areas = Physics::PointAll(grip, Layers::Mask({"ClickableObjects"}));
    // With a second clickable area under the finger, the drag might take hold of something else. A
    // goal within 0.5 would leave too short a drag from the hero.
    if (IsFree(grip) && areas.Count() == 1 && Distance(grip, goal.Position()) > 0.5f) Press(leader);
    else PressButton(ThumbOf(leader));
    MoveTo(goal.Position());
    Release();
}

// Gives the order, then waits until the work is done, a new order is due or time is up, and goes
// round again. If it is done from the start, no order is given. The time that the orders take
// counts towards the limit.
void Player::Escort(const std::function<void()>& order, const Condition& isIdle, const Condition& isDone,
                    float mostSeconds) {
    for (const double end = Time::RealClock() + mostSeconds; !isDone();) {
        if (Time::RealClock() > end) GiveUp(fmt::format("not done in {} s", mostSeconds));
        if (HasControl()) order();
        // A new order is at least a second away, since a hero that has just been sent may not be
        // running yet and would look idle.
        const double again = Time::RealClock() + 1;
        const auto needsOrder = [&] { return Time::RealClock() > again && HasControl() && isIdle(); };
        // The wait ends by itself at `end`, so the loop above reports the failure. The extra
        // second keeps the inner limit, whose description is empty, from striking first.
        WaitUntil([&] { return isDone() || needsOrder() || Time::RealClock() > end; }, "", mostSeconds + 1);
    }
}

void Player::Walk(const std::string& hero, Place goal) {
    const Step step(*this, "walking " + hero + " to " + Name(goal));
    // The goal is fixed here; an object that moves afterwards is not followed.
    const Vector2 point = goal.Position();
    Escort([&] { Send(hero, point); }, [&] { return !AI(Member(hero)).isRunning; },
           [&] { return Place(Member(hero)).DistanceTo(point) < 0.7f; }, 60);
}

void Player::WalkSquad(Place goal) {
    const Step step(*this, "walking the squad to " + Name(goal));
    const Vector2 point = goal.Position();
    // Leaves out the mechanic and whoever sits in a turret, as `SelectAll` does, because no order
    // reaches them and the walk would never end. Heroes in panic are still waited for. With nobody
    // to check, the result is true.
    const auto walkers = [](const auto& holds) {
        return std::ranges::all_of(Team().LiveMembers(), [&](const auto& member) {
            return member.GO == Team().mechanic || member.ai->IsSittingInTurret() || holds(*member.ai);
        });
    };
    const auto stands = [](const HeroAIBehaviour& hero) { return !hero.isRunning; };
    // Wider than the 0.7 of `Walk`, since several heroes can't stand on the same spot.
    const auto isThere = [&](const HeroAIBehaviour& hero) { return Place(hero.object).DistanceTo(point) < 2.2f; };
    Escort([&] { SendSquad(point); }, [&] { return walkers(stands); }, [&] { return walkers(isThere); }, 60);
}

void Player::WorkOn(const std::string& hero, Place work, const Condition& isDone, float mostSeconds) {
    const Step step(*this, "working with " + hero + " on " + Name(work));
    const auto area = work.object ? work.object->GetInChildren<UsageSensorBehaviour>() : nullptr;
    // Worked out before the first order, because the object may be gone by the time the work is
    // done.
    const Vector2 point = area ? Place(area->object).Touchable() : work.Position();
    // A hero who stands within 1.5 of the point counts as at work and is left alone; a new order
    // might interrupt it.
    const auto isAway = [&] {
        return !AI(Member(hero)).isRunning && Place(Member(hero)).DistanceTo(point) > 1.5f;
    };
    Escort([&] { Send(hero, point); }, isAway, isDone, mostSeconds);
}

void Player::ManTurret(const std::string& hero, Object turret) {
    const Step step(*this, "manning " + turret->Name() + " with " + hero);
    WaitForControl();
    Tap(turret);
    // The tap brings up a button for each hero on offer, and these need a moment to appear before
    // they are searched.
    Wait(0.4f);
    for (const auto button : AllInScene<MemberSelection::MemberSelectionButton>())
        if (button->heroData->name == hero) return TapButton(button->object);
    GiveUp("no button offers that hero");
}

// ---- specials

Player::Object Player::SpecialButton(const std::string& hero, int special) {
    Select(hero);
    // Specials count from 1 and toggles from 0, so special 2 is toggle 1.
    const Ref<Toggle> button = UI::SpecialSkillsUIControl::SharedInstance->specialsSkillsUI->ToggleOf({special - 1});
    Frame();
    // Being too late is no failure: the result is then absent, and the firing methods do nothing.
    // The mission's end is tested first, so that `Member` is not asked for a hero who may be gone
    // by then.
    const auto isTooLate = [&] {
        return PlayState::Management::MapDataManager::HasEnded() || AI(Member(hero)).IsInPanic();
    };
    WaitUntil([&] { return isTooLate() || (button->interactable && !ClickManager::IsScripted()); },
              "the special is ready");
    return isTooLate() ? nullptr : button->object;
}

void Player::FireByTap(const std::string& hero, int special) {
    const Step step(*this, fmt::format("firing special {} of {} by a tap", special, hero));
    if (const Object button = SpecialButton(hero, special)) TapButton(button);
}

void Player::FireByJoystick(const std::string& hero, int special, Place target) {
    const Step step(*this, fmt::format("aiming special {} of {} at {}", special, hero, Name(target)));
    const Object button = SpecialButton(hero, special);
    if (!button) return;
    PressButton(button);
    // Pulling the finger off the button opens the joystick, which is needed before aiming can
    // start.
    MoveAt(finger + Vector2{-30, 30});
    // A panic or a script may have set in during the drag. The finger is lifted so that no press
    // is left over, and the step ends quietly.
    if (AI(Member(hero)).IsInPanic() || ClickManager::IsScripted()) return Release();
    if (!ClickManager::IsIn(ControlMode::DO_SPECIAL)) GiveUp("the drag does not open the joystick");
    // The pull counts threefold. The camera is still zooming out, and the target may walk.
    for (int frame = 0; frame < 25; ++frame) {
        // Worked out anew in each frame, as hero, target and camera may all move. For a target 6
        // units from the hero, the finger goes 2 units from the joystick's centre.
        const Vector2 way = target.Position() - AI(Member(hero)).GetSelectionPivotPoint();
        Pointer::Move(finger = OnScreen(UI::SpecialSkillsUIControl::SharedInstance->GetJoystickPos() + way / 3));
        Frame();
    }
    Release();
}

// ---- placing

void Player::Build(Object outpost, const std::string& supportItem, Vector2 spot) {
    const Step step(*this, "building " + supportItem + " at " + Name(spot));
    ChooseSupportItem(outpost, supportItem);
    SetDown(spot);
}

void Player::ChooseSupportItem(Object outpost, const std::string& supportItem) {
    const Step step(*this, "choosing " + supportItem + " at " + outpost->Name());
    WaitForControl();
    const auto ring = Outpost::OutpostUIBehaviour::SharedInstance;
    // A ring that is open already is used as it is, without another tap on the outpost.
    if (!ring->outpostUI->IsActive()) Tap(outpost);
    Await([&] { return ring->outpostUI->IsActive(); }, "its ring opens", patience);
    Wait(0.4f);
    const auto item = DataManager::SharedInstance->DeployablesData()->GetDeployableByName(supportItem);
    for (const auto function : ring->GetOutpostFunctionList()) {
        // An unknown name gives no item, so each function is passed over and the step gives up
        // below.
        if (!item || function->deployableData != item->deployableData) continue;
        // The first tap marks the function and the second begins placing. One that is marked
        // already needs just the second.
        if (!function->onSelect->IsActive()) TapButton(function->object);
        TapButton(function->object);
        if (!ClickManager::IsIn(ControlMode::ON_OUTPOST_USAGE)) GiveUp("placing does not begin");
        return;
    }
    GiveUp("the ring does not offer it");
}

void Player::ChoosePowerUp(const std::string& powerUp) {
    const Step step(*this, "choosing " + powerUp);
    // Looks once and does not wait for control; the thumbs must be in the scene when this is
    // called.
    for (const auto thumb : AllInScene<PowerUpThumbBehaviour>())
        if (thumb->powerUpInventoryItem->powerUpData->name == powerUp) return TapButton(thumb->object);
    GiveUp("the squad does not carry it");
}

void Player::SetDown(Vector2 spot) {
    const Step step(*this, "setting down at " + Name(spot));
    Wait(0.4f);  // the camera zooms out
    // Pressing free ground keeps the gesture from touching a unit. There is no scrolling here, so
    // the finger's goal must be in view already, or `MoveTo` gives up.
    Press(Grip());
    // The item hovers at an offset from the finger, which therefore stops short of the spot. With
    // an offset of (0, 1), a spot at (5, 3) needs the finger at (5, 2).
    MoveTo(spot - PlacementHandler::aboveFinger);
    Release();
}

// ---- gestures

// So that the next press is no double tap.
void Player::LetTapsPass() {
    while (Time::Scale() > 0 && ClickManager::SharedInstance && Time::SinceScene() <= Hub()._maxCurrentTime) Frame();
}

void Player::Tap(Place place) {
    const Step step(*this, "tapping " + Name(place));
    ScrollTo(place);
    // Comes after the scrolling, whose own press could otherwise pair with this one.
    LetTapsPass();
    Press(place);
    EndTap();
}

void Player::DoubleTap(Place place) {
    Tap(place);
    // Neither scrolls nor lets time pass first, because the second press must follow soon enough
    // to count as a double tap.
    Press(place);
    EndTap();
}

void Player::Drag(Place from, Place to) {
    const Step step(*this, "dragging from " + Name(from) + " to " + Name(to));
    // Aims at the midpoint to get both ends into view: from (2, 0) to (8, 4) that is (5, 2). If an
    // end is still not free, `Press` or `MoveTo` gives up.
    if (!IsFree(from.Touchable()) || !IsFree(to.Position())) ScrollTo((from.Touchable() + to.Position()) / 2);
    LetTapsPass();
    Press(from);
    MoveTo(to.Position());
    Release();
}

void Player::ScrollTo(Place place) {
    const Step step(*this, "scrolling to " + Name(place));
    for (int drags = 0; !IsFree(place.Touchable()); ++drags) {
        if (drags == 40) GiveUp("it does not come free of the screen's edge and the HUD");
        WaitUntil([] { return ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD); }, "the field takes touches");
        LetTapsPass();
        const Vector2 grip = Grip(), way = place.Touchable() - Vector2(Camera::Main()->object->Position());
        // One drag covers at most 4 units, so a place 10 units away takes several. A place within
        // 0.5 of the middle that is still covered has hardly any way to go, so the map is nudged
        // sideways by 0.5 to bring it out.
        const Vector2 pull = way.Length() > 0.5f ? way.Clamped(4) : Vector2{0.5f, 0};
        PressAt(OnScreen(grip));
        // The map follows the finger, so pulling against the way brings the place towards the
        // middle.
        MoveAt(OnScreen(grip - pull));
        Wait(0.2f);
        Release();
        // Until the glide is over, the camera still moves, and the next look at whether the place
        // is free would soon be outdated. Losing control ends the wait too, and the next round
        // waits for the mode to return.
        Await([] { return Hub().tapStatus != TapStatus::DRAG_MAP || !HasControl(); }, "the glide ends", patience);
    }
}

void Player::TapButton(const std::string& name) {
    const Step step(*this, "tapping " + name);
    // The name is resolved again at each look, so a control that appears during the wait is found.
    PressAtRest([&] { return ReachFor(name); });
    EndTap();
}

void Player::TapButton(Object control) {
    PressButton(control);
    EndTap();
}

// ---- the finger

void Player::Press(Place place) {
    // Doesn't scroll: callers bring the place into view first.
    if (!IsFree(place.Touchable())) GiveUp(Name(place) + " is off the screen or under the HUD");
    PressAt(OnScreen(place.Touchable()));
}

void Player::PressButton(Object control) {
    const Step step(*this, "pressing " + (control ? control->Name() : "a control"));
    PressAtRest([&] { return ReachFor(control); });
}

// A control that is sliding in is awaited.
void Player::PressAtRest(const std::function<Reach()>& control) {
    // Compares two looks a frame apart and presses once nothing is in the way and the control has
    // moved by less than 1. After `patience` a control that still moves is pressed anyway, while
    // one that is hindered makes the step fail with the reason.
    for (int frame = 0;; ++frame) {
        const Reach before = control();
        Frame();
        const Reach now = control();
        const bool isLate = frame > patience / Time::fixedStep;
        if (now.hindrance.empty() && (isLate || Distance(before.point, now.point) < 1)) return PressAt(now.point);
        if (isLate) GiveUp(now.hindrance);
    }
}

void Player::MoveTo(Place place) {
    // Drags end at the object's position, whereas presses use the middle of its area for taps.
    if (!IsFree(place.Position())) GiveUp(Name(place) + " is off the screen or under the HUD");
    MoveAt(OnScreen(place.Position()));
}

void Player::PressAt(Vector2 screenPoint) {
    Pointer::Press(finger = screenPoint);
    Frame();
}

void Player::MoveAt(Vector2 screenPoint) {
    // The start is kept, since `finger` changes in the loop. The move takes four frames, so that
    // the game sees a drag and not a jump: from (100, 100) to (180, 60) it passes (120, 90), (140,
    // 80) and (160, 70).
    const Vector2 from = finger;
    for (const float share : {0.25f, 0.5f, 0.75f, 1.f}) {
        Pointer::Move(finger = from + (screenPoint - from) * share);
        Frame();
    }
}

void Player::Release() {
    // Lifts where the last press or move left the finger, so it must follow one of them.
    Pointer::Release(finger);
    Frame();
}

void Player::EndTap() {
    Wait(0.06f);
    // The slip is added to `finger`, so the release happens at the shifted point.
    Pointer::Move(finger += Vector2{3, -2});
    Frame();
    Release();
}

void Player::SavePicture(const std::string& file) {
    // Makes the folders on the way to the file before the renderer writes it; those that exist are
    // left as they are.
    std::filesystem::create_directories(std::filesystem::path(file).parent_path());
    Renderer::Current().SavePicture(file);
}
