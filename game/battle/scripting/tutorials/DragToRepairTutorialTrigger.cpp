/*
 * Looks up the usage sensor at or below the target and ends the lesson once it is occupied.
 */
#include "game/battle/scripting/tutorials/DragToRepairTutorialTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/objects/common/UsageSensorBehaviour.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(DragToRepairTutorialTrigger, DragLesson)

void DragToRepairTutorialTrigger::OnActivated() {
    DragLesson::OnActivated();
    if (targetGO) usageSensor = targetGO->GetInChildren<UsageSensorBehaviour>();
}

bool DragToRepairTutorialTrigger::IsPlayerBusy() const {
    // A finger on the screen is enough to send the hand away, before any hero walks.
    return ClickManager::SharedInstance->isMousePressed || IsHeroWalking();
}

bool DragToRepairTutorialTrigger::IsGoalReached() const { return usageSensor && usageSensor->IsOccupied(); }

}  // namespace GVLEngine::PlayState::Events
