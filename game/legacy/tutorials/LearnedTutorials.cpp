/*
 * Shares one instance and copies a tutorial window into the GUI manager's windows on request.
 */
#include "game/legacy/tutorials/LearnedTutorials.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"

namespace GVLEngine::PlayState::Events::Deprecated {

FIELDS(LearnedTutorials, heroSelectTutorialWindowPrefab)
OPERATIONS(LearnedTutorials, OpenHeroSelectTutorialWindow)

Ref<LearnedTutorials> LearnedTutorials::SharedInstance;

void LearnedTutorials::OnWake() { BecomeShared(SharedInstance, this); }

// Needs the GUIManager's shared instance to exist; instantiatedWindow refers to the copy made
// last.
void LearnedTutorials::OpenHeroSelectTutorialWindow() {
    instantiatedWindow = MakeCopy(heroSelectTutorialWindowPrefab, Management::GUI::GUIManager::SharedInstance->windows);
}

}  // namespace GVLEngine::PlayState::Events::Deprecated
