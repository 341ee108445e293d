/*
 * Small mission nodes that act on zombies or wait for them. Two do their work in OnActivated, the
 * others test a condition in CheckCompletion each frame until it holds.
 */
#include "game/battle/scripting/enemies/EnemyTriggers.h"

#include "engine/data/Fields.h"
#include "game/battle/Lookup.h"
#include "game/battle/scripting/enemies/EnemyGroupBehaviour.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Entity::Enemy::EnemyAIBehaviour;

DERIVED_FIELDS(EnemyStrategyChangeTrigger, GameEventTrigger, enemyAI)
DERIVED_FIELDS(EnemyHPCheckerTrigger, GameEventTrigger, enemyAIBehaviour, isSpecificChecker, specificPercentage)
DERIVED_FIELDS(WaitingForKillEnemiesTrigger, GameEventTrigger, enemyList)
DERIVED_FIELDS(WaitingForKillAllEnemiesTrigger, WaitingForKillEnemiesTrigger)
DERIVED_FIELDS(EliminateEnemyGroupTrigger, GameEventTrigger, enemyGroupBehaviour)

void EnemyStrategyChangeTrigger::OnActivated() {
    // Without a zombie there is nothing to turn, but the node still completes, so the script goes
    // on.
    if (enemyAI) enemyAI->strategy = Entity::Enemy::EnemyStrategy::DESTROY_PLAYER_BASE;
    Complete();
}

void EnemyHPCheckerTrigger::CheckCompletion() {
    // The last known values also serve for a zombie that died before this check.
    const EnemyAIBehaviour* enemy = LastKnown(enemyAIBehaviour);
    if (!enemy || enemy->stamina == enemy->maxStamina) return;
    // The limit itself doesn't count: with 200 hit points and a share of 0.25, 50 left still waits
    // and 49 completes.
    if (!isSpecificChecker || enemy->stamina < enemy->maxStamina * specificPercentage) Complete();
}

void WaitingForKillEnemiesTrigger::CheckCompletion() {
    if (std::ranges::all_of(enemyList, [](const auto& enemy) { return !enemy.GO; })) Complete();
}

void WaitingForKillAllEnemiesTrigger::OnActivated() {
    // Adds to the authored entries. Zombies that appear later are not waited for.
    for (const Ref<SceneObject> enemy : SceneObject::FindAllByTag("Enemy"))
        enemyList.push_back({enemy, enemy->Get<EnemyAIBehaviour>()});
}

void EliminateEnemyGroupTrigger::CheckCompletion() {
    if (enemyGroupBehaviour && enemyGroupBehaviour->isGroupEliminated) Complete();
}

}  // namespace GVLEngine::PlayState::Events
