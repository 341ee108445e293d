/*
 * Estimates how much damage a squad must deal to kill one zombie. For each weapon slot of a hero
 * it raises the zombie's stamina by its resistance, adds what the zombie heals back in the
 * meantime and weights the slot by its `ratio`. `SEnemyGroup::Add` calls it through
 * `SharedInstance` once per hero and adds up the answers.
 */
#include "game/tools/estimator/BattleCalculations.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/WeaponData.h"
#include "game/tools/estimator/SimulationExecuter.h"

#include <fmt/format.h>

#include <cmath>

namespace GVLEngine::Simulation {

using Data::EnemyData;
using PerWeapon = std::array<float, 3>;

FIELDS(BattleCalculations)

Ref<BattleCalculations> BattleCalculations::SharedInstance;

void BattleCalculations::OnWake() { BecomeShared(SharedInstance, this); }

static void LogWorking(const std::string& name, const PerWeapon& effective, const PerWeapon& stolen, float total) {
    constexpr const char* slots[] = {"Base", "Special1", "Special2"};
    Log::Message(name);
    Log::Message("---------------");
    for (int i = 0; i < 3; ++i)
        Log::Message(fmt::format("effectiveHPAgainstHeros{}Weapon: {}", slots[i], effective[i]));
    for (int i = 0; i < 3; ++i) Log::Message(fmt::format("stolenHPAgainstHeros{}Weapon: {}", slots[i], stolen[i]));
    Log::Message(fmt::format("pre effectiveHPAgainstThisHero: {}", total));
}

float BattleCalculations::GetCalculatedEffectiveHPAgainstHero(const EnemyData& enemy, int enemyLvl,
                                                              const SHeroData& hero) const {
    // Stamina grows by a fifth of its base per level above the first: a base of 100 at level 6
    // gives 200.
    const float stamina = std::ceil((1 + 0.2f * (enemyLvl - 1)) * enemy.initialStamina);
    PerWeapon effective{}, stolen{};
    float total = 0;
    for (int i = 0; i < 3; ++i) {
        const SHeroData::Weapon weapon = hero.Weapons()[i];
        const Data::DamageType type = weapon.row->damageType;
        // The slot's figures stay zero, so it adds nothing to the total.
        if (type == Data::DamageType::ULTIMATE) continue;
        effective[i] = GetEffectiveHPAgainstDamageType(stamina, EnemyData::bodyResists.Of(enemy, type));
        stolen[i] = GetStolenHP(enemy, effective[i], weapon);
        total += stolen[i] + effective[i] * weapon.ratio;
    }
    if (enemy.name == "Ovum") LogWorking(enemy.name, effective, stolen, total);
    return total / Driver().GetTeamSimulationComponent()->team.size();
}

float BattleCalculations::GetStolenHP(const EnemyData& enemy, float effectiveHP, SHeroData::Weapon weapon) {
    // A weapon without damage would divide by zero in the next step.
    if (weapon.row->damageValue == 0 || enemy.healUpPerCausedDamageValue <= 0) return 0;
    // With 200 effective health, 20 damage, a cooldown of 0.5 s and a ratio of 0.5 this is 2.5 s;
    // at one attack per 1.25 s and 10 healed by each, the zombie regains 20.
    const float seconds = effectiveHP / weapon.row->damageValue * weapon.row->coolDown * weapon.ratio;
    return seconds / enemy.attackDelay * enemy.healUpPerCausedDamageValue;
}

}  // namespace GVLEngine::Simulation
