#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Enemy {

class EnemyAIBehaviour;

enum class EnemyDeathType {
    SIMPLE,
    BOOMER,    // a blast that hits the squad
    AOE_BURN,  // leaves burning ground
};

// A zombie's end: what it leaves, and who earns what.
class EnemyDeathBehaviour : public Component {
public:
    Ref<SceneObject> deathAnimationPrefab;  // else a pooled one is shown
    Ref<SceneObject> bloodSplatterPrefab;   // its tag names the pool
    EnemyDeathType enemyDeathType{};
    Ref<SceneObject> boomerFlashPrefab, burnAreaPrefab;
    Ref<EnemyAIBehaviour> enemyAIBehaviour;
    bool isDieProcessStarted = false;  // or its transformation

    void OnWake() override;
    void Bind(Ref<EnemyData> definition) { boundEnemyData = definition; }  // without an `EnemyAIBehaviour`
    void Die(Ref<HeroData> attackerHero, Ref<WeaponData> weaponData);

    // The attack clip shows it; an event of the clip finishes it.
    void TransformIntoEnemy();
    void FinishTransformation();    // the next zombie is there
    void CutTransformationShort();  // then it can begin again

    void DoDeathEffect();
    void TryCalculateKillTypeTasks(Ref<HeroData> attackerHero, Ref<WeaponData> weaponData);
    DESCRIBED

private:
    Ref<EnemyData> Kind() const;
    void LeaveHitEffects();
    void EarnSpirit();
    void ShowSpirit(const std::string& text, const std::string& additional) const;
    void TryCalculateAchievements();
    bool TryShowOwnDeathAnimation();
    void Remove();

    Ref<EnemyData> boundEnemyData;
    bool isTransforming = false;
    Ref<HeroData> killer;  // took its last hit points meanwhile
    Ref<WeaponData> killersWeapon;
    bool isCounted = false;  // its spirit and achievements
};

}  // namespace GVLEngine::Entity::Enemy
