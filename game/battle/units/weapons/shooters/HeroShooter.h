#pragma once
#include "game/battle/units/weapons/ShotResolver.h"

namespace GVLEngine::Entity::Hero::Weapon {

// Carries out one attack: the weapon makes it, it does what the weapon's impact type says, and removes itself.
class HeroShooter : public Component {
public:
    Ref<HeroAIBehaviour> ai;
    Shared<WeaponObject> weaponObject;
    Vector3 target;
    Ref<SceneObject> targetEnemy;
    Vector3 targetEnemyPos;  // when the shot was fired
    std::vector<float> damageList;
    int teamMoraleLvl = 0;  // row of the morale table
    float brillianceFactor = 1;
    int totalCollisions = 0, amountOfCollisions = 0;

    virtual void Shot();
    virtual void Shot(Vector2 direction);
    virtual void DoShotLight();
    virtual void OnSingleDamage() {}
    virtual void OnAreaDamage() {}
    virtual void OnSingleShield() {}
    virtual void OnAreaShield() {}
    virtual void OnSingleHeal() {}
    virtual void OnAreaHeal() {}
    virtual void OnSingleStun() {}
    virtual void OnAreaStun() {}
    virtual void OnAreaDamageMultiplier() {}
    virtual void OnAreaMechanicMultiplier() {}

    void SetWeaponObject(Shared<WeaponObject> weapon) { weaponObject = weapon; }
    const std::vector<float>& GetDamageList() const { return damageList; }
    void SetTarget(Vector3 point) { target = point; }
    void SetTargetEnemy(Ref<SceneObject> enemy);
    Ref<HeroAIBehaviour> GetAI();
    void OnFinishShooting();
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::Weapon
