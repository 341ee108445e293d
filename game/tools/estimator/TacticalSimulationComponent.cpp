/*
 * Puts the steps of the plan on one running clock, timeRequiredDoEndContition.
 * CalculateRequiredTimes turns the way to each target into seconds, and Take decides by the step's
 * type whether way, waiting or work moves the clock. Take also hands ending waves and enemy groups
 * to the EnemySimulationComponent. The lookups at the end only read the stamped times, so they
 * depend on the plan having been timed that far.
 */
#include "game/tools/estimator/TacticalSimulationComponent.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathRequester.h"
#include "game/battle/scripting/waves/EnemyWavesInfinite.h"
#include "game/battle/scripting/waves/EnemyWavesObjective.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/data/units/HeroData.h"
#include "game/tools/estimator/EnemySimulationComponent.h"
#include "game/tools/estimator/WorkKinds.h"

#include <fmt/format.h>

namespace GVLEngine::Simulation {

using enum TacticalEventType;

// Only the inputs of a plan are listed as fields; the computed times are left out.
ENUM(TacticalTargetObjectType, OBJECT_TO_DEFEND, SPAWNER, ENEMY_GROUP)
ENUM(TacticalEventType, RUN, RUN_AND_WORK, START_INFINITE_WAVE, END_INFINITE_WAVE, START_OBJECTIVE_WAVE,
     END_OBJECTIVE_WAVE, FIGHT_ENEMY_GROUP, RUN_POSITON_AND_FIGHT)
FIELDS(TacticalEvent, targetObject, targetObjectType, eventType, waitingTime)
FIELDS(TacticalSimulationComponent, seeker, tacticalEventsInOrder)

static float StartOf(const TacticalEvent* step) { return step ? step->currentTimeAtStart : 0; }

// Compares by position in the enum: the four wave types must stay together, as a type put between
// them would count as one too.
bool TacticalEvent::IsAboutWaves() const { return eventType >= START_INFINITE_WAVE && eventType <= END_OBJECTIVE_WAVE; }

// Adds to the clock without resetting it, so a second run would go on where the first one ended.
void TacticalSimulationComponent::CalculateRequiredTimes() {
    const TeamSimulationComponent& team = *Driver().GetTeamSimulationComponent();
    Vector2 place = team.teamTr->Position();
    for (TacticalEvent& step : tacticalEventsInOrder) {
        const Vector2 target = step.targetObject->Position();
        const Path path = seeker->Find(std::exchange(place, target), target);
        if (!path.failed) Log::Message(fmt::format("{}", path.length));
        // Has to come before Take, since Close subtracts it and the wave periods are made from it.
        step.currentTimeAtStart = timeRequiredDoEndContition;
        Take(step, path.length / team.rira.heroData->speed);
    }
}

void TacticalSimulationComponent::Take(TacticalEvent& step, float travel) {
    EnemySimulationComponent& enemies = *Driver().GetEnemySimulationComponent();
    // A wave step takes no time: it ends when it starts, and the way to its node is dropped.
    if (step.IsAboutWaves()) step.currentTimeAtEnd = timeRequiredDoEndContition;
    switch (step.eventType) {
        case RUN: return Close(step, travel);
        case RUN_AND_WORK: return Work(step, travel);
        case RUN_POSITON_AND_FIGHT: return Close(step, travel + step.waitingTime);
        case START_INFINITE_WAVE:
        case START_OBJECTIVE_WAVE: return;
        case END_INFINITE_WAVE: return enemies.PrepareEnemyWavesInfiniteForSimulation(step.targetObject);
        case END_OBJECTIVE_WAVE: return enemies.PrepareEnemyWavesObjectiveForSimulation(step.targetObject);
        case FIGHT_ENEMY_GROUP:
            step.currentTimeAtEnd = timeRequiredDoEndContition += travel;
            return enemies.PrepareEnemyGroupDataForSimulation(step.targetObject);
    }
}

// Where there is nothing to work on, not even the way counts.
void TacticalSimulationComponent::Work(TacticalEvent& step, float travel) {
    const TeamSimulationComponent& team = *Driver().GetTeamSimulationComponent();
    for (const WorkKind& kind : workKinds) {
        // If no kind fits, currentTimeAtEnd keeps its 0 and the step is under way at no moment.
        if (!kind.isOn(*step.targetObject)) continue;
        const float seconds = kind.SecondsAt(*step.targetObject, travel, team);
        Driver().*kind.total += seconds;
        Close(step, seconds);
    }
}

void TacticalSimulationComponent::Close(TacticalEvent& step, float seconds) {
    step.currentTimeAtEnd = timeRequiredDoEndContition += seconds;
    // Work and waiting are in it too: a step from 40 to 52.5 costs 12.5, however little of that
    // was walking.
    step.timeCostOfMovement = step.currentTimeAtEnd - step.currentTimeAtStart;
}

Ref<SceneObject> TacticalSimulationComponent::GetTargetObjectOfCurrentTime(float currentTime) const {
    const TacticalEvent* last = nullptr;
    for (const TacticalEvent& step : tacticalEventsInOrder)
        if (step.targetObjectType != TacticalTargetObjectType::SPAWNER) last = &step;
    for (const TacticalEvent& step : tacticalEventsInOrder) {
        // The end is left out, so at a border the later step wins: with steps from 0 to 10 and
        // from 10 to 25, time 10 gives the second.
        const bool isUnderWay = step.currentTimeAtStart <= currentTime && currentTime < step.currentTimeAtEnd;
        if (!step.IsAboutWaves() && (isUnderWay || &step == last)) return step.targetObject;
    }
    return nullptr;
}

// ---- how long waves run

const TacticalEvent* TacticalSimulationComponent::LastStep(TacticalEventType type, const Component& waves) const {
    // Stays null when the plan has no such step; where several match, the last one counts.
    const TacticalEvent* last = nullptr;
    for (const TacticalEvent& step : tacticalEventsInOrder)
        if (step.eventType == type && step.targetObject == Ref<SceneObject>(waves.object)) last = &step;
    return last;
}

// A missing step counts as time 0: a start at 30 and an end at 95 give 65, but without the start
// it is 95.
float TacticalSimulationComponent::GetTimePeriodOfWave(const EnemyWavesInfinite& waves) const {
    return StartOf(LastStep(END_INFINITE_WAVE, waves)) - StartOf(LastStep(START_INFINITE_WAVE, waves));
}

float TacticalSimulationComponent::GetTimePeriodOfWave(const PlayState::Events::EnemyWavesObjective& waves) const {
    return StartOf(LastStep(END_OBJECTIVE_WAVE, waves)) - StartOf(LastStep(START_OBJECTIVE_WAVE, waves));
}

float TacticalSimulationComponent::GetTimePeriodOfWave(const SEnemyWavesInfinite& waves) const {
    return GetTimePeriodOfWave(*waves.enemySpawner);
}

// Same difference as in the overload for the spawner itself, worked out here so that both ends can
// be logged.
float TacticalSimulationComponent::GetTimePeriodOfWave(const SEnemyWavesObjective& waves) const {
    const TacticalEvent* start = LastStep(START_OBJECTIVE_WAVE, *waves.enemySpawner);
    const TacticalEvent* end = LastStep(END_OBJECTIVE_WAVE, *waves.enemySpawner);
    Log::Message(fmt::format("MOST teEnd: {}", end ? "TacticalEvent" : ""));
    Log::Message(fmt::format("MOST teStart: {}", start ? "TacticalEvent" : ""));
    Log::Message(fmt::format("MOST - endTime: {}", StartOf(end)));
    Log::Message(fmt::format("MOST - startTime: {}", StartOf(start)));
    return StartOf(end) - StartOf(start);
}

}  // namespace GVLEngine::Simulation
