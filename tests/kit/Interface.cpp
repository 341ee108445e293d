/*
 * Finds out where a finger could work an interface object and checks that a layout fits the
 * screen. Both start from Shown, the objects that canvases show, and measure them in screen pixels
 * after ArrangeFor has brought the canvases up to date. For touches, PointOn picks a spot and
 * Hindrance says what stands in its way, which ReachFor passes on as a Reach. For layouts,
 * FaultsBelow gathers the complaints at each of three screen shapes, and the size from before is
 * put back.
 */
#include "tests/kit/Interface.h"

#include "engine/input/Pointer.h"
#include "engine/input/PointerBindings.h"
#include "engine/render/Camera.h"
#include "engine/ui/Backdrop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScreenView.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Control.h"
#include "engine/ui/layout/RectPlace.h"
#include "tests/kit/Game.h"

#include <algorithm>

using namespace engine;

namespace {

// Tolerance for rounding: overlaps this thin count as none, and an edge may stick out this far.
constexpr float slack = 1.5f;  // pixels

std::string PathOf(const SceneObject& object) {
    return object.Parent() ? PathOf(*object.Parent()) + "/" + object.Name() : object.Name();
}

// An object is within itself. The climb ends with false at a root's missing parent, so a null on
// either side gives false too.
bool IsWithin(Ref<SceneObject> object, Ref<SceneObject> around) {
    return object && (object == around || IsWithin(object->Parent(), around));
}

// Matches from the last part upwards, and the parts need not be direct parents. For "Shop/Buy" the
// object must be called "Buy", and some object above it must match "Shop". Without a slash, rfind
// gives npos, and npos + 1 wraps to 0, so the whole name is compared.
bool IsNamed(const SceneObject& object, const std::string& name) {
    const std::size_t slash = name.rfind('/');
    if (object.Name() != name.substr(slash + 1)) return false;
    if (slash == std::string::npos) return true;
    for (Ref<SceneObject> above = object.Parent(); above; above = above->Parent())
        if (IsNamed(*above, name.substr(0, slash))) return true;
    return false;
}

// One group with alpha 0 anywhere above is enough to hide the object; a faint one still counts as
// shown.
bool IsFadedOut(Ref<SceneObject> object) {
    for (; object; object = object->Parent())
        if (const Ref<FadeGroup> group = object->Get<FadeGroup>(); group && group->alpha == 0) return true;
    return false;
}

// All objects with a rectangle that canvases show.
std::vector<Ref<SceneObject>> Shown() {
    std::vector<Ref<SceneObject>> shown;
    // With one canvas inside another, both searches meet the inner objects. Comparing with the
    // canvas found from the object upwards lists each under one canvas only.
    for (Ref<Canvas> canvas : Canvas::All())
        for (Ref<RectPlace> place : canvas->object->GetAllInChildren<RectPlace>(true))
            if (place->GetInParents<Canvas>() == canvas && !IsFadedOut(place->object)) shown.push_back(place->object);
    return shown;
}

// Areas that don't meet give a negative width or height, which IsEmpty counts as empty. Spans 0 to
// 10 and 15 to 25 give x = 15 and a width of 10 - 15 = -5.
Rect Common(Rect a, Rect b) {
    const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::min(a.x + a.width, b.x + b.width) - x, std::min(a.y + a.height, b.y + b.height) - y};
}
bool IsEmpty(Rect area) { return area.width <= slack || area.height <= slack; }
// An inner area 100 wide may lose 1 pixel, as 99 >= 98.5, but not 2.
bool Holds(Rect outer, Rect inner) {
    const Rect common = Common(outer, inner);
    return common.width >= inner.width - slack && common.height >= inner.height - slack;
}
Rect WholeScreen() { return {0, 0, Screen::Size().x, Screen::Size().y}; }

// The upright box around the four corners, so a turned object measures larger than it is.
Rect OnScreen(const SceneObject& object) {
    const auto corners = object.Get<RectPlace>()->ScreenCorners();
    const auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    const auto [bottom, top] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    return {left, bottom, right - left, top - bottom};
}

// What the scroll views around it leave of it.
Rect VisiblePart(const SceneObject& object) {
    Rect part = OnScreen(object);
    // Goes on to the root, since nested scroll views each cut off their share.
    for (Ref<SceneObject> above = object.Parent(); above; above = above->Parent())
        for (Ref<Element> element : above->GetAll<Element>())
            if (element->IsActive() && element->ClipsChildren()) part = Common(part, OnScreen(*above));
    return part;
}

// The middle of what can be seen of it, or of its ring's band.
Vector2 PointOn(Ref<SceneObject> object) {
    const Ref<Image> image = object->Get<Image>();
    if (!image || image->shape != ImageShape::Ring) return VisiblePart(*object).Centre();
    const Rect area = image->Place()->Area();
    // Halfway between the inner and the outer edge, because the centre of a ring is its hole. A
    // 100 by 100 area with a hole of 0.6 gives 50 * 1.6 / 2 = 40, midway between 30 and 50.
    const float radius = std::min(area.width, area.height) / 2 * (1 + image->hole) / 2;
    const Vector2 middle = area.Centre() + Rotated({radius, 0}, (image->startAngle + image->endAngle) / 2);
    return ScreenView::FromWorld(object->ToWorld(middle));
}

// Why a touch at the point would not work the object; empty when it would.
std::string Hindrance(Ref<SceneObject> object, Vector2 point) {
    // The first reason found is the answer. Size comes first, because the point of an empty part
    // means nothing.
    if (IsEmpty(VisiblePart(*object))) return "has no size, or is scrolled out of sight";
    if (!WholeScreen().Contains(point)) return "is off the screen";
    if (const Ref<Control> control = object->GetInParents<Control>(); control && !control->interactable)
        return "is not interactable";
    const RefList<SceneObject> hits = Pointer::InterfaceHits(point);
    if (hits.Count() == 0) return "takes no touches";
    // The front hit must belong to the object. If the control that takes it is a smaller one
    // inside, that is fine for a mere container, such as a window with a button in its middle, but
    // not for an object that is a control itself: the touch would work the inner one.
    const Ref<Control> taker = hits[0]->GetInParents<Control>();
    const bool isTakenBelow = taker && taker->object != object.Get() && IsWithin(taker->object, object);
    if (!IsWithin(hits[0], object) || (isTakenBelow && object->Get<Control>()))
        return "is covered by " + PathOf(*hits[0]);
    return "";
}

// Either kind ends the search in Overlap, as what comes after it can't be touched.
bool HidesAll(const SceneObject& object) { return object.Get<Backdrop>() || Holds(OnScreen(object), WholeScreen()); }

// A control in a modal window does not lie on those behind the window, nor does a part of a control on the whole.
bool Overlap(Ref<SceneObject> a, Ref<SceneObject> b) {
    const Rect common = Common(VisiblePart(*a), VisiblePart(*b));
    if (IsEmpty(common) || IsWithin(a, b) || IsWithin(b, a)) return false;
    int met = 0;
    // Goes through the hits from the front. If a screen-filling object comes after one of the pair
    // and before the other, the other is behind a window and they don't clash. Both must be hit at
    // the centre of the common area for an overlap to count.
    for (Ref<SceneObject> hit : Pointer::InterfaceHits(common.Centre())) {
        if (HidesAll(*hit) && met > 0) return false;
        if ((hit == a || hit == b) && !HidesAll(*hit) && ++met == 2) return true;
    }
    return false;
}

std::vector<std::string> FaultsBelow(Ref<SceneObject> below) {
    std::vector<std::string> faults;
    std::vector<Ref<SceneObject>> controls;
    for (const Ref<SceneObject>& object : Shown()) {
        if (below && !IsWithin(object, below)) continue;
        const Ref<Text> text = object->Get<Text>();
        const Ref<Control> control = object->Get<Control>();
        const bool isText = text && text->IsActive() && !text->text.empty(), isControl = control && control->IsActive();
        // Checked before the visible part, so a text that is scrolled out of sight is still
        // reported.
        if (isText && text->SticksOut()) faults.push_back(PathOf(*object) + ": the text leaves its rectangle");
        const Rect part = VisiblePart(*object);
        if ((!isText && !isControl) || IsEmpty(part)) continue;
        // Canvases that don't follow the camera may reach beyond the screen.
        if (object->GetInParents<Canvas>()->followsCamera && !Holds(WholeScreen(), part))
            faults.push_back(PathOf(*object) + " lies off the screen");
        if (!isControl) continue;
        // Compares with the controls found earlier only, so a pair is looked at once and named
        // once.
        for (const Ref<SceneObject>& other : controls)
            if (Overlap(object, other)) faults.push_back(PathOf(*object) + " lies on " + PathOf(*other));
        controls.push_back(object);
    }
    return faults;
}

// The order matters: the canvases take their measure from the new screen size, and the arranging
// then works with that.
void ArrangeFor(Vector2 screen) {
    Screen::SetSize(screen);
    for (Ref<Canvas> canvas : Canvas::All()) canvas->FollowCamera();
    Canvas::ArrangeAll();
}

}  // namespace

// Presses without asking Hindrance, so whatever lies in front at that point gets the touch.
void Game::Tap(Ref<SceneObject> object) {
    Canvas::ArrangeAll();
    const Vector2 middle = OnScreen(*object).Centre();
    Pointer::Press(middle);
    Pointer::Release(middle);
    Frames();
}

// Arranges first, so that changes made since the last frame count. The point is filled in even
// when there is a hindrance, so callers must look at the hindrance first.
Reach ReachFor(Ref<SceneObject> control) {
    if (!control || !control->IsActive()) return {{}, "It is not shown."};
    ArrangeFor(Screen::Size());
    const Vector2 point = PointOn(control);
    const std::string hindrance = Hindrance(control, point);
    return {point, hindrance.empty() ? "" : PathOf(*control) + " " + hindrance + "."};
}

// Objects of the name that can't be reached don't matter as long as exactly one can. With two or
// more the answer is a hindrance that lists their paths, and with none it gives the reason for
// each candidate.
Reach ReachFor(const std::string& name, Ref<SceneObject> below) {
    std::vector<Reach> reachable;
    std::string paths, hindrances;
    for (const Ref<SceneObject>& object : Shown()) {
        if (!IsNamed(*object, name) || (below && !IsWithin(object, below))) continue;
        if (const Reach reach = ReachFor(object); !reach.hindrance.empty()) {
            hindrances += " " + reach.hindrance;
        } else {
            reachable.push_back(reach);
            paths += " " + PathOf(*object);
        }
    }
    if (reachable.size() == 1) return reachable[0];
    if (reachable.size() > 1) return {{}, "Several are named \"" + name + "\":" + paths};
    return {{}, "Can't tap \"" + name + "\":" + (hindrances.empty() ? " it is not shown." : hindrances)};
}

std::vector<Workable> AllWorkable() {
    ArrangeFor(Screen::Size());
    std::vector<Workable> all;
    for (const Ref<SceneObject>& object : Shown()) {
        // Bindings count as well as controls, since objects can take touches through either.
        if (!object->Get<Control>() && !object->Get<PointerBindings>()) continue;
        if (const Vector2 point = PointOn(object); Hindrance(object, point).empty())
            all.push_back({PathOf(*object), point});
    }
    return all;
}

bool IsInFullView(Ref<SceneObject> object, const std::vector<Ref<SceneObject>>& covers) {
    ArrangeFor(Screen::Size());
    const Rect area = OnScreen(*object);
    // A cover that overlaps by no more than the slack still counts as clear.
    const auto isClear = [&](Ref<SceneObject> cover) { return IsEmpty(Common(area, OnScreen(*cover))); };
    return Holds(WholeScreen(), area) && std::ranges::all_of(covers, isClear);
}

void Game::Tap(const std::string& name, Ref<SceneObject> below) {
    const Reach reach = ReachFor(name, below);
    if (!reach.hindrance.empty()) {
        ADD_FAILURE() << reach.hindrance;
        return;
    }
    Pointer::Press(reach.point);
    Pointer::Release(reach.point);
    Frames();
}

// Two rounds of 4 + 4 frames of 0.02 s make 0.32 s, with 0.16 s from one press to the next.
void Game::DoubleTap(Vector2 screenPoint) {
    for (int tap = 0; tap < 2; ++tap) {
        Pointer::Press(screenPoint);
        Frames(4);
        Pointer::Release(screenPoint);
        Frames(4);
    }
}

void Game::ExpectScreenFits(Ref<SceneObject> below) { ExpectFitsEveryScreen(below); }

void ExpectFitsEveryScreen(Ref<SceneObject> below) {
    const std::pair<const char*, Vector2> shapes[] = {
        {"16:9", {1280, 720}}, {"4:3", {960, 720}}, {"21:9", {1680, 720}}};
    const Vector2 before = Screen::Size();
    // Without this, a test with nothing on the screen would find no faults and pass.
    std::string faults = Shown().empty() ? "No canvas is shown.\n" : "";
    for (const auto& [name, size] : shapes) {
        ArrangeFor(size);
        for (const std::string& fault : FaultsBelow(below)) faults += fmt::format("At {}, {}.\n", name, fault);
    }
    ArrangeFor(before);
    // All shapes end up in one failure, reported after the old screen size is back.
    if (!faults.empty()) ADD_FAILURE() << faults;
}
