/*
 * Turns an authored graph into tables that a machine can run by index. `NumberOf` gives each text
 * one number, its place in `names`, where the state it leads to and its rank are kept. The
 * constructor adds all states before it resolves any link, because a link may point to a state
 * further down. Texts that first turn up later are numbered on demand, so `names` can still grow
 * after construction.
 */
#include "engine/animation/AnimationPlan.h"

#include "engine/core/Log.h"

#include <algorithm>
#include <cmath>

namespace engine {

AnimationPlan::AnimationPlan(const AnimationGraph& graph)
    : clock(graph.clock), graphName(graph.recordName), priorities(graph.priorities) {
    for (const AnimationState& state : graph.states) AddState(state);
    // Code may set a parameter like a trigger, so it is marked here and `StateOf` gives no warning
    // for it.
    for (const std::string& parameter : graph.parameters)
        names[static_cast<std::size_t>(NumberOf(parameter))].leadsNowhere = true;
    for (State& state : states) {
        if (!state.authored.next.empty()) state.next = StateOf(NumberOf(state.authored.next));
        if (state.authored.runsWhile) state.parameter = NumberOf(state.authored.runsWhile->parameter);
        hasConditions |= state.parameter >= 0;
    }
}

void AnimationPlan::AddState(const AnimationState& authored) {
    // 0.5 s gives 500000. A length of zero or less is raised to 1000, so no state is shorter than
    // a millisecond.
    State& state = states.emplace_back(State{authored, std::max(std::llround(authored.length * 1e6), 1000ll)});
    const auto earlier = [](const auto& a, const auto& b) { return a.at < b.at; };
    // Stable, so events with the same time keep their authored order.
    std::stable_sort(state.authored.events.begin(), state.authored.events.end(), earlier);
    for (AnimationTrack& track : state.authored.tracks) std::stable_sort(track.keys.begin(), track.keys.end(), earlier);
    if (!authored.behaviour.IsNull()) {
        std::vector<std::string> errors;
        state.behaviour = StateBehaviour::FromValue(authored.behaviour, errors);
        for (const std::string& error : errors)
            Log::Error("graph \"" + graphName + "\", state \"" + authored.name + "\": " + error);
    }
    // When two states share a name, the later one takes it over.
    names[static_cast<std::size_t>(NumberOf(authored.name))].state = static_cast<int>(states.size()) - 1;
}

bool AnimationPlan::Matches(std::string_view pattern, std::string_view name) {
    return pattern.ends_with('*') ? name.starts_with(pattern.substr(0, pattern.size() - 1)) : pattern == name;
}

int AnimationPlan::NumberOf(std::string_view text) {
    if (const auto known = numbers.find(text); known != numbers.end()) return known->second;
    const int number = static_cast<int>(names.size());
    const auto priority = std::ranges::find_if(priorities, [&](const auto& pattern) { return Matches(pattern, text); });
    Name& name = names.emplace_back();
    name.text = text;
    // With priorities "Die" and "Hit*", "HitLeft" gets rank 1; a text that fits neither gets 2,
    // behind both.
    name.rank = static_cast<std::size_t>(priority - priorities.begin());
    numbers.emplace(name.text, number);
    return number;
}

int AnimationPlan::StateOf(int number) {
    Name& name = names[static_cast<std::size_t>(number)];
    if (name.state < 0 && !name.leadsNowhere) {
        Warn("has no state \"" + name.text + '"');
        name.leadsNowhere = true;
    }
    return name.state;
}

void AnimationPlan::Warn(const std::string& text) {
    if (warnings.insert(text).second) Log::Warning("graph \"" + graphName + "\" " + text);
}

}  // namespace engine
