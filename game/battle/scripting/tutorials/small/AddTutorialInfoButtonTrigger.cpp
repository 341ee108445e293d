/*
 * Adds a button for its tutorial page to the HUD's row of buttons and completes in the same call.
 */
#include "game/battle/scripting/tutorials/small/AddTutorialInfoButtonTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/windows/TutorialButtonsBehaviour.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(AddTutorialInfoButtonTrigger, GameEventTrigger, tutorialWindowPrefab)

void AddTutorialInfoButtonTrigger::OnActivated() {
    if (const auto row = Management::GUI::TutorialButtonsBehaviour::SharedInstance)
        row->AddTutorialButton(tutorialWindowPrefab);
    // Also without a row, so that the node does not stay open.
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
