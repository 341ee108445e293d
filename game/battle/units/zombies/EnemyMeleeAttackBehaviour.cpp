/*
 * Repeats a blow each time the delay has passed. OnFrame picks one of four ways: transform, die,
 * trigger the clip whose event lands the blow, or strike at once. TryHitOpponent then deals the
 * damage, and an area blow may also shield other zombies nearby. The switches come from the
 * zombie's data on the first frame.
 */
#include "game/battle/units/zombies/EnemyMeleeAttackBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/battle/units/zombies/EnemyDeathBehaviour.h"
#include "game/battle/units/zombies/EnemyRadar.h"
#include "game/battle/units/zombies/EnemyStaminaController.h"
#include "game/data/units/EnemyData.h"

namespace GVLEngine::Entity::Enemy {

using PlayState::Management::EnemyController;

DERIVED_FIELDS(EnemyMeleeAttackBehaviour, EnemyAttackBehaviour, hasAttackAnimation)

void EnemyMeleeAttackBehaviour::OnFirstFrame() {
    // The base version goes first because it looks up `ai`, which the next line uses.
    EnemyAttackBehaviour::OnFirstFrame();
    const EnemyData& kind = *ai->enemyData;
    healUpPerCausedDamageValue = kind.healUpPerCausedDamageValue;
    healUpSupport = kind.healUpSupport;
    attackWithDeath = kind.attackWithDeath;
    attackWithTransformEnemy = kind.attackWithTransformEnemy;
}

void EnemyMeleeAttackBehaviour::OnFrame() {
    if (!IsAttackDue()) return;
    const auto death = ai->Get<EnemyDeathBehaviour>();
    // The delay is not reset on this path, so the call repeats every frame while the clip runs;
    // isDieProcessStarted turns the repeats away.
    if (attackWithTransformEnemy) return death->TransformIntoEnemy();
    // No blow is struck here; harm to the squad can only come from the death effect.
    if (attackWithDeath) return death->Die(nullptr, nullptr);
    if (hasAttackAnimation) ai->GetAnimator()->SetTrigger("Attack");
    else TryHitOpponent();
    ai->attackDelayElapsed = 0;
}

// A stun, a freeze or another state ended the attack before its time.
void EnemyMeleeAttackBehaviour::OnDisable() {
    if (!attackWithTransformEnemy || !ai) return;
    if (const auto death = ai->Get<EnemyDeathBehaviour>()) death->CutTransformationShort();
}

void EnemyMeleeAttackBehaviour::TryHitOpponent() {
    const int rolledDamage = RollDamage();
    PlayOneOf(GetAI()->enemyData->attackSounds, ai->object->Position());
    // While zombies are harmless the sound still plays, and only the blow is dropped.
    if (EnemyController::SharedInstance && EnemyController::SharedInstance->AreHarmless()) return;
    if (attackType == ENEMY_ATTACK_TYPE::SINGLE_TARGET) {
        HitTarget(rolledDamage);
        return;
    }
    // Asked before the blow, so that what the blow does to the base cannot change the answer.
    const bool hitsTheBase = IsAtTheBase();
    HitEverythingAround(rolledDamage);
    if (hitsTheBase || healUpSupport <= 0) return;
    // The radar leaves out this zombie, so it shields others but not itself.
    for (Ref<SceneObject> friendly : ai->GetRadar()->FindAllFriendsInRange(0, attackRange))
        friendly->Get<EnemyAIBehaviour>()->TryGiveShield(healUpSupport);
}

void EnemyMeleeAttackBehaviour::OnHeroHit() {
    // Heals a fixed amount per hit, whatever damage the hero took.
    if (ai->GetEnemyStaminaController()) ai->GetEnemyStaminaController()->IncreaseStamina(healUpPerCausedDamageValue);
}

}  // namespace GVLEngine::Entity::Enemy
