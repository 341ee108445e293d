#pragma once
#include "engine/animation/AnimationMachine.h"
#include "engine/content/Findings.h"

namespace engine {

// What a class counts on in the graph of its machine.
struct GraphNeeds {
    std::vector<std::string> triggers;  // that it sets
    std::vector<std::string> events;    // that it waits for; without any, it can also do without a machine

    void Check(const Component& component, Ref<AnimationMachine> machine, Findings& findings) const;
};

// Has the content check name what is missing. The machine is the one in the given field, else the one beside the class:
//     const GraphCheck<Door> doorGraph({.triggers = {"Open"}, .events = {"OnOpened"}}, &Door::animator);
template <class T>
struct GraphCheck {
    explicit GraphCheck(GraphNeeds needs, Ref<AnimationMachine> T::*field = nullptr) {
        AddComponentCheck(DescriptionOf<T>(), [needs, field](const Component& component, Findings& findings) {
            needs.Check(component, field ? static_cast<const T&>(component).*field : nullptr, findings);
        });
    }
};

}  // namespace engine
