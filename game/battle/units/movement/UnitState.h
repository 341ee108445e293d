#pragma once
#include "engine/animation/StateBehaviour.h"
#include "engine/core/SceneObject.h"
#include "game/battle/Common.h"

namespace GVLEngine {
class PausableObject;
}

namespace GVLEngine::Entity::Tools {

// While the flag is set, animation and walk stand still.
void FollowPauseFlag(AnimationMachine& machine, Ref<PausableObject> flag, Ref<PathAgent> agent);

// A state of the body of a unit. Derived ones call this update where they need the pause.
template <class Unit>
class UnitState : public engine::StateBehaviour {
public:
    Ref<Unit> ai;

    Ref<Unit> GetAI() {
        if (!ai) ai = object->GetInParents<Unit>();
        return ai;
    }
    void OnUpdate() override {
        if (GetAI()) FollowPauseFlag(*machine, ai->GetPausableObject(), ai->GetAIPath());
    }
};

}  // namespace GVLEngine::Entity::Tools
