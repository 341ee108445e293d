#pragma once
#include "engine/animation/StateBehaviour.h"
#include "engine/core/Component.h"

#include <memory>
#include <string_view>
#include <vector>

namespace engine {

class AnimationGraph;
class AnimationPlan;
struct AnimationEvent;

// Runs the states of a graph. Each frame: the clip advances and calls its events; then the winning trigger, the end of
// the clip or a condition leads to another state, or else the running one is updated.
//
// Switched off, it keeps its state, and triggers wait. A deactivated object starts over when it becomes active again.
class AnimationMachine : public Component {
public:
    Ref<AnimationGraph> graph;  // fixed from its first use
    float speed = 1;            // at 0 clip time and events stand still; state updates go on

    void OnWake() override;
    void OnDisable() override;
    void OnDestroy() override;

    void SetTrigger(std::string_view name);  // ignored while the object is inactive
    void ResetTrigger(std::string_view name);
    void SetNumber(std::string_view name, float value);
    void SetBool(std::string_view name, bool value) { SetNumber(name, value ? 1.0f : 0.0f); }

    // To the start of a state, also of the running one; takes effect with the machine's next step.
    void JumpTo(std::string_view state);
    // As if just activated.
    void StartOver();

    const std::string& StateName() const;
    bool IsInState(std::string_view name) const { return StateName() == name; }
    float StateLength() const;     // seconds
    float NormalisedTime() const;  // goes on past 1

private:
    friend class AnimationMachines;
    using Microseconds = std::int64_t;  // exact sums, so that a clip of 0.5 s takes 25 frames of 0.02 s

    AnimationPlan* Plan() const;
    int ShownState() const;
    void Step();
    void Advance();
    void Play(Microseconds from, Microseconds to);
    void ShowTracks(Microseconds from, Microseconds to);
    void Raise(const AnimationEvent& event);
    int NextState();
    int TakeTrigger(int running);
    int StateByCondition() const;
    void Change(int next);
    void Leave();
    void Forget();
    void Call(void (StateBehaviour::*callback)(), const char* name);

    mutable std::shared_ptr<AnimationPlan> plan;
    int state = -1, jump = -1;
    bool clipEnded = false, entered = false;
    Microseconds elapsed = 0;    // in this state
    Microseconds clipTime = -1;  // what was played of the clip; -1: not even its start
    std::vector<int> triggers;   // in the order in which they were set
    StateBehaviour* behaviour = nullptr;  // of this state, if it has one
    std::vector<float> numbers;
    std::vector<std::unique_ptr<StateBehaviour>> behaviours;  // of the states that were visited
    DESCRIBED
};

}  // namespace engine
