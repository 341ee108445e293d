#pragma once
#include "game/battle/units/weapons/ShotResolver.h"

namespace GVLEngine::Entity::Tools {
enum class EffectType;
}

namespace GVLEngine::Entity::Hero::Weapon {

// Carries out one attack: the weapon makes it, it does what the weapon's impact type says, and removes itself. It
// stands on its hero.
class HeroShooter : public Component {
public:
    Ref<HeroAIBehaviour> ai;
    Shared<WeaponObject> weaponObject;
    Vector3 target;
    Ref<SceneObject> targetEnemy;
    Vector3 targetEnemyPos;  // when the shot was fired
    ShotResolver shot;       // set by the base's `Shot`, which every shooter calls first
    std::vector<float> damageList;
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

protected:
    Vector3 FirePosition() const;
    void ShowShot(Vector2 direction);  // the weapon's `effectPrefab`, which is drawn as flying to the right

    // A timed effect that helps heroes.
    struct Help {
        const char* pooledEffect;
        EffectType type;
        float duration;
        float strength = 1;
        bool isForMechanics = true;
    };
    void HelpHero(Ref<HeroAIBehaviour> hero, const Help& help);
    void HelpHeroesAround(Vector2 centre, const Help& help);
};

}  // namespace GVLEngine::Entity::Hero::Weapon
