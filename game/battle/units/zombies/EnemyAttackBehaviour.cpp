/*
 * Holds what the attacks share: values worked out once from the zombie's data, a test of the
 * delay, a damage roll and the ways to deliver a blow. Derived behaviours decide when to strike,
 * then use HitTarget for one victim or HitEverythingAround for an area. Both ask IsAtTheBase
 * first, and a blow there goes to the base alone. OnFirstFrame has to run before damage, delay and
 * range hold real values.
 */
#include "game/battle/units/zombies/EnemyAttackBehaviour.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/Lookup.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/deployables/DeployedItem.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroStaminaController.h"
#include "game/battle/units/survivors/RescuedSurvivor.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/battle/units/zombies/EnemyRadar.h"
#include "game/battle/units/zombies/EnemyTargetChecker.h"
#include "game/data/units/EnemyData.h"

namespace GVLEngine::Entity::Enemy {

using BaseCamp::BaseCampBehaviour;
using PlayState::Management::GUI::GUIManager;

FIELDS(EnemyAttackBehaviour, attackPoint)

void EnemyAttackBehaviour::OnFirstFrame() {
    const EnemyData& kind = *GetAI()->enemyData;
    attackType = kind.enemyAttackType;
    damageType = kind.damageType;
    attackDelay = kind.attackDelay;
    attackRange = static_cast<float>(kind.attackRange) / pixelsPerUnit;
    // Each level adds a fifth, and the product is rounded up: level 1, damage 12 and a multiplier
    // of 1 give 1.2 * 12 = 14.4, so 15.
    const float factor = 1 + 0.2f * static_cast<float>(ai->level);
    damage = static_cast<int>(std::ceil(factor * static_cast<float>(kind.damageValue * ai->dmgMultiplicator)));
}

Ref<EnemyAIBehaviour> EnemyAttackBehaviour::GetAI() { return AmongParents(*this, ai); }

bool EnemyAttackBehaviour::IsAttackDue() {
    // A paused zombie is never due. GetAI() comes first because the callers go on to use `ai`
    // directly.
    if (!GetAI() || (ai->GetPausableObject() && ai->GetPausableObject()->isPaused)) return false;
    return ai->attackDelayElapsed > attackDelay;
}

int EnemyAttackBehaviour::RollDamage() const {
    // Spreads the damage by a tenth either way and rounds to the nearest whole number: 50 gives 45
    // to 55.
    const float full = static_cast<float>(damage);
    return static_cast<int>(std::lrint(Random::Float(0.9f * full, 1.1f * full)));
}

bool EnemyAttackBehaviour::IsAtTheBase() {
    const Ref<BaseCampBehaviour> bus = BaseCampBehaviour::SharedInstance;
    return GetAI()->strategy == EnemyStrategy::DESTROY_PLAYER_BASE && bus && bus->attackable &&
           bus->CheckIfIAmInTheHotZone(ai->object);
}

// Call it only after IsAtTheBase() returned true, since the shared base is used here without a
// null test.
void EnemyAttackBehaviour::HitTheBase(int rolledDamage) {
    if (const Ref<BreakableBar> bar = BaseCampBehaviour::SharedInstance->GetBaseCampHPController())
        bar->TakeDamage(static_cast<float>(rolledDamage));
}

// ---- who takes it

bool EnemyAttackBehaviour::HitHero(Ref<SceneObject> entity, int rolledDamage) {
    const Ref<Hero::HeroAIBehaviour> hero = entity->Get<Hero::HeroAIBehaviour>();
    // An inactive hero does not count as hit. An active one without a stamina bar does, though no
    // damage is dealt.
    if (!hero || !hero->IsActive()) return false;
    if (const auto bar = hero->GetHeroStaminaController())
        bar->TakeDamage(static_cast<float>(rolledDamage), damageType);
    return true;
}

static bool HitSurvivor(Ref<SceneObject> entity, int damage) {
    const Ref<NPC::RescuedSurvivor> survivor = entity->Get<NPC::RescuedSurvivor>();
    if (survivor) survivor->TakeDamage(damage);
    return static_cast<bool>(survivor);
}

static bool HitItem(Ref<SceneObject> entity, int damage) {
    const Ref<DeployedItem> item = entity->Get<DeployedItem>();
    // The result only tells whether the entity is an item, so one without hit points counts as hit
    // too.
    if (item && item->GetHPController()) item->GetHPController()->TakeDamage(static_cast<float>(damage));
    return static_cast<bool>(item);
}

void EnemyAttackBehaviour::HitEverythingAround(int rolledDamage) {
    ShowAreaRing((attackPoint ? Ref<SceneObject>(attackPoint) : Ref<SceneObject>(object))->Position(), attackRange);
    if (IsAtTheBase()) return HitTheBase(rolledDamage);
    // Each of the three calls passes over an entity that lacks its component, so the kinds need no
    // sorting. The radar builds a new list for the call, so a victim that leaves the squad
    // meanwhile does not disturb the loop.
    for (Ref<SceneObject> entity : ai->GetRadar()->FindAllDestructablesInRange(0, attackRange)) {
        HitHero(entity, rolledDamage);
        HitSurvivor(entity, rolledDamage);
        HitItem(entity, rolledDamage);
    }
}

bool EnemyAttackBehaviour::HitTarget(int rolledDamage) {
    if (IsAtTheBase()) return HitTheBase(rolledDamage), true;
    const Shared<Target> target = ai->GetTargetChecker()->GetTarget();
    if (!target || !target->targetEntity) return false;
    switch (target->targetType) {
        case TARGET_TYPE::ENEMY:
            // ENEMY is seen from the zombie's side: a hero or a survivor. While the team is not
            // shown, only the survivor is tried. OnHeroHit runs from here alone, so area blows do
            // not trigger it.
            if (GUIManager::IsTeamShown() && HitHero(target->targetEntity, rolledDamage)) return OnHeroHit(), true;
            return HitSurvivor(target->targetEntity, rolledDamage);
        case TARGET_TYPE::BARRICADE:
        case TARGET_TYPE::TURRET:
        case TARGET_TYPE::EXPLOSIVE_BARREL:
        case TARGET_TYPE::ELECTRIC_BOGEY: return HitItem(target->targetEntity, rolledDamage);
        default: return false;
    }
}

}  // namespace GVLEngine::Entity::Enemy
