/*
 * Turns levels, items and the data tables into the squad's health and damage per second.
 * PrepareTeamDataForSimulation has Prepare rate each hero's three weapons and sums the results
 * into the team's totals. The static Calculate methods work from their arguments alone, with
 * ValueFor choosing between a plain table value and the one for a set of items. The bus joins the
 * health last, once the figures for the heroes alone are fixed.
 */
#include "game/tools/estimator/TeamSimulationComponent.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/gear/BusData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/WeaponData.h"

#include <cmath>

namespace GVLEngine::Simulation {

using Data::CharacterParameter;
using Row = Data::WeaponParameter;

FIELDS(SHeroData, heroData, baseLvl, special1Lvl, special2Lvl, hasItems, synergyType, itemsLvl)
FIELDS(TeamSimulationComponent, teamMoraleLvl, mikesSkillLvl, teamTr, team, rira, openDoorFailureTimeFactor,
       collectPartsFailureTimeFactor, collectKeysFailureTimeFactor, collectFoodsFailureTimeFactor,
       repairItemFailureTimeFactor, destroyBlocadeFailureTimeFactor, repairBusTimeWasteFactor, teamEscapeFactor,
       teamManageFactor, busBehaviour)

// The row's own value, or what the hero's set makes of it.
template <class Table, class Value>
static float ValueFor(const SHeroData& hero, const Table& row, Value Table::*plain,
                      Value (Table::*equipped)(int, int) const) {
    // The set's value replaces the plain one; it is not added to it.
    return hero.hasItems ? (row.*equipped)(static_cast<int>(hero.synergyType), hero.itemsLvl) : row.*plain;
}

// Hero levels count from 0 but are looked up one higher, so level 0 reads row 1. The rows are
// pointed at in the data tables, while the ratios are copies and stay 0 until Prepare has set
// them.
std::array<SHeroData::Weapon, 3> SHeroData::Weapons() const {
    return {{{&heroData->baseWeapon->parameters.At(baseLvl + 1), baseWeaponRatio},
             {&heroData->special1Weapon->parameters.At(special1Lvl + 1), special1WeaponRatio},
             {&heroData->special2Weapon->parameters.At(special2Lvl + 1), special2WeaponRatio}}};
}

// Adds to the totals without clearing them, so a second run would count the team twice.
void TeamSimulationComponent::PrepareTeamDataForSimulation() {
    for (SHeroData& hero : team) {
        Prepare(hero);
        totalAmountOfTeamEDPS += hero.eDPS;
        totalAmountOfTeamHP += hero.HP;
    }
    rira.HP = RirasSkill().health;
    teamStrength = totalAmountOfTeamEDPS * totalAmountOfTeamHP;
    // Has to be taken before the bus is added: heroes with 1600 and a bus with 500.7 and 60
    // shields give 1600 here, but 2160 in the final total.
    totalInitialTeamHP = totalAmountOfTeamHP;
    if (!busBehaviour) return;
    const Data::BusData& bus = *DataManager::SharedInstance->BusData();
    busInitialHPWithShields = std::floor(bus.parameters.At(bus.saveables.busLvl).durability) +
                              DataManager::SharedInstance->BusShieldStoreData()->GetShields();
    totalAmountOfTeamHP += busInitialHPWithShields;
}

void TeamSimulationComponent::Prepare(SHeroData& hero) const {
    float worth[3], rate[3];
    for (int i = 0; i < 3; ++i) {
        const Row& weapon = *hero.Weapons()[i].row;
        // The cooldown must be above 0: both the worth of a weapon and its share of the attacks
        // rest on this rate.
        rate[i] = 1 / CalculateCooldown(hero, weapon);
        worth[i] = CalculateRangeEffectiveness(weapon) * CalculateEDPS(hero, weapon) * rate[i] *
                   CalculateAttackModifiers(hero, weapon);
    }
    // Brilliance is a percentage, so 100 doubles the three weapon values.
    const float morale = 1 + Morale().brilliance / 100, allRates = rate[0] + rate[1] + rate[2];
    hero.baseEDPS = morale * worth[0];
    hero.special1EDPS = morale * worth[1];
    hero.special2EDPS = morale * worth[2];
    hero.eDPS = (worth[0] + worth[1] + worth[2]) / 3;
    // Faster weapons get more of the attacks: cooldowns of 1, 2 and 4 give rates of 1, 0.5 and
    // 0.25, and so shares of 4/7, 2/7 and 1/7.
    hero.baseWeaponRatio = rate[0] / allRates;
    hero.special1WeaponRatio = rate[1] / allRates;
    hero.special2WeaponRatio = rate[2] / allRates;
    hero.HP = CalculateHP(hero, hero.heroData->characterParameters.At(hero.baseLvl + 1));
}

const Data::TeamMoraleParameter& TeamSimulationComponent::Morale() const {
    return DataManager::SharedInstance->TeamMoraleData()->parameters.At(teamMoraleLvl);
}

const Data::MikesSkillParameter& TeamSimulationComponent::RirasSkill() const {
    return DataManager::SharedInstance->MikesSkillData()->parameters.At(mikesSkillLvl);
}

float TeamSimulationComponent::CalculateEDPS(const SHeroData& hero, const Row& weapon) {
    const float damage = ValueFor(hero, weapon, &Row::damageValue, &Row::GetDamageWithSynergyAndGivenItemLvl);
    const float after = ValueFor(hero, weapon, &Row::postAttack, &Row::GetPostDamageWithSynergyAndGivenItemLvl);
    // Keeps the division below from a reload time of 0. With a damage of 50, 4 afterwards, a
    // duration of 6 and a reload time of 3, the result is 50 + 6 / 3 * 4 * 5 = 90.
    if (weapon.postAttackReloadTime <= 0 || after < 1 || weapon.postAttackDuration <= 0) return damage;
    return damage + weapon.postAttackDuration / weapon.postAttackReloadTime * after * 5;
}

// The terms for misses and for critical hits are added, not multiplied.
float TeamSimulationComponent::CalculateAttackModifiers(const SHeroData& hero, const Row& weapon) {
    const float miss = ValueFor(hero, weapon, &Row::missChance, &Row::GetMissChanceWithSynergyAndGivenItemLvl);
    const float crit = ValueFor(hero, weapon, &Row::critChance, &Row::GetCriticalChanceWithSynergyAndGivenItemLvl);
    const float critFactor =
        ValueFor(hero, weapon, &Row::critDamageModifier, &Row::GetCriticalDamageWithSynergyAndGivenItemLvl);
    // A chance of 0 leaves its term out. A miss chance of 0.1 gives 0.9, a critical chance of 0.2
    // with factor 2 gives 1.2, and both together give 2.1.
    const float factor = (miss > 0 ? 1 - miss : 0) + (crit > 0 ? 1 - crit + crit * critFactor : 0);
    // Without either chance the sum is 0, which would wipe out the weapon's worth in Prepare.
    return factor == 0 ? 1 : factor;
}

float TeamSimulationComponent::CalculateCooldown(const SHeroData& hero, const Row& weapon) {
    return ValueFor(hero, weapon, &Row::coolDown, &Row::GetCooldownWithSynergyAndGivenItemLvl);
}

float TeamSimulationComponent::CalculateRangeEffectiveness(const Row& weapon) {
    // Half the area counts as extra range, and a negative area as none: a range of 400 with an
    // area of 100 gives 450 / 1000 = 0.45.
    return (weapon.range + 0.5f * std::max(weapon.aoe, 0)) / 1000;
}

float TeamSimulationComponent::CalculateHP(const SHeroData& hero, const CharacterParameter& character) {
    return ValueFor(hero, character, &CharacterParameter::stamina,
                    &CharacterParameter::GetStaminaWithSynergyAndGivenItemLvl);
}

}  // namespace GVLEngine::Simulation
