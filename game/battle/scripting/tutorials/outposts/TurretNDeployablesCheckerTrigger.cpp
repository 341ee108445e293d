/*
 * Keeps the coach at the ring for a player with one slot. The button is looked up once, at
 * activation; the checks then end the node if none was found or if there are two slots or more,
 * and otherwise call the coach back when she is gone.
 */
#include "game/battle/scripting/tutorials/outposts/TurretNDeployablesCheckerTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/hud/OutpostFunctionBehaviour.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/input/IE_OnOutpostUsage.h"

namespace GVLEngine::PlayState::Events {

using Management::GUI::Outpost::OutpostUIBehaviour;

DERIVED_FIELDS(TurretNDeployablesCheckerTrigger, OutpostLesson)

void TurretNDeployablesCheckerTrigger::OnActivated() {
    ShowCoach();
    FindFunctionButton();
}

void TurretNDeployablesCheckerTrigger::CheckCompletion() {
    const bool hasChoice = SlotCount() >= 2;
    // SelectingOutpostFunctionTrigger clears this point when it completes; without it the coach is
    // not called back.
    const Ref<SceneObject> mark = ClickManager::SharedInstance->inputEventsOnOutpostUsage->deployPoint;
    if (hasChoice) OutpostUIBehaviour::SharedInstance->isOffEyeCatherNeededToShow = false;
    if (hasChoice || !outpostFunctionBehaviour) Complete();
    else if (!coach && mark) ShowCoach();  // she left as the ring closed, and it is open again
}

}  // namespace GVLEngine::PlayState::Events
