/*
 * Common ground for numbered waves that wait while the node is paused. A derived class overrides
 * CallNextWave() and can use CountDown() to wait, Send() to bring in a zombie and FinishWave() to
 * move on, which raises the number and calls CallNextWave() again.
 */
#include "game/battle/scripting/waves/EnemyWaves.h"

#include "engine/data/Fields.h"
#include "game/battle/scripting/enemies/Spawning.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Entity::Enemy::EnemyAIBehaviour;
using Entity::Enemy::EnemyStrategy;

FIELDS(SpawnerGroup, spawnerList)
DERIVED_FIELDS(EnemyWaves, WaveTrigger, fixTargetForPassives)

void EnemyWaves::OnActivated() {
    if (!IsPaused()) CallNextWave();
}

void EnemyWaves::Complete() {
    RemoveCountdownMarker();
    GameEventTrigger::Complete();
}

Routine EnemyWaves::WhilePaused() {
    while (IsPaused()) co_await NextFrame();
}

Routine EnemyWaves::CountDown(float seconds) {
    co_await WhilePaused();
    // The pause is not looked at during these seconds. In a count of 10, a pause from second 3 to
    // 6 adds nothing, while one that still holds at the end delays the return.
    co_await Seconds(seconds);
    co_await WhilePaused();
}

Routine EnemyWaves::FinishWave() {
    co_await WhilePaused();
    RemoveCountdownMarker();
    // Raised before the call, so that CallNextWave() sees the new number.
    ++currentWaveID;
    CallNextWave();
}

Ref<SceneObject> EnemyWaves::Send(Ref<SceneObject> enemyType, Vector3 position, int level, bool autoTarget,
                                  EnemyStrategy strategy) {
    const Ref<EnemyAIBehaviour> enemy = MakeEnemy(enemyType);
    // Target and strategy are set before ReleaseEnemy(). A kind with a fixed target ignores both
    // arguments.
    if (enemy->hasFixTarget) {
        enemy->strategy = EnemyStrategy::POSITION_AND_TRANSFORM;
        enemy->fixTargetObjectGO = fixTargetForPassives;
    } else {
        enemy->strategy = strategy;
        enemy->autoTargetOnStart = autoTarget;
    }
    ReleaseEnemy(enemy, position, level);
    return enemy->object;
}

}  // namespace GVLEngine::PlayState::Events
