/*
 * Keeps the run-time tables of described classes and enumerations, and uses them to move records
 * to and from Value trees. Type::Add fills one registry, which owns the types, and Type::Find
 * looks names up in it. Read, Write and Copy walk a type's fields and leave each value to its
 * FieldType, which gets the field's address. In Read, a Reading goes along and gathers the errors
 * with their paths.
 */
#include "engine/data/Type.h"

#include <map>
#include <memory>
#include <typeindex>
#include <unordered_map>

namespace engine {

namespace {

struct Registry {
    // Each type has its own place on the heap, so pointers to it last while this vector grows.
    std::vector<std::unique_ptr<Type>> types;
    std::vector<const Type*> all;
    // With as many of its last namespaces as one likes; null where that is not unique.
    using ByName = std::unordered_map<std::string, const Type*>;
    ByName current, deprecated;
};

Registry& TheRegistry() {
    // Made at the first call, so types can be added while other statics are still being set up.
    static Registry registry;
    return registry;
}

using Names = std::vector<std::pair<std::string, std::int64_t>>;
std::map<std::type_index, Names>& TheEnums() {
    static std::map<std::type_index, Names> enums;
    return enums;
}

}  // namespace

std::string Reading::Step::Path() const {
    // The steps "units", 3 and "name" give units[3].name; an index of -1 marks a step by name.
    const std::string before = outer ? outer->Path() : "";
    if (index >= 0) return before + "[" + std::to_string(index) + "]";
    return before + (outer ? "." : "") + std::string(name);
}

const Field* Type::FindField(std::string_view fieldName) const {
    for (const Field& field : fields)
        if (field.name == fieldName) return &field;
    return nullptr;
}

const Operation* Type::FindOperation(std::string_view operationName) const {
    // The derived class comes first, so its operation hides one of the same name in a base.
    for (const Type* type = this; type; type = type->base)
        for (const Operation& operation : type->operations)
            if (operation.name == operationName) return &operation;
    return nullptr;
}

Object* Type::Make() const {
    Object* object = make();
    object->type = this;
    return object;
}

void Type::Read(void* record, const Value& value, Reading& reading) const {
    const Value::Map* map = value.As<Value::Map>();
    if (!map) {
        reading.Error(std::string("is ") + value.KindName() + ", but " + name + " is a map of fields");
        return;
    }
    for (const Field& field : fields) {
        const auto entry = map->find(field.name);
        if (entry == map->end()) continue;
        // Ends with each turn of the loop, so the unknown fields below are reported at the
        // record's own path.
        Reading::Step step(reading, field.name);
        field.type->Read(field.In(record), entry->second, reading);
    }
    if (!reading.unknownFieldsAreErrors) return;
    for (const auto& [key, entry] : *map)
        if (!FindField(key)) reading.Error("unknown field \"" + key + "\" of " + name);
}

Value Type::Write(const void* record, ReferenceSource* references) const {
    Value::Map map;
    for (const Field& field : fields) map[field.name] = field.type->Write(field.In(record), references);
    return map;
}

void Type::Copy(void* to, const void* from) const {
    for (const Field& field : fields) field.type->Copy(field.In(to), field.In(from));
}

// A class in a namespace `Deprecated` leaves a name that it shares to the class in use.
const Type* Type::Find(std::string_view typeName) {
    // A name that several current types share ends the search with null, even if a deprecated type
    // has it too.
    for (const Registry::ByName* byName : {&TheRegistry().current, &TheRegistry().deprecated})
        if (const auto found = byName->find(std::string(typeName)); found != byName->end()) return found->second;
    return nullptr;
}

const std::vector<const Type*>& Type::All() { return TheRegistry().all; }

Type& Type::Add(std::unique_ptr<Type> type) {
    Registry& registry = TheRegistry();
    const std::string& full = type->fullName;
    Registry::ByName& byName = full.find("Deprecated::") == std::string::npos ? registry.current : registry.deprecated;
    const auto addName = [&](std::string name) {
        const auto [entry, isNew] = byName.emplace(std::move(name), type.get());
        // The same type offers its bare name twice, which must not clear it. A second type does
        // clear it, and a third finds null and leaves it so.
        if (!isNew && entry->second != type.get()) entry->second = nullptr;
    };
    addName(type->name);
    // For "A::B::C" this adds B::C and C.
    for (auto at = full.find("::"); at != std::string::npos; at = full.find("::", at + 2)) addName(full.substr(at + 2));
    // Assigned outright, so it also takes over a name that is just the ending of an earlier
    // type's.
    if (full != type->name) byName[full] = type.get();
    registry.all.push_back(type.get());
    registry.types.push_back(std::move(type));
    return *registry.types.back();
}

void EnumNames::Add(const std::type_info& type, Names names) { TheEnums()[type] = std::move(names); }

const std::int64_t* EnumNames::Find(const std::type_info& type, std::string_view name) {
    // An enumeration without names gets an empty list here, so nothing is found. The result points
    // into the stored list and lasts until Add replaces that.
    for (const auto& [known, value] : TheEnums()[type])
        if (known == name) return &value;
    return nullptr;
}

std::string EnumNames::NameOf(const std::type_info& type, std::int64_t value) {
    for (const auto& [name, known] : TheEnums()[type])
        if (known == value) return name;
    return "";
}

}  // namespace engine
