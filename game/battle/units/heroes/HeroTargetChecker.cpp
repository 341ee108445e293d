/*
 * Measures how far the hero is from currentTarget and ends the order once it is near enough. The
 * target's type decides what follows: a place needs nothing more, a turret is manned, an enemy is
 * attacked. All of it waits until the first frame has fetched ai.
 */
#include "game/battle/units/heroes/HeroTargetChecker.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/deployables/InteractiveTurretBehaviour.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::Entity::Hero {

DERIVED_FIELDS(HeroTargetChecker, TargetChecker)

void HeroTargetChecker::OnFirstFrame() { ai = Get<HeroAIBehaviour>(); }

void HeroTargetChecker::CheckTargets() {
    if (!ai || ai->isPosing || ai->HasShotAhead()) return;
    if (!currentTarget) {
        ai->hasManualTarget = ai->tacticalStepsIsUnderExecuting;  // a plan goes on between its walks
        return;
    }
    // Must come before the distance is used: without the entity it would be measured to the stored
    // position, and the hero could attack an empty place.
    if (currentTarget->targetType == TARGET_TYPE::ENEMY && !currentTarget->targetEntity) {
        ai->EndOrder();  // somebody else got it
        return;
    }
    const float distance = GetDistanceFromTarget();
    if (currentTarget->targetType == TARGET_TYPE::POSITION && distance < 0.1f) {
        Log::Message("Megérkeztünk!");
        ai->EndOrder();
    } else if (currentTarget->targetType == TARGET_TYPE::TURRET && distance < 3.5f) {
        // Taken out first, so that nothing is read from currentTarget after the order has ended.
        const Ref<SceneObject> turret = currentTarget->targetEntity;
        ai->EndOrder();
        TurretTartgetReached(turret);
    } else if (currentTarget->targetType == TARGET_TYPE::ENEMY && distance < ai->GetBaseRange()) {
        ai->EndOrder();
        // PreAttackBase waits for the weapon and then triggers the attack itself.
        ai->Animate(ai->IsBaseWeaponReady() ? "AttackBase" : "PreAttackBase");
    }
}

void HeroTargetChecker::TurretTartgetReached(Ref<SceneObject> turret) {
    const auto behaviour = turret ? turret->Get<InteractiveTurretBehaviour>() : nullptr;
    // If the turret is gone or occupied by now, the hero just stays where its walk ended.
    if (!behaviour || !behaviour->CheckIfEmpty()) return;
    behaviour->TryUse(object);
    ai->SitInTurret(behaviour);
}

float HeroTargetChecker::GetDistanceFromTarget() const {
    // 0 would also pass for having arrived, so CheckTargets handles the missing target before it
    // asks.
    if (!currentTarget) return 0;
    const Ref<SceneObject> entity = currentTarget->targetEntity;
    // An entity may have moved since the order, so its present position goes before the stored
    // one.
    const Vector2 place = entity ? entity->Position() : currentTarget->targetPosition;
    return Distance(place, Vector2(object->Position()));
}

}  // namespace GVLEngine::Entity::Hero
