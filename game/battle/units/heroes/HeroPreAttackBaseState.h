#pragma once
#include "game/battle/units/heroes/HeroStateBase.h"

namespace GVLEngine::Entity::Hero::States {

// Between two base attacks.
class HeroPreAttackBaseState : public HeroStateBase {
public:
    void OnEnter() override;
    void OnUpdate() override;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::States
