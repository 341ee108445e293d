/*
 * Keeps the state of one zombie: its values from data and level, its way to a target, and the
 * after-effects of hits. InitPostAttack() refuses repeated shots and fully resisted types, shows a
 * bar and starts DoPostAttack(), which deals the damage in ticks, ends the effect and takes the
 * bar away. The list of shot ids and the list of bars link these steps. Level and multipliers must
 * be in place before the values are set, which happens only once.
 */
#include "game/battle/units/zombies/EnemyAIBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/core/waiting/Scheduler.h"
#include "engine/data/Fields.h"
#include "engine/paths/DestinationSetter.h"
#include "engine/paths/PathAgent.h"
#include "engine/paths/PathRequester.h"
#include "engine/physics/Collider.h"
#include "engine/render/TextRenderer.h"
#include "game/battle/Lookup.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/objects/vision/EntityVisibilityController.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/bars/EffectDurationController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroTargetChecker.h"
#include "game/battle/units/movement/Walk.h"
#include "game/battle/units/targets/AttackerSlotController.h"
#include "game/battle/units/zombies/EnemyAttackBehaviour.h"
#include "game/battle/units/zombies/EnemyRadar.h"
#include "game/battle/units/zombies/EnemyShieldController.h"
#include "game/battle/units/zombies/EnemyTargetChecker.h"
#include "game/data/Find.h"
#include "game/data/units/EnemyData.h"

namespace GVLEngine::Entity::Enemy {

ENUM(EnemyStrategy, EAT_HERO, DESTROY_PLAYER_BASE, POSITION_AND_TRANSFORM)
FIELDS(EnemyAIBehaviour, enemyData, bodyGFX, armorGFX, bodyAnimator, bulletCollider2D, levelTxt, strategy,
       autoTargetOnStart, hasFixTarget, fixTargetObjectGO, burnSprite, freezeSprite, hitEffectsTr,
       effectDurationTimerPrefab, postEffectsTr)

using PlayState::Management::EnemyController;
using PlayState::Management::Team::TeamController;

void EnemyAIBehaviour::OnEnable() {
    if (const Ref<EnemyController> registry = EnemyController::SharedInstance) registry->AddEnemyToScene(object);
}

void EnemyAIBehaviour::OnFirstFrame() {
    // The getter also gives the radar its attack point, so this call does more than switch the
    // attack off.
    if (GetAttackBehaviourGO()) attackBehaviourGO->SetActive(false);
    SetValuesOnce();
}

void EnemyAIBehaviour::OnFrame() {
    // While paused, neither the wait for a hero nor the attack clock goes on.
    if (GetPausableObject() && pausableObject->isPaused) return;
    if (targetedByMeleeHero) {
        // Checked anew at each frame, so the zombie is held only as long as some hero still has it
        // as target.
        targetedByMeleeHero = IsHunted();
        if (targetedByMeleeHero) Halt(GetAIPath());
    }
    // Runs on at equality too, as the clock has to pass the delay: starting at 2 of 2 seconds, it
    // is past it after one frame.
    if (attackDelayElapsed <= attackDelay) attackDelayElapsed += Time::Frame();
}

// The hero may have died or chosen another target on its way.
bool EnemyAIBehaviour::IsHunted() const {
    const Ref<TeamController> team = TeamController::SharedInstance;
    // Without a team nobody hunts it, and the caller drops the flag.
    if (!team) return false;
    for (const auto& member : team->teamMemberObjectList) {
        if (!member.ai || !member.ai->GetTargetChecker()) continue;
        const Shared<Target> target = member.ai->GetTargetChecker()->GetTarget();
        if (target && target->targetEntity == object) return true;
    }
    return false;
}

// ---- values

void EnemyAIBehaviour::SetValuesOnce() {
    // A second call must change nothing: SetLevel() below would fill up the stamina of a wounded
    // zombie.
    if (std::exchange(hasValues, true)) return;
    name = enemyData->name;
    SetLevel(level);
    armor = static_cast<float>(enemyData->maxArmor);
    speed = enemyData->speed * speedMultiplicator;
    // The data has its ranges in pixels, the battle uses world units.
    chaseRange = static_cast<float>(enemyData->chaseRange) / pixelsPerUnit;
    attackRange = static_cast<float>(enemyData->attackRange) / pixelsPerUnit;
    kamikazeRange = static_cast<float>(enemyData->kamikazeRange) / pixelsPerUnit;
    attackDelay = attackDelayElapsed = enemyData->attackDelay;  // the first attack needs no wait
    RefreshSpeed();
    if (GetEnemyStaminaController()) enemyStaminaController->Init();
    // Called for its side effect: the first lookup also initialises the shield controller.
    GetEnemyShieldController();
}

// Each level above the first adds a fifth of the base values, rounded up: at level 2, with
// multipliers of 1, 52 stamina become 63 and 7 damage become 9. Stamina is set to its new maximum,
// whatever was lost before.
void EnemyAIBehaviour::SetLevel(int newLevel) {
    level = newLevel;
    const float factor = 1 + 0.2f * static_cast<float>(level - 1);
    stamina = maxStamina = std::ceil(factor * (hpMultiplicator * static_cast<float>(enemyData->initialStamina)));
    damage = static_cast<int>(std::ceil(factor * static_cast<float>(enemyData->damageValue * dmgMultiplicator)));
    if (levelTxt) levelTxt->text = std::to_string(level);
}

void EnemyAIBehaviour::RefreshSpeed() {
    if (GetAIPath()) aiPath->maxSpeed = speed;
}

void EnemyAIBehaviour::TryGiveShield(float amount) {
    // Shields don't add up: one that still has some left, or a dead zombie, gets nothing.
    if (stamina <= 0 || shield != 0 || !GetEnemyShieldController()) return;
    // Set before the controller is initialised and refreshed, so that both find the new amount.
    shield = amount;
    enemyShieldController->Init();
    enemyShieldController->Refresh();
}

// ---- its walk

void EnemyAIBehaviour::MoveToTarget(Shared<Target> target) {
    if (GetTargetChecker()) targetChecker->SetTarget(target);
    if (target->targetType == TARGET_TYPE::POSITION) {
        // GoTo() wants an object to walk to, so a bare position gets one made for it.
        const Ref<SceneObject> place = SceneObject::Make("passiveEnemyTarget");
        place->SetPosition(target->targetPosition);
        GoTo(GetAIPath(), place);
    } else if (target->targetEntity) {
        // It heads for its own slot at the target, not for the target's centre. A target without
        // slots leaves the walk as it was.
        if (const auto slots = target->targetEntity->Get<AttackerSlotController>())
            GoTo(GetAIPath(), slots->GetMySlot(object));
    }
}

// Only sideways: a place that is blocked but has free ground above or below it counts as well.
bool EnemyAIBehaviour::IsTargetReachable(Shared<Target> target) {
    const Ref<PathGraph> graph = PathGraph::SharedInstance;
    if (!graph || !target->attackerSlot) return false;
    const Vector3 slot = target->attackerSlot->Position();
    const PathNode node = graph->Nearest(slot, {.walkableOnly = true});
    const float x = node.position.x - slot.x;
    // Within half a unit, compared as squares: free ground 0.3 to the side gives 0.09 and is near
    // enough, 0.6 gives 0.36 and is not. The difference in y is left out, and the slot's own z
    // counts as distance.
    return node && x * x + slot.z * slot.z <= 0.25f;
}

// ---- what hits leave on it

namespace {

// Of the damage types that go on after the hit.
EffectType AfterEffectOf(DamageType type) {
    switch (type) {
        case DamageType::FIRE_DAMAGE: return EffectType::BURN;
        case DamageType::COLD_DAMAGE: return EffectType::FREEZE;
        case DamageType::POISON_DAMAGE: return EffectType::POISONED;
        default: return EffectType::NONE;
    }
}

// The step from one bar to the next, as a share of the y scale of postEffectsTr.
constexpr float barDistance = 0.25f;

}  // namespace

void EnemyAIBehaviour::InitPostAttack(DamageType postAttackDamageType, float postAttack, float postAttackReloadTime,
                                      float postAttackDuration, Ref<HeroData> attackerHero, Ref<WeaponData>,
                                      std::string uniqueShotId) {
    // Without damage there is no effect at all, not even a freeze.
    if (postAttack <= 0) return;
    Log::Message(uniqueShotId);
    // The id stays listed while the effect runs, so one shot can't leave the same zombie with two
    // of them.
    if (Contains(uniqueShotIdList, uniqueShotId)) return;

    const EffectType effect = AfterEffectOf(postAttackDamageType);
    Ref<EffectDurationController> bar;
    if (effect != EffectType::NONE) {
        // A resistance of 1 keeps the effect off entirely. Any other value passes here and
        // shortens nothing.
        if (EnemyData::bodyResists.Of(*enemyData, postAttackDamageType) == 1) return;
        if (effect == EffectType::FREEZE) {
            // A second freeze is dropped whole: it neither lengthens the first nor lists its id.
            if (isFreezed) return;
            Freeze();
        }
        if (effect == EffectType::BURN) SetActive(burnSprite, true);
        bar = ShowAfterEffect(effect, postAttackDuration, uniqueShotId);
    }
    // Listed only after all refusals, since DoPostAttack() is what removes it again. Other damage
    // types get here too, without a bar, and their routine merely keeps the id for the duration.
    uniqueShotIdList.push_back(uniqueShotId);
    StartRoutine(DoPostAttack(postAttackDamageType, postAttack, postAttackReloadTime, postAttackDuration, attackerHero,
                              uniqueShotId, bar));
}

// Bars of the same effect go on for longer; without one there is a new bar on top of the others. A freeze has its own.
Ref<EffectDurationController> EnemyAIBehaviour::ShowAfterEffect(EffectType effect, float duration,
                                                                const std::string& uniqueShotId) {
    Ref<EffectDurationController> shown;
    for (Ref<EffectDurationController> bar : effectDurationControllerList) {
        if (bar->ShownEffect() != effect) continue;
        // For a bar of 5 seconds with 2 left: a new effect of 8 sets both to 8, one of 4 only
        // raises what is left to 4, and one of 1 changes nothing.
        if (duration > bar->effectDuration) bar->effectDuration = bar->timeLeft = duration;
        else if (duration > bar->timeLeft) bar->timeLeft = duration;
        shown = bar;
    }
    if (shown && effect != EffectType::FREEZE) return shown;

    if (effect == EffectType::BURN) Log::Message("Még nem volt égési kijelző!");
    // The effect itself still runs without a bar, as DoPostAttack() accepts none.
    if (!effectDurationTimerPrefab || !postEffectsTr) return nullptr;
    const Ref<SceneObject> made = MakeCopy(effectDurationTimerPrefab, postEffectsTr);
    // Counted before the new bar joins the list: with a scale of 1, a third bar stands 2 * 0.25 =
    // 0.5 above the first place.
    const float height = postEffectsTr->LocalScale().y * static_cast<float>(effectDurationControllerList.Count());
    made->SetPosition(made->Position() + Vector3(0, height * barDistance));
    made->SetActive(true);
    if (const auto visibility = Get<EntityVisibilityController>()) visibility->AddBar(*made);
    const auto bar = made->Get<EffectDurationController>();
    if (!bar) return nullptr;
    bar->creatureType = CREATURE_TYPE::ENEMY;
    bar->Init(duration, effect);
    if (effect == EffectType::BURN) bar->uniqueShotId = uniqueShotId;
    effectDurationControllerList.Add(bar);
    return bar;
}

void EnemyAIBehaviour::RemoveAfterEffect(Ref<EffectDurationController> bar) {
    // The bar must still be in the list here, as its place tells which bars stand above it. Those
    // come down by the same step that ShowAfterEffect() used, which closes the gap.
    const int place = effectDurationControllerList.IndexOf(bar);
    const Vector3 step(0, postEffectsTr->LocalScale().y * barDistance);
    for (int i = place + 1; i < effectDurationControllerList.Count(); ++i) {
        const Ref<SceneObject> above = effectDurationControllerList[i]->object;
        above->SetPosition(above->Position() - step);
    }
    effectDurationControllerList.Remove(bar);
    Destroy(bar->object);
}

Routine EnemyAIBehaviour::DoPostAttack(DamageType postAttackDamageType, float postAttack, float postAttackReloadTime,
                                       float postAttackDuration, Ref<HeroData> attackerHero, std::string uniqueShotId,
                                       Ref<EffectDurationController> currentEffectDurationController) {
    const EffectType effect = AfterEffectOf(postAttackDamageType);
    const Ref<SceneObject> sprite = effect == EffectType::BURN     ? burnSprite
                                    : effect == EffectType::FREEZE ? freezeSprite
                                                                   : nullptr;
    float elapsed = 0, sinceTick = 0;
    while (elapsed < postAttackDuration) {
        // The first tick comes after one reload time, not at once. The counter restarts from 0, so
        // what a frame overshoots is lost: with a reload of 0.5 and frames of 0.2 seconds, ticks
        // fall at about 0.6, 1.2 and 1.8.
        if (effect != EffectType::NONE && sinceTick >= postAttackReloadTime) {
            sinceTick = 0;
            // Shown again at each tick, because another burn that ended meanwhile has switched off
            // the sprite they share.
            SetActive(sprite, true);
            if (GetEnemyStaminaController())
                enemyStaminaController->TakeDamage(postAttack, postAttackDamageType, attackerHero, nullptr);
        }
        elapsed += Time::Frame();
        sinceTick += Time::Frame();
        co_await NextFrame();
    }

    if (effect == EffectType::FREEZE) StartUnFreeze();
    if (effect == EffectType::BURN) SetActive(burnSprite, false);
    // From here on the same id would be accepted again, even while the bar is still waited for.
    std::erase(uniqueShotIdList, uniqueShotId);

    // The bar counts by itself: another shot may have extended it, or it may have a frame left.
    const Ref<EffectDurationController> bar = currentEffectDurationController;
    while (bar && bar->IsActive()) co_await NextFrame();
    if (bar) RemoveAfterEffect(bar);
}

void EnemyAIBehaviour::Stun(float duration) {
    // Stored before the trigger, so that GetStunDuration() already has it when the animation
    // reacts.
    stunDuration = duration;
    if (bodyAnimator) bodyAnimator->SetTrigger("Stun");
}

static constexpr Colour freezeColour{0.5424528f, 0.8934742f, 1, 1};

// Stops the animation, the walk and the attack together. The flag makes InitPostAttack() refuse
// further freezes until UnFreeze() clears it.
void EnemyAIBehaviour::Freeze() {
    isFreezed = true;
    if (bodyAnimator) bodyAnimator->SetEnabled(false);
    if (GetAIPath()) aiPath->isStopped = true;
    if (GetAttackBehaviourGO()) attackBehaviourGO->SetActive(false);
    SetActive(freezeSprite, true);
}

void EnemyAIBehaviour::StartUnFreeze() {
    // The random wait keeps zombies frozen by the same shot from thawing all at once. Until it is
    // over they still count as frozen.
    CallAfter(static_cast<double>(Random::Share()), [this] { UnFreeze(); });
}

void EnemyAIBehaviour::UnFreeze() {
    isFreezed = false;
    SetActive(freezeSprite, false);
    if (bodyAnimator) {
        // The animator has to run again before it is sent to Idle.
        bodyAnimator->SetEnabled(true);
        bodyAnimator->SetTrigger("Idle");
    }
    Resume(GetAIPath());
    if (GetBodyFlash()) spriteFlashBodyGFX->Flash(freezeColour);
}

// ---- its components

Ref<PausableObject> EnemyAIBehaviour::GetPausableObject() { return OnSameObject(*this, pausableObject); }
// These getters fill the field they return. Code that uses such a field directly, like aiPath or
// radar, has to call the getter first, or the field may still be empty.
Ref<EnemyRadar> EnemyAIBehaviour::GetRadar() { return OnSameObject(*this, radar); }
Ref<PathRequester> EnemyAIBehaviour::GetSeeker() { return OnSameObject(*this, seeker); }
Ref<PathAgent> EnemyAIBehaviour::GetAIPath() { return OnSameObject(*this, aiPath); }
Ref<DestinationSetter> EnemyAIBehaviour::GetAIDestinationSetter() { return OnSameObject(*this, aiDestinationSetter); }
Ref<EnemyTargetChecker> EnemyAIBehaviour::GetTargetChecker() { return OnSameObject(*this, targetChecker); }
Ref<AttackerSlotController> EnemyAIBehaviour::GetAttackerSlots() { return OnSameObject(*this, attackerSlotController); }
Ref<SceneObject> EnemyAIBehaviour::GetAttackBehaviourGO() {
    if (attackBehaviourGO) return attackBehaviourGO;
    if (const auto attack = GetInChildren<EnemyAttackBehaviour>()) {
        attackBehaviourGO = attack->object;
        // Happens only when the attack is first found, since later calls return early.
        if (GetRadar()) radar->InitAttackPoint(attack->attackPoint);
    }
    return attackBehaviourGO;
}
Ref<EnemyStaminaController> EnemyAIBehaviour::GetEnemyStaminaController() {
    return AmongChildren(*this, enemyStaminaController);
}
Ref<EnemyShieldController> EnemyAIBehaviour::GetEnemyShieldController() {
    // Initialised at the first find only; TryGiveShield() does it again once there is an amount to
    // show.
    if (!enemyShieldController && AmongChildren(*this, enemyShieldController)) enemyShieldController->Init();
    return enemyShieldController;
}
Ref<EffectDurationController> EnemyAIBehaviour::GetEffectDurationController() {
    // Hidden when first found; later calls leave its visibility alone.
    if (!effectDurationController && AmongChildren(*this, effectDurationController))
        effectDurationController->object->SetActive(false);
    return effectDurationController;
}
Ref<SpriteFlash> EnemyAIBehaviour::GetBodyFlash() {
    // The flash sits on the body's own object, not on the zombie's, so without bodyGFX there is
    // none.
    if (!spriteFlashBodyGFX && bodyGFX) spriteFlashBodyGFX = bodyGFX->Get<SpriteFlash>();
    return spriteFlashBodyGFX;
}
Ref<SpriteFlash> EnemyAIBehaviour::GetArmorFlash() {
    // A zombie without armour graphics gives back nothing, so callers have to check.
    if (!spriteFlashArmorGFX && armorGFX) spriteFlashArmorGFX = armorGFX->Get<SpriteFlash>();
    return spriteFlashArmorGFX;
}

}  // namespace GVLEngine::Entity::Enemy
