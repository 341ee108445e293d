/*
 * Builds the rows of the objective list from triggers and shows or hides them together. Each new
 * row is linked to its trigger's object, and from then on decides by itself when to leave
 * objectiveList.
 */
#include "game/battle/scripting/framework/MissionDisplayManager.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/scripting/framework/GameEventTrigger.h"
#include "game/battle/scripting/framework/MissionDisplayListElement.h"

namespace GVLEngine::PlayState::Events {

FIELDS(MissionDisplayManager, missionDisplayListContainerRef, missionDisplayListElementPrefab)
OPERATIONS(MissionDisplayManager, ShowObjectives, Hide)

void MissionDisplayManager::OnFirstFrame() { animator = Get<AnimationMachine>(); }

void MissionDisplayManager::TryAddNewObjective(Ref<GameEventTrigger> trigger) {
    const Ref<SceneObject> row = MakeCopy(missionDisplayListElementPrefab, missionDisplayListContainerRef);
    row->GetInChildren<Text>()->text = trigger->taskDescription;
    // Without this link the row would find no object in its next frame and tick itself off at
    // once.
    row->Get<MissionDisplayListElement>()->LinkCheckPoint(trigger->object);
    objectiveList.Add(row);
}

void MissionDisplayManager::ShowObjectives() {
    for (const Ref<SceneObject> row : objectiveList) row->SetActive(true);
}

void MissionDisplayManager::Hide() {
    // Completed rows have left the list already, so they get no second clip here.
    for (const Ref<SceneObject> row : objectiveList) row->Get<MissionDisplayListElement>()->Hide();
    if (animator) animator->SetTrigger("Hide");
}

}  // namespace GVLEngine::PlayState::Events
