/*
 * Passes events of the animation clips on to the zombie that owns the animated object: a blow goes
 * to its attack behaviour, a transformation puts the next zombie in place and then ends this one.
 */
#include "game/battle/units/zombies/EnemyAnimationEventHandler.h"

#include "engine/data/Fields.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/battle/units/zombies/EnemyAttackBehaviour.h"
#include "game/battle/units/zombies/EnemyDeathBehaviour.h"
#include "game/data/units/EnemyData.h"

namespace GVLEngine::Entity::Enemy {

FIELDS(EnemyAnimationEventHandler)
EVENTS(EnemyAnimationEventHandler, DoDamage, TransformIntoEnemy)

void EnemyAnimationEventHandler::OnFirstFrame() { ai = GetInParents<EnemyAIBehaviour>(); }

void EnemyAnimationEventHandler::DoDamage() {
    if (!ai || !ai->GetAttackBehaviourGO()) return;
    if (const auto attack = ai->GetAttackBehaviourGO()->Get<EnemyAttackBehaviour>()) attack->TryHitOpponent();
}

void EnemyAnimationEventHandler::TransformIntoEnemy() {
    if (!ai) return;
    // The copy needs this zombie's position, so it is made before FinishTransformation removes the
    // zombie. With no next kind set, the zombie still ends.
    if (const Ref<SceneObject> next = ai->enemyData->transformIntoThisEnemy)
        MakeCopy(next, ai->object->Position(), SceneObject::FindByName("_Enemies"))->SetActive(true);
    if (const auto death = ai->Get<EnemyDeathBehaviour>()) death->FinishTransformation();
}

}  // namespace GVLEngine::Entity::Enemy
