/*
 * Makes the behaviour of a state from its authored value, and passes each hold on a behaviour, and
 * its release, on to its machine as well.
 */
#include "engine/animation/StateBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Type.h"

namespace engine {

std::unique_ptr<StateBehaviour> StateBehaviour::FromValue(const Value& value, std::vector<std::string>& errors) {
    const Value::Map* map = value.As<Value::Map>();
    // A map must have exactly one entry, and anything else must be text.
    if (map ? map->size() != 1 : !value.As<std::string>()) {
        errors.push_back("a state has one behaviour: its name, or {name: {field: value}}");
        return nullptr;
    }
    const std::string name = map ? map->begin()->first : value.Text();
    const Type* type = Type::Find(name);
    std::unique_ptr<Object> made(type && type->make ? type->Make() : nullptr);
    // `made` owns the object until this test is passed, so one of another class is deleted on
    // return.
    if (!dynamic_cast<StateBehaviour*>(made.get())) {
        errors.push_back("there is no state behaviour \"" + name + '"');
        return nullptr;
    }
    std::unique_ptr<StateBehaviour> behaviour(static_cast<StateBehaviour*>(made.release()));
    if (map) {
        Reading reading(name, nullptr, true);
        type->Read(behaviour.get(), map->begin()->second, reading);
        // Wrong fields are reported, but the behaviour is still returned.
        errors.insert(errors.end(), reading.errors.begin(), reading.errors.end());
    }
    return behaviour;
}

void StateBehaviour::Hold() {
    Object::Hold();
    // One fresh from `FromValue` has no machine yet.
    if (machine) machine->Hold();
}

void StateBehaviour::Unhold() {
    Object::Unhold();
    if (machine) machine->Unhold();
}

}  // namespace engine
