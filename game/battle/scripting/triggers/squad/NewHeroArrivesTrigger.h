#pragma once
#include "game/battle/scripting/cinematics/CutSceneTrigger.h"

namespace GVLEngine::PlayState::Events {

// Harper appears at her spot and comes running.
class NewHeroArrivesTrigger : public CutSceneTrigger {
public:
    Ref<SceneObject> positionWhereHeroIsRunningTr;

    void OnActivated() override;
    void CheckCompletion() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
