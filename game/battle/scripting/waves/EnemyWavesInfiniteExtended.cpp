/*
 * Plays waves without end. CallNextWave decides between an ordinary and a boss wave from
 * currentWaveID, draws a kind at random and starts the routine that plays it. Each routine
 * announces its spawner groups first, counts down, and then sends its zombies through SendFrom. An
 * ordinary wave hands over to FinishWave, while a boss wave moves currentWaveID and roundCounter
 * on by itself and calls CallNextWave again. The checks above the class report content that the
 * routines could not play.
 */
#include "game/battle/scripting/waves/EnemyWavesInfiniteExtended.h"

#include "engine/content/Findings.h"
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "game/battle/scripting/enemies/Spawning.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

FIELDS(InfiniteSpawnedEnemyTypes, enemyType, startAmountOfEnemiesMin, startAmountOfEnemiesMax, randomizeSpawnerPoints,
       spawnerID)
DERIVED_FIELDS(EnemyWavesInfiniteExtended, EnemyWaves, enemyTypes, bossTypes, bossPeriod, waveDelay, spawnDelayMin,
               spawnDelayMax, isLevelIncrease, roundCounter, spawnerGroupList)

namespace {

using Kinds = std::vector<InfiniteSpawnedEnemyTypes>;

void CheckKinds(const EnemyWavesInfiniteExtended& node, const Kinds& kinds, const std::string& name,
                engine::Findings& findings) {
    for (std::size_t index = 0; index < kinds.size(); ++index) {
        const InfiniteSpawnedEnemyTypes& kind = kinds[index];
        const std::string field = name + "[" + std::to_string(index) + "]";
        CheckEnemyType(kind.enemyType, field + ".enemyType", node, findings);
        // A kind with random groups is tested as group 0, which fails only when there is no group
        // at all. A kind with a fixed group fails while spawnerID keeps its default of -1.
        const int groupID = kind.randomizeSpawnerPoints ? 0 : kind.spawnerID;
        if (groupID < 0 || groupID >= std::ssize(node.spawnerGroupList))
            findings.Add(node, field + " has no group in spawnerGroupList");
    }
}

void CheckWaves(const EnemyWavesInfiniteExtended& node, engine::Findings& findings) {
    if (node.enemyTypes.empty()) findings.Add(node, "enemyTypes is empty");
    CheckKinds(node, node.enemyTypes, "enemyTypes", findings);
    CheckKinds(node, node.bossTypes, "bossTypes", findings);
    for (const SpawnerGroup& group : node.spawnerGroupList)
        if (group.spawnerList.empty()) findings.Add(node, "a group of spawnerGroupList has no spawn point");
}
const engine::ComponentCheck<EnemyWavesInfiniteExtended> check(CheckWaves);

// Needs at least one kind: with an empty list, at() throws whatever index is drawn.
const InfiniteSpawnedEnemyTypes& AnyOf(const Kinds& kinds) {
    return kinds.at(Random::Int(0, static_cast<int>(kinds.size())));
}

// The upper bound is not drawn, so the defaults 3 and 5 give 3 or 4 zombies.
int DrawAmount(const InfiniteSpawnedEnemyTypes& kind) {
    return Random::Int(kind.startAmountOfEnemiesMin, kind.startAmountOfEnemiesMax);
}

}  // namespace

void EnemyWavesInfiniteExtended::CallNextWave() {
    if (Management::MapDataManager::HasEnded()) return;
    // Without boss kinds the boss wave is left out, but the round still ends. With a period of 10,
    // wave 10 becomes wave 11 of round 2, which is an ordinary one, so a single step is enough.
    if (IsBossWave() && bossTypes.empty()) {
        ++currentWaveID;
        ++roundCounter;
    }
    StartRoutine(IsBossWave() ? PlayBossWave(AnyOf(bossTypes)) : PlayWave(AnyOf(enemyTypes)));
}

// With a period of 10, waves 10, 20 and 30 are boss waves. The test for a positive period comes
// first, as it also keeps the modulo from dividing by zero.
bool EnemyWavesInfiniteExtended::IsBossWave() const {
    if (bossPeriod == 1 && bossTypes.empty()) return false;  // every wave would be skipped
    return bossPeriod > 0 && currentWaveID % bossPeriod == 0;
}

Routine EnemyWavesInfiniteExtended::PlayWave(InfiniteSpawnedEnemyTypes kind) {
    const int amount = DrawAmount(kind);
    // Chosen before the countdown, so that the markers show where the zombies will appear. The
    // whole wave keeps to this one group.
    const int groupID = ChooseAndAnnounceGroup(kind);
    co_await CountDown(waveDelay);
    for (int sent = 0; sent < amount; ++sent) {
        co_await WhilePaused();
        SendFrom(groupID, kind.enemyType);
        // Also waits after the last zombie, so FinishWave comes one delay later than that.
        co_await Seconds(Random::Float(spawnDelayMin, spawnDelayMax));
    }
    co_await FinishWave();
}

// All bosses come at once, each from a group of its own choice.
Routine EnemyWavesInfiniteExtended::PlayBossWave(InfiniteSpawnedEnemyTypes kind) {
    std::vector<int> groupIDs;
    // Each choice overwrites currentSpawnerGroupID, so the list keeps one group per boss until the
    // countdown is over.
    for (int left = DrawAmount(kind); left > 0; --left) groupIDs.push_back(ChooseAndAnnounceGroup(kind));
    co_await CountDown(waveDelay);
    for (const int groupID : groupIDs) {
        SendFrom(groupID, kind.enemyType);
        // Looks the marker up by currentWaveID, so the counters may move on only after this loop.
        RemoveCountdownMarker();
    }
    // Must come before CallNextWave, or IsBossWave would hold again for the same wave. The bosses
    // themselves still had the level of the round that they end.
    ++currentWaveID;
    ++roundCounter;
    CallNextWave();
}

int EnemyWavesInfiniteExtended::ChooseAndAnnounceGroup(const InfiniteSpawnedEnemyTypes& kind) {
    const int groups = static_cast<int>(spawnerGroupList.size());
    currentSpawnerGroupID = kind.randomizeSpawnerPoints ? Random::Int(0, groups) : kind.spawnerID;
    AnnounceGroup(spawnerGroupList.at(currentSpawnerGroupID).spawnerList, waveDelay, kind.enemyType);
    return currentSpawnerGroupID;
}

void EnemyWavesInfiniteExtended::SendFrom(int groupID, Ref<SceneObject> enemyType) {
    // A copy, because the cut to two points must not shorten the group itself. The index has
    // already passed the at() in ChooseAndAnnounceGroup.
    std::vector<Ref<SceneObject>> points = spawnerGroupList[groupID].spawnerList;
    if (points.size() > 2) points.resize(2);
    const int level = isLevelIncrease ? roundCounter : 1;
    Send(enemyType, AnySpawnPoint(points, *this), level, true, Entity::Enemy::EnemyStrategy::EAT_HERO);
}

}  // namespace GVLEngine::PlayState::Events
