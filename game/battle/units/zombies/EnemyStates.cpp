#include "game/battle/units/zombies/EnemyStates.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Enemy::States {

FIELDS(EnemyStateBase)
DERIVED_FIELDS(EnemyDecidingState, EnemyStateBase, radarUpdateInterval)
DERIVED_FIELDS(EnemyIdleState, EnemyDecidingState)
DERIVED_FIELDS(EnemyChaseState, EnemyDecidingState)
DERIVED_FIELDS(EnemyPreAttackState, EnemyStateBase)
DERIVED_FIELDS(EnemyAttackState, EnemyStateBase)
DERIVED_FIELDS(EnemyStunState, EnemyStateBase)

void EnemyIdleState::OnEnter() {}
void EnemyIdleState::OnUpdate() {}
void EnemyIdleState::RadarUpdate() {}

void EnemyChaseState::OnEnter() {}
void EnemyChaseState::OnUpdate() {}
void EnemyChaseState::RadarUpdate() {}

void EnemyPreAttackState::OnEnter() {}
void EnemyAttackState::OnEnter() {}

void EnemyStunState::OnEnter() {}
void EnemyStunState::OnUpdate() {}

}  // namespace GVLEngine::Entity::Enemy::States
