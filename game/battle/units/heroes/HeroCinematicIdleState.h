#pragma once
#include "game/battle/units/heroes/HeroStateBase.h"

namespace GVLEngine::Entity::Hero::States {

// Stands and does nothing, whoever is near.
class HeroCinematicIdleState : public HeroStateBase {
public:
    void OnUpdate() override { UpdateStanding(); }
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::States
