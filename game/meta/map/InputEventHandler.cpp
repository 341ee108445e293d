/*
 * Looks up the ClickManager on the same object at first use and keeps it for later calls.
 */
#include "game/meta/map/InputEventHandler.h"

#include "engine/data/Fields.h"
#include "game/meta/map/ClickManager.h"

namespace GVLEngine::LocationStage::Events {

FIELDS(InputEventHandler)

ClickManager& InputEventHandler::GetClickManager() {
    if (!clickManager) clickManager = Get<ClickManager>();
    return *clickManager;
}

}  // namespace GVLEngine::LocationStage::Events
