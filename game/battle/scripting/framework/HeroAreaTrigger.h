#pragma once
#include "engine/core/SceneObject.h"
#include "engine/physics/Collider.h"
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// Makes a kind of node know which heroes stand in its area, from its activation on.
template <class Node>
class WithHeroArea : public Node {
public:
    RefList<SceneObject> heroesStepin;

    void OnTriggerEnter2DEvent(Collider& other) override { OnTriggerStay2DEvent(other); }
    void OnTriggerStay2DEvent(Collider& other) override {
        if (other.object->Tag() == "Hero") heroesStepin.AddOnce(other.object);
    }
    void OnTriggerExit2DEvent(Collider& other) override { heroesStepin.Remove(other.object); }
};

class HeroAreaTrigger : public WithHeroArea<GameEventTrigger> {
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
