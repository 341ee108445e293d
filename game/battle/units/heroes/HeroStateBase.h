#pragma once
#include "game/battle/units/UnitState.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::Entity::Hero::States {

// A state of a hero's body.
class HeroStateBase : public Tools::UnitState<HeroAIBehaviour> {
public:
    DESCRIBED

protected:
    float WalkingDirection();    // degrees from the x axis, 0 to 180
    void SetRunTrigger(float angle);
};

// One that looks for zombies from time to time.
class HeroRadarState : public HeroStateBase {
public:
    Ref<SceneObject> enemyInRange;       // found by the last sweep within the base weapon's range
    Ref<SceneObject> enemyInChaseRange;  // chosen to be chased
    float radarUpdateInterval = 0.5f, radarElapsed = 0;  // seconds of game time
    float moveAngle = 0;
    DESCRIBED

protected:
    void SweepWhenDue();
};

}  // namespace GVLEngine::Entity::Hero::States
