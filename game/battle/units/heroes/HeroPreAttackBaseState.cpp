/*
 * Waits until the base weapon is ready and then triggers the next attack. Walking goes first: when
 * TryRun has set a run trigger, the attack trigger isn't set in that update.
 */
#include "game/battle/units/heroes/HeroPreAttackBaseState.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::States {

DERIVED_FIELDS(HeroPreAttackBaseState, HeroStateBase)

void HeroPreAttackBaseState::OnEnter() { Stand(); }

void HeroPreAttackBaseState::OnUpdate() {
    HeroStateBase::OnUpdate();
    if (TryRun() || !ai->IsBaseWeaponReady()) return;
    Log::Message("SetTriger: ATTACKBASE");
    machine->SetTrigger("AttackBase");
}

}  // namespace GVLEngine::Entity::Hero::States
