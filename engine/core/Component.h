#pragma once
#include "engine/core/Object.h"
#include "engine/core/waiting/Routine.h"
#include "engine/data/Described.h"

#include <exception>
#include <functional>
#include <string>
#include <vector>

namespace engine {

class Collider;
class DelayedCall;
class SceneObject;
struct PointerEvent;

// A behaviour on a scene object. A class lists its authored fields (`DESCRIBED`, see Fields.h) and overrides the
// callbacks it needs; the others cost nothing. An exception leaves one callback, is logged, and the game goes on.
class Component : public Object {
public:
    // Lower ones come first, as they wake and in each callback of a frame. A class hides it with its own.
    static constexpr int order = 0;

    SceneObject* object = nullptr;

    // ---- life
    virtual void OnWake() {}        // once, when first active in the hierarchy
    virtual void OnEnable() {}      // each time it becomes active
    virtual void OnFirstFrame() {}  // once, before its first frame and its first collision report
    virtual void OnFixedStep() {}   // each 0.02 s of game time
    virtual void OnFrame() {}
    virtual void OnLateFrame() {}
    virtual void OnRendered() {}
    virtual void BeforeDisable() {}  // everything of the object is still active; left out when the scene ends
    virtual void OnDisable() {}
    virtual void OnDestroy() {}  // only after it has woken

    // ---- collisions; `other` is the other side's collider
    virtual void OnAreaEnter(Collider& /*other*/) {}
    virtual void OnAreaStay(Collider& /*other*/) {}
    virtual void OnAreaLeave(Collider& /*other*/) {}

    // ---- pointer, on objects that it hits
    virtual void OnPointerDown(PointerEvent&) {}
    virtual void OnPointerUp(PointerEvent&) {}
    virtual void OnPointerEnter(PointerEvent&) {}
    virtual void OnPointerLeave(PointerEvent&) {}
    virtual void OnClick(PointerEvent&) {}
    virtual void OnBeginDrag(PointerEvent&) {}
    virtual void OnDrag(PointerEvent&) {}
    virtual void OnEndDrag(PointerEvent&) {}
    virtual void OnDrop(PointerEvent&) {}

    // ---- cameras
    virtual void OnSeen() {}    // by a camera
    virtual void OnUnseen() {}  // by none any more

    // The component's own switch.
    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool on);
    // Switched on, on an object that is active in the hierarchy.
    bool IsActive() const { return active; }
    bool HasStarted() const { return started; }  // its first frame has come
    std::uint64_t Serial() const { return serial; }  // counts in order of creation

    // Runs the first part at once. Does nothing on an inactive object.
    RoutineHandle StartRoutine(Routine routine);
    void StopAllRoutines();
    // Game seconds; the call dies only with the component.
    DelayedCall CallAfter(double seconds, std::function<void()> call);

    // Shorthands for the object's own operations (include SceneObject.h to use them).
    template <class T>
    Ref<T> Get() const;
    template <class T>
    Ref<T> GetInParents(bool activeOnly = false) const;
    template <class T>
    Ref<T> GetInChildren(bool activeOnly = false) const;

    bool CanStart() const;  // a routine
    void Hold() override;
    void Unhold() override;

protected:
    // For the engine's own base classes, which join and leave their part of the engine here; so derived classes are
    // free to have an OnEnable and an OnDisable of their own. Comes before both.
    virtual void OnActivity(bool /*active*/) {}

private:
    friend class SceneObject;
    friend class TreeCopy;
    friend class Runtime;
    friend class Scheduler;
    friend class CallbackLists;
    friend void resumable::Start(const ResumablePointer&, Component*);

    bool enabled = true, active = false, woken = false, started = false, waitsForFirstFrame = false;
    bool beingDestroyed = false;  // nothing starts on it any more
    std::vector<ResumablePointer> routines;
    std::uint64_t serial = 0;
    int places[4] = {-1, -1, -1, -1};  // in the lists of the per-frame callbacks
};

// "HeroBehaviour on "Ziro"": for messages.
std::string Describe(const Object& object);

// Logs what went wrong in a callback, and which authored references were empty when one of them may be the reason.
void ReportFailure(const Component& component, std::string_view callback, const std::exception& error);

// Destroys an object with all below it, or a single component. It tests as absent from now on; what is under way with
// it can go on until the end of the frame. Twice is harmless.
void Destroy(Ref<SceneObject> object);
void Destroy(Ref<Component> component);

}  // namespace engine
