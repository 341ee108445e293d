/*
 * Throws the zombie at its target once and lets it die with the blow. When the delay has passed,
 * Shot picks the end point and starts the rush, which moves the body itself and then triggers the
 * attack clip; the clip's event leads to TryHitOpponent. Without a target, the zombie turns to the
 * base instead. The delay counter lives in the AI, and hasRushed allows one rush per activation.
 */
#include "game/battle/units/zombies/EnemyKamikazeAttackBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathGraph.h"
#include "game/battle/Effects.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/movement/Walk.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/battle/units/zombies/EnemyDeathBehaviour.h"
#include "game/battle/units/zombies/EnemyTargetChecker.h"
#include "game/data/units/EnemyData.h"

namespace GVLEngine::Entity::Enemy {

using BaseCamp::BaseCampBehaviour;
using PlayState::Management::EnemyController;

DERIVED_FIELDS(EnemyKamikazeAttackBehaviour, EnemyAttackBehaviour)

void EnemyKamikazeAttackBehaviour::OnEnable() {
    // Each activation starts with the full delay and a new rush.
    hasRushed = false;
    if (GetAI()) ai->attackDelayElapsed = 0;
}

void EnemyKamikazeAttackBehaviour::OnFrame() {
    const Ref<EnemyController> registry = EnemyController::SharedInstance;
    if (registry && registry->areFrozen) ai->attackDelayElapsed = 0;  // the frozen could not dodge it
    if (hasRushed || !IsAttackDue()) return;
    Shot();
    // If Shot found no target, hasRushed is still false, so the zombie looks again after another
    // full delay.
    ai->attackDelayElapsed = 0;
}

void EnemyKamikazeAttackBehaviour::Shot() {
    const Shared<Target> target = ai->GetTargetChecker()->GetTarget();
    if (!target || !target->targetEntity) return TryAttackTheBase();
    Vector2 end = target->targetEntity->Position();
    // Moves the end to the nearest walkable node, so the zombie does not stop on blocked ground.
    // Without a graph or a node, the target's own position is kept.
    if (const Ref<PathGraph> graph = PathGraph::SharedInstance)
        if (const PathNode node = graph->Nearest(end, {.walkableOnly = true})) end = node.position;
    hasRushed = true;
    StartRoutine(BodyLinearRush(end));
}

void EnemyKamikazeAttackBehaviour::TryAttackTheBase() {
    const Ref<BaseCampBehaviour> bus = BaseCampBehaviour::SharedInstance;
    if (ai->strategy != EnemyStrategy::DESTROY_PLAYER_BASE || !bus || !bus->attackable) return;
    if (IsAtTheBase()) {
        // The base takes the plain damage, without a roll or a clip.
        HitTheBase(damage);
        DieOfTheBlow();
    } else {
        Stand(ai->GetAIPath());
        ai->GetAnimator()->SetTrigger("Idle");
    }
}

// In real time: slow motion does not save the target.
Routine EnemyKamikazeAttackBehaviour::BodyLinearRush(Vector2 end) {
    constexpr float seconds = 0.35f;
    // The walker has to stop first, or it would move the body too. The position follows the
    // elapsed share: after 0.07 of 0.35 seconds, a fifth of the way. The loop ends short of the
    // full share, so the exact end is set after it.
    Halt(ai->GetAIPath());
    for (float elapsed = 0; elapsed < seconds; elapsed += Time::UnscaledFrame()) {
        ai->object->SetPosition(engine::Lerp(Vector2(ai->object->Position()), end, elapsed / seconds));
        co_await NextFrame();
    }
    ai->object->SetPosition(end);
    // Makes the zombie its own goal, so that resuming does not send it back along the old path.
    GoTo(ai->GetAIPath(), ai->object);
    Resume(ai->GetAIPath());
    ai->GetAnimator()->SetTrigger("Attack");
}

void EnemyKamikazeAttackBehaviour::TryHitOpponent() {
    const int rolledDamage = RollDamage();
    Log::Message("KAMIKAZEEEEEE!!!");
    PlayOneOf(GetAI()->enemyData->attackSounds, ai->object->Position());
    // An area blow costs the zombie its life even if nobody was near. A single blow that hits
    // nothing leaves it alive.
    if (attackType == ENEMY_ATTACK_TYPE::AOE) HitEverythingAround(rolledDamage);
    else if (!HitTarget(rolledDamage)) return;
    DieOfTheBlow();
}

void EnemyKamikazeAttackBehaviour::DieOfTheBlow() {
    // Zero stamina also takes it out of the radar's search for friends. No hero is passed, so none
    // is credited with the kill.
    ai->stamina = 0;
    if (const auto death = ai->Get<EnemyDeathBehaviour>()) death->Die(nullptr, nullptr);
}

}  // namespace GVLEngine::Entity::Enemy
