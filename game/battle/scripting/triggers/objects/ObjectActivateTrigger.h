/*
 * A node that switches one scene object on; the reference may be left empty.
 */
#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

class ObjectActivateTrigger : public GameEventTrigger {
public:
    Ref<SceneObject> objectToActivate;

    void OnActivated() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
