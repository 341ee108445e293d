#pragma once
#include "game/battle/scripting/enemies/GroupListener.h"

namespace GVLEngine::Entity::Enemy {
class EnemyAIBehaviour;
}

namespace GVLEngine::PlayState::Events {

// Holds a number of zombies of one kind ready, lets them out one by one, and tells when all of them are gone.
class EnemySpawner : public GroupListener {
public:
    static constexpr int order = -50;  // after the registry, and before any node can start it

    int amountToPool = 0;
    Ref<SceneObject> enemyToPool;
    float spawnDelay = 0.5f;
    bool isGroupEliminated = false;
    std::vector<Ref<SceneObject>> spawnPoints;  // none: at the spawner
    bool automaticTargetSelection = false;

    void OnFirstFrame() override;

    void LetsSpawn();
    void Kill() { Destroy(object); }  // its zombies stay
    DESCRIBED

private:
    Routine Releasing();
    bool IsEmpty() const override { return pooledEnemies.empty(); }
    bool DoAllPass() const override;
    void Raise() override { isGroupEliminated = true; }

    std::vector<Ref<Entity::Enemy::EnemyAIBehaviour>> pooledEnemies;
};

using EnemySpawners = std::vector<Ref<EnemySpawner>>;
void StartAll(const EnemySpawners& spawners);
bool AreAllEliminated(const EnemySpawners& spawners);
void KillAll(const EnemySpawners& spawners);

}  // namespace GVLEngine::PlayState::Events
