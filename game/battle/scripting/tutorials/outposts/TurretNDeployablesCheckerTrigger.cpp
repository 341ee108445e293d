#include "game/battle/scripting/tutorials/outposts/TurretNDeployablesCheckerTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/hud/OutpostFunctionBehaviour.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Management::GUI::Outpost::OutpostUIBehaviour;

DERIVED_FIELDS(TurretNDeployablesCheckerTrigger, OutpostLesson)

void TurretNDeployablesCheckerTrigger::OnActivated() {
    ShowCoach();
    FindFunctionButton();
}

void TurretNDeployablesCheckerTrigger::CheckCompletion() {
    const bool hasChoice = SlotCount() >= 2;
    if (hasChoice) OutpostUIBehaviour::SharedInstance->isOffEyeCatherNeededToShow = false;
    if (hasChoice || !outpostFunctionBehaviour) Complete();
    else if (!coach) ShowCoach();  // she left as the ring closed, and it is open again
}

}  // namespace GVLEngine::PlayState::Events
