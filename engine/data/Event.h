#pragma once
#include "engine/core/Ref.h"
#include "engine/data/Value.h"

#include <functional>
#include <string>
#include <type_traits>
#include <vector>

namespace engine {

class Component;
class FieldType;
class SceneObject;
template <class M>
const FieldType& FieldTypeOf();

// What an event tells its handlers; it turns into the kind of value that a handler takes.
class EventArgument {
public:
    explicit EventArgument(const Value& value) : value(value) {}
    operator bool() const { return value.Bool(); }
    operator int() const { return static_cast<int>(value.Number()); }
    operator float() const { return static_cast<float>(value.Number()); }
    operator std::string() const { return value.Text(); }
    const Value& value;
};

// A thing that can happen to a widget (or to any component), and what is to be done then. A field of this type is read
// from content as a list:
//     "onClick": [{"target": "#Window", "call": "Close"}, {"target": "#Tabs", "call": "Show", "with": 3}]
// `target` is an object; the operation is looked up on its components. What stands under "with" replaces the event's
// own argument. An event is a value: keep a copy to restore it later.
class Event {
public:
    struct Binding {
        Ref<SceneObject> target;
        std::string call;
        Value with;
    };
    std::vector<Binding> bindings;  // the authored ones

    // Calls the bound operations, then the handlers, in the order in which they were added.
    void Raise(const Value& argument = {}) const;

    // The handler takes nothing or the event's argument (bool, int, float or text):
    //     toggle->onChange.Add(this, &Settings::SetMusic);    toggle->onChange.Add(this, [this](bool on) { ... });
    // It ends with its owner.
    template <class Owner, class Handler>
    void Add(Owner* owner, Handler handler) {
        if constexpr (std::is_member_function_pointer_v<Handler>) {
            if constexpr (std::is_invocable_v<Handler, Owner*>)
                AddHandler(owner, [owner, handler](const EventArgument&) { (void)(owner->*handler)(); });
            else
                AddHandler(owner,
                           [owner, handler](const EventArgument& argument) { (void)(owner->*handler)(argument); });
        } else if constexpr (std::is_invocable_v<Handler>) {
            AddHandler(owner, [handler](const EventArgument&) mutable { (void)handler(); });
        } else {
            AddHandler(owner, [handler](const EventArgument& argument) mutable { (void)handler(argument); });
        }
    }
    void ClearHandlers() { handlers.clear(); }  // those added by code
    void Clear() { *this = {}; }
    bool IsEmpty() const { return bindings.empty() && handlers.empty(); }

    // What is wrong with the authored bindings: a missing target, an unknown operation, a wrong kind of argument.
    std::vector<std::string> Problems() const;

private:
    using Handler = std::function<void(const EventArgument&)>;
    struct OwnedHandler {
        Ref<Component> owner;
        Handler call;
    };
    void AddHandler(Ref<Component> owner, Handler handler);

    std::vector<OwnedHandler> handlers;
};

template <>
const FieldType& FieldTypeOf<Event>();

}  // namespace engine
