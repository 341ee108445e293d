/*
 * Keeps a zombie's shield bar in step with the shield value held by its AI. Hits and top-ups
 * change the AI's value first and then call Refresh, which copies it into the bar and hides the
 * bar once nothing is left.
 */
#include "game/battle/units/zombies/EnemyShieldController.h"

#include "engine/data/Fields.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/units/EnemyData.h"

namespace GVLEngine::Entity::Enemy {

DERIVED_FIELDS(EnemyShieldController, EnemyBarController)

void EnemyShieldController::Init() {
    if (!GetAI()) return;
    value = maxValue = phantomValue = ai->shield;
    BarControllerBase::Init();
}

void EnemyShieldController::Refresh() {
    if (!GetAI()) return;
    value = ai->shield;
    SetActive(barRef, value > 0);
    BarControllerBase::Refresh();
}

// A zombie that resists the damage keeps a part of a shield that was hit with all it had.
bool EnemyShieldController::TakeDamage(float damage, DamageType damageType, Ref<HeroData>) {
    damage *= 1 - EnemyData::bodyResists.Of(*GetAI()->enemyData, damageType);
    FlashBody(damageType, true);
    // With 30 left, a hit of 20 and a resist of 0.25 take 15, which leaves 15.
    ai->shield = std::max(ai->shield - damage, 0.0f);
    Refresh();
    return ai->shield <= 0;
}

void EnemyShieldController::IncreaseShield(float shield) {
    // A shield that has fallen to 0 can't be topped up again.
    if (GetAI()->shield <= 0) return;
    ai->shield = std::min(ai->shield + shield, maxValue);
    Refresh();
}

}  // namespace GVLEngine::Entity::Enemy
