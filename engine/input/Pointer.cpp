/*
 * Turns presses, moves and releases into callbacks on scene objects. The static calls of Pointer
 * only queue steps; the Pointer stage of a frame takes some of them, updates the one shared event
 * for each and runs Press, Move or Release. Press settles which objects get the up, click and drag
 * events, and these stay the receivers until the release, unless a drag takes over. Send delivers
 * to the components of one object, and Hover keeps track of what is under the pointer.
 */
#include "engine/input/Pointer.h"

#include "engine/core/Runtime.h"
#include "engine/core/Time.h"
#include "engine/input/PointerEvent.h"

namespace engine {

namespace {

using Method = void (Component::*)(PointerEvent&);

// Ties the flag that tells whether a class has a callback to the method to call and to its name
// for failure reports.
struct Kind {
    Callback callback;
    Method method;
    const char* name;
};
constexpr Kind down{Callback::PointerDown, &Component::OnPointerDown, "OnPointerDown"};
constexpr Kind up{Callback::PointerUp, &Component::OnPointerUp, "OnPointerUp"};
constexpr Kind enter{Callback::PointerEnter, &Component::OnPointerEnter, "OnPointerEnter"};
constexpr Kind leave{Callback::PointerLeave, &Component::OnPointerLeave, "OnPointerLeave"};
constexpr Kind click{Callback::Click, &Component::OnClick, "OnClick"};
constexpr Kind beginDrag{Callback::BeginDrag, &Component::OnBeginDrag, "OnBeginDrag"};
constexpr Kind drag{Callback::Drag, &Component::OnDrag, "OnDrag"};
constexpr Kind endDrag{Callback::EndDrag, &Component::OnEndDrag, "OnEndDrag"};
constexpr Kind drop{Callback::Drop, &Component::OnDrop, "OnDrop"};

bool Takes(const Component& component, const Kind& kind) {
    if (!component.IsActive() || !component.DescribedType()->Has(kind.callback)) return false;
    // A component can have the callback and still turn it down for the moment.
    const auto* chooser = dynamic_cast<const PointerChooser*>(&component);
    return !chooser || chooser->TakesNow(kind.callback);
}

bool Takes(const SceneObject& object, std::initializer_list<Kind> kinds) {
    for (const Component* component : object.Components())
        for (const Kind& kind : kinds)
            if (Takes(*component, kind)) return true;
    return false;
}

// The object itself, or the nearest above it, that takes one of these events.
Ref<SceneObject> Taker(Ref<SceneObject> object, std::initializer_list<Kind> kinds) {
    for (Ref<SceneObject> at = object; at; at = at->Parent())
        if (Takes(*at, kinds)) return at;
    return {};
}

// The nearest object around a touch that keeps it. All of them hear of the touch.
Ref<SceneObject> Keeper(Ref<SceneObject> hit) {
    Ref<SceneObject> nearest;
    for (Ref<SceneObject> at = hit; at; at = at->Parent())
        for (Component* component : at->Components()) {
            auto* keeper = component->IsActive() ? dynamic_cast<TouchKeeper*>(component) : nullptr;
            // KeepsTouch is asked before `nearest` is tested, and the walk goes on to the top, so
            // that outer keepers hear of the touch even when an inner one has it.
            if (keeper && keeper->KeepsTouch() && !nearest) nearest = at;
        }
    return nearest;
}

bool IsAbove(Ref<SceneObject> object, Ref<SceneObject> below) {
    // Starts at the parent, so an object is not above itself.
    for (Ref<SceneObject> at = below ? below->Parent() : nullptr; at; at = at->Parent())
        if (at == object) return true;
    return false;
}

void Send(const Kind& kind, Ref<SceneObject> object, PointerEvent& event) {
    if (!object) return;
    // Gathered before the first call, because a callback may change the object's components.
    std::vector<Ref<Component>> takers;
    for (Component* component : object->Components())
        if (Takes(*component, kind)) takers.push_back(component);
    // Lower order goes first; components of equal order keep the sequence they have on the object.
    std::stable_sort(takers.begin(), takers.end(), [](const Ref<Component>& a, const Ref<Component>& b) {
        return a->DescribedType()->order < b->DescribedType()->order;
    });
    for (const Ref<Component>& taker : takers) {
        // A callback of an earlier taker may have destroyed this one.
        if (!taker) continue;
        // One failing component is reported and doesn't keep the event from the others.
        try {
            ((*taker).*kind.method)(event);
        } catch (const std::exception& error) {
            ReportFailure(*taker.Last(), kind.name, error);
        }
    }
}

class PointerPart : public RuntimePart {
public:
    enum class Action { Press, Move, Release, Lose };
    struct Step {
        Action action;
        Vector2 position;
    };

    std::vector<Step> steps;  // for the next frame
    TouchSurface* surface = nullptr;
    bool isHeld = false, wasLost = false, wentDownOnInterface = false;
    // Frames of the latest press and release. WentDown and WentUp compare them with the current
    // frame, so they hold true until it ends.
    int pressFrame = -1, releaseFrame = -1;
    Vector2 position;

    static PointerPart& Current() { return Runtime::Current().Part<PointerPart>(); }

    Vector2 PressPosition() const { return event.pressPosition; }

    std::vector<SceneObject*> ObjectsAt(Vector2 point) const {
        return surface ? surface->ObjectsAt(point) : std::vector<SceneObject*>();
    }

    void OnStage(Stage stage) override {
        if (stage != Stage::Pointer) return;
        // The steps are taken out of the queue first, so one that a callback feeds waits for a
        // later turn and doesn't disturb this loop.
        for (const Step& step : TakeSteps()) {
            event.hit = Uppermost(step.position);
            // Needs the position of the step before, which the next line overwrites: from (10, 10)
            // to (14, 10) the movement is (4, 0).
            event.movement = step.position - position;
            event.position = position = step.position;
            event.worldPosition = surface ? surface->ToWorld(position) : position;
            if (step.action == Action::Press) Press();
            else if (step.action == Action::Move) Move();
            else Release(step.action == Action::Lose);
        }
    }

    // No leave events are sent for these. The next Hover starts from nothing and enters all that
    // is under the pointer.
    void OnSceneUnloading(Scene&) override { hovered.clear(); }

private:
    // A slow picture brings a whole gesture at once. It is spread over the picture's frames, and none gets more than one
    // press or release, since the game looks at the pointer once a frame.
    std::vector<Step> TakeSteps() {
        if (Time::HasSetFrameLength()) return std::exchange(steps, {});
        const auto frames = static_cast<std::size_t>(Runtime::Current().FramesLeft());
        const auto turns = [](const Step& step) { return step.action != Action::Move; };
        // An even share, rounded up: 7 steps over 3 frames go as 3, 2 and 2. FramesLeft has to be
        // at least 1 here.
        auto end = steps.begin() + static_cast<std::ptrdiff_t>((steps.size() + frames - 1) / frames);
        const auto turn = std::find_if(steps.begin(), end, turns);
        // Cuts the share before its second press or release. Of move, press, move, release, the
        // first three are taken and the release waits.
        if (turn != end) end = std::find_if(turn + 1, end, turns);
        const std::vector<Step> taken(steps.begin(), end);
        steps.erase(steps.begin(), end);
        return taken;
    }

    Ref<SceneObject> Uppermost(Vector2 point) const {
        const std::vector<SceneObject*> hits = ObjectsAt(point);
        return hits.empty() ? nullptr : hits.front();
    }

    void Press() {
        // A second press, as from another finger, is ignored until the release.
        if (isHeld) return;
        isHeld = true;
        pressFrame = Time::FrameCount();
        wentDownOnInterface = event.hit || IsHastyTap();
        isDragging = false;
        event.pressPosition = position;
        // Comes before the down event, so an object is entered before it is pressed.
        Hover();
        const Ref<SceneObject> keeper = Keeper(event.hit);
        // One object gets both events. The nearest that takes either is chosen, so one that only
        // takes the up event still hides an outer one that takes the down event. With a keeper
        // around the touch, nothing is pressed or clicked.
        pressed = keeper ? nullptr : Taker(event.hit, {down, up});
        clicked = keeper ? nullptr : Taker(event.hit, {click});
        event.pressed = pressed ? pressed : clicked;
        // A keeper can itself be dragged, or something above it, but nothing inside it.
        event.dragged = Taker(keeper ? keeper : event.hit, {beginDrag, drag, endDrag, drop});
        Send(down, pressed, event);
    }

    // One that follows a click at once, as in a double tap. It is meant for the same control, which may be gone.
    bool IsHastyTap() const {
        constexpr int mostFrames = 18;  // 0.3 s
        // After a click in frame 100, presses up to frame 118 count. With a drag threshold of 10
        // they must be less than 60 away from it.
        return Time::FrameCount() <= clickFrame + mostFrames &&
               Distance(position, clickPosition) < 6 * surface->DragThreshold();
    }

    void Move() {
        if (isHeld && event.dragged && event.movement != Vector2{}) {
            // With a threshold of 10, a press at (0, 0) that moves to (6, 0) does nothing yet.
            // Moving on to (12, 0) sends OnBeginDrag and at once OnDrag, whose movement is just
            // the last (6, 0).
            if (!isDragging && Distance(event.pressPosition, position) >= surface->DragThreshold()) BeginDrag();
            if (isDragging) Send(drag, event.dragged, event);
            event.hit = Uppermost(position);  // it may have moved with the drag
        }
        Hover();
    }

    void BeginDrag() {
        isDragging = true;
        // When a list starts to scroll under a finger that pressed a button in it, the button gets
        // its up event now and no click later. Clearing the fields also keeps Release from sending
        // a second up event. An object that is both pressed and dragged keeps its press.
        if (IsAbove(event.dragged, event.pressed)) {
            Send(up, pressed, event);
            event.pressed = pressed = clicked = nullptr;
        }
        Send(beginDrag, event.dragged, event);
    }

    void Release(bool isLost) {
        if (!isHeld) return;
        // Set before the callbacks, so they can ask WasLost. It keeps its answer until the next
        // release.
        wasLost = isLost;
        // Plays the last stretch as a move, so a drag ends where the finger left. It must run
        // while isHeld is still true, or Move would skip the drag.
        if (event.movement != Vector2{}) Move();
        isHeld = false;
        releaseFrame = Time::FrameCount();
        Send(up, pressed, event);
        // The release must lead to the same click taker as the press. Letting go over another
        // child of the same button still clicks, letting go beside it doesn't.
        if (clicked && !isLost && Taker(event.hit, {click}) == clicked) {
            clickFrame = releaseFrame;
            clickPosition = position;
            Send(click, clicked, event);
        }
        if (isDragging) {
            // Both go to the dragged object itself, drop first, and also when the touch was lost.
            Send(drop, event.dragged, event);
            Send(endDrag, event.dragged, event);
        }
        isDragging = false;
        // Cleared last, since the callbacks above read these from the event.
        pressed = clicked = event.pressed = event.dragged = nullptr;
    }

    // Leaves what is no longer under the pointer, then enters what is new, each from the inside out.
    void Hover() {
        std::vector<Ref<SceneObject>> now;
        for (Ref<SceneObject> at = event.hit; at; at = at->Parent()) now.push_back(at);
        // Replaced before anything is sent, so the two chains compared below stay fixed whatever
        // the callbacks do.
        const std::vector<Ref<SceneObject>> before = std::exchange(hovered, now);
        // Objects in both chains hear nothing: going from one button to another in the same
        // window, the first is left and the second entered, but the window gets no event.
        const auto sendToNew = [&](const Kind& kind, const auto& objects, const auto& others) {
            for (const Ref<SceneObject>& object : objects)
                if (object && std::find(others.begin(), others.end(), object) == others.end())
                    Send(kind, object, event);
        };
        sendToNew(leave, before, now);
        sendToNew(enter, now, before);
    }

    PointerEvent event;
    Ref<SceneObject> pressed, clicked;  // what takes the up event, and the click
    bool isDragging = false;
    // Starts far enough back that no early press looks like a double tap: in frame 0 the test is 0
    // <= -82.
    int clickFrame = -100;  // of the latest click
    Vector2 clickPosition;
    std::vector<Ref<SceneObject>> hovered;
};

void Feed(PointerPart::Action action, Vector2 screenPoint) {
    // Nothing is sent yet, so the state that Pointer reports changes only when the Pointer stage
    // plays the step.
    PointerPart::Current().steps.push_back({action, screenPoint});
}

}  // namespace

bool Pointer::WentDown() { return PointerPart::Current().pressFrame == Time::FrameCount(); }
bool Pointer::WentUp() { return PointerPart::Current().releaseFrame == Time::FrameCount(); }
bool Pointer::WasLost() { return PointerPart::Current().wasLost; }
bool Pointer::IsHeld() { return PointerPart::Current().isHeld; }
Vector2 Pointer::ScreenPosition() { return PointerPart::Current().position; }
Vector2 Pointer::PressPosition() { return PointerPart::Current().PressPosition(); }

// A press is where the finger went down: by now it may be elsewhere, or have closed the window that it was meant for.
bool Pointer::IsOverInterface() {
    const PointerPart& pointer = PointerPart::Current();
    return WentDown() ? pointer.wentDownOnInterface : !pointer.ObjectsAt(ScreenPosition()).empty();
}

RefList<SceneObject> Pointer::InterfaceHits(Vector2 screenPoint) {
    RefList<SceneObject> hits;
    for (SceneObject* object : PointerPart::Current().ObjectsAt(screenPoint)) hits.Add(object);
    return hits;
}

void Pointer::Press(Vector2 screenPoint) { Feed(PointerPart::Action::Press, screenPoint); }
void Pointer::Move(Vector2 screenPoint) { Feed(PointerPart::Action::Move, screenPoint); }
void Pointer::Release(Vector2 screenPoint) { Feed(PointerPart::Action::Release, screenPoint); }
void Pointer::Lose() {
    const PointerPart& pointer = PointerPart::Current();
    // A lost touch brings no position of its own. The last queued one is used, because the played
    // position lags behind while steps wait and would make the pointer jump back.
    Feed(PointerPart::Action::Lose, pointer.steps.empty() ? pointer.position : pointer.steps.back().position);
}
// The bare pointer is kept and not owned, so a surface must be replaced or set to null before it
// is destroyed.
void Pointer::SetSurface(TouchSurface* surface) { PointerPart::Current().surface = surface; }

}  // namespace engine
