#pragma once
#include "game/battle/units/heroes/HeroStateBase.h"

namespace GVLEngine::Entity::Hero::States {

class HeroAttackBaseState : public HeroStateBase {
public:
    Ref<SceneObject> targetEnemy;  // a zombie or a destructible object
    Vector3 targetPosition;        // where it was when the state began
    Ref<AnimationMachine> animatorRef;

    void OnEnter() override;
    void OnUpdate() override;
    bool ExitToRunState();  // false when it has nowhere to go
    void TryShot();
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::States
