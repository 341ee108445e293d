#pragma once
#include "game/battle/units/weapons/ShotResolver.h"

namespace GVLEngine::Entity::Hero::Weapon {

// A projectile on its way. It carries the values of its shot and applies them where it lands. One whose template
// has a trigger area also hits what it meets.
class BulletBehaviour : public Component {
public:
    Ref<SceneObject> hitEffect;         // its tag names the pool, as for the next two
    Ref<SceneObject> postEffectAreaGO;  // burning ground
    Ref<SceneObject> smokePrefab;
    bool allowRotate = false;  // turned along its flight
    bool leaveSmoke = false;
    float smokeTimeInterval = 0.2f, smokeTimeElapsed = 0;

    ShotResolver shot;  // the firing hero may be dead by now
    float calculatedDamage = 0;
    int totalCollisions = 0, amountOfCollisions = 1;  // entered so far; how many it may enter
    std::vector<float> damageList;                    // for those that it goes through; empty until it hits one
    Ref<Collider> collider2D;                         // the hit box entered last
    int flight = 0;  // counts its throws; what was begun for one ends when the bullet goes back to its pool

    void OnFrame() override;
    void OnDisable() override { ++flight; }
    void OnAreaEnter(Collider& other) override;

    void SetBulletData(const ShotResolver& firedShot);
    void Explode(Ref<SceneObject> target);
    void Explode();
    void KillLater();
    void Kill();
    std::vector<float> GetDistances(std::span<Ref<Collider>> colliders);  // sorts them as well
    DESCRIBED

private:
    void HitSingle(Ref<SceneObject> unit);
    void HitAreaAround(Ref<SceneObject> unit);
    void ExplodeArea();
    void HealHeroes();
    void ProtectHeroesFromPoison();
    void LeaveBurningGround();
    void ShowBlast();
    void ShowHitEffect();
    void Play(Ref<Sound> sound);  // here
};

}  // namespace GVLEngine::Entity::Hero::Weapon
