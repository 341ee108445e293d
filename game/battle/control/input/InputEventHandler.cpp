#include "game/battle/control/input/InputEventHandler.h"

#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "game/battle/Lookup.h"

namespace GVLEngine::PlayState::Events {

FIELDS(InputEventHandler)

Ref<ClickManager> InputEventHandler::GetClickManager() { return OnSameObject(*this, clickManager); }

bool InputEventHandler::MeasureDrag(float threshold) {
    ClickManager& hub = Hub();
    // Only a drag of the map holds on to the ground: beneath a finger that rests, the camera may move by itself.
    if (hub.tapStatus != TapStatus::DRAG_MAP)
        hub.mouseStartPos2D = hub.mainCamera->ScreenToWorld(engine::Pointer::PressPosition());
    hub.lastMousePositionDifference = hub.actualMousePosition - hub.mouseStartPos2D;
    return hub.lastMousePositionDifference.Length() > threshold;
}

void InputEventHandler::LetGo() {
    Hub().isMousePressed = false;
    Hub().clickedGameObject = nullptr;
}

}  // namespace GVLEngine::PlayState::Events
