#pragma once
#include "engine/animation/AnimationGraph.h"
#include "engine/animation/StateBehaviour.h"

#include <memory>
#include <set>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace engine {

// A graph made ready to run: its names are small numbers, and states know each other by place.
class AnimationPlan {
public:
    struct State {
        AnimationState authored;  // events and keys in the order of their times
        std::int64_t length;      // microseconds
        int next = -1;
        int parameter = -1;                               // of its condition
        std::shared_ptr<const StateBehaviour> behaviour;  // with the authored fields; each machine copies it
    };
    // Whatever code sets: a trigger, a number or a bool.
    struct Name {
        std::string text;
        int state = -1;  // where it leads as a trigger
        std::size_t rank = 0;  // the lowest wins
        bool leadsNowhere = false;  // on purpose
    };

    explicit AnimationPlan(const AnimationGraph& graph);

    std::vector<State> states;
    std::vector<Name> names;
    bool hasConditions = false;
    const AnimationGraph::Clock clock;

    int NumberOf(std::string_view name);
    // Where a trigger leads; -1, with a warning the first time, when the graph doesn't know it.
    int StateOf(int name);
    // Says it the first time only, since clips come round again and again.
    void Warn(const std::string& text);

    static bool Matches(std::string_view pattern, std::string_view name);  // "Run*" or a whole name

private:
    struct Hash {
        using is_transparent = void;
        std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
    };
    void AddState(const AnimationState& authored);

    const std::string graphName;
    const std::vector<std::string> priorities;
    std::unordered_map<std::string, int, Hash, std::equal_to<>> numbers;
    std::set<std::string> warnings;
};

}  // namespace engine
