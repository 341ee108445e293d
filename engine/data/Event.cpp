/*
 * Runs what is bound to an event and moves the authored bindings between content and memory.
 * EventFieldType reads, writes and copies the bindings, going through the field type of
 * Ref<SceneObject> for their targets, and leaves handlers added by code alone. Raise looks
 * operations up by name at the moment of the call, through the same FindOperation that Problems
 * uses, so both search the same way. Problems calls no operation; it reports bindings that Raise
 * would skip or call with an argument of the wrong kind.
 */
#include "engine/data/Event.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"

namespace engine {

namespace {

struct Found {
    Component* component = nullptr;
    const Operation* operation = nullptr;
};

// The last one that has it, so that a template can take over from the one it starts from.
Found FindOperation(const SceneObject& target, const std::string& name) {
    const std::vector<Component*>& components = target.Components();
    // Here i is tested before it is lowered, so three components give 2, 1, 0 and an empty list
    // gives none.
    for (std::size_t i = components.size(); i-- > 0;) {
        Component* component = components[i];
        if (component->LifeState() != Life::Alive) continue;
        if (const Operation* operation = component->DescribedType()->FindOperation(name)) return {component, operation};
    }
    return {};
}

// Null means that the argument fits. A null argument passes for every kind, even None, because
// Raise then hands on the event's own argument. Raise itself doesn't ask this; only Problems does.
const char* WrongArgument(ArgumentKind kind, const Value& with) {
    if (with.IsNull()) return nullptr;
    switch (kind) {
        case ArgumentKind::None: return "takes no argument";
        case ArgumentKind::Text: return with.As<std::string>() ? nullptr : "takes a text";
        case ArgumentKind::Bool: return with.As<bool>() ? nullptr : "takes true or false";
        case ArgumentKind::Number: return with.As<std::int64_t>() || with.As<double>() ? nullptr : "takes a number";
        case ArgumentKind::ClipEvent: return with.As<Value::Map>() ? nullptr : "takes the event of a clip";
    }
    return nullptr;
}

class EventFieldType final : public FieldType {
public:
    void Read(void* field, const Value& value, Reading& reading) const override {
        Event& event = *static_cast<Event*>(field);
        // Cleared before the checks, so null or a value that is no list leaves no bindings; the
        // handlers stay.
        event.bindings.clear();
        if (value.IsNull()) return;
        const Value::List* list = value.As<Value::List>();
        if (!list) return reading.Error(std::string("is ") + value.KindName() + ", but must be a list of bindings");
        for (std::size_t i = 0; i < list->size(); ++i) {
            Reading::Step step(reading, static_cast<int>(i));
            // An entry that is no map is added too, without a target: Raise passes over it and
            // Problems names it.
            event.bindings.push_back(ReadBinding((*list)[i], reading));
        }
    }
    Value Write(const void* field, ReferenceSource* references) const override {
        Value::List list;
        for (const Event::Binding& binding : static_cast<const Event*>(field)->bindings) {
            Value::Map map{{"target", FieldTypeOf<Ref<SceneObject>>().Write(&binding.target, references)},
                           {"call", binding.call}};
            // Left out when null; a binding read without it has a null argument again.
            if (!binding.with.IsNull()) map["with"] = binding.with;
            list.push_back(std::move(map));
        }
        return list;
    }
    void Copy(void* to, const void* from) const override {
        Event& target = *static_cast<Event*>(to);
        const Event& source = *static_cast<const Event*>(from);
        // Handlers belong to the original: they would act on it.
        target.bindings = source.bindings;
        // The assignment brings over the call and its argument, but the targets still name the
        // original's objects. This pass sends them through CopyOf, so a button copied along with
        // its window closes the new window.
        for (std::size_t i = 0; i < source.bindings.size(); ++i)
            FieldTypeOf<Ref<SceneObject>>().Copy(&target.bindings[i].target, &source.bindings[i].target);
    }

private:
    static Event::Binding ReadBinding(const Value& value, Reading& reading) {
        Event::Binding binding;
        const Value::Map* map = value.As<Value::Map>();
        if (!map) {
            reading.Error(std::string("is ") + value.KindName() +
                          R"(, but must be like {"target": "#", "call": "Close"})");
            return binding;
        }
        for (const auto& [key, entry] : *map) {
            Reading::Step step(reading, key);
            if (key == "target") FieldTypeOf<Ref<SceneObject>>().Read(&binding.target, entry, reading);
            else if (key == "call") FieldTypeOf<std::string>().Read(&binding.call, entry, reading);
            else if (key == "with") binding.with = entry;
            else reading.Error("unknown field of a binding");
        }
        return binding;
    }
};

}  // namespace

template <>
const FieldType& FieldTypeOf<Event>() {
    // Made on the first call, so static initialisers in other files can ask for it in any order.
    static const EventFieldType type;
    return type;
}

void Event::AddHandler(Ref<Component> owner, Handler handler) { handlers.push_back({owner, std::move(handler)}); }

void Event::Raise(const Value& argument) const {
    // What is called may change this event or destroy its owner.
    const Event now = *this;
    // Keeps one failing call from stopping the rest: a std::exception is reported under the
    // component and the loops go on.
    const auto call = [](const Component& component, std::string_view name, const auto& work) {
        try {
            work();
        } catch (const std::exception& error) {
            ReportFailure(component, name, error);
        }
    };
    for (const Binding& binding : now.bindings) {
        // Asked anew in each turn, as an operation called before may have destroyed this target.
        if (!binding.target) continue;
        const Found found = FindOperation(*binding.target, binding.call);
        if (!found.operation) {
            Log::Error(Describe(*binding.target) + " has no operation " + binding.call);
            continue;
        }
        // With 3 authored and 1 raised, the operation gets 3; with nothing authored it gets 1.
        call(*found.component, binding.call, [&] {
            found.operation->call(*found.component, binding.with.IsNull() ? argument : binding.with);
        });
    }
    for (const OwnedHandler& handler : now.handlers)
        if (Component* owner = handler.owner.Get())
            call(*owner, "handler", [&] { handler.call(EventArgument(argument)); });
}

std::vector<std::string> Event::Problems() const {
    std::vector<std::string> problems;
    for (const Binding& binding : bindings) {
        if (!binding.target) {
            problems.push_back("\"" + binding.call + "\" has no target");
            continue;
        }
        const Operation* operation = FindOperation(*binding.target, binding.call).operation;
        // Null for a fitting argument and also for a missing operation, so the operation has to be
        // tested first below.
        const char* wrong = operation ? WrongArgument(operation->argument, binding.with) : nullptr;
        if (!operation) problems.push_back(Describe(*binding.target) + " has no operation \"" + binding.call + "\"");
        else if (wrong) problems.push_back("\"" + binding.call + "\" " + wrong);
    }
    return problems;
}

}  // namespace engine
