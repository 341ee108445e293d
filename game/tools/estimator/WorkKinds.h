#pragma once
#include "game/tools/estimator/SimulationExecuter.h"
#include "game/tools/estimator/TeamSimulationComponent.h"

namespace GVLEngine::Simulation {

// One of the things that a step of the plan can work on.
struct WorkKind {
    enum class Rule {
        Plain,    // way and work
        Skilled,  // Rira's skill shortens the work; the slack stretches both
        Repair,   // the slack stretches only the work, and a whole bus takes no time at all
    };

    const char* label;
    bool (*isOn)(SceneObject& thing);
    float (*secondsOfWork)(SceneObject& thing);
    Rule rule;
    float TeamSimulationComponent::*slack;  // may be null
    float SimulationExecuter::*total;

    float SecondsAt(SceneObject& thing, float travel, const TeamSimulationComponent& team) const;
};

extern const std::array<WorkKind, 10> workKinds;

// What a wave comes to stop.
enum class SEnemyGroupType {
    BASIC, INFINITE_EXTENDED, PREVENT_BUILD_OUTPOST, PREVENT_COLLECT_PART, PREVENT_REPAIR_ITEM, PREVENT_FIX_BUS,
    PREVENT_DESTROY_BLOCADE, PREVENT_OPEN_A_DOOR, PREVENT_COLLECT_FOOD,
};
SEnemyGroupType GroupTypeFor(SceneObject& target);

}  // namespace GVLEngine::Simulation
