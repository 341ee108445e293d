/*
 * Plays one base attack. Entering picks a victim, stores its place, turns the hero to it and hangs
 * TryShot on the body's onShoot, so that the shot leaves with the clip's event. A path with a
 * destination goes before the attack, both on entry and in each update.
 */
#include "game/battle/units/heroes/HeroAttackBaseState.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroBodyOnAnimationEvent.h"
#include "game/battle/units/movement/Walk.h"
#include "game/battle/units/weapons/WeaponObject.h"

namespace GVLEngine::Entity::Hero::States {

using PlayState::Management::MapDataManager;

DERIVED_FIELDS(HeroAttackBaseState, HeroStateBase)

void HeroAttackBaseState::OnEnter() {
    Log::Message("Attack Base");
    if (!GetAI()) return;
    // HeroIdleState::OnEnter halts the path while this flag is set. Both are undone here, before
    // the destination is looked at, so that the run can go on.
    if (MapDataManager::IsSupplyRun()) {
        ai->seeEnemyWhileRunning = false;
        Resume(ai->GetAIPath());
    }
    if (HasDestination(ai->GetAIPath()) && ExitToRunState()) return;

    animatorRef = machine;
    targetEnemy = FindVictim();
    if (!targetEnemy) {
        Log::Message("Nincs enemy!!!!");
        machine->JumpTo("Idle");  // as a trigger it would wait for the end of the clip
        return;
    }
    targetPosition = targetEnemy->Position();
    Face(targetEnemy);
    if (const auto body = ai->GetHeroBodyOnAnimationEvent()) body->onShoot = [this] { TryShot(); };
}

void HeroAttackBaseState::OnUpdate() {
    HeroStateBase::OnUpdate();
    if (HasDestination(ai->GetAIPath())) ExitToRunState();
}

bool HeroAttackBaseState::ExitToRunState() {
    Log::Message("ExitToRunState()");
    return TryRun();
}

void HeroAttackBaseState::TryShot() {
    const Shared<WeaponObject> weapon = ai->GetBaseWeapon();
    if (!weapon) return;
    // With no victim left at the time of the event, the shot still goes to the stored place.
    if (targetEnemy) weapon->TryShotTarget(ai, targetPosition, targetEnemy);
    else weapon->TryShotTarget(ai, targetPosition);
}

}  // namespace GVLEngine::Entity::Hero::States
