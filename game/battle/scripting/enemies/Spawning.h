#pragma once
#include "game/battle/Common.h"

namespace engine {
class Findings;
}
namespace GVLEngine::Entity::Enemy {
class EnemyAIBehaviour;
}

// How spawners and waves bring a zombie into play: they make it, tell it what to go for, and release it.
namespace GVLEngine::PlayState::Events {

// A copy of the template below "_Enemies": registered, and switched off.
Ref<Entity::Enemy::EnemyAIBehaviour> MakeEnemy(Ref<SceneObject> enemyType);
void ReleaseEnemy(Ref<Entity::Enemy::EnemyAIBehaviour> enemy, Vector3 position, int level);

// The place of any one of them; without one, that of `owner`.
Vector3 AnySpawnPoint(const std::vector<Ref<SceneObject>>& spawnPoints, const Component& owner);

// For content checks: the field must name a zombie's template.
void CheckEnemyType(Ref<SceneObject> enemyType, const std::string& field, const Component& owner,
                    engine::Findings& findings);

}  // namespace GVLEngine::PlayState::Events
