/*
 * Plays the game like a hand on the screen: it presses, moves and releases the pointer and runs
 * frames in between. `Touch` makes one gesture by chance, while `Pursue` and `Build` choose goals
 * in a battle that chance would seldom reach. `Search` repeats touches until a condition holds,
 * and prefers controls that it has tried least and that look like a way on. Gestures are noted in
 * a short trail, which a failure can print. Frames run between and within gestures, so what was
 * found before one may be gone after it and is asked for again.
 */
#include "tests/kit/Tapper.h"

#include "engine/core/Log.h"
#include "engine/input/Pointer.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/OutpostFunctionBehaviour.h"
#include "game/battle/control/hud/TeamControlUIBehaviour.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/TacticalController.h"
#include "game/battle/objects/base/OutpostBehaviour.h"
#include "game/battle/objects/common/ClickableUnit.h"
#include "game/battle/objects/common/UsageSensorBehaviour.h"
#include "game/battle/scripting/framework/GameEventTrigger.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/missions/LocationManager.h"
#include "game/meta/missions/MissionPinBehaviour.h"
#include "game/meta/missions/MissionPinStatus.h"
#include "game/meta/missions/WindowManager.h"
#include "game/startup/ui/tutorial/HandCursor.h"
#include "tests/kit/Waiting.h"

#include <fmt/ranges.h>
#include <gtest/gtest-spi.h>

using namespace engine;
using namespace GVLEngine;
using LocationStage::Events::LocationUIManager;
using PlayState::Events::ClickManager;
using PlayState::Events::ControlMode;
using PlayState::Management::GUI::GUIManager;
using PlayState::Management::GUI::TeamControlUI::TeamControlUIStatus;
using PlayState::Management::MapDataManager;
using PlayState::Management::Team::TeamController;

namespace {

constexpr int mostTries = 600;  // of a search

// By the names of their buttons.
using Names = std::initializer_list<std::string_view>;
// An initializer list does not own its names. Each of these constants is set directly from braces,
// so the array behind it lives as long as the constant.
const Names waysOn = {"Accept", "Cancel", "Claim", "Close", "CloseButton", "Collect", "Continue", "FightButton",
                      "No",     "Okay",   "Skip"};
const Names waysOutOfBattle = {"PauseButton", "Exit"};
const Names detours = {"Go", "Replay", "Restart", "Exit", "SignIn", "SignOut"};  // to another scene

// Compares only what follows the last slash, so "Window/Footer/Close" counts as "Close". A bare
// name works too: with no slash found, the position wraps round to 0.
bool IsAmong(const std::string& path, Names names) {
    return std::ranges::count(names, path.substr(path.rfind('/') + 1)) > 0;
}

// In a battle "Go" only closes a window.
bool IsDetour(const std::string& path) {
    return IsAmong(path, detours) && !(MapDataManager::SharedInstance && IsAmong(path, {"Go"}));
}

// Each frame gets the same fixed step, so a replay does not depend on the speed of the machine.
void Pass(int frames) {
    while (frames-- > 0) Runtime::Current().Frame(Time::fixedStep);
}

Vector2 OnScreen(Vector2 point) { return Camera::Main() ? Camera::Main()->WorldToScreen(point) : Vector2{}; }
bool IsOnScreen(Vector2 point) { return Rect{0, 0, Screen::Size().x, Screen::Size().y}.Contains(point); }

// The first hit may be a part of a button, so the control is sought among its parents. Where there
// is none the name is empty, which no list of names contains.
std::string ControlAt(Vector2 point) {
    const Ref<SceneObject> hit = Pointer::InterfaceHits(point).First();
    const Ref<Control> control = hit ? hit->GetInParents<Control>() : nullptr;
    return control ? control->object->Name() : "";
}

// Puts up to four names in front of one another, from the hit upwards, so the outermost comes
// first: "Window/Footer/Close/Label/(640, 360)". Over bare screen only the numbers remain.
std::string Describe(Vector2 point) {
    std::string path;
    Ref<SceneObject> hit = Pointer::InterfaceHits(point).First();
    for (int depth = 0; hit && depth < 4; hit = hit->Parent(), ++depth) path = hit->Name() + "/" + path;
    return fmt::format("{}({:.0f}, {:.0f})", path, point.x, point.y);
}

// The list is a snapshot. Its references may be gone once frames have run, so callers that wait
// test them again.
template <class T>
std::vector<Ref<T>> AllShown() {
    std::vector<Ref<T>> all;
    for (const Ref<SceneObject> root : Runtime::Current().CurrentScene().Roots())
        if (root)
            for (const Ref<T> one : root->GetAllInChildren<T>(true)) all.push_back(one);
    return all;
}

// The mode is asked first, and only in the right one is the team's panel looked at. Both must
// agree before orders can be given.
bool IsInFreePlay() {
    return ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD) &&
           GUIManager::SharedInstance->teamControlUIBehaviour->GetUIStatus() == TeamControlUIStatus::IN;
}

// Made anew at each call and possibly empty, so ask before drawing one from it.
std::vector<Ref<Entity::Hero::HeroAIBehaviour>> HeroesOnTheirFeet() {
    std::vector<Ref<Entity::Hero::HeroAIBehaviour>> heroes;
    for (const auto& member : TeamController::SharedInstance->LiveMembers())
        if (!member.ai->IsInPanic()) heroes.push_back(member.ai);
    return heroes;
}

// The battle may take any turn under a step of the scripted player, which then gives up. What it expects of the
// staging, such as speech bubbles in full view, holds only for heroes who stand where the mission leads them.
void Attempt(const std::function<void()>& step) {
    testing::TestPartResultArray complaints;
    // While this object lives, test failures reported on this thread go into `complaints` and are
    // dropped with it. Only exceptions need the catch below.
    const testing::ScopedFakeTestPartResultReporter unheard(&complaints);
    try {
        step();
    } catch (const std::exception&) {
        // The step may have stopped in the middle of a gesture. The pointer is let go where it is,
        // and a frame passes, so that the next press starts from a free pointer.
        if (Pointer::IsHeld()) Pointer::Release(Pointer::ScreenPosition());
        Pass(1);
    }
}

}  // namespace

void Tapper::Note(const std::string& what) {
    trail.push_back(fmt::format("{:7.2f} s, {}: {}", Time::RealClock(), Scenes::CurrentName(), what));
    Log::Message(trail.back());
    // Keeps the latest 30 notes. The new one is logged before the oldest is dropped.
    if (trail.size() > 30) trail.pop_front();
}

std::string Tapper::Trail() const { return fmt::format("{}", fmt::join(trail, "\n")); }

// ---- the finger

void Tapper::Tap(Vector2 point, int frames) {
    // Described before the press, since the frames that follow may change what lies under the
    // point.
    Note(fmt::format("taps {} for {} frames", Describe(point), frames));
    Pointer::Press(point);
    Pass(frames);
    // The release is up to 4 pixels off in each direction, so a tap must not depend on an exact
    // point.
    Pointer::Release(point + Vector2(static_cast<float>(Below(9) - 4), static_cast<float>(Below(9) - 4)));
    Pass(1);
}

void Tapper::Drag(Vector2 from, Vector2 to, int frames, int restFrames) {
    Note(fmt::format("drags from {} to {}", Describe(from), Describe(to)));
    Pointer::Press(from);
    // Moves in equal parts: with 12 frames each step is a twelfth of the way, and the last one
    // ends exactly at `to`. A frame passes before the first move, so the press is seen at the
    // start point.
    for (int frame = 1; frame <= frames; ++frame) {
        Pass(1);
        Pointer::Move(from + (to - from) * (static_cast<float>(frame) / static_cast<float>(frames)));
    }
    Pass(restFrames);
    Pointer::Release(to);
    Pass(1);
}

// Watches one gesture of a tutorial's hand, and then makes it.
bool Tapper::CopyHand() {
    auto hands = AllShown<Utils::HandCursor>();
    // Hands outside the screen cannot be copied. With none left the caller is told so and does
    // something else.
    std::erase_if(hands, [](auto hand) { return !IsOnScreen(OnScreen(hand->object->Position())); });
    if (hands.empty()) return false;
    const Ref<Utils::HandCursor> hand = OneOf(hands);
    // The hand may vanish while frames run. It then counts as lifted, which ends the waits below.
    const auto isDown = [&] { return hand && hand->onTapGO && hand->onTapGO->IsActive(); };
    Vector2 from = OnScreen(hand->object->Position()), to = from;
    // Waits for the hand to lift first, so that a gesture is not caught halfway. The place where
    // it then comes down is the start; if it does not come down in time, the place where it was
    // first seen serves for a tap.
    Within(3, [&] { return !isDown(); });
    if (Within(1.5f, isDown)) from = to = OnScreen(hand->object->Position());
    // The condition also records: each time it is asked while the hand is down, `to` follows, so
    // it ends where the hand was last seen down.
    Within(4, [&] {
        if (isDown()) to = OnScreen(hand->object->Position());
        return !isDown();
    });
    // Less than 20 pixels is a tap: a way of 10 right and 10 down is about 14. A way of 30 is
    // dragged.
    if (Distance(from, to) < 20) Tap(to);
    else Drag(from, to, 12, 10);
    return true;
}

// ---- at random

Vector2 Tapper::Anywhere() {
    // Braces are evaluated from left to right, so x is drawn before y with every compiler.
    return {static_cast<float>(Below(static_cast<int>(Screen::Size().x))),
            static_cast<float>(Below(static_cast<int>(Screen::Size().y)))};
}

// The less tried of two, so that it gets past the close buttons and into the corners.
Vector2 Tapper::SomeControl() {
    const std::vector<Workable> all = AllWorkable();
    if (all.empty()) return Anywhere();
    const Workable one = OneOf(all), other = OneOf(all);
    // A path not met before counts as 0, and a tie goes to the first draw. Both draws may be the
    // same control. The counts last as long as the tapper, and controls with the same path share
    // one.
    const Workable& chosen = taps[one.path] <= taps[other.path] ? one : other;
    ++taps[chosen.path];
    return chosen.point;
}

// A pin, a unit, a crate ...; or a control, though it may be locked, covered or on its way.
Vector2 Tapper::SomeThing() {
    std::vector<Vector2> points;
    if (OneIn(3))
        for (const Ref<Control> control : AllShown<Control>()) points.push_back(OnScreen(control->object->Position()));
    else
        for (const Ref<Collider> area : AllShown<Collider>())
            if (area->trigger || !MapDataManager::SharedInstance) points.push_back(OnScreen(area->Bounds().Centre()));
    // Things outside the view are dropped, and if nothing is left any point will do.
    std::erase_if(points, std::not_fn(IsOnScreen));
    return points.empty() ? Anywhere() : OneOf(points);
}

Vector2 Tapper::SomePoint() {
    const int kind = Below(10);
    // Of ten points in a battle, 4 are controls, 5 things and 1 is anywhere; elsewhere it is 7, 2
    // and 1.
    return kind < (MapDataManager::SharedInstance ? 4 : 7) ? SomeControl() : kind < 9 ? SomeThing() : Anywhere();
}

// Else it would see little but loading screens, and the settings, which are the title's only button.
bool Tapper::ShiesFrom(Vector2 point) {
    // The answer is drawn anew at each call, so the same point may be refused once and allowed the
    // next time. Settings pass once in 20, detours once in 40 in a battle and once in 4 elsewhere.
    const std::string control = ControlAt(point);
    if (control == "Settings") return !OneIn(20);
    return IsDetour(control) && !OneIn(MapDataManager::SharedInstance ? 40 : 4);
}

void Tapper::Touch() {
    // Of 100 touches about 5 copy a hand, 5 only wait, 50 are taps, 10 are taps in quick
    // succession, 3 are long presses and 27 are drags. Without a hand to copy, the first 5 wait as
    // well.
    const int kind = Below(100);
    if (kind < 5 && CopyHand()) return;
    if (kind < 10) return Pass(Below(80));
    const Vector2 point = SomePoint();
    if (ShiesFrom(point)) return Pass(20);
    if (kind < 60) {
        Tap(point, 3 + Below(5));
    } else if (kind < 70) {
        // Asked again before each tap, since the one before may have brought a detour under the
        // same point.
        for (int tap = 2 + Below(2); tap > 0 && !ShiesFrom(point); --tap) Tap(point, 3 + Below(4));
    } else if (kind < 73) {
        Tap(point, 20 + Below(120));
    } else {
        // A mouse can be dragged out of the window.
        const Vector2 to = OneIn(2) ? SomePoint() : Anywhere() * 1.2f - Screen::Size() * 0.1f;
        // Drawn in a statement of its own: C++ leaves open in which order arguments are evaluated,
        // and two draws among them could change places.
        const int frames = 1 + Below(12);
        Drag(point, to, frames, OneIn(8) ? Below(100) : Below(4));
    }
    Pass(OneIn(2) ? Below(3) : Below(20));
}

void Tapper::Pursue() {
    // Orders make sense only while the squad can be led and someone can obey. Otherwise this is an
    // ordinary touch.
    if (!IsInFreePlay() || MapDataManager::IsSupplyRun() || HeroesOnTheirFeet().empty()) return Touch();
    if (OneIn(6)) return Build();
    std::vector<Vector2> marks, work, zombies;
    // Goals of the mission are triggers that are running and have an area to stand in.
    for (const auto node : AllShown<PlayState::Events::GameEventTrigger>())
        if (node->Get<Collider>() && node->eventStatus && node->IsRunning())
            marks.push_back(Player::Place(node->object).Touchable());
    for (const auto area : AllShown<UsageSensorBehaviour>()) work.push_back(Player::Place(area->object).Touchable());
    for (const Ref<SceneObject> zombie : SceneObject::FindAllByTag("Enemy")) zombies.push_back(zombie->Position());
    // With all three at hand, marks are chosen in 75 of 100 cases, work in about 19 and zombies in
    // about 6. This is a reference to one of the lists, not a copy, which the comparison of
    // addresses below relies on.
    const auto& goals = !marks.empty() && !OneIn(4) ? marks : !work.empty() && !OneIn(4) ? work : zombies;
    if (goals.empty()) return Touch();

    const Vector2 goal = OneOf(goals);
    const Ref<Entity::Hero::HeroAIBehaviour> hero = OneOf(HeroesOnTheirFeet());
    const bool isAlone = OneIn(3);
    Note(fmt::format("sends {} to ({:.1f}, {:.1f})", isAlone ? hero->name : "all", goal.x, goal.y));
    Attempt([&] { isAlone ? player.Send(hero->name, goal) : player.SendSquad(goal); });
    // Waits until the hero stops, is gone, or the play is interrupted or paused. When all are
    // sent, this one stands for the squad.
    Within(5, [&] { return !hero || !hero->isRunning || !IsInFreePlay() || Time::Scale() == 0; });
    // Stays for a while at a place of work, so that its use has time to begin, but leaves off when
    // something interrupts the free play.
    if (&goals == &work && Time::Scale() > 0) Within(static_cast<float>(Below(5)), std::not_fn(IsInFreePlay));
}

// Building takes four touches in a row, which chance seldom makes.
void Tapper::Build() {
    const auto outposts = AllShown<Entity::Buildables::Outpost::OutpostBehaviour>();
    if (outposts.empty()) return Touch();
    const Ref<SceneObject> outpost = OneOf(outposts)->object;
    Note("taps " + outpost->Name());
    Attempt([&] { player.Tap(outpost); });
    // Gives the outpost's offers time to appear. If none do, the attempt ends here.
    Pass(20);
    const auto offers = AllShown<PlayState::Management::GUI::Outpost::OutpostFunctionBehaviour>();
    if (offers.empty()) return;
    const Vector2 offer = ReachFor(OneOf(offers)->object).point;
    Tap(offer);
    Tap(offer);
    Pass(Below(20));
    // Now and then stops halfway, so that the play also goes on from a building that was begun and
    // not finished.
    if (OneIn(4)) return;
    const Vector2 from = Anywhere();
    // The drag ends in the middle third of the screen: at a width of 1280, x lies between 1280 / 3
    // = 427 and 2559 / 3 = 853.
    Drag(from, (Anywhere() + Screen::Size()) / 3);
}

// ---- the search

void Tapper::RegainControl() {
    const auto isThere = [&] {
        // Outside a battle, or once it is decided, there is no control to regain, and the search
        // ends at once.
        return !MapDataManager::SharedInstance || MapDataManager::IsDecided() || HeroFollowsOrder();
    };
    Search("a hero follows an order", isThere, false);
}

void Tapper::FindTheMap() {
    // Here the search may also leave a battle by its pause and exit buttons, as the last argument
    // allows.
    Search("the map can be used", [&] { return PinOpensWindow(); }, true);
}

void Tapper::Search(const std::string& goal, const std::function<bool()>& isThere, bool mayGiveUp) {
    Note("tries until " + goal);
    std::map<std::string, int> tries;
    // `isThere` may itself tap, drag and run frames, so each round begins with an honest try at
    // the goal. After 600 rounds without success it is asked one last time before the exception.
    for (int left = mostTries; !isThere(); --left) {
        if (left == 0) throw std::runtime_error("No touch helps. It never comes about that " + goal + ".");
        if (left % 50 == 0) tries.clear();  // what was of no use then may be by now
        const int kind = Below(10);
        const Vector2 from = Anywhere();
        // One round in ten drags, unless the drag would start on a detour. Kinds 1 to 4, and a
        // drag refused, copy a hand if there is one; the others go straight to a control.
        if (kind == 0 && !IsDetour(ControlAt(from))) Drag(from, Anywhere());
        else if (kind > 4 || !CopyHand()) TryControl(tries, mayGiveUp);
        Pass(15);
    }
}

// The least tried one, and rather one that looks like a way on. Bare screen is one more.
void Tapper::TryControl(std::map<std::string, int>& tries, bool mayGiveUp) {
    std::vector<Workable> all = AllWorkable();
    // Bare screen has the empty path, so all such points share one count of tries.
    if (const Vector2 point = Anywhere(); !IsDetour(ControlAt(point))) all.push_back({"", point});
    std::optional<Workable> best;
    int least = INT_MAX;
    for (const Workable& control : all) {
        const bool isWayOn = IsAmong(control.path, waysOn) || (mayGiveUp && IsAmong(control.path, waysOutOfBattle));
        // "Exit" is a detour and also a way out of battle, so it is tried only if the search may
        // give up the battle.
        if (!isWayOn && IsDetour(control.path)) continue;
        // A way on costs 10 for each try, bare screen 20 and the rest 50, plus up to 9 by chance.
        // A way on that was tried four times costs 50 to 59, the same as another control not tried
        // yet, so no control is left out for good.
        const int cost = (tries[control.path] + 1) * (isWayOn ? 10 : control.path.empty() ? 20 : 50) + Below(10);
        if (cost < least) best = control, least = cost;
    }
    if (!best) return;
    ++tries[best->path];
    Tap(best->point);
}

bool Tapper::HeroFollowsOrder() {
    if (MapDataManager::IsSupplyRun())  // its heroes follow their plan
        return PlayState::Management::Tactical::TacticalController::SharedInstance->isInCinematicBattlePhase &&
               Time::Scale() > 0;
    if (!IsInFreePlay() || HeroesOnTheirFeet().empty()) return false;
    // A paused battle would not carry out the order, so the pause is ended first, if its toggle
    // can be reached.
    if (const auto pause = GUIManager::SharedInstance->pauseSpeedToggle; pause->IsOn())
        if (const Reach reach = ReachFor(pause->object); reach.hindrance.empty()) Tap(reach.point);
    // The tap has run frames, so everything is asked again before a hero is chosen.
    if (!IsInFreePlay() || Time::Scale() == 0 || HeroesOnTheirFeet().empty()) return false;
    const Ref<Entity::Hero::HeroAIBehaviour> hero = OneOf(HeroesOnTheirFeet());
    const Vector2 goal = Vector2(hero->object->Position()) + Rotated({2.5f, 0}, static_cast<float>(Below(360)));
    Note(fmt::format("sends {} to ({:.1f}, {:.1f})", hero->name, goal.x, goal.y));
    Attempt([&] { player.Send(hero->name, goal); });
    // The goal was 2.5 away and he must come within 1 of it, so he has to cover at least 1.5: a
    // hero who stands still does not pass. If something blocks that direction, the next round of
    // the search draws another.
    return Within(2, [&] { return hero && Distance(Vector2(hero->object->Position()), goal) < 1; });
}

bool Tapper::PinOpensWindow() {
    // The map counts as free only if every button that is switched on can be reached, so a window
    // or a coach in front of one is enough to fail.
    const auto isMenuFree = [] {
        const Ref<LocationUIManager> shell = LocationUIManager::SharedInstance;
        return shell && shell->isReady && shell->mapGO->IsActive() &&
               std::ranges::all_of(shell->uiButtons, [](Ref<Button> button) {
                   return !button->object->IsActiveSelf() || ReachFor(button->object).hindrance.empty();
               });
    };
    if (!isMenuFree()) return false;
    auto pins = AllShown<LocationStage::Map::MissionPinBehaviour>();
    std::erase_if(pins, [](auto pin) { return pin->missionPinStatus->missionStatus != Data::MapItemStatus::UNLOCKED; });
    if (pins.empty()) return false;
    const Ref<SceneObject> pin = OneOf(pins)->object;
    // Worked out anew at each use, because dragging moves the map under the pin.
    const auto place = [&] { return OnScreen(Player::Place(pin).Touchable()); };
    const auto isFree = [&] { return IsOnScreen(place()) && Pointer::InterfaceHits(place()).IsEmpty(); };
    const Vector2 middle = Screen::Size() / 2;
    // Drags away from the pin to bring it towards the middle. With the middle at (640, 360) and
    // the pin at (1000, 360) the distance of 360 is cut to 200, and the drag goes to (440, 360).
    // Six drags must be enough.
    for (int drags = 0; drags < 6 && pin && !isFree(); ++drags)
        Drag(middle, middle - (place() - middle).Clamped(200), 6, 20);
    // The drags have run frames, in which the pin may have gone or a layer opened.
    if (!pin || !isFree() || !isMenuFree()) return false;
    Tap(place());
    Pass(2);
    const auto windows = LocationStage::WindowManager::SharedInstance;
    const Ref<SceneObject> window = windows ? windows->instantiatedWindow : nullptr;
    // A window alone is not enough: its close button must become reachable within the time given,
    // and the window may vanish while waiting.
    return window && Within(1, [&] { return window && ReachFor("CloseButton", window).hindrance.empty(); });
}
