/*
 * Declares the working state, a radar state so that the mechanic can leave its work to fight.
 */
#pragma once
#include "game/battle/units/heroes/HeroStateBase.h"

namespace GVLEngine::Entity::Hero::States {

// The mechanic at work.
class HeroWorkingState : public HeroRadarState {
public:
    void OnEnter() override;
    void OnUpdate() override;
    void TryDoAction() override;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::States
