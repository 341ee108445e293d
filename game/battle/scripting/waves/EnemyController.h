#pragma once
#include "game/battle/Common.h"

#include <list>
#include <memory_resource>

namespace GVLEngine::Entity::Enemy {
class EnemyAIBehaviour;
}
namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}

namespace GVLEngine::PlayState::Management {

struct ControlledEnemyObject {
    Ref<SceneObject> GO;
    Ref<Entity::Enemy::EnemyAIBehaviour> ai;
    std::optional<bool> isShown;  // by the fog of war, which passes over a whole crowd several times a second
    DESCRIBED
};

// The zombies in play.
class EnemyController : public Component {
    std::pmr::unsynchronized_pool_resource listMemory;  // keeps the entries together: they are walked in every frame

public:
    static constexpr int order = -100;  // it counts the placed zombies before they take their values
    static Ref<EnemyController> SharedInstance;

    Ref<SceneObject> enemyInfoWindowPrefab;
    // As they came: inactive ones too, and one entry for each time a zombie was registered. Zombies may die and appear
    // while it is walked, since the dead leave it only at the end of the frame; until then their `GO` tests as absent.
    std::pmr::list<ControlledEnemyObject> enemyList{&listMemory};
    std::vector<Ref<Data::EnemyData>> enemiesWaitingForCheck;  // kinds that the player has not read about yet
    bool cutieMode = false;                                    // their blows are only heard; who bursts still hurts
    bool areFrozen = false;  // for a cinematic; those who come meanwhile walk, but nobody could defend himself

    void OnWake() override;
    void OnFirstFrame() override;
    void OnLateFrame() override;

    void AddEnemyToScene(Ref<SceneObject> enemy);
    void KillEnemy(Ref<SceneObject> enemy);
    void TryAddEnemyToZombiepedia(Ref<Entity::Enemy::EnemyAIBehaviour> ai);

    // ---- for the fog of war
    bool AreThereHeroSeenThisEnemy(Ref<SceneObject> enemy) const;
    bool AreThereStaticVisionSeenThisEnemy(Ref<SceneObject> enemy) const;
    void ShowEnemy(Ref<SceneObject> enemy);
    void HideEnemy(Ref<SceneObject> enemy);

    // ---- all at once
    void SwitchEnemiesToCinematicState() { SetAllPaused(areFrozen = true); }
    void EnemiesLeaveTheCinematicState() { SetAllPaused(areFrozen = false); }
    void SwitchEnemiesIntoCuties() { cutieMode = true; }
    bool AreHarmless() const { return cutieMode || areFrozen; }
    void SetAllEnemiesUnTargeted();

    // ---- who fights whom
    bool AreThereEnemyAttackingTheBus() const;
    bool AreThereEnemyAttackedByThisHero(Ref<SceneObject> heroGO) const;  // at close range
    bool IsThisHeroAttackedByAnEnemy(Ref<Entity::Hero::HeroAIBehaviour> heroAIBehavior) const;
    bool AreThereEnemyChasingThisHero(Ref<SceneObject> heroGO) const;
    RefList<SceneObject> GetEnemiesInRange(Vector2 position, float radius) const;
    DESCRIBED

private:
    void Register(Ref<SceneObject> enemy);
    void SetAllPaused(bool paused);
};

}  // namespace GVLEngine::PlayState::Management
