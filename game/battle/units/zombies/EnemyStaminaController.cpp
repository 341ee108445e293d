/*
 * Takes a zombie's hits through shield, armour and body, in that order, and shows armour or hit
 * points in a single bar. The values live in the AI: a change is written there first, and Refresh
 * then copies it to the bar. Each layer applies its own resist, and a hit that empties the hit
 * points passes control to the death behaviour. Damage is also reported to today's tasks for its
 * type.
 */
#include "game/battle/units/zombies/EnemyStaminaController.h"

#include "engine/audio/SoundSource.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/Lookup.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/battle/units/zombies/EnemyDeathBehaviour.h"
#include "game/battle/units/zombies/EnemyShieldController.h"
#include "game/data/DataManager.h"
#include "game/data/ServiceLinks.h"
#include "game/data/daily/TasksData.h"
#include "game/data/units/EnemyData.h"

namespace GVLEngine::Entity::Enemy {


DERIVED_FIELDS(EnemyBarController, BarControllerBase, takeDamageSound)
DERIVED_FIELDS(EnemyStaminaController, EnemyBarController)

// ---- both bars

Ref<EnemyAIBehaviour> EnemyBarController::GetAI() { return AmongParents(*this, ai); }
Ref<EnemyDeathBehaviour> EnemyBarController::GetEnemyDeathBehaviour() { return AmongParents(*this, deathBehaviour); }

void EnemyBarController::TryPlaySound(Ref<Sound> sound) {
    // While a source is still held, a new sound is dropped, not queued.
    if (!takeDamageSoundSource) takeDamageSoundSource = PlaySound(sound, object->Position());
}

void EnemyBarController::FlashBody(DamageType damageType, bool isShield) {
    static constexpr Colour frost{0.5424528f, 0.8934742f, 1, 1}, whiterFrost{0.65f, 0.95f, 1, 1};
    static constexpr Colour colours[] = {
        {1, 0, 0.2212214f, 1},  // bullet
        {1, 1, 1, 1},           // hit
        {1, 0.1106574f, 0, 1},  // explosion
        {1, 0.2971368f, 0, 1},  // fire
        {1, 0.9345745f, 0, 1},  // electric
        frost,                  // cold
        {0.897543f, 0, 1, 1},   // poison
        {0, 1, 0, 1},           // ultimate
    };
    const auto type = static_cast<std::size_t>(damageType);
    // The damage type is the index into the table, so a value past its end must leave before the
    // lookup. Ultimate damage gives no flash on a shield.
    if (type >= std::size(colours) || (isShield && damageType == DamageType::ULTIMATE) || !GetAI()->GetBodyFlash())
        return;
    // A frozen body gets frost as a second colour, except for a plain hit on the shield. Cold then
    // needs the whiter shade, because its entry in the table is that same frost.
    if (!ai->isFreezed || (isShield && damageType == DamageType::HIT_DAMAGE))
        return ai->GetBodyFlash()->Flash(colours[type]);
    ai->GetBodyFlash()->Flash(damageType == DamageType::COLD_DAMAGE ? whiterFrost : colours[type], frost);
}

// ---- the bar

void EnemyStaminaController::Init() {
    if (!GetAI()) return;
    const bool isArmored = ai->armor > 0;
    value = phantomValue = isArmored ? ai->armor : ai->stamina;
    // Armour is measured against its own maximum until HitArmor breaks it.
    maxValue = isArmored ? static_cast<float>(ai->enemyData->maxArmor) : ai->maxStamina;
    BarControllerBase::Init();
}

void EnemyStaminaController::Refresh() {
    if (!GetAI()) return;
    value = ai->armor > 0 ? ai->armor : ai->stamina;
    BarControllerBase::Refresh();
}

void EnemyStaminaController::IncreaseStamina(float stamina) {
    if (GetAI()->stamina <= 0) return;
    // The outer max protects hit points above the maximum. With 120 of 100, adding 10 gives
    // min(130, 100) = 100, and max(120, 100) keeps the 120.
    ai->stamina = std::max(ai->stamina, std::min(ai->stamina + stamina, ai->maxStamina));
    Refresh();
}

// ---- hits

bool EnemyStaminaController::TakeDamage(float damage, DamageType damageType, Ref<HeroData> attackerHero,
                                        Ref<WeaponData> weaponData) {
    GetAI()->SetValuesOnce();
    const Ref<EnemyShieldController> shieldBar = ai->GetEnemyShieldController();
    if (ai->shield > 0 && shieldBar) {
        const float shield = ai->shield;
        shieldBar->TakeDamage(std::min(damage, shield), damageType, attackerHero);
        TryCalculateDamageBasedDailyTasks(damage < shield ? damage : ai->shield, damageType);
        if (damage < shield) return false;
        // The rest is counted from the hit before any resist: 50 against a shield of 30 sends 20
        // on to armour or body.
        damage -= shield;
    }
    if (ai->armor > 0) {
        HitArmor(damage * (1 - EnemyData::armorResists.Of(*ai->enemyData, damageType)), damageType);
        return false;
    }

    damage *= 1 - EnemyData::bodyResists.Of(*ai->enemyData, damageType);
    FlashBody(damageType, false);
    // Must come before the subtraction, since the cap is what was left: 40 against 15 hit points
    // counts as 15.
    TryCalculateDamageBasedDailyTasks(std::min(damage, ai->stamina), damageType);
    ai->stamina = std::max(ai->stamina - damage, 0.0f);
    Refresh();
    if (ai->stamina > 0) return false;
    if (GetEnemyDeathBehaviour()) deathBehaviour->Die(attackerHero, weaponData);
    return true;
}

// It swallows the rest of the hit that breaks it.
void EnemyStaminaController::HitArmor(float damage, DamageType damageType) {
    if (ai->GetArmorFlash()) ai->GetArmorFlash()->Flash({1, 1, 1, 1});
    TryCalculateDamageBasedDailyTasks(std::min(damage, ai->armor), damageType);
    ai->armor = std::max(ai->armor - damage, 0.0f);
    if (ai->armor <= 0) {
        Destroy(ai->armorGFX);
        // From here on the bar shows hit points, so its maximum has to change before Refresh puts
        // them in.
        maxValue = ai->maxStamina;
    }
    Refresh();
}

void EnemyStaminaController::TryCalculateDamageBasedDailyTasks(float damage, DamageType damageType) {
    const Ref<TasksLink> manager = TasksLink::SharedInstance;
    const Ref<DataManager> records = DataManager::SharedInstance;
    if (!manager || !records || !records->TasksData()) return;
    // Each hit is rounded by itself to a whole number, so one of 0.4 reports 0 to the tasks.
    for (const auto& task :
         records->TasksData()->GetTodaysTaskOfDealDamageType(GVLTaskType::DEAL_DAMAGE_TYPE, damageType))
        manager->TryIncreaseTask(task->ID, static_cast<int>(std::lrint(damage)));
}

}  // namespace GVLEngine::Entity::Enemy
