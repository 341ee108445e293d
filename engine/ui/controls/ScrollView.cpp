/*
 * Moves a content rectangle behind a view, by drag, glide, scroll bars or code. These ways meet in
 * MoveContent, which shifts the content and raises onScroll. Drags add up in `draggedBy`, OnFrame
 * turns them into a speed, and after release that speed carries the content on while it fades.
 * Arrange brings clamped content back within its ends and then updates the bars. Positions run
 * from 0 at the left or bottom to 1 at the right or top.
 */
#include "engine/ui/controls/ScrollView.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/input/PointerEvent.h"
#include "engine/ui/ScreenView.h"
#include "engine/ui/controls/Scrollbar.h"

#include <algorithm>

namespace engine {

ENUM(ScrollMovement, Free, Clamped)
DERIVED_FIELDS(ScrollView, Element, content, horizontal, vertical, movement, interactable, horizontalBar, verticalBar,
               onScroll)

namespace {
// A view from 0 to 100 over content of length 300 that starts at -50 hides 200, so the share is 50
// / 200 = 0.25. It is not clamped: content dragged past an end gives less than 0 or more than 1.
float Share(float viewStart, float viewLength, float start, float length) {
    const float hidden = length - viewLength;
    if (hidden <= 0) return viewStart > start ? 1.0f : 0.0f;
    return (viewStart - start) / hidden;
}
// How far something must move so that no gap shows at either end. What is shorter than the view keeps to one.
float Back(float viewStart, float viewLength, float start, float length, bool keepsToEnd) {
    // Content of length 300 that starts at -230 ends at 70; in a view from 0 to 100 it must move
    // by 30.
    if (length <= viewLength) return keepsToEnd ? viewStart + viewLength - start - length : viewStart - start;
    if (start > viewStart) return viewStart - start;
    return std::max(0.0f, viewStart + viewLength - start - length);
}
}  // namespace

// Both corners go through world space into that of this object, so the result can be compared with
// the view's own area.
Rect ScrollView::ContentArea() const {
    const Rect area = content->Area();
    const Vector2 low = object->ToLocal(content->object->ToWorld({area.x, area.y}));
    const Vector2 high = object->ToLocal(content->object->ToWorld({area.x + area.width, area.y + area.height}));
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

Vector2 ScrollView::ContentSize() const { return content ? content->Size() : Vector2{}; }

Vector2 ScrollView::NormalisedPosition() const {
    if (!content) return {};
    const Rect view = Place()->Area(), all = ContentArea();
    return {Share(view.x, view.width, all.x, all.width), Share(view.y, view.height, all.y, all.height)};
}

Vector2 ScrollView::WayTo(Vector2 position) const {
    if (!content) return {};
    const Rect view = Place()->Area(), all = ContentArea();
    const Vector2 hidden{std::max(0.0f, all.width - view.width), std::max(0.0f, all.height - view.height)};
    // The inverse of Share: with 200 hidden, position 0.25 puts the content's start 50 before the
    // view's. An axis with nothing hidden does not move.
    const Vector2 corner{view.x - hidden.x * position.x, view.y - hidden.y * position.y};
    return {hidden.x > 0 ? corner.x - all.x : 0, hidden.y > 0 ? corner.y - all.y : 0};
}

void ScrollView::SetNormalisedPosition(Vector2 position) {
    // Else a glide under way would carry the content off the position just set.
    speed = {};
    MoveContent(WayTo(position));
}

void ScrollView::Lead(Vector2 position) {
    // Taken before the move, as afterwards the way left is zero.
    ledBy = WayTo(position);
    SetNormalisedPosition(position);
}

Vector2 ScrollView::PositionThatCentres(const SceneObject& part) const {
    const Rect view = Place()->Area();
    const Vector2 hidden = ContentSize() - Vector2{view.width, view.height}, position = NormalisedPosition();
    const Vector2 way =
        Vector2(object->ToLocal(part.ToWorld(part.Get<RectPlace>()->Area().Centre()))) - view.Centre();
    // Moving through all that is hidden changes the position by 1, so with 400 hidden a part 100
    // above the centre adds 0.25. The lower bound of 1 avoids division by zero.
    return {std::clamp(position.x + way.x / std::max(hidden.x, 1.0f), 0.0f, 1.0f),
            std::clamp(position.y + way.y / std::max(hidden.y, 1.0f), 0.0f, 1.0f)};
}

void ScrollView::MoveContent(Vector2 by) {
    // Without content WayTo gives zero, so this return also keeps `content` from being used when
    // empty.
    if (by == Vector2{}) return;
    // A difference of two points, so that the object's own place cancels out and only its turn and
    // scale count.
    const Vector3 way = object->ToWorld(by) - object->ToWorld({});
    content->object->SetPosition(content->object->Position() + way);
    content->Arrange();
    onScroll.Raise();
}

Vector2 ScrollView::WithinEnds(Vector2 by) const {
    const Rect view = Place()->Area(), all = ContentArea();
    // The correction is worked out for the place after the move. Short content keeps to the left
    // and to the top.
    return by + Vector2{Back(view.x, view.width, all.x + by.x, all.width, false),
                        Back(view.y, view.height, all.y + by.y, all.height, true)};
}

Vector2 ScrollView::Possible(Vector2 way) const {
    if (!horizontal) way.x = 0;
    if (!vertical) way.y = 0;
    return movement == ScrollMovement::Clamped ? WithinEnds(way) : way;
}

void ScrollView::OnFirstFrame() {
    if (horizontalBar) horizontalBar->onChange.Add(this, [this](float value) {
        SetNormalisedPosition({value, NormalisedPosition().y});
    });
    if (verticalBar) verticalBar->onChange.Add(this, [this](float value) {
        SetNormalisedPosition({NormalisedPosition().x, value});
    });
}

void ScrollView::OnBeginDrag(PointerEvent&) {
    isDragged = true;
    speed = draggedBy = {};
}

void ScrollView::OnDrag(PointerEvent& event) {
    if (!content) return;
    const Vector2 from = object->ToLocal(ScreenView::ToWorld(event.position - event.movement));
    const Vector2 way = Possible(Vector2(object->ToLocal(event.worldPosition)) - from);
    // Summed, since more than one drag event may come before the next OnFrame.
    draggedBy += way;
    MoveContent(way);
}

void ScrollView::OnEndDrag(PointerEvent&) { isDragged = false; }

// A touch stops the glide. On a list that moves fast, something else has come under the finger than what the player
// aimed at: that takes a quarter of a second, in which half a button may slide by.
bool ScrollView::KeepsTouch() {
    constexpr float slowEnoughToAim = 100;
    const bool glides = std::exchange(speed, {}).Length() > slowEnoughToAim;
    // `ledBy` is the way since the last OnFrame, so the limit is made a distance for one frame: at
    // 60 frames a second, about 1.7.
    return glides || ledBy.Length() > slowEnoughToAim * Time::UnscaledFrame();
}

// Shown again, it stands still.
void ScrollView::OnDisable() {
    isDragged = false;
    speed = ledBy = {};
}

// A flick goes on for a moment, also while the game stands still.
void ScrollView::OnFrame() {
    ledBy = {};
    const float seconds = Time::UnscaledFrame();
    if (!content || seconds <= 0) return;
    if (isDragged) {
        // Each frame takes 40% of the way to the newest speed, which evens out jumps. A finger
        // held still counts as speed 0, so after five such frames under 8% is left and no flick
        // follows.
        speed = Lerp(speed, std::exchange(draggedBy, {}) / seconds, 0.4f);
        return;
    }
    constexpr float leftAfterASecond = 0.03f, slowest = 5;
    // The power makes the fading independent of the frame rate. From 1000 units a second, 30 are
    // left after one second, and the glide ends after about one and a half.
    speed *= std::pow(leftAfterASecond, seconds);
    if (speed.Length() < slowest || !interactable) speed = {};
    if (speed == Vector2{}) return;
    const Vector2 way = speed * seconds, possible = Possible(way);
    // An axis that was held back has met its end or is switched off; the other one glides on.
    if (possible.x != way.x) speed.x = 0;
    if (possible.y != way.y) speed.y = 0;
    MoveContent(possible);
}

bool ScrollView::Arrange() {
    if (!content) return false;
    // Needed when the content or the view has changed its size and left a gap.
    const Vector2 back = movement == ScrollMovement::Clamped ? WithinEnds({}) : Vector2{};
    if (back.Length() > 0.01f) MoveContent(back);
    // Read after the move, so that the bars show the corrected position.
    const Vector2 position = NormalisedPosition(), view = Place()->Size(), all = ContentSize();
    if (horizontalBar) {
        horizontalBar->SetSilently(position.x);
        horizontalBar->visibleShare = all.x > 0 ? view.x / all.x : 1;
    }
    if (verticalBar) {
        verticalBar->SetSilently(position.y);
        verticalBar->visibleShare = all.y > 0 ? view.y / all.y : 1;
    }
    return back.Length() > 0.01f;
}

}  // namespace engine
