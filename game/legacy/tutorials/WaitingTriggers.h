#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine {
class CrateBehaviour;
}
namespace GVLEngine::Entity::Deprecated {
class BarricadeBehaviour;
}

namespace GVLEngine::PlayState::Events::Deprecated {

// Waits until all its barricades stand at the same time.
class BarricadeCompletionTrigger : public GameEventTrigger {
public:
    std::vector<Ref<Entity::Deprecated::BarricadeBehaviour>> barricadeList;
    Ref<SceneObject> waveToDeleteOnCompletion;

    void CheckCompletion() override;
    void Complete() override;
    DESCRIBED
};

// Waits until its crate is open.
class CrateOpenTutorialTrigger : public GameEventTrigger {
public:
    Ref<CrateBehaviour> crateBehaviour;
    Ref<SceneObject> sensorArea;

    void CheckVisibility() override;
    void CheckCompletion() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events::Deprecated
