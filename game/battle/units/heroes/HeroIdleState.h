#pragma once
#include "game/battle/units/heroes/HeroStateBase.h"

namespace GVLEngine::Entity::Hero::States {

// Stands, and picks fights by itself.
class HeroIdleState : public HeroRadarState {
public:
    void OnEnter() override;
    void OnUpdate() override;
    void TryDoAction() override;
    DESCRIBED

private:
    bool isAtRest = false;
};

}  // namespace GVLEngine::Entity::Hero::States
