/*
 * Runs an info button whose label and use are tied to the mission: a click sets a flag in
 * MapDataManager, and every such button reads that flag each frame to decide on its label.
 */
#include "game/battle/control/windows/InBattleTutorialBtnBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/scripting/framework/MapDataManager.h"

namespace GVLEngine::PlayState::Management::GUI {

FIELDS(InBattleTutorialBtnBehaviour, tapHereLabelGO, animator)
OPERATIONS(InBattleTutorialBtnBehaviour, PointerDown, PointerClick)

void InBattleTutorialBtnBehaviour::Init(Ref<SceneObject> windowPrefab) {
    tutorialWindowPrefab = windowPrefab;
    ShowLabel();
}

void InBattleTutorialBtnBehaviour::ShowLabel() {
    const Ref<MapDataManager> mission = MapDataManager::SharedInstance;
    // The flag belongs to the mission, so using one button also removes the label of the others on
    // their next frame. Without a mission the label stays on.
    if (mission && mission->hasInfoBtnTutorialized) Destroy(tapHereLabelGO);
    else SetActive(tapHereLabelGO, true);
}

void InBattleTutorialBtnBehaviour::PointerDown() { Events::ClickManager::ClaimTouch(); }

void InBattleTutorialBtnBehaviour::PointerClick() {
    if (MapDataManager::SharedInstance) MapDataManager::SharedInstance->hasInfoBtnTutorialized = true;
    // Without a prefab no window opens, but the button still counts as used and plays its "Delete"
    // trigger.
    if (tutorialWindowPrefab) MakeCopy(tutorialWindowPrefab, GUIManager::SharedInstance->windows);
    animator->SetTrigger("Delete");
}

}  // namespace GVLEngine::PlayState::Management::GUI
