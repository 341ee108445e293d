#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct WeaponParameter;
}
namespace GVLEngine::Entity::Hero::Deprecated {
class HeroAI;
}

namespace GVLEngine::Entity::Hero::Weapon {

enum class ShotType { NONE, SELECTED_ENEMY, LINEAR_SHOT, BALLISTIC_SHOT, SECTORAL_SHOT, LINEAR_RUSH };

struct AttackParameters {
    std::string bulletTag;  // names the pool
    Ref<WeaponData> weaponData;
    Vector2 dir, start, end;
    float maxDist = 0;  // of a throw
    ShotType shotType{};
};

}  // namespace GVLEngine::Entity::Hero::Weapon

namespace GVLEngine::Entity::Hero::Weapon::Deprecated {

// Carries out the special attacks of an old hero.
class HeroShooterOld : public Component {
public:
    Ref<Hero::Deprecated::HeroAI> heroAI;

    AttackParameters attack;

    void SetAttackParameters(const AttackParameters& attackParameters) { attack = attackParameters; }
    // A weapon that the hero does not have fires nothing. The base weapon is selected again in any case.
    void SpecialAttackWithTargetingTool();

    int GetWeaponLvl(Ref<WeaponData> weapon) const;  // -1: it is not the hero's
    int GetActualWeaponLvl() const { return GetWeaponLvl(attack.weaponData); }
    void ShotABullet(Ref<SceneObject> firePoint, float rotation, Vector2 shootDir);
    RefList<SceneObject> SelectEnemiesInSector();  // obstacles don't shield them
    void DoShotLight();
    static void ShuffleArray(std::vector<Ref<SceneObject>>& list);  // none keeps its place
    DESCRIBED

private:
    const WeaponParameter& Row() const;
    Ref<SceneObject> FirePoint() const;
    void Fire();
    void ShootStraight();
    void Throw();
    void ShootSector();
    Routine ShotBulletsWithDuration(RefList<SceneObject> enemies);
    void Rush();
    Routine BodyLinearRush(Ref<WeaponData> weapon, Vector2 end);
};

}  // namespace GVLEngine::Entity::Hero::Weapon::Deprecated
