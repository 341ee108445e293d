#pragma once
#include "engine/core/SceneObject.h"

namespace engine {

// Where the object's path agent is to go: to a scene object, also while that moves.
class DestinationSetter : public Component {
public:
    // None, or the object itself: the agent drops its path and stands still.
    void SetTarget(Ref<SceneObject> target);

    DESCRIBED
};

}  // namespace engine
