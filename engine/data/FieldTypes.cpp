/*
 * Turns content values into plain fields and back, and holds the parts of enum and reference
 * reading that need no template. A ReadPlain answers false for a value it can't take and leaves
 * the message to its caller, which gets the wording from ExpectedKind; ReadEnum and ReadReference
 * report through the Reading by themselves. The constructors of OpenEnum and OperationsAdded fill
 * tables, so an entry can be found only once its object has been constructed.
 */
#include "engine/data/Fields.h"
#include "engine/data/OpenEnum.h"

#include <cxxabi.h>

#include <cstdio>
#include <cstdlib>
#include <set>
#include <typeindex>

namespace engine {

namespace {

// Checks the length and every entry before it writes, so a refused list changes nothing. Targets
// beyond the end of a shorter list keep their value: [1, 2] read into a Vector3 sets x and y and
// leaves z.
template <std::size_t count>
bool ReadNumbers(const Value& value, float* const (&targets)[count], std::size_t least) {
    const Value::List* list = value.As<Value::List>();
    if (!list || list->size() < least || list->size() > count) return false;
    for (const Value& entry : *list)
        if (!entry.As<double>() && !entry.As<std::int64_t>()) return false;
    for (std::size_t i = 0; i < list->size(); ++i) *targets[i] = static_cast<float>((*list)[i].Number());
    return true;
}

template <class T>
bool ReadExact(T& field, const Value& value) {
    const T* read = value.As<T>();
    if (read) field = *read;
    return read;
}

std::set<std::type_index>& TheOpenEnums() {
    // A local static, since OpenEnum objects in other files may be constructed before this file's
    // own statics.
    static std::set<std::type_index> enums;
    return enums;
}

}  // namespace

OpenEnum::OpenEnum(const std::type_info& type) { TheOpenEnums().insert(type); }

bool ReadPlain(bool& field, const Value& value) { return ReadExact(field, value); }
bool ReadPlain(std::int64_t& field, const Value& value) { return ReadExact(field, value); }

bool ReadPlain(int& field, const Value& value) {
    const std::int64_t* number = value.As<std::int64_t>();
    // Refuses rather than wraps: 3000000000 fits the 64 bits of a Value but not an int, whose
    // largest is 2147483647.
    if (!number || *number < INT32_MIN || *number > INT32_MAX) return false;
    field = static_cast<int>(*number);
    return true;
}

bool ReadPlain(double& field, const Value& value) {
    if (!value.As<double>() && !value.As<std::int64_t>()) return false;
    field = value.Number();
    return true;
}

bool ReadPlain(float& field, const Value& value) {
    double number = 0;
    if (!ReadPlain(number, value)) return false;
    field = static_cast<float>(number);
    return true;
}

bool ReadPlain(std::string& field, const Value& value) {
    if (value.IsNull()) return field.clear(), true;
    return ReadExact(field, value);
}

bool ReadPlain(DateTime& field, const Value& value) {
    if (value.IsNull()) return field = {}, true;
    if (const std::string* text = value.As<std::string>()) {
        // The field is overwritten before the result is judged. An empty text is accepted as no
        // time; any other text that gives none is refused.
        field = DateTime::FromText(*text);
        return field || text->empty();
    }
    return ReadExact(field, value);
}

bool ReadPlain(Vector2& field, const Value& value) { return ReadNumbers(value, {&field.x, &field.y}, 2); }
bool ReadPlain(Vector3& field, const Value& value) { return ReadNumbers(value, {&field.x, &field.y, &field.z}, 2); }

bool ReadPlain(Rect& field, const Value& value) {
    return ReadNumbers(value, {&field.x, &field.y, &field.width, &field.height}, 4);
}

// "#c04020" or "#c0402080", or a list of channels.
bool ReadPlain(Colour& field, const Value& value) {
    const std::string* text = value.As<std::string>();
    // A list may lack alpha, which then keeps the field's value, while a text without it gets 255.
    if (!text) return ReadNumbers(value, {&field.r, &field.g, &field.b, &field.a}, 3);
    unsigned channels[4] = {0, 0, 0, 255};
    int read = 0;
    // %n stores how many characters were read and isn't counted itself. "#c04020" gives count 3
    // and read 7, "#c0402080" gives 4 and 9. Comparing read with the size refuses a tail:
    // "#c04020zz" stops at 7 of 9.
    const int count = std::sscanf(text->c_str(), "#%2x%2x%2x%n%2x%n", &channels[0], &channels[1], &channels[2], &read,
                                  &channels[3], &read);
    if (count < 3 || static_cast<std::size_t>(read) != text->size()) return false;
    // 0xc0 is 192, so the first channel of "#c04020" becomes 192 / 255, about 0.753.
    field = {channels[0] / 255.0f, channels[1] / 255.0f, channels[2] / 255.0f, channels[3] / 255.0f};
    return true;
}

template <>
Value WritePlain(const Vector2& field) {
    return Value::List{field.x, field.y};
}
template <>
Value WritePlain(const Vector3& field) {
    return Value::List{field.x, field.y, field.z};
}
template <>
Value WritePlain(const Colour& field) {
    return Value::List{field.r, field.g, field.b, field.a};
}
template <>
Value WritePlain(const Rect& field) {
    return Value::List{field.x, field.y, field.width, field.height};
}

const char* ExpectedKind(const std::type_info& type) {
    if (type == typeid(bool)) return "true or false";
    if (type == typeid(int) || type == typeid(std::int64_t)) return "a whole number";
    if (type == typeid(float) || type == typeid(double)) return "a number";
    if (type == typeid(std::string)) return "a text";
    if (type == typeid(DateTime)) return "a time such as \"2026-05-01T12:00:00Z\"";
    if (type == typeid(Vector2)) return "a list [x, y]";
    if (type == typeid(Vector3)) return "a list [x, y] or [x, y, z]";
    if (type == typeid(Colour)) return "a colour such as \"#c04020\"";
    if (type == typeid(Rect)) return "a list [x, y, width, height]";
    return "another kind of value";
}

std::optional<std::int64_t> ReadEnum(const std::type_info& type, const Value& value, Reading& reading) {
    const std::string* name = value.As<std::string>();
    const std::int64_t* number = name ? EnumNames::Find(type, *name) : value.As<std::int64_t>();
    // A number has to belong to a named value as well, unless the enum is open. A name that isn't
    // found leaves number null and fails here.
    if (number && (TheOpenEnums().contains(type) || !EnumNames::NameOf(type, *number).empty())) return *number;
    // Empty only if the value is neither a text nor a whole number; then the message names its
    // kind instead.
    const std::string given = name ? '"' + *name + '"' : number ? std::to_string(*number) : "";
    reading.Error(given.empty() ? fmt::format("is {}, but must be a value of {}", value.KindName(), ReadableName(type))
                                : given + " is no value of " + ReadableName(type));
    return {};
}

Object* ReadReference(const Value& value, Reading& reading, bool (*fits)(Object&), const std::type_info& wanted) {
    const std::string* name = value.As<std::string>();
    if (value.IsNull() || (name && name->empty())) return nullptr;
    if (!name) {
        reading.Error(std::string("is ") + value.KindName() + ", but must name a " + ReadableName(wanted));
        return nullptr;
    }
    // Without a source of references no name can be found, so the name is reported as missing.
    Object* object = reading.references ? reading.references->Find(*name, fits) : nullptr;
    if (!object) reading.Error("there is no " + ReadableName(wanted) + " \"" + *name + "\"");
    return object;
}

Value WriteReference(Object* object, ReferenceSource* references) {
    // Null covers no object, no source and, below, an object without a name; ReadReference takes
    // it back as no object.
    if (!object || !references) return {};
    const std::string name = references->NameOf(*object);
    return name.empty() ? Value() : Value(name);
}

std::string ReadableName(const std::type_info& type) {
    int status = 0;
    char* name = abi::__cxa_demangle(type.name(), nullptr, nullptr, &status);
    // The demangler returns memory from malloc, or null on failure; then the raw name serves and
    // free does nothing.
    std::string text = status == 0 ? name : type.name();
    std::free(name);
    // 23 is the length of the searched text: "engine::(anonymous namespace)::Found" becomes
    // "engine::Found".
    for (std::size_t at; (at = text.find("(anonymous namespace)::")) != std::string::npos;) text.erase(at, 23);
    return text;
}

OperationsAdded::OperationsAdded(const Type& type, std::vector<Operation> operations) {
    // The table is complete only after all static lists have been read.
    auto& known = const_cast<Type&>(type).operations;
    // Appended, so several lists for one class add up.
    for (Operation& operation : operations) known.push_back(std::move(operation));
}

}  // namespace engine
