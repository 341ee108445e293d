#include "game/battle/control/input/InputEventHandler.h"

#include "engine/data/Fields.h"
#include "game/battle/Lookup.h"

namespace GVLEngine::PlayState::Events {

FIELDS(InputEventHandler)

Ref<ClickManager> InputEventHandler::GetClickManager() { return OnSameObject(*this, clickManager); }

bool InputEventHandler::MeasureDrag(float threshold) {
    ClickManager& hub = Hub();
    hub.lastMousePositionDifference = hub.actualMousePosition - hub.mouseStartPos2D;
    return hub.lastMousePositionDifference.Length() > threshold;
}

void InputEventHandler::LetGo() {
    Hub().isMousePressed = false;
    Hub().clickedGameObject = nullptr;
}

}  // namespace GVLEngine::PlayState::Events
