/*
 * Brings zombies into play in two steps, so that they can be made early and let out later.
 * MakeEnemy copies and registers a template while it is switched off, and ReleaseEnemy places it
 * and switches it on.
 */
#include "game/battle/scripting/enemies/Spawning.h"

#include "engine/content/Findings.h"
#include "engine/core/Random.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Entity::Enemy::EnemyAIBehaviour;
using Management::EnemyController;

Ref<EnemyAIBehaviour> MakeEnemy(Ref<SceneObject> enemyType) {
    const Ref<SceneObject> enemy = MakeCopy(enemyType, SceneObject::FindByName("_Enemies"));
    enemy->SetActive(false);
    if (EnemyController::SharedInstance) EnemyController::SharedInstance->AddEnemyToScene(enemy);
    return enemy->Get<EnemyAIBehaviour>();
}

void ReleaseEnemy(Ref<EnemyAIBehaviour> enemy, Vector3 position, int level) {
    // Place and level are set before the object is switched on, so it never runs with the old
    // ones.
    enemy->object->SetPosition(position);
    enemy->SetLevel(level);
    enemy->object->SetActive(true);
}

Vector3 AnySpawnPoint(const std::vector<Ref<SceneObject>>& spawnPoints, const Component& owner) {
    if (spawnPoints.empty()) return owner.object->Position();
    // Relies on the upper bound being left out: with 3 points the index must be 0, 1 or 2.
    const Ref<SceneObject> point = spawnPoints[Random::Int(0, static_cast<int>(spawnPoints.size()))];
    // A chosen point that is gone falls back to the owner's place.
    return point ? point->Position() : owner.object->Position();
}

void CheckEnemyType(Ref<SceneObject> enemyType, const std::string& field, const Component& owner,
                    engine::Findings& findings) {
    if (!enemyType || !enemyType->Get<EnemyAIBehaviour>()) findings.Add(owner, field + " names no zombie");
}

}  // namespace GVLEngine::PlayState::Events
