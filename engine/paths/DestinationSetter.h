#pragma once
#include "engine/core/SceneObject.h"

namespace engine {

// Where the object's path agent is to go: to a scene object, also while that moves.
class DestinationSetter : public Component {
public:
    Ref<SceneObject> Target() const;
    // None: the agent drops its path and stands still. Itself: it stands.
    void SetTarget(Ref<SceneObject> target);

    DESCRIBED
};

}  // namespace engine
