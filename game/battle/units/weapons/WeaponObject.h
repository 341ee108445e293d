#pragma once
#include "game/battle/Common.h"
#include "game/data/units/WeaponData.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}

namespace GVLEngine::Entity::Hero::Weapon {

class HeroShooter;

// One weapon of one hero: its level, reload, modifiers and aim. Values come from `Row()`, except those that equipment
// changes: reload, damage, after-damage and the critical values are those of `weaponData->lastParameter`.
struct WeaponObject : std::enable_shared_from_this<WeaponObject> {
    WeaponDefinition weaponDefinition{};
    Ref<WeaponData> weaponData;  // the hero's own copy
    Ref<SceneObject> firePoint;
    int weaponLvl = 1;
    float coolDownElapsed = 0;  // seconds since the last shot
    float delayModifier = 1;
    float coolDownMod = 1, damageMod = 1;
    std::string animationTriggerStr;
    Vector3 aimingDirection, aimingPoint;

    void SetWeaponData(Ref<WeaponData> data) { weaponData = data; }
    Ref<WeaponData> GetWeaponData() const { return weaponData; }
    void SetFirePoint(Ref<SceneObject> point) { firePoint = point; }
    Ref<SceneObject> GetFirePoint() const { return firePoint; }
    const WeaponParameter& Row() const;  // of its level
    ImpactType GetImpactType() const;
    float GetCoolDown() const;
    Ref<SceneObject> GetTargetingTool() const;
    Ref<SceneObject> GetShooter() const;
    float GetRange() const;  // world units
    float GetAoE() const;

    // ---- reload
    void Reload();  // once a frame
    bool IsReady() const;
    bool CheckIfCanAttack(Ref<HeroAIBehaviour> hero, bool isTalk = true);  // the hero says so when it can't
    void SetReadyToAttack();
    float GetCooldownFillAmount() const;  // 1 after a shot, 0 when ready
    int GetCooldownStatus() const;        // seconds left
    void SetCoolDownMod(float value) { coolDownMod /= value; }
    void ResetCoolDownMod(float value) { coolDownMod *= value; }
    void SetDamageMod(float value) { damageMod *= value; }
    void ResetDamageMod(float value) { damageMod /= value; }

    // ---- attack: the shot itself follows from the clip
    void PlayAttackAnimation(Ref<HeroAIBehaviour> hero, Vector3 direction);
    void SwitchIdleAndPlayAttackAnimation(Ref<HeroAIBehaviour> hero, Vector3 direction);
    // Nothing happens while it reloads. The shooter stands on the hero, as its child.
    void TryShotTarget(Ref<HeroAIBehaviour> hero, Vector3 target);
    void TryShotTarget(Ref<HeroAIBehaviour> hero, Vector3 target, Ref<SceneObject> targetEnemy);
    void TryShotDirection(Ref<HeroAIBehaviour> hero, Vector3 direction);

private:
    template <class Shoot>
    void TryShot(Ref<HeroAIBehaviour> hero, Shoot shoot);
};

}  // namespace GVLEngine::Entity::Hero::Weapon
