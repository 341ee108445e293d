#pragma once
#include "game/battle/Common.h"

#include <functional>

namespace GVLEngine::Entity::Hero {

class HeroAIBehaviour;

// Passes the shot event of an attack clip to the attack state that runs.
class HeroBodyOnAnimationEvent : public Component {
public:
    Ref<HeroAIBehaviour> heroAI;
    std::function<void()> onShoot;

    void OnEvent();
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero
