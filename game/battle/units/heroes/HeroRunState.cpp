/*
 * Keeps the hero running while its path agent wants to move, and sends it to idle when it doesn't.
 * In a supply run it also looks for enemies on the way, and stops for one through
 * seeEnemyWhileRunning, which the idle state reads.
 */
#include "game/battle/units/heroes/HeroRunState.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/audio/SoundSource.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/targets/AttackerSlotController.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Entity::Hero::States {

using PlayState::Management::MapDataManager;

DERIVED_FIELDS(HeroRunState, HeroRadarState)

void HeroRunState::OnEnter() {
    if (GetAI()->GetAttackerSlots()) ai->GetAttackerSlots()->ClearAll();
    ai->isRunning = true;
    // The flag is still set, so the attack hasn't begun yet: back to idle, which triggers it.
    if (MapDataManager::IsSupplyRun() && ai->seeEnemyWhileRunning) machine->SetTrigger("Idle");
}

void HeroRunState::OnUpdate() {
    HeroStateBase::OnUpdate();
    if (!ai->footStepSound && ai->heroData && Time::Scale() > 0) {
        ai->footStepSound = PlaySound(ai->heroData->footStepSound, ai->object->Position());
        if (ai->footStepSound) ai->footStepSound->object->SetParent(ai->object);
    }
    if (MapDataManager::IsSupplyRun() && !ai->hasManualTarget) LookAround();
    // Squared, so the run ends at a speed of 0.1, while other states start it above about 0.32.
    // The gap keeps a slow hero from flickering between running and idle.
    if (TryRun(0.01f)) return;
    ai->EndOrder();
    machine->SetTrigger("Idle");
}

// Stops to shoot; the idle state goes on from here.
void HeroRunState::TryDoAction() {
    if (!enemyInRange || !ai->IsBaseWeaponReady()) return;
    // Set before the trigger, since the idle state reads it on entry.
    ai->seeEnemyWhileRunning = true;
    ai->EndOrder();
    Log::Message("Lőni kéne");
    machine->SetTrigger("Idle");
}

void HeroRunState::OnExit() {
    if (GetAI()) ai->isRunning = false;
}

}  // namespace GVLEngine::Entity::Hero::States
