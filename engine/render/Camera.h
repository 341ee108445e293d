#pragma once
#include "engine/core/SceneObject.h"
#include "engine/core/Vector.h"

namespace engine {

// Shows the world on the whole screen. Screen points are in pixels from the lower left corner.
class Camera : public Component {
public:
    float orthographicSize = 5;  // half the height of what it shows, in world units
    Colour background{0.16f, 0.18f, 0.22f, 1};
    std::vector<std::string> hiddenLayers;  // of scene objects
    int drawingOrder = 0;                   // higher ones draw over lower ones, without a background

    // The one with the lowest drawing order; absent when none is active.
    static Ref<Camera> Main();

    float Aspect() const;  // width / height
    Rect View() const;     // what it shows, in the world
    Vector2 ScreenToWorld(Vector2 screenPoint) const;
    Vector2 WorldToScreen(Vector2 point) const;
    // x and y run from 0 to 1 over the screen; z is the depth in front of the camera.
    Vector3 WorldToViewport(Vector3 point) const;

    DESCRIBED

protected:
    void OnActivity(bool active) override;
};

// What the cameras show themselves on.
class Screen {
public:
    static Vector2 Size();  // in pixels; also without a window
    static void SetSize(Vector2 pixels);
    // Frames per second of a window; 0: the display's own. Without a window nothing waits.
    static void SetFrameRate(float rate);
    static float FrameRate();
};

}  // namespace engine
