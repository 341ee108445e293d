#pragma once
#include "game/battle/objects/deployables/Turret.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}

namespace GVLEngine {

// A gun that shoots while a hero sits in it. It counts frames, so the speed of the game means nothing to it.
class InteractiveTurretBehaviour : public Component, public HeatGauge, public TurretSounds {
public:
    TURRET_STATE states = TURRET_STATE::LAY;
    float range = 0;  // pixels
    int damage = 0;
    Ref<AnimationMachine> animator, turretAnimator;  // of the body and of the gun
    Ref<SceneObject> uiIcon, leaveButton, turretRef;

    Ref<SceneObject> targetEnemy, user;
    Ref<Entity::Hero::HeroAIBehaviour> userHeroAI;
    bool isCleared = false;

    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDisable() override { Silence(); }

    bool CheckIfEmpty() const { return states == TURRET_STATE::LAY && !user; }
    void TryUse(Ref<SceneObject> newUser);
    void InitTurret();             // the hero has climbed in
    void TryClear(bool isForced);  // the caller lets the hero out
    Ref<SceneObject> FindClosestEnemy(float min, float max) const;
    DESCRIBED

private:
    void CoolOffUnmanned();
    void LookForTarget();
    void Shoot();
    void CoolDown();
};

}  // namespace GVLEngine
