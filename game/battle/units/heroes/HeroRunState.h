/*
 * Declares the running state, a radar state because it can meet enemies on its way.
 */
#pragma once
#include "game/battle/units/heroes/HeroStateBase.h"

namespace GVLEngine::Entity::Hero::States {

class HeroRunState : public HeroRadarState {
public:
    void OnEnter() override;
    void OnUpdate() override;
    void OnExit() override;
    void TryDoAction() override;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::States
