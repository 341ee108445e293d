/*
 * Calls the per-frame callbacks of components from a separate list for each kind of callback and
 * order number. `Add` appends an entry that is still switched off and notes its index in the
 * component's `places`, by which `Switch` and `Remove` reach it directly. Removal only leaves a
 * hole, so the other indexes stay true even while `Run` walks the list. `Compact` closes the holes
 * and renumbers what is left.
 */
#include "engine/core/CallbackLists.h"

#include "engine/core/Component.h"
#include "engine/data/Type.h"

namespace engine {

namespace {

struct KindOfCallback {
    Callback callback;
    void (Component::*method)();
    const char* name;
};
// Indexed by `Kind`, so the rows must keep the order of that enum.
constexpr KindOfCallback kinds[] = {
    {Callback::Frame, &Component::OnFrame, "OnFrame"},
    {Callback::FixedStep, &Component::OnFixedStep, "OnFixedStep"},
    {Callback::LateFrame, &Component::OnLateFrame, "OnLateFrame"},
    {Callback::Rendered, &Component::OnRendered, "OnRendered"},
};

}  // namespace

void CallbackLists::Add(Component& component) {
    const Type& type = *component.DescribedType();
    for (int kind = 0; kind < count; ++kind) {
        if (!type.Has(kinds[kind].callback)) continue;
        auto& entries = lists[kind][type.order].entries;
        component.places[kind] = static_cast<int>(entries.size());
        entries.push_back({&component, false});
    }
}

void CallbackLists::Switch(Component& component, bool on) {
    for (int kind = 0; kind < count; ++kind)
        if (const int place = component.places[kind]; place >= 0)
            lists[kind][component.DescribedType()->order].entries[place].on = on;
}

void CallbackLists::Remove(Component& component) {
    for (int kind = 0; kind < count; ++kind) {
        // The index is cleared at once, so a second removal finds nothing to do.
        const int place = std::exchange(component.places[kind], -1);
        if (place < 0) continue;
        List& list = lists[kind][component.DescribedType()->order];
        list.entries[place] = {nullptr, false};
        ++list.holes;
    }
}

void CallbackLists::Run(Kind kind) {
    const auto method = kinds[kind].method;
    for (auto& [order, list] : lists[kind]) {
        std::size_t at = 0;
        while (at < list.entries.size()) {
            Component* component = nullptr;
            try {
                // A callback may add components and make the vector reallocate, so the entry is
                // copied and the size is read anew each time. `at` moves on before the call; after
                // an exception the outer loop therefore resumes behind the component that failed.
                while (at < list.entries.size()) {
                    const Entry entry = list.entries[at++];
                    if (!entry.on) continue;
                    component = entry.component;
                    (component->*method)();
                }
            } catch (const std::exception& error) {
                ReportFailure(*component, kinds[kind].name, error);
            }
        }
    }
}

void CallbackLists::Compact() {
    constexpr std::size_t toleratedHoles = 64;
    for (int kind = 0; kind < count; ++kind) {
        for (auto& [order, list] : lists[kind]) {
            // It takes at least 64 holes that make up a quarter of the entries: 100 holes among
            // 400 entries are closed, 100 among 500 stay.
            if (list.holes < toleratedHoles || list.holes * 4 < list.entries.size()) continue;
            std::erase_if(list.entries, [](const Entry& entry) { return !entry.component; });
            for (std::size_t i = 0; i < list.entries.size(); ++i)
                list.entries[i].component->places[kind] = static_cast<int>(i);
            list.holes = 0;
        }
    }
}

}  // namespace engine
