/*
 * Estimates what a team must carry to beat the zombies of a scene, without playing it. Placed
 * zombies, spawners and endless waves are all turned into the same kind of group, holding summed
 * health, damage per second and running time. Each group is then weighed against the team's
 * totals, and the sums over the groups are shared out among the heroes. The order in OnFirstFrame
 * matters: the team's totals and all groups must be complete before the evaluation divides by them
 * and adds them up.
 */
#include "game/legacy/units/ResourceCalculator.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/field/DynamitBehaviour.h"
#include "game/battle/objects/field/WaterTapBehaviour.h"
#include "game/battle/objects/workplaces/RepairableItemBehaviour.h"
#include "game/battle/scripting/enemies/EnemySpawner.h"
#include "game/battle/scripting/waves/EnemyWavesInfinite.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/WeaponData.h"
#include "game/legacy/units/BarricadeBehaviour.h"
#include "game/legacy/units/EnemyAI.h"

#include <array>
#include <limits>

namespace GVLEngine::Simulation::Deprecated {

FIELDS(SHeroData, heroData, baseLvl, special1Lvl, special2Lvl, meeleFactor)
FIELDS(SEnemyWavesInfiniteBarricade, infiniteEnemySpawner, barricadeBehaviourList)
FIELDS(SEnemyWavesInfiniteDynamit, infiniteEnemySpawner, dynamitBehaviourList)
FIELDS(SEnemyWavesInfiniteWaterTap, infiniteEnemySpawner, waterTapBehaviourList)
FIELDS(ResourceCalculator, team, teamEscapeFactor, teamManageFactor, enemyGroupList, enemySpawnerList,
       infiniteEnemySpawnerList_forBarricade, infiniteEnemySpawnerList_forDynamit, infiniteEnemySpawnerList_forWaterTap)

namespace {

using Data::WeaponParameter;
using Entity::Enemy::Deprecated::EnemyAI;

constexpr float reserve = 1.2f, medkitHealth = 25;

// Levels count from 0 but the parameter rows are asked for from 1, hence the + 1. The order base,
// first special, second special is relied on by GetRequiredAmmoForEnemyGroup, which picks by
// index.
std::array<WeaponParameter, 3> WeaponsOf(const SHeroData& hero) {
    const Data::HeroData& data = *hero.heroData;
    return {data.baseWeapon->parameters.At(hero.baseLvl + 1), data.special1Weapon->parameters.At(hero.special1Lvl + 1),
            data.special2Weapon->parameters.At(hero.special2Lvl + 1)};
}

float MeanDelay(const InfiniteEnemyWave& type) { return (type.spawnDelayMin + type.spawnDelayMax) / 2; }

// The time one round of all wave types takes. With an initial delay of 5, and one type with a wave
// delay of 3 and 4 zombies spawning 1 to 3 seconds apart, it is 5 + 3 + 4 * 2 = 16 seconds. A
// negative amount counts as 0, so it can't shorten the round.
float CycleTime(const EnemyWavesInfinite& trigger) {
    float seconds = trigger.initialDelay;
    for (const InfiniteEnemyWave& type : trigger.enemyWaveTypes)
        seconds += trigger.startWaveDelay + static_cast<float>(std::max(type.startAmountToPool, 0)) * MeanDelay(type);
    return seconds;
}

}  // namespace

// Reads only the zombie's data, so a spawner's template serves as well as a placed zombie. The
// running time is the gap between chase and attack range over the speed: 5 units at 2 a second
// take 2.5 seconds. The group's running time is the sum over its zombies, not the longest.
void SEnemyGroup::Add(Ref<SceneObject> zombie) {
    const Ref<Data::EnemyData> kind = zombie->Get<EnemyAI>()->enemyData;
    sEnemyList.push_back({kind, Entity::Deprecated::InUnits(kind->chaseRange - kind->attackRange) / kind->speed});
    totalAmountOfEnemyHP += static_cast<float>(kind->initialStamina);
    totalEDPS += kind->eDPS;
    runTime += sEnemyList.back().runTime;
}

// The pieces of work are taken to be done one after another, so their times add up; the other two
// kinds do the same.
float SEnemyWavesInfiniteBarricade::WorkTime() const {
    float seconds = 0;
    for (const auto& barricade : barricadeBehaviourList) seconds += barricade->timeNeedToOpen;
    return seconds;
}

float SEnemyWavesInfiniteDynamit::WorkTime() const {
    float seconds = 0;
    for (const auto& charge : dynamitBehaviourList) seconds += charge->timeNeedToOpen;
    return seconds;
}

float SEnemyWavesInfiniteWaterTap::WorkTime() const {
    float seconds = 0;
    for (const auto& tap : waterTapBehaviourList) seconds += tap->GetRepairableItemBehaviour()->timeNeedToHack;
    return seconds;
}

void ResourceCalculator::OnFirstFrame() {
    PrepareTeamDataForSimulation();
    SimulateEnemyGroups();
    SimulateEnemySpawners();
    // WorkTime belongs to each kind of waves and not to their base, so each list needs its own
    // loop, and SimulateWaves is handed the result.
    for (auto& waves : infiniteEnemySpawnerList_forBarricade)
        SimulateWaves(waves, teamTimeNeedToBuildBarricades = waves.WorkTime());
    for (auto& waves : infiniteEnemySpawnerList_forDynamit)
        SimulateWaves(waves, teamTimeNeedToArmDynamits = waves.WorkTime());
    for (auto& waves : infiniteEnemySpawnerList_forWaterTap)
        SimulateWaves(waves, teamTimeNeedToTurnOnWaterTaps = waves.WorkTime());
    EvaluateTheTeamSupplyNeeds();
}

void ResourceCalculator::PrepareTeamDataForSimulation() {
    for (SHeroData& hero : team) {
        // The hero's damage per second is the sum of all three weapons, as if they were used side
        // by side.
        for (const WeaponParameter& weapon : WeaponsOf(hero)) hero.eDPS += weapon.eDPS;
        hero.totalAmountOfHP = hero.heroData->characterParameters.At(hero.baseLvl + 1).stamina;
        totalAmountOfTeamEDPS += hero.eDPS;
        totalAmountOfHeroesHP += hero.totalAmountOfHP;
    }
}

// ---- the zombies

void ResourceCalculator::SimulateEnemyGroups() {
    for (const Ref<SceneObject>& holder : enemyGroupList) {
        SEnemyGroup& group = sEnemyGroupList.emplace_back();
        for (const Ref<EnemyAI> zombie : holder->GetAllInChildren<EnemyAI>(true)) group.Add(zombie->object);
    }
}

void ResourceCalculator::SimulateEnemySpawners() {
    for (const auto& spawner : enemySpawnerList) {
        // The reference holds only until the next emplace_back, which may move the groups, so each
        // group is filled before another is added.
        SEnemyGroup& group = sEnemyGroupList.emplace_back();
        for (int i = 0; i < spawner->amountToPool; ++i) group.Add(spawner->enemyToPool);
    }
}

void ResourceCalculator::SimulateWaves(SEnemyWavesInfinite& waves, float workTime) {
    const EnemyWavesInfinite& trigger = *waves.infiniteEnemySpawner->Get<EnemyWavesInfinite>();
    const float cycleTime = CycleTime(trigger);
    // One cycle more than the work needs, rounded up: 50 seconds of work with cycles of 20 give 3
    // + 1 = 4.
    waves.amountOfCycles = cycleTime > 0 ? std::ceil(workTime / cycleTime) + 1 : 1;  // else there would be no end
    int wave = 1;
    for (int cycle = 1; static_cast<float>(cycle) <= waves.amountOfCycles; ++cycle) {
        for (const InfiniteEnemyWave& type : trigger.enemyWaveTypes) {
            SEnemyGroup& group = sEnemyGroupList.emplace_back();
            // The wave number runs on through the cycles. With two types the factors are 1 and 2
            // in the first cycle, then 3 * 2 and 4 * 2 in the second.
            const float lateness = static_cast<float>(wave++ * cycle);
            // Each cycle adds the increase once more: 4 zombies with an increase of 2 become 6,
            // then 8. A count below 1 leaves an empty group, which adds nothing to the totals.
            for (int j = 1; j <= type.startAmountToPool + (cycle - 1) * type.amountIncreasePerWave; ++j) {
                group.Add(type.enemyToPool);
                group.runTime += (trigger.startWaveDelay + MeanDelay(type) * static_cast<float>(j)) * lateness;
            }
        }
    }
}

// ---- what it takes

void ResourceCalculator::EvaluateTheTeamSupplyNeeds() {
    for (SEnemyGroup& group : sEnemyGroupList) Evaluate(group);
    for (SHeroData& hero : team) {
        hero.amountOfAmmoNeeded = std::ceil(
            reserve * GetRequiredAmmoForEnemyGroup(hero, totalAmountOfTimeToKillEnemies, totalAmountOfEnemyGroupHP));
        // With 411 health needed in all, a factor of 1 and four heroes, each needs 1.2 * 411 / 4 =
        // 123.3, so 124. A hero with 60 lacks 64, which takes 3 medkits; one with enough gets 0
        // and not a negative number.
        hero.amountOfHPNeeded =
            std::ceil(reserve * hero.meeleFactor * totalAmountOfHPNeedToKillEnemies / static_cast<float>(team.size()));
        hero.amountOfMedkitNeeded =
            std::ceil(std::max(0.f, hero.amountOfHPNeeded - hero.totalAmountOfHP) / medkitHealth);
    }
}

void ResourceCalculator::Evaluate(SEnemyGroup& group) {
    group.teamTimeToWin = teamManageFactor * group.totalAmountOfEnemyHP / totalAmountOfTeamEDPS;
    // A group that deals no damage never wins, and its needed health stays 0.
    group.enemyTimeToWin = std::numeric_limits<float>::infinity();
    if (group.totalEDPS > 0) {
        group.enemyTimeToWin = teamEscapeFactor * group.runTime + totalAmountOfHeroesHP / group.totalEDPS;
        // The team loses health in proportion to how far the zombies get before they are beaten.
        // With 300 health, a win after 10.5 seconds against the zombies' 30 costs 105.
        group.amountOfHPNeeded = totalAmountOfHeroesHP * group.teamTimeToWin / group.enemyTimeToWin;
    }
    totalAmountOfEnemyGroupHP += group.totalAmountOfEnemyHP;
    totalAmountOfHPNeedToKillEnemies += group.amountOfHPNeeded;
    totalAmountOfTimeToKillEnemies += group.teamTimeToWin;
}

// The base weapon needs none.
float ResourceCalculator::GetRequiredAmmoForEnemyGroup(const SHeroData& hero, float battleTime,
                                                       float enemyGroupHP) const {
    const std::array<WeaponParameter, 3> weapons = WeaponsOf(hero);
    float damage = 0;
    for (const WeaponParameter& weapon : weapons)
        damage += battleTime / weapon.coolDown * static_cast<float>(weapon.damageValue);
    // The part of the hero's possible damage that his equal share of the zombies' health calls
    // for. Two heroes against 400 health, each able to deal 400 in the time, need 0.5, so only
    // half of the possible shots are counted.
    const float share = enemyGroupHP / static_cast<float>(team.size()) / damage;
    const auto bullets = [&](const WeaponParameter& weapon) {
        return battleTime / weapon.coolDown * share * weapon.firedBullets;
    };
    return bullets(weapons[1]) + bullets(weapons[2]);
}

float ResourceCalculator::GetHeroTotalTimeInNoDamage(const SHeroData& hero, float battleTime) {
    float seconds = 0;
    // One shield per shot, and overlapping ones are added: 20 seconds with a cooldown of 5 and a
    // shield of 2 give 8.
    for (const WeaponParameter& weapon : WeaponsOf(hero))
        seconds += battleTime / weapon.coolDown * weapon.temporaryShieldDuration;
    return seconds;
}

}  // namespace GVLEngine::Simulation::Deprecated
