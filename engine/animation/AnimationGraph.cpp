/*
 * Describes the fields of the animation data, merges a graph with its base and finds mistakes in
 * authored graphs. AllStates does the merging as a list of pointers; WithBase makes a graph of its
 * own from it, and the lookups by name search it. Of the two content checks one reports the
 * Problems of the loaded graphs, the other compares a machine's graph with the object the machine
 * sits on.
 */
#include "engine/animation/AnimationGraph.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/animation/AnimationPlan.h"
#include "engine/content/Content.h"
#include "engine/content/Findings.h"
#include "engine/data/Fields.h"
#include "engine/render/Picture.h"

#include <algorithm>

namespace engine {

using Clock = AnimationGraph::Clock;
ENUM(Clock, Game, Unscaled)
FIELDS(AnimationEvent, at, call, text, number)
FIELDS(AnimationKey, at, active, position, anchoredPosition, size, rotation, scale, colour, alpha, picture)
FIELDS(AnimationTrack, child, keys)
FIELDS(AnimationCondition, parameter, above, upTo)
FIELDS(AnimationState, name, length, loops, holds, events, tracks, fromHere, behaviour, next, nextAt, waiting,
       runsWhile)
FIELDS(AnimationGraph, base, states, priorities, parameters, clock)

bool AnimationCondition::Holds(float value) const {
    // A limit belongs to the range below it, so neighbouring ranges don't overlap: with one state
    // up to 1 and another above 1, the value 1 fits only the former.
    if (!above && !upTo) return value != 0;
    return (!above || value > *above) && (!upTo || value <= *upTo);
}

namespace {

// Asks the registered component classes, not an object, which tells a misspelt operation from one
// whose component is merely absent.
bool SomeClassTakes(const std::string& operation) {
    return std::any_of(Type::All().begin(), Type::All().end(), [&](const Type* type) {
        return type->isComponent && type->FindOperation(operation);
    });
}

const ContentCheck allGraphs([](std::vector<std::string>& problems) {
    for (const Ref<AnimationGraph> graph : Content::All<AnimationGraph>())
        for (const std::string& problem : graph->Problems())
            problems.push_back("graphs/" + graph->recordName + ": " + problem);
});

bool HasOperation(const SceneObject& object, const std::string& operation) {
    return std::any_of(object.Components().begin(), object.Components().end(), [&](const Component* component) {
        return component->DescribedType()->FindOperation(operation);
    });
}

const ComponentCheck<AnimationMachine> fitsItsGraph([](const AnimationMachine& machine, Findings& findings) {
    if (machine.speed < 0 || machine.speed > 1000) findings.Add(machine, "speed must be from 0 to 1000");
    // Without a graph only the speed is checked; that it is missing is no finding.
    if (!machine.graph) return;
    for (const AnimationState* state : machine.graph->AllStates()) {
        for (const AnimationEvent& event : state->events)  // one that no class takes is named for the graph
            if (!HasOperation(*machine.object, event.call) && SomeClassTakes(event.call))
                findings.Add(machine, "no component beside it takes the clip event \"" + event.call + '"');
        for (const AnimationTrack& track : state->tracks)
            if (!track.child.empty() && !machine.object->FindChild(track.child))
                findings.Add(machine, "there is no child \"" + track.child + "\" for a track of its graph");
    }
});

}  // namespace

// With a base the priorities, parameters and clock are those of the base. Only the states are
// merged, and the name stays that of this graph.
AnimationGraph AnimationGraph::WithBase() const {
    if (!base) return *this;
    AnimationGraph whole = *base;
    whole.recordName = recordName;
    whole.states.clear();
    // The pointers lead into the lists of this graph and its base, not into `whole`, so its states
    // can be cleared beforehand.
    for (const AnimationState* state : AllStates()) whole.states.push_back(*state);
    return whole;
}

// The pointers hold only as long as neither graph changes its list of states.
std::vector<const AnimationState*> AnimationGraph::AllStates() const {
    std::vector<const AnimationState*> all;
    if (base)
        for (const AnimationState& state : base->states) all.push_back(&state);
    for (const AnimationState& state : states) {
        // A replacement takes the very place of its namesake, so the entry state stays first: Idle
        // and Run in the base with Run and Hit here give Idle, the new Run, Hit.
        const auto same = std::ranges::find(all, state.name, &AnimationState::name);
        if (base && same != all.end()) *same = &state;
        else all.push_back(&state);
    }
    return all;
}

bool AnimationGraph::HasTrigger(std::string_view name) const {
    return std::ranges::count(AllStates(), name, &AnimationState::name) > 0;
}

bool AnimationGraph::Calls(std::string_view operation) const {
    return std::ranges::any_of(AllStates(), [&](const AnimationState* state) {
        return std::ranges::count(state->events, operation, &AnimationEvent::call) > 0;
    });
}

std::vector<std::string> AnimationGraph::Problems() const {
    // Ends here because the merge below looks one level deep.
    if (base && base->base) return {"the base of a base is not looked at"};
    // WithBase takes these from the base, so values given here would have no effect. A clock
    // authored as Game can't be told from one left out.
    const bool hasMore = !priorities.empty() || !parameters.empty();
    if (base && (hasMore || clock != Clock::Game)) return {"beside a base only its states are looked at"};
    if (base) {
        // The merged graph is checked, as a state here may lead to one of the base. It has no base
        // itself, so this goes one level deep. Lines that the base yields too are dropped, since
        // they are reported for its own record.
        std::vector<std::string> own = WithBase().Problems();
        for (const std::string& inherited : base->Problems()) std::erase(own, inherited);
        return own;
    }
    std::vector<std::string> problems;
    const auto hasState = [&](std::string_view pattern) {
        return std::any_of(states.begin(), states.end(), [&](const AnimationState& state) {
            return AnimationPlan::Matches(pattern, state.name);
        });
    };
    if (states.empty()) problems.push_back("there are no states");
    for (const AnimationState& state : states) {
        const auto report = [&](const std::string& text) {
            problems.push_back("state \"" + state.name + "\": " + text);
        };
        if (state.name.empty()) report("has no name");
        const auto isNamesake = [&](const AnimationState& other) { return other.name == state.name; };
        // The count includes the state itself, hence more than 1.
        if (std::count_if(states.begin(), states.end(), isNamesake) > 1) report("another state has the same name");
        if (state.length <= 0) report("its length must be above 0");
        if (!state.next.empty() && !hasState(state.next)) report("there is no next state \"" + state.next + '"');
        for (const std::string& name : state.waiting)
            if (!hasState(name)) report("there is no state \"" + name + "\" for a waiting trigger");
        if (state.next.empty() && !state.loops && !state.holds)
            report("plays once and can't be played again: it needs \"next\", or \"loops\" or \"holds\"");
        if (!state.behaviour.IsNull()) {
            std::vector<std::string> errors;
            // Built only to collect the errors of the authored value; the behaviour itself is
            // thrown away.
            StateBehaviour::FromValue(state.behaviour, errors);
            for (const std::string& error : errors) report(error);
        }
        for (const AnimationEvent& event : state.events) {
            // Exactly at the length is still inside, as the last step of a clip includes its end.
            if (event.at < 0 || event.at > state.length) report("the event \"" + event.call + "\" is outside its clip");
            if (!SomeClassTakes(event.call)) report("no component has the operation \"" + event.call + '"');
        }
    }
    for (const std::string& name : priorities)
        if (!hasState(name)) problems.push_back("there is no state \"" + name + "\" for this trigger");
    return problems;
}

}  // namespace engine
