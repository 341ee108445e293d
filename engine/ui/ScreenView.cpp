#include "engine/ui/ScreenView.h"

namespace engine {

Vector2 ScreenView::ScreenSize() { return {1366, 768}; }
float ScreenView::WorldHeight() { return 10; }
Vector2 ScreenView::Centre() { return {}; }

Vector2 ScreenView::ToWorld(Vector2 screenPoint) {
    return Centre() + (screenPoint - ScreenSize() / 2) * (WorldHeight() / ScreenSize().y);
}
Vector2 ScreenView::FromWorld(Vector2 worldPoint) {
    return ScreenSize() / 2 + (worldPoint - Centre()) * (ScreenSize().y / WorldHeight());
}

}  // namespace engine
