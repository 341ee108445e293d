/*
 * Compares the triggers and events a class counts on with the graph of its machine, and reports
 * those missing there. Without a graph each awaited event is reported, but no trigger.
 */
#include "engine/animation/GraphCheck.h"

#include "engine/animation/AnimationGraph.h"

namespace engine {

void GraphNeeds::Check(const Component& component, Ref<AnimationMachine> machine, Findings& findings) const {
    if (!machine) machine = component.Get<AnimationMachine>();
    const Ref<AnimationGraph> graph = machine ? machine->graph : nullptr;
    for (const std::string& trigger : triggers)
        if (graph && !graph->HasTrigger(trigger))
            findings.Add(component, "its graph has no trigger \"" + trigger + '"');
    for (const std::string& event : events)
        if (!graph || !graph->Calls(event)) findings.Add(component, "no clip of its graph calls \"" + event + '"');
}

}  // namespace engine
