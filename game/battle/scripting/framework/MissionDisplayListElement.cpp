/*
 * Keeps one row of the objective list in step with its linked object. Each frame tests the link;
 * when it is gone, the row plays its clip and leaves the manager's list.
 */
#include "game/battle/scripting/framework/MissionDisplayListElement.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/scripting/framework/MissionDisplayManager.h"

namespace GVLEngine {

using PlayState::Management::GUI::GUIManager;

FIELDS(MissionDisplayListElement)

void MissionDisplayListElement::OnFirstFrame() { animator = Get<AnimationMachine>(); }

void MissionDisplayListElement::OnFrame() {
    // startComplete limits this to one run. A row that was never linked would complete on its
    // first frame.
    if (!startComplete && !checkPointRef) Complete();
}

void MissionDisplayListElement::Hide() {
    if (animator) animator->SetTrigger("Hide");
}

void MissionDisplayListElement::Complete() {
    startComplete = true;
    if (animator) animator->SetTrigger("Complete");
    GUIManager::SharedInstance->missionDisplayManager->RemoveObjective(object);
}

}  // namespace GVLEngine
