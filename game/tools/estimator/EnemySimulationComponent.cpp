/*
 * Turns placed zombies, spawners and waves into `SEnemyGroup` entries that the estimate later
 * fights one after another. Endless and authored waves are both reduced to a `Wave` and go through
 * `AddWave`, which asks the plan for the squad's target at `currentTime`, measures the run to it
 * and moves that clock on. The waves share the clock, so the order in which they are prepared
 * decides their targets and end times. `GetHealerEnemies` reads the list and therefore has to come
 * after the preparation.
 */
#include "game/tools/estimator/EnemySimulationComponent.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathRequester.h"
#include "game/battle/scripting/enemies/EnemySpawner.h"
#include "game/battle/scripting/waves/EnemyWavesInfinite.h"
#include "game/battle/scripting/waves/EnemyWavesObjective.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/units/EnemyData.h"
#include "game/tools/estimator/BattleCalculations.h"
#include "game/tools/estimator/TacticalSimulationComponent.h"

#include <fmt/format.h>

#include <cmath>

namespace GVLEngine::Simulation {

using Data::EnemyData;
using Entity::Enemy::EnemyAIBehaviour;

FIELDS(SEnemySpawner, enemySpawner)
FIELDS(EnemySimulationComponent, seeker, enemySpawnerList, currentTime)

// What endless and authored waves have in common.
struct EnemySimulationComponent::Wave {
    Ref<SceneObject> zombie;
    int level, amount;
    std::vector<Ref<SceneObject>> spawnPoints;
    float delay, spawnGap;
    bool isAuthored;
};

namespace {

TacticalSimulationComponent& Plan() { return *Driver().GetTacticalSimulationComponent(); }

// A kind that does not move counts as arriving at once, which also avoids a division by zero.
float SecondsFor(const EnemyData& kind, float distance) { return kind.speed > 0 ? distance / kind.speed : 0; }

SEnemy ZombieOf(Ref<SceneObject> zombieTemplate, int level) {
    constexpr float pixelsPerUnit = 76.8f;
    const Ref<EnemyData> kind = zombieTemplate->Get<EnemyAIBehaviour>()->enemyData;
    // A chase range of 384 pixels is 5 units, which a speed of 2 crosses in 2.5 s.
    return {kind, level, SecondsFor(*kind, kind->chaseRange / pixelsPerUnit), {}};
}

SEnemyGroup EmptyGroupOf(const EnemyData& kind) {
    SEnemyGroup group;
    group.ignoreTurret = kind.ignoresTurrets;
    group.ignoreBarricade = kind.ignoresBarricades;
    group.ignoreExplosiveBarrel = kind.ignoresBarrels;
    group.ignoreElectricBogey = kind.ignoresElectricBogeys;
    return group;
}

}  // namespace

void SEnemyGroup::Add(const SEnemy& zombie) {
    sEnemyList.push_back(zombie);
    const BattleCalculations& rules = *BattleCalculations::SharedInstance;
    // Each hero contributes a share already divided by the squad's size, so a zombie's health is a
    // mean over the heroes, while damage and income are plain sums.
    for (const SHeroData& hero : Driver().GetTeamSimulationComponent()->team)
        totalAmountOfEnemyHP += rules.GetCalculatedEffectiveHPAgainstHero(*zombie.enemyData, zombie.level, hero);
    totalEDPS += zombie.enemyData->eDPS;
    income += zombie.enemyData->spiritIncomeValue;
}

void EnemySimulationComponent::PrepareEnemyGroupDataForSimulation(Ref<SceneObject> enemyGroup) {
    // Zombies placed in the scene get no target, run time or ignore flags; the group keeps the
    // defaults, with `actualTime` at 0.
    SEnemyGroup group;
    for (const Ref<EnemyAIBehaviour> zombie : enemyGroup->GetAllInChildren<EnemyAIBehaviour>(true))
        group.Add({zombie->enemyData, zombie->level, 0, {}});
    sEnemyGroupList.push_back(group);
}

void EnemySimulationComponent::PrepareEnemySpawnerForSimulation() {
    for (const SEnemySpawner& entry : enemySpawnerList) {
        const SEnemy zombie = ZombieOf(entry.enemySpawner->enemyToPool, 1);
        SEnemyGroup group = EmptyGroupOf(*zombie.enemyData);
        group.Add(zombie);
        group.income = 0;
        group.runTimeToRecognizedAllie = zombie.runTimeToRecognizedAllie;
        sEnemyGroupList.push_back(group);
    }
}

void EnemySimulationComponent::PrepareEnemyWavesInfiniteForSimulation(Ref<SceneObject> node) {
    constexpr int mostWaves = 1000;
    const EnemyWavesInfinite& waves = *node->Get<EnemyWavesInfinite>();
    timeRequiredDoEndContition = Plan().GetTimePeriodOfWave(waves);
    float timeLeft = timeRequiredDoEndContition - waves.initialDelay;
    // The first wave's target is looked up at this time, so the clock has to move before
    // `AddWave`.
    currentTime += waves.initialDelay;
    Log::Message(fmt::format("timeLeft: {}", timeLeft));
    // At least 1 keeps the modulo and the division below valid; with an empty list `at` then
    // throws.
    const int kinds = std::max(1, static_cast<int>(waves.enemyWaveTypes.size()));
    for (int count = 0; timeLeft > 0; ++count) {
        // Delays that keep shrinking may never add up to the time.
        if (count == mostWaves) throw std::runtime_error("the waves of " + node->Name() + " never use up their time");
        // The kinds take turns: with two of them, waves 0 and 1 come at level 1 and waves 2 and 3
        // at level 2 where levels increase.
        const InfiniteEnemyWave& kind = waves.enemyWaveTypes.at(count % kinds);
        const float meanGap = (kind.spawnDelayMin + kind.spawnDelayMax) / 2;
        // The first wave uses the plain delay, as the power of 0 gives 1; a delay of 10 with a
        // factor of 0.9 has shrunk to 8.1 by the third.
        const auto grown = [&](float factor) { return std::pow(factor, static_cast<float>(count)); };
        timeLeft -= AddWave({.zombie = kind.enemyToPool,
                             .level = waves.isLevelIncrease ? 1 + count / kinds : 1,
                             .amount = kind.startAmountToPool,
                             .spawnPoints = kind.spawnPoints.empty() ? std::vector{node} : kind.spawnPoints,
                             .delay = waves.startWaveDelay * grown(waves.waveDelayMultiplier),
                             .spawnGap = meanGap * grown(kind.spawnDelayMultiplier),
                             .isAuthored = false});
    }
}

void EnemySimulationComponent::PrepareEnemyWavesObjectiveForSimulation(Ref<SceneObject> node) {
    const auto& waves = *node->Get<PlayState::Events::EnemyWavesObjective>();
    float timeLeft = timeRequiredDoEndContition = Plan().GetTimePeriodOfWave(waves);
    Log::Message(fmt::format("MOST - timeRequiredDoEndContition: {}", timeLeft));
    for (const PlayState::Events::EnemyWaveObject& wave : waves.enemyWaveList) {
        if (timeLeft <= 0) return;
        timeLeft -= AddWave({.zombie = wave.enemyType,
                             .level = wave.enemyLevel,
                             .amount = wave.amountOfEnemies,
                             .spawnPoints = wave.spawnerGroup.spawnerList,
                             .delay = wave.waveDelay,
                             .spawnGap = (wave.spawnDelayMin + wave.spawnDelayMax) / 2,
                             .isAuthored = true});
    }
}

// Answers the time until its last zombie is out.
float EnemySimulationComponent::AddWave(const Wave& wave) {
    Log::Message(fmt::format("currentTime: {}", currentTime));
    const SEnemy zombie = ZombieOf(wave.zombie, wave.level);
    SEnemyGroup group = EmptyGroupOf(*zombie.enemyData);
    // Looked up before the clock moves on, so it is the target at the end of the wave before.
    group.targetObject = Plan().GetTargetObjectOfCurrentTime(currentTime);
    if (!group.targetObject)
        throw std::runtime_error(fmt::format("the plan has no target for the wave at {} s", currentTime));
    group.groupType = GroupTypeFor(*group.targetObject);
    Log::Message(fmt::format("groupType: {}",
                             engine::EnumNames::NameOf(typeid(SEnemyGroupType), static_cast<int>(group.groupType))));
    if (wave.isAuthored) group.waveDelay = wave.delay;

    float lengths = 0;
    for (const Ref<SceneObject>& point : wave.spawnPoints) {
        const Path path = seeker->Find(point->Position(), group.targetObject->Position());
        lengths += path.length;
        if (wave.isAuthored) group.path = path.points;
    }
    // The group's time covers the mean way from the spawn points, unlike the zombie's own time
    // across its chase range.
    group.runTimeToRecognizedAllie = SecondsFor(*zombie.enemyData, lengths / wave.spawnPoints.size());

    for (int i = 0; i < wave.amount; ++i) group.Add(zombie);
    group.strength = group.totalAmountOfEnemyHP * group.totalEDPS;
    // A delay of 5 s and ten zombies 2 s apart make 25 s, which the callers take off their
    // remaining period.
    const float seconds = wave.delay + wave.amount * wave.spawnGap;
    group.actualTime = currentTime += seconds;
    sEnemyGroupList.push_back(group);
    return seconds;
}

// Copies the healers of all groups into a group of their own, so `Add` works out their health anew
// and the listed groups stay as they are.
std::optional<SEnemyGroup> EnemySimulationComponent::GetHealerEnemies() const {
    SEnemyGroup healers;
    for (const SEnemyGroup& group : sEnemyGroupList)
        for (const SEnemy& zombie : group.sEnemyList) {
            if (zombie.enemyData->healUpSupport <= 0) continue;
            healers.Add(zombie);
            // 30 healed per attack with 1.5 s between attacks adds 20 a second.
            healers.healPerSec += zombie.enemyData->healUpSupport / zombie.enemyData->attackDelay;
        }
    if (healers.sEnemyList.empty()) return {};
    const TeamSimulationComponent& team = *Driver().GetTeamSimulationComponent();
    // The same estimate as in `SimulationExecuter::Fight`, with the squad's damage at the time of
    // the call.
    healers.teamTimeToWin = team.teamManageFactor * healers.totalAmountOfEnemyHP / team.totalAmountOfTeamEDPS;
    return healers;
}

}  // namespace GVLEngine::Simulation
