#pragma once
#include "game/battle/units/heroes/HeroStateBase.h"

namespace GVLEngine::Entity::Hero::States {

class HeroCinematicIdleState : public HeroStateBase {
public:
    void OnEnter() override;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::States
