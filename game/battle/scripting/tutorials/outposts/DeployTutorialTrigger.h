#pragma once
#include "game/battle/scripting/tutorials/BattleLesson.h"

namespace GVLEngine::PlayState::Events {

// Marks the only place where the player may build, and ends a moment after building there has removed it.
class DeployTutorialTrigger : public BattleLesson {
public:
    Ref<SceneObject> deployPointPrefab;  // the mark
    Ref<SceneObject> deployPointTr;

    void CheckCompletion() override;
    DESCRIBED

private:
    void OnActivated() override;

    bool isEnding = false;
};

}  // namespace GVLEngine::PlayState::Events
