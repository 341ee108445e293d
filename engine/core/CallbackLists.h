#pragma once
#include <array>
#include <map>
#include <vector>

namespace engine {

class Component;

// The components that have a per-frame callback, by order number, then creation. An entry stays in its place and is
// switched on and off, so that pooled objects come and go without any search.
class CallbackLists {
public:
    enum Kind { Frame, FixedStep, LateFrame, Rendered, count };

    void Add(Component& component);
    void Switch(Component& component, bool on);
    void Remove(Component& component);
    void Run(Kind kind);
    void Compact();  // only while no list runs

private:
    struct Entry {
        Component* component;
        bool on;
    };
    struct List {
        std::vector<Entry> entries;
        std::size_t holes = 0;
    };
    std::array<std::map<int, List>, count> lists;
};

}  // namespace engine
