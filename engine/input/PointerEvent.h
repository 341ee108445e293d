#pragma once
#include "engine/core/Ref.h"
#include "engine/core/Vector.h"

namespace engine {

class SceneObject;
enum class Callback : unsigned;

// A component that does not always take the pointer events it has callbacks for. What it leaves goes to the objects
// around its own.
class PointerChooser {
public:
    virtual ~PointerChooser() = default;
    virtual bool TakesNow(Callback callback) const = 0;
};

// A component that hears of each touch on its object, or on what lies below that, before they do. When it keeps the
// touch, nothing gets pressed or clicked, and a drag goes to the component's object.
class TouchKeeper {
public:
    virtual ~TouchKeeper() = default;
    virtual bool KeepsTouch() = 0;
};

// What a component learns about the pointer when it reaches its object.
struct PointerEvent {
    Vector2 position;       // on the screen, in pixels from the lower left corner
    Vector2 worldPosition;  // under it
    Vector2 pressPosition;  // where the touch began, on the screen
    Vector2 movement;       // since the step before, in pixels
    Ref<SceneObject> hit;      // the uppermost interface object under the pointer
    Ref<SceneObject> pressed;  // the one that took the press; empty when something around it has taken the touch over
    Ref<SceneObject> dragged;
};

}  // namespace engine
