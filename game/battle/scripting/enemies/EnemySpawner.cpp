/*
 * Makes a spawner's zombies on its first frame, switched off, and releases them one after another
 * once LetsSpawn is called. That call also starts the check inherited from GroupListener, which
 * raises isGroupEliminated when the pooled references have all gone empty.
 */
#include "game/battle/scripting/enemies/EnemySpawner.h"

#include "engine/content/Findings.h"
#include "engine/data/Fields.h"
#include "game/battle/scripting/enemies/Spawning.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Entity::Enemy::EnemyAIBehaviour;

DERIVED_FIELDS(EnemySpawner, GroupListener, amountToPool, enemyToPool, spawnDelay, spawnPoints,
               automaticTargetSelection)

static const engine::ComponentCheck<EnemySpawner> check([](const EnemySpawner& spawner, engine::Findings& findings) {
    if (spawner.amountToPool > 0) CheckEnemyType(spawner.enemyToPool, "enemyToPool", spawner, findings);
});

// Leaves out the base version, which would listen at once; here listening begins in LetsSpawn.
void EnemySpawner::OnFirstFrame() {
    for (int made = 0; made < amountToPool; ++made) {
        pooledEnemies.push_back(MakeEnemy(enemyToPool));
        if (automaticTargetSelection) pooledEnemies.back()->autoTargetOnStart = true;
    }
}

void EnemySpawner::LetsSpawn() {
    StartRoutine(Releasing());
    Listen();
}

Routine EnemySpawner::Releasing() {
    // The loop is suspended inside the vector, so pooledEnemies must not change size while it
    // runs. With 3 zombies and a delay of 0.5 they come out at about 0, 0.5 and 1 second.
    for (const Ref<EnemyAIBehaviour>& enemy : pooledEnemies) {
        if (enemy) ReleaseEnemy(enemy, AnySpawnPoint(spawnPoints, *this), 1);
        co_await Seconds(spawnDelay);
    }
}

bool EnemySpawner::DoAllPass() const {
    return std::ranges::all_of(pooledEnemies, [](Ref<EnemyAIBehaviour> enemy) { return !enemy; });
}

void StartAll(const EnemySpawners& spawners) {
    for (const Ref<EnemySpawner>& spawner : spawners)
        if (spawner) spawner->LetsSpawn();
}

bool AreAllEliminated(const EnemySpawners& spawners) {
    // A spawner that is gone counts as eliminated, and an empty list passes.
    return std::ranges::all_of(spawners, [](Ref<EnemySpawner> one) { return !one || one->isGroupEliminated; });
}

void KillAll(const EnemySpawners& spawners) {
    for (const Ref<EnemySpawner>& spawner : spawners)
        if (spawner) spawner->Kill();
}

}  // namespace GVLEngine::PlayState::Events
