#pragma once
#include "engine/core/RefList.h"
#include "engine/core/Vector.h"

#include <vector>

namespace engine {

class SceneObject;

// What the pointer can touch: the interface. It is asked for each step of a touch.
class TouchSurface {
public:
    virtual ~TouchSurface() = default;
    virtual std::vector<SceneObject*> ObjectsAt(Vector2 screenPoint) = 0;  // the uppermost first
    virtual Vector2 ToWorld(Vector2 screenPoint) = 0;
    virtual float DragThreshold() = 0;  // the pixels that a finger moves before it drags
};

// The one pointer, a mouse or the first finger. Screen positions are in pixels from the lower left corner.
//
// The interface gets its events before the per-frame callbacks, so a button can claim a touch before anything else
// reads it. For one touch: down, begin drag, drag (when it moved), leave; at the end up, click, drop, end of drag.
// - An event goes to the uppermost object under the pointer, or to the nearest one above it in the tree that takes it.
// - A click needs the release over the object that was pressed. Its own drag does not prevent it; when an object around
//   it (a scroll view) takes the drag, the pressed one gets its up event then, and no click.
// - Something around it may keep a touch for itself: a list that glides fast is only stopped.
// - A drop, like the end of the drag, goes to the object dragged.
// On one object, components come in their order number, so that a widget has changed when bound handlers run.
class Pointer {
public:
    static bool WentDown();  // in this frame; only with a set frame length may it go up again in the same
    static bool IsHeld();
    static bool WentUp();
    static bool WasLost();  // it went up, but not by the player's will, so nothing may be spent by it
    static Vector2 ScreenPosition();
    static Vector2 PressPosition();  // where it last went down; by the time of the frame it may be elsewhere
    static bool IsOverInterface();  // also for a second tap where the first has closed something
    static RefList<SceneObject> InterfaceHits(Vector2 screenPoint);  // the uppermost first

    // The window, tests and headless runs feed touches alike; the steps take effect from the next frame on.
    static void Press(Vector2 screenPoint);
    static void Move(Vector2 screenPoint);
    static void Release(Vector2 screenPoint);
    static void Lose();  // ends the touch where it is, without a click

    static void SetSurface(TouchSurface* surface);
};

}  // namespace engine
