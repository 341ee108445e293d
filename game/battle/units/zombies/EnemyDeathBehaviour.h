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
    bool isDieProcessStarted = false;

    void OnFirstFrame() override;
    void Die(Ref<HeroData> attackerHero, Ref<WeaponData> weaponData);
    void TransformIntoEnemy();  // begins it; an event of the attack clip ends it
    void DoDeathEffect();
    void TryCalculateKillTypeTasks(Ref<HeroData> attackerHero, Ref<WeaponData> weaponData);
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Enemy
