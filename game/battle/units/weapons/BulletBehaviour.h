#pragma once
#include "game/battle/units/weapons/ShotResolver.h"

namespace GVLEngine::Entity::Hero::Weapon {

class HeroShooter;

// A projectile on its way. It carries the values of its shot and applies them where it lands, or on what it meets.
class BulletBehaviour : public Component {
public:
    Ref<SceneObject> hitEffect;         // its tag names the pool, as for the next two
    Ref<SceneObject> postEffectAreaGO;  // burning ground
    bool allowRotate = false;           // turned along its flight
    bool leaveSmoke = false;
    float smokeTimeInterval = 0.2f, smokeTimeElapsed = 0;
    Ref<SceneObject> smokePrefab;

    Shared<WeaponObject> weaponObject;
    Ref<WeaponData> weaponData;
    int weaponLvl = 1;
    int totalCollisions = 0, amountOfCollisions = 1;  // entered so far; how many it may enter
    DamageType damageType{};
    float calculatedDamage = 0;
    float critChance = 0, critDamageModifier = 0, missChance = 0;
    int aoe = 0;  // pixels
    DamageType postAttackDamageType{};
    float postAttack = 0, postAttackReloadTime = 0, postAttackDuration = 0;
    float attackMultiplier = 1, missChanceMultiplier = 1;
    int healValue = 0;
    Ref<Collider> collider2D;  // entered last
    std::vector<float> damageList;
    Ref<HeroShooter> shooterRef;
    int teamMoraleLvl = 0;
    float brillianceFactor = 1;
    ShotResolver shot;  // the firing hero may be dead by now
    int flight = 0;     // counts its throws; a throw ends when the bullet has gone back to its pool

    void OnFrame() override;
    void OnDisable() override;
    void OnAreaEnter(Collider& other) override;

    void SetBulletData(Shared<WeaponObject> weapon, Vector3 direction, Ref<HeroShooter> shooter);
    void Explode(Ref<SceneObject> target);
    void Explode();
    void KillLater();
    void Kill();
    std::vector<float> GetDistances(std::span<Ref<Collider>> colliders);  // sorts them as well
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::Weapon
