/*
 * Holds what the hero's states share: turning the path agent's desired velocity into a run trigger
 * or the end of an order, facing, and finding a victim. HeroRadarState adds the sweep: LookAround
 * renews enemyInRange at intervals and calls the state's TryDoAction, which may call Chase. Stand
 * fetches ai itself; the other methods expect it to be set.
 */
#include "game/battle/units/heroes/HeroStateBase.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathAgent.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/AllieRadar.h"
#include "game/battle/units/movement/Walk.h"
#include "game/battle/units/targets/Target.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/units/WeaponData.h"

namespace GVLEngine::Entity::Hero::States {

FIELDS(HeroStateBase)
DERIVED_FIELDS(HeroRadarState, HeroStateBase, radarUpdateInterval)

void HeroStateBase::UpdateStanding() {
    // Qualified on purpose: a plain OnUpdate() would reach the override that called this method,
    // and never end.
    HeroStateBase::OnUpdate();
    if (ai->GetAIPath()) ai->GetAIPath()->mayMove = false;
}

void HeroStateBase::Stand() {
    const auto agent = GetAI()->GetAIPath();
    if (DesiredVelocity(agent).SquaredLength() <= walks && !IsAboutToPlan(agent)) ai->EndOrder();
}

bool HeroStateBase::TryRun(float squaredSpeed) {
    const auto agent = ai->GetAIPath();
    const Vector2 velocity = DesiredVelocity(agent);
    if (velocity.SquaredLength() <= squaredSpeed) {
        // A fresh order has no velocity until its path is planned. Without the check for that, it
        // would be ended before its first step.
        if ((ai->hasManualTarget || HasDestination(agent)) && !IsAboutToPlan(agent)) ai->EndOrder();
        return false;
    }
    // Dropping the sign makes up and down alike: 90 and -90 both become 90.
    moveAngle = std::abs(AngleOf(velocity));
    machine->SetTrigger(RunTrigger());
    if (!IsAiming()) ai->SetBodyDirection(velocity.x);
    return true;
}

const char* HeroStateBase::RunTrigger() const {
    // 30 gives RunRight, 90 RunDown and 150 RunLeft. The limits belong to the lower side: 60 is
    // still RunRight, 120 still RunDown.
    return moveAngle > 120 ? "RunLeft" : moveAngle > 60 ? "RunDown" : "RunRight";
}

bool HeroStateBase::IsAiming() {
    const auto weapons = ai->GetHeroWeaponHandler();
    return weapons && weapons->targetingTool;
}

void HeroStateBase::Face(Ref<SceneObject> other) {
    if (IsAiming()) return;
    // Passes the horizontal difference: from 3 to 5 it is 2, the other way round -2.
    if (other) ai->SetBodyDirection(other->Position().x - ai->object->Position().x);
    else ai->ResetBodyDirection();
}

Ref<SceneObject> HeroStateBase::FindEnemyInRange() {
    const bool canLook = ai->GetBaseWeapon() && ai->GetHeroRadar();
    // The weapon sets the range and the radar does the search, so without either there is no
    // enemy.
    return canLook ? ai->GetHeroRadar()->FindClosestEnemy(0, ai->GetBaseRange()) : nullptr;
}

Ref<SceneObject> HeroStateBase::FindVictim() {
    // While all are destroying, a missing object gives null; no zombie takes its place.
    return ai->isInDestroyingForAllArea ? ai->targetedDestructibleObjectGO : FindEnemyInRange();
}

void HeroRadarState::LookAround() {
    // Only the sweep waits for the interval. TryDoAction runs on each call, between sweeps with
    // the last enemy found. As the time starts at 0, the first sweep comes after a full interval.
    if (radarElapsed >= radarUpdateInterval) {
        enemyInRange = FindEnemyInRange();
        enemyInChaseRange = nullptr;
        radarElapsed = 0;
    }
    TryDoAction();
    radarElapsed += Time::Frame();
}

void HeroRadarState::Chase(float reach, bool letsItWait) {
    using PlayState::Management::Team::TeamController;
    if (PlayState::Management::MapDataManager::HasEnded()) return;  // the bus is waiting
    // Searches anew on each call, with its own reach, independent of the sweep's interval.
    enemyInChaseRange = ai->GetHeroRadar() ? ai->GetHeroRadar()->FindClosestEnemy(0, reach) : nullptr;
    if (!enemyInChaseRange || !TeamController::SharedInstance) return;
    // Only a zombie can carry this mark; the chase itself goes on without it.
    if (const auto zombie = enemyInChaseRange->Get<Enemy::EnemyAIBehaviour>(); zombie && letsItWait)
        zombie->targetedByMeleeHero = true;
    const auto target = New<Target>();
    target->targetType = TARGET_TYPE::ENEMY;
    target->targetEntity = enemyInChaseRange;
    target->targetPosition = enemyInChaseRange->Position();
    TeamController::SharedInstance->MoveOneHeroToEntity(ai->object, target);
}

bool HeroRadarState::IsMelee() {
    const Shared<WeaponObject> weapon = ai->GetBaseWeapon();
    // A hero without a weapon doesn't count as melee.
    return weapon && weapon->weaponData->weaponType == WeaponType::MELEE;
}

}  // namespace GVLEngine::Entity::Hero::States
