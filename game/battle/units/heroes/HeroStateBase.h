#pragma once
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/movement/UnitState.h"

namespace GVLEngine::Entity::Hero::States {

// A state of a hero's body.
class HeroStateBase : public Tools::UnitState<HeroAIBehaviour> {
public:
    float moveAngle = 0;  // of the last walk, from the x axis, 0 to 180
    DESCRIBED

protected:
    static constexpr float walks = 0.1f;  // the square of the speed from which on it counts as walking

    void UpdateStanding();  // an order given meanwhile waits, so that the hero doesn't slide along
    // Ends its order, unless it is about to follow it: an order of this very frame.
    void Stand();
    // Where its path agent wants to go somewhere. False when it doesn't: then an order has got as far as it can, and
    // ends, so that it isn't taken up again when a wall falls.
    bool TryRun(float squaredSpeed = walks);
    const char* RunTrigger() const;  // of the last walk
    bool IsAiming();  // then the player turns it
    void Face(Ref<SceneObject> other);  // at rest there is none
    Ref<SceneObject> FindEnemyInRange();  // of the base weapon
    Ref<SceneObject> FindVictim();        // the same, or the object that all are destroying
};

// One that looks for zombies from time to time, and acts on what it has found.
class HeroRadarState : public HeroStateBase {
public:
    Ref<SceneObject> enemyInRange;       // found by the last sweep within the base weapon's range
    Ref<SceneObject> enemyInChaseRange;  // chosen to be chased
    float radarUpdateInterval = 0.5f, radarElapsed = 0;  // seconds of game time
    DESCRIBED

protected:
    virtual void TryDoAction() = 0;
    void LookAround();  // once a frame
    void Chase(float reach, bool letsItWait);
    bool IsMelee();
};

}  // namespace GVLEngine::Entity::Hero::States
