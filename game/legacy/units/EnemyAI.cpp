/*
 * Holds an enemy's values, its attacks and what happens when it is hit. EnemyFSM starts and stops
 * RepeatedAttack, which watches the delay clock that OnFrame advances and leads to DoDamage,
 * either directly or through the attack clip. Barricades are struck apart from this, on a clock of
 * their own. Damage, also that of a burn, goes through TakeDamage and wears off armour before
 * stamina. The values come from enemyData on the first frame and are zero before it.
 */
#include "game/legacy/units/EnemyAI.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/Nearest.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/objects/deployables/DeployablesController.h"
#include "game/battle/units/survivors/NPCAI.h"
#include "game/battle/units/survivors/StaminaController.h"
#include "game/battle/units/zombies/EnemyDeathBehaviour.h"
#include "game/data/units/EnemyData.h"
#include "game/legacy/units/BarricadeBehaviour.h"
#include "game/legacy/units/EnemyFSM.h"
#include "game/legacy/units/HelperAI.h"
#include "game/legacy/units/HeroAI.h"
#include "game/legacy/units/RangeHandler.h"

namespace GVLEngine::Entity::Enemy::Deprecated {

using PlayState::Management::Team::TeamController;

FIELDS(EnemyAI, enemyData, enemyGFX, armorGFX, enemyFSM, rangeCircle, animator, hasAttackAnimation, enemyDeathBehaviour,
       rangeHandler, staminaController, effectDurationController, burnSprite, autoTargetOnStart, destroyBarricades)
EVENTS(EnemyAI, DoDamage)

static const bool hasBar = StaminaController::AddReader(CREATURE_TYPE::ENEMY, [](const SceneObject& entity) {
    const EnemyAI& enemy = *entity.Get<EnemyAI>();
    const auto source = [](int current, int maximum) {
        return StaminaController::Source{static_cast<float>(current), static_cast<float>(maximum)};
    };
    // The bar shows armour while there is some, say 10 of 30, and once that is gone, stamina
    // against maxStamina.
    return enemy.armor > 0 ? source(enemy.armor, enemy.enemyData->maxArmor)
                           : source(enemy.stamina, enemy.enemyData->maxStamina);
});

void EnemyAI::OnFirstFrame() {
    name = enemyData->name;
    stamina = enemyData->initialStamina;
    armor = enemyData->maxArmor;
    speed = enemyData->speed;
    damage = enemyData->damageValue;
    chaseRange = enemyData->chaseRange;
    attackRange = enemyData->attackRange;
    // Both clocks start full, so the first strike needs no wait.
    attackDelayElapsed = barricadeDelayElapsed = attackDelay = enemyData->attackDelay;
    enemyDeathBehaviour->Bind(enemyData);
    rangeHandler->SetRange(chaseRange);
    staminaController->Init();
}

void EnemyAI::OnFrame() {
    if (Get<PausableObject>()->isPaused) return;
    if (attackDelayElapsed <= attackDelay) attackDelayElapsed += Time::Frame();
    if (!destroyBarricades) return;
    barricadeDelayElapsed += Time::Frame();
    if (barricadeDelayElapsed > attackDelay) SmashBarricades();
}

void EnemyAI::SetStamina(int value) {
    stamina = value;
    staminaController->phantomValue = staminaController->maxValue = static_cast<float>(value);
    staminaController->Refresh();
}

void EnemyAI::Show() {
    MoveTo(defaultLayer, "UI");
    staminaController->Show();
}

void EnemyAI::Hide() {
    MoveTo(hiddenLayer, hiddenLayer);
    staminaController->Hide();
}

void EnemyAI::MoveTo(const char* layer, const char* ringLayer) {
    SetLayer({object, enemyGFX, armorGFX}, layer);
    SetLayer({rangeCircle}, ringLayer);
}

// ---- attacking

bool EnemyAI::IsOutOfReach(Ref<SceneObject> ally) {
    // An ally without a HeroAI is never out of reach.
    const auto hero = ally->Get<Hero::Deprecated::HeroAI>();
    return hero && (hero->IsInPanic() || hero->IsSittingInTurret());
}

// Takes world units, so callers convert pixels with InUnits first, whereas FindBarricadesInRange
// converts for itself. The filter returns null to pass over an ally.
Ref<SceneObject> EnemyAI::FindClosestHero(float min, float max) const {
    return Nearest(TeamController::SharedInstance->attackableAllies, object->Position(), min, max,
                   [](Ref<SceneObject> ally) { return IsOutOfReach(ally) ? nullptr : ally; });
}

RefList<SceneObject> EnemyAI::FindBarricadesInRange(int minPixels, int maxPixels) const {
    RefList<SceneObject> found;
    for (const Ref<SceneObject> barricade : DeployablesController::SharedInstance->barricadeList) {
        const float distance = Distance(object->Position(), barricade->Position());
        if (InUnits(minPixels) <= distance && distance <= InUnits(maxPixels)) found.Add(barricade);
    }
    return found;
}

void EnemyAI::SmashBarricades() {
    Log::Message("Hit the barricade");
    for (const Ref<SceneObject> found : FindBarricadesInRange(0, enemyData->attackRange))
        if (const Ref<BarricadeBehaviour> barricade = found->Get<BarricadeBehaviour>()) barricade->TakeDamage(damage);
    // Reset even when nothing was in range, so the next search also waits for the full delay.
    barricadeDelayElapsed = 0;
}

Routine EnemyAI::RepeatedAttack() {
    for (;; co_await NextFrame()) {
        // DoDamage resets the clock, so with an attack clip the trigger is repeated each frame
        // until the clip's event calls it.
        if (attackDelayElapsed < attackDelay) Animate(animator, "Idle");
        else if (hasAttackAnimation) Animate(animator, "Attack");
        else DoDamage();
    }
}

void EnemyAI::StopRepeatedAttack() {
    repeatedAttack.Stop();
    Animate(animator, "Idle");
}

void EnemyAI::DoDamage() {
    PlayOneOf(enemyData->attackSounds, object->Position());
    const Ref<PathFinderBehaviour> pathFinder = enemyFSM->pathFinder;
    const Ref<SceneObject> target = pathFinder->target->targetEntity;
    if (!target) return;
    // The target may have moved since the attack began, so the range is checked again, without
    // regard to z.
    if (Distance(Vector2(object->Position()), Vector2(target->Position())) > InUnits(attackRange)) {
        StopRepeatedAttack();
        pathFinder->ClearTarget();
        // Written directly, which ends the loop in EnemyFSM's Attack at its next check.
        enemyFSM->states = ENEMY_STATE::IDLE;
        attackDelayElapsed = 0;
        return;
    }
    const Ref<HelperAI> helper = target->Get<HelperAI>();
    const Ref<NPCAI> survivor = target->Get<NPCAI>();
    // A target that is neither takes no damage, and the clock keeps its value.
    if (!helper && !survivor) return;
    if (helper ? helper->TakeDamage(damage) : survivor->TakeDamage(damage)) pathFinder->ClearTarget();
    attackDelayElapsed = 0;
}

// ---- being hit

bool EnemyAI::TakeDamage(int amount) {
    FlashRed(GetInChildren<SpriteFlash>());
    if (armor > 0) {
        HurtArmor(amount);
        return false;
    }
    stamina = std::max(stamina - amount, 0);
    staminaController->Refresh();
    if (stamina > 0) {
        PlayOneOf(enemyData->takeDamageSounds, object->Position());
        return false;
    }
    StopRepeatedAttack();
    enemyDeathBehaviour->Die(nullptr, nullptr);
    return true;
}

// Called only while armour is above 0, so it breaks just once. Armour 5 hit by 20 drops to 0, and
// the other 15 do not touch stamina.
void EnemyAI::HurtArmor(int amount) {
    armor = std::max(armor - amount, 0);
    if (armor == 0) {
        StopRepeatedAttack();
        Destroy(armorGFX);
        // From here the reader gives stamina, so the maximum must change with it.
        staminaController->maxValue = static_cast<float>(enemyData->maxStamina);
    }
    staminaController->Refresh();
}

void EnemyAI::Burn(int postAttack, float reloadTime, float duration) {
    StopAllRoutines();
    // The routines just stopped include Sliding, which would have ended a knock-back, so that is
    // done by hand here.
    StopSliding();
    StartRoutine(Burning(postAttack, reloadTime, duration));
}

Routine EnemyAI::Burning(int postAttack, float reloadTime, float duration) {
    effectDurationController->object->SetActive(true);
    effectDurationController->Init(duration, EffectType::BURN);
    SetActive(burnSprite, true);
    for (float clock = 0, reload = 0; clock < duration; co_await NextFrame()) {
        clock += Time::Frame();
        reload += Time::Frame();
        // The first hit comes after a whole reloadTime. With a duration of 3, a reload of 1 and
        // frames of 0.25 seconds, hits fall at 1, 2 and 3.
        if (reload < reloadTime) continue;
        reload = 0;
        TakeDamage(postAttack);
    }
    SetActive(burnSprite, false);
}

void EnemyAI::DoKnockback(float duration, float power, Vector3 direction) {
    const Ref<Momentum> body = Get<Momentum>();
    if (!body) return;
    body->velocity = Vector2(direction) * power;
    StartRoutine(Sliding(duration));
}

Routine EnemyAI::Sliding(float duration) {
    co_await Seconds(duration);
    StopSliding();
}

// Chase in EnemyFSM also calls this in every unpaused frame, which cuts a knock-back short.
void EnemyAI::StopSliding() {
    if (const Ref<Momentum> body = Get<Momentum>()) body->Stop();
}

}  // namespace GVLEngine::Entity::Enemy::Deprecated
