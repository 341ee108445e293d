/*
 * Opens the coach at activation and closes the lesson when the pointer is pressed and the gesture
 * counts as dragging the map.
 */
#include "game/battle/scripting/tutorials/small/ScrollTutorialTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/input/ClickManager.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(ScrollTutorialTrigger, CoachedLesson)

void ScrollTutorialTrigger::CheckCompletion() {
    const Ref<ClickManager> input = ClickManager::SharedInstance;
    if (input->isMousePressed && input->tapStatus == TapStatus::DRAG_MAP) Close();
}

}  // namespace GVLEngine::PlayState::Events
