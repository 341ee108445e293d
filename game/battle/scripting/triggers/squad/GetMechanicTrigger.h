#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// The mechanic, who has been waiting, joins the squad.
class GetMechanicTrigger : public GameEventTrigger {
public:
    Ref<SceneObject> objectToActivate;

    void OnActivated() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
