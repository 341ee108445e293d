/*
 * Adds buttons to the row by copying the button prefab under this component's object and giving
 * the copy the tutorial window it stands for.
 */
#include "game/battle/control/windows/TutorialButtonsBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/control/windows/InBattleTutorialBtnBehaviour.h"

namespace GVLEngine::PlayState::Management::GUI {

FIELDS(TutorialButtonsBehaviour, tutorialButtonPrefab)

Ref<TutorialButtonsBehaviour> TutorialButtonsBehaviour::SharedInstance;

void TutorialButtonsBehaviour::OnWake() { BecomeShared(SharedInstance, this); }

void TutorialButtonsBehaviour::AddTutorialButton(Ref<SceneObject> tutorialWindowPrefab) {
    // The prefab must carry an InBattleTutorialBtnBehaviour, since the result of Get is used
    // unchecked.
    MakeCopy(tutorialButtonPrefab, object)->Get<InBattleTutorialBtnBehaviour>()->Init(tutorialWindowPrefab);
}

}  // namespace GVLEngine::PlayState::Management::GUI
