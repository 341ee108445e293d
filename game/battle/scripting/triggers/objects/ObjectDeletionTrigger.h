#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// Removes objects; the ground that they blocked can be walked in the same frame.
class ObjectDeletionTrigger : public GameEventTrigger {
public:
    std::vector<Ref<SceneObject>> eventObjectsToDelete;

    void CheckCompletion() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
