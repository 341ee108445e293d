/*
 * Converts points between the world, the screen and shares of the screen, all by way of View,
 * which is worked out anew at each call from the object's position and the screen size. Active
 * cameras are listed in the Renderer, which also holds the values behind Screen.
 */
#include "engine/render/Camera.h"

#include "engine/data/Fields.h"
#include "engine/render/Renderer.h"

#include <algorithm>

namespace engine {

FIELDS(Camera, orthographicSize, background, hiddenLayers, drawingOrder)

void Camera::OnActivity(bool active) {
    // Keeps the Renderer's list to active cameras, from which Main chooses.
    if (active) Renderer::Current().Add(*this);
    else Renderer::Current().Remove(*this);
}

Ref<Camera> Camera::Main() {
    const auto& cameras = Renderer::Current().Cameras();
    // Of several with the same lowest order, the one listed first is taken.
    const auto first = std::min_element(cameras.begin(), cameras.end(), [](const Camera* a, const Camera* b) {
        return a->drawingOrder < b->drawingOrder;
    });
    return first == cameras.end() ? nullptr : *first;
}

float Camera::Aspect() const {
    const Vector2 screen = Screen::Size();
    return screen.x / screen.y;
}

Rect Camera::View() const {
    // With a size of 5 on a screen of 1600 by 900 it is 10 high and about 17.8 wide.
    const float height = orthographicSize * 2, width = height * Aspect();
    const Vector2 centre = object->Position();
    return {centre.x - width / 2, centre.y - height / 2, width, height};
}

Vector2 Camera::ScreenToWorld(Vector2 point) const {
    const Rect view = View();
    const Vector2 screen = Screen::Size();
    // Not held to the screen: a point outside it gives a place outside the view.
    return {view.x + point.x / screen.x * view.width, view.y + point.y / screen.y * view.height};
}

Vector2 Camera::WorldToScreen(Vector2 point) const {
    // The reverse of ScreenToWorld; the depth is dropped.
    const Vector2 share = WorldToViewport(point), screen = Screen::Size();
    return {share.x * screen.x, share.y * screen.y};
}

Vector3 Camera::WorldToViewport(Vector3 point) const {
    const Rect view = View();
    return {(point.x - view.x) / view.width, (point.y - view.y) / view.height, point.z - object->Position().z};
}

Vector2 Screen::Size() { return Renderer::Current().screenSize; }
void Screen::SetSize(Vector2 pixels) {
    // A minimised window has no pixels at all.
    if (pixels.x >= 1 && pixels.y >= 1) Renderer::Current().screenSize = pixels;
}
float Screen::FrameRate() { return Renderer::Current().frameRate; }
void Screen::SetFrameRate(float rate) { Renderer::Current().frameRate = rate; }

}  // namespace engine
