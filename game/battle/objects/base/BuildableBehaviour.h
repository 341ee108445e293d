#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Utils {
class GameEventStatus;
}

namespace GVLEngine::Entity::Buildables {

enum class BUILDABLE_STATE { WAIT_FOR_APPEAR, BLUEPRINT, CONSTRUCTED };

// A structure that appears as a blueprint when the mission says so, and that heroes then build.
class BuildableBehaviour : public Component {
public:
    BUILDABLE_STATE states = BUILDABLE_STATE::BLUEPRINT;
    Ref<Utils::GameEventStatus> eventStatus;  // lets the blueprint appear
    float timeNeedToOpen = 10, openTimeElapsed = 0;
    Ref<SceneObject> body, UI, clickable, obstacle, buildingAreaGO;

    virtual void Init() {}
    virtual void Build() {}
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Buildables
