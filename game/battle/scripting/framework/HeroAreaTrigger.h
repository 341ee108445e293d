#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// A node that knows which heroes stand in its area, from its activation on.
class HeroAreaTrigger : public GameEventTrigger {
public:
    RefList<SceneObject> heroesStepin;

    void OnTriggerEnter2DEvent(Collider& other) override { OnTriggerStay2DEvent(other); }
    void OnTriggerStay2DEvent(Collider& other) override;
    void OnTriggerExit2DEvent(Collider& other) override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
