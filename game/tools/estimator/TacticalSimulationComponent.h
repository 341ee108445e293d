#pragma once
#include "game/Common.h"

namespace GVLEngine {
class EnemyWavesInfinite;
}
namespace GVLEngine::PlayState::Events {
class EnemyWavesObjective;
}

namespace GVLEngine::Simulation {

struct SEnemyWavesInfinite;
struct SEnemyWavesObjective;

enum class TacticalTargetObjectType { OBJECT_TO_DEFEND, SPAWNER, ENEMY_GROUP };

enum class TacticalEventType {
    RUN, RUN_AND_WORK, START_INFINITE_WAVE, END_INFINITE_WAVE, START_OBJECTIVE_WAVE, END_OBJECTIVE_WAVE,
    FIGHT_ENEMY_GROUP, RUN_POSITON_AND_FIGHT,
};

// A step of the plan. The next one sets out from its target, also when that is a node with waves.
struct TacticalEvent {
    Ref<SceneObject> targetObject;
    TacticalTargetObjectType targetObjectType{};
    TacticalEventType eventType{};
    float waitingTime = 0;  // of `RUN_POSITON_AND_FIGHT`

    float currentTimeAtStart = 0, currentTimeAtEnd = 0, timeCostOfMovement = 0;

    bool IsAboutWaves() const;
    DESCRIBED
};

// Times the designer's plan of how the squad plays the mission, and has the fights listed as it comes to them.
class TacticalSimulationComponent : public Component {
public:
    Ref<PathRequester> seeker;
    std::vector<TacticalEvent> tacticalEventsInOrder;

    float timeRequiredDoEndContition = 0;  // for the steps so far

    void CalculateRequiredTimes();
    // What the squad is busy with; beyond the plan, its last target. Absent when there is none.
    Ref<SceneObject> GetTargetObjectOfCurrentTime(float currentTime) const;
    float GetTimePeriodOfWave(const EnemyWavesInfinite& waves) const;
    float GetTimePeriodOfWave(const PlayState::Events::EnemyWavesObjective& waves) const;
    float GetTimePeriodOfWave(const SEnemyWavesInfinite& waves) const;
    float GetTimePeriodOfWave(const SEnemyWavesObjective& waves) const;
    DESCRIBED

private:
    void Take(TacticalEvent& step, float travel);
    void Work(TacticalEvent& step, float travel);
    void Close(TacticalEvent& step, float seconds);
    const TacticalEvent* LastStep(TacticalEventType type, const Component& waves) const;
};

}  // namespace GVLEngine::Simulation
