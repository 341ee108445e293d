#pragma once
#include "game/battle/objects/common/LoopSound.h"
#include "game/legacy/units/RoutineMachine.h"

namespace GVLEngine {
class InteractiveTurretBehaviour;
}
namespace GVLEngine::Entity::Deprecated {
class HelperAI;
}

namespace GVLEngine::Entity::Hero::Deprecated {

using namespace Entity::Deprecated;
class HeroAI;

enum class HERO_STATE {
    IDLE, MOVE, MOVE_TO_USE_OBJECT, MOVE_TO_TAKE_SUPPLY, MOVE_TO_ENEMY, TARGETING, ATTACK_BASE, ATTACK_SPECIAL1,
    ATTACK_SPECIAL2, SIT_IN_TURRET, USE, CINEMATIC_IDLE,
};

// An old hero follows its orders, and without any fights what its radar finds.
class HeroFSM : public RoutineMachine<HERO_STATE> {
public:
    Ref<HeroAI> heroAI;
    Ref<HelperAI> helperAI;

    void OnFirstFrame() override;
    void OnDisable() override { footsteps.Stop(); }

    void SetHelper(Ref<HelperAI> helper) { helperAI = helper; }
    void UpdateRadar() override;
    DESCRIBED

private:
    Routine RoutineOf(HERO_STATE state) override;
    Routine Idle();
    Routine Move();
    Routine MoveToUseObject();
    Routine MoveToTakeSupply();
    Routine MoveToEnemy();
    Routine AttackBase();
    Routine SitInTurret();

    // True when an order has changed the state. `goal`: the object that the running state walks to.
    bool FollowOrder(Ref<SceneObject> goal = nullptr);
    void SetOut();

    LoopSound footsteps;
    Ref<InteractiveTurretBehaviour> turret;  // the one that it sits in
};

class HeroPathFinderBehaviour : public PathFinderBehaviour {
public:
    Ref<HeroFSM> heroFSM;
    Ref<HeroAI> heroAI;

    void InitEntityParameters() override;
    void SetFSMToIDLE() override { heroFSM->states = HERO_STATE::IDLE; }
    void SetEntityDirectionX(float direction) override;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::Deprecated
