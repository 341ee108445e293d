/*
 * Runs the standing hero. Each update sets the mechanic's work triggers, then tries to walk, and
 * only a hero that doesn't walk turns to its victim and looks around. LookAround leads to
 * TryDoAction, which attacks what is in range or starts a chase.
 */
#include "game/battle/units/heroes/HeroIdleState.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "game/battle/Nearest.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/movement/Walk.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Entity::Hero::States {

using PlayState::Management::MapDataManager;

DERIVED_FIELDS(HeroIdleState, HeroRadarState)

void HeroIdleState::OnEnter() {
    enemyInRange = enemyInChaseRange = nullptr;
    isAtRest = false;
    Stand();
    if (!MapDataManager::IsSupplyRun() || !ai->seeEnemyWhileRunning) return;
    // The hero stopped running to shoot: its path rests here until HeroAttackBaseState resumes it.
    Halt(ai->GetAIPath());
    machine->SetTrigger("AttackBase");
}

void HeroIdleState::OnUpdate() {
    if (ai->heroData && ai->heroData->heroType == HeroType::MECHANIC) {
        if (ai->isInWorkingArea || ai->isInCollectingArea) machine->SetTrigger("Working");
        if (ai->isInDestroyingArea) machine->SetTrigger("Hammering");
    }
    if (TryRun()) return;
    HeroStateBase::OnUpdate();
    if (!isAtRest && machine->NormalisedTime() > 0.2f) {  // not at once, in case it goes on
        // Turns the hero once per stay, when over a fifth of the clip has played.
        isAtRest = true;
        Face(FindVictim());  // between two shots
    }
    if (!ai->hasManualTarget) LookAround();
}

void HeroIdleState::TryDoAction() {
    if (ai->isInWorkingForAllArea || ai->isInCollectingForAllArea) return;
    if (ai->isInDestroyingForAllArea || enemyInRange) {
        if (ai->IsBaseWeaponReady()) machine->SetTrigger("AttackBase");
        // Returns even when the weapon isn't ready, so that a hero with an enemy in range waits
        // instead of chasing.
        return;
    }
    if (!ai->GetBaseWeapon() || !MapDataManager::Mission()) return;
    // In a supply run every hero chases, at any distance; elsewhere only a melee hero does, within
    // chaseRange.
    if (MapDataManager::IsSupplyRun()) Chase(anyDistance, IsMelee());
    else if (IsMelee()) Chase(ai->chaseRange, true);
}

}  // namespace GVLEngine::Entity::Hero::States
