/*
 * Gives a perk's helper its numbers, keeps its attack delay, and deals and takes its damage.
 * `OnFirstFrame` reads the numbers from the perk row and makes the helper known to its master.
 * `HelperFSM` starts and stops the repeated attack, which strikes whatever target the path finder
 * holds at that moment. Death is handed to the squad.
 */
#include "game/legacy/units/HelperAI.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/Nearest.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/survivors/StaminaController.h"
#include "game/data/units/SurvivorsData.h"
#include "game/legacy/data/PerkData.h"
#include "game/legacy/units/EnemyAI.h"
#include "game/legacy/units/HelperFSM.h"
#include "game/legacy/units/HeroAI.h"
#include "game/legacy/units/HeroFSM.h"

namespace GVLEngine::Entity::Deprecated {

using Hero::Deprecated::HeroAI;
using PlayState::Management::ControlledEnemyObject;
using PlayState::Management::EnemyController;
using PlayState::Management::Team::TeamController;

FIELDS(HelperAI, helperGFX, helperFSM, animator, staminaController, perkData, masterAI)

static const bool hasBar = StaminaController::AddReader(CREATURE_TYPE::HELPER, [](const SceneObject& entity) {
    const Ref<HelperAI> helper = entity.Get<HelperAI>();
    return StaminaController::Source{static_cast<float>(helper->stamina), static_cast<float>(helper->maxStamina)};
});

void HelperAI::OnFirstFrame() {
    const Ref<SceneObject> member = TeamController::SharedInstance->GetHeroByName(perkData->helperMasterName);
    // Replaces the master only when the squad's hero of that name has a `HeroAI`. One must be set
    // by now, since the row is picked by its level.
    if (member && member->Get<HeroAI>()) masterAI = member->Get<HeroAI>();
    name = perkData->name;
    const PerkParameter& row = perkData->perkParameters.At(LevelsOf(masterAI->heroData).baseWeaponLvl);
    stamina = maxStamina = row.helperStamina;
    speed = row.helperSpeed;
    damage = row.helperDamage;
    // Starting with the delay already full lets the first strike fall at once.
    attackDelayElapsed = attackDelay = row.helperDelay;
    chaseRange = row.helperChaseRange;
    attackRange = row.helperAttackRange;
    staminaController->Init();
    masterAI->heroFSM->SetHelper(this);
}

void HelperAI::OnFrame() {
    // Recovery goes on in every state, walking included, but not while paused. It stops growing
    // just past the delay.
    if (!Get<PausableObject>()->isPaused && attackDelayElapsed <= attackDelay) attackDelayElapsed += Time::Frame();
}

Ref<SceneObject> HelperAI::FindClosestEnemy(float min, float max) const {
    const auto objectOf = [](const ControlledEnemyObject& enemy) { return enemy.GO; };
    return Nearest(EnemyController::SharedInstance->enemyList, object->Position(), min, max, objectOf).GO;
}

Routine HelperAI::RepeatedAttack() {
    for (;; co_await NextFrame()) {
        // The `continue` still passes through the wait in the loop's head, so a frame without a
        // strike yields.
        if (attackDelayElapsed < attackDelay) continue;
        DoDamage();
        // The delay starts again even when `DoDamage` found no enemy to hit.
        attackDelayElapsed = 0;
    }
}

void HelperAI::DoDamage() {
    const Ref<PathFinderBehaviour> pathFinder = helperFSM->pathFinder;
    const Ref<SceneObject> target = pathFinder->target->targetEntity;
    const auto enemy = target ? target->Get<Enemy::Deprecated::EnemyAI>() : nullptr;
    if (!enemy) return;
    // A true result drops the target, and the attack animation is left out for that strike.
    if (enemy->TakeDamage(damage)) pathFinder->ClearTarget();
    else Animate(animator, "Attack");
}

bool HelperAI::TakeDamage(int amount) {
    FlashRed(GetInChildren<SpriteFlash>());
    // Damage of 8 on a stamina of 5 leaves 0, so the bar is never handed a negative value.
    stamina = std::max(stamina - amount, 0);
    staminaController->Refresh();
    if (stamina > 0) return false;
    Die();
    return true;
}

void HelperAI::Die() {
    ShowPooled("HeroDeathEffect", object->Position());
    TeamController& squad = *TeamController::SharedInstance;
    if (squad.helper == object) squad.KillHelper();
    else squad.KillNPC(object);
}

}  // namespace GVLEngine::Entity::Deprecated
