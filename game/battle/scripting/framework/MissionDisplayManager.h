#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Utils {
class GameEventTrigger;
}

namespace GVLEngine::PlayState::Events {

// The list of objectives: a row for each active node that has a task to tell.
class MissionDisplayManager : public Component {
public:
    Ref<SceneObject> missionDisplayListContainerRef;
    Ref<SceneObject> missionDisplayListElementPrefab;
    RefList<SceneObject> objectiveList;  // the rows that are still open
    Ref<AnimationMachine> animator;

    void OnFirstFrame() override;
    void TryAddNewObjective(Ref<Utils::GameEventTrigger> trigger);
    void RemoveObjective(Ref<SceneObject> row) { objectiveList.Remove(row); }
    void ShowObjectives();
    void Hide();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
