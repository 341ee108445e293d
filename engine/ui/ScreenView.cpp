/*
 * Converts between screen pixels and world points, with the centre of the screen on the centre of
 * the view. ToWorld and FromWorld undo each other while camera and screen stay the same.
 */
#include "engine/ui/ScreenView.h"

#include "engine/render/Camera.h"

namespace engine {

namespace {
constexpr Rect withoutCamera{-5, -5, 10, 10};
}

Vector2 ScreenView::ScreenSize() { return Screen::Size(); }

float ScreenView::WorldHeight() {
    const Ref<Camera> camera = Camera::Main();
    return camera ? camera->View().height : withoutCamera.height;
}
Vector2 ScreenView::Centre() {
    const Ref<Camera> camera = Camera::Main();
    return camera ? camera->View().Centre() : withoutCamera.Centre();
}

Vector2 ScreenView::ToWorld(Vector2 screenPoint) {
    // The height sets the scale for both axes: without a camera, on 1920 by 1080, (960, 1080)
    // becomes (0, 5).
    return Centre() + (screenPoint - ScreenSize() / 2) * (WorldHeight() / ScreenSize().y);
}
Vector2 ScreenView::FromWorld(Vector2 worldPoint) {
    return ScreenSize() / 2 + (worldPoint - Centre()) * (ScreenSize().y / WorldHeight());
}

}  // namespace engine
