/*
 * Keeps the hero at work while it is in at least one of three areas, and triggers Idle once it is
 * in none. A walk goes before the search for enemies.
 */
#include "game/battle/units/heroes/HeroWorkingState.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::States {

DERIVED_FIELDS(HeroWorkingState, HeroRadarState)

void HeroWorkingState::OnEnter() { Stand(); }

void HeroWorkingState::OnUpdate() {
    if (!ai->isInWorkingArea && !ai->isInDestroyingArea && !ai->isInCollectingArea) {
        Log::Message("IDLE: HeroState");
        machine->SetTrigger("Idle");
        return;
    }
    if (TryRun()) {
        std::string way = RunTrigger();
        // For the log only: RunLeft becomes RUNLEFT. The unsigned char matters, as toupper is
        // undefined for most negative values.
        std::transform(way.begin(), way.end(), way.begin(), [](unsigned char c) { return std::toupper(c); });
        Log::Message("SetTriger: " + way);
        return;
    }
    HeroStateBase::OnUpdate();
    LookAround();
}

void HeroWorkingState::TryDoAction() {
    if (!enemyInRange) {
        // With false the zombie isn't marked as targetedByMeleeHero, unlike in the idle state's
        // chase.
        if (IsMelee()) Chase(ai->chaseRange, false);
    } else if (ai->IsBaseWeaponReady()) {
        machine->SetTrigger("AttackBase");
    }
}

}  // namespace GVLEngine::Entity::Hero::States
