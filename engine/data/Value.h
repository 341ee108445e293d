#pragma once
#include "engine/core/DateTime.h"

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace engine {

// A number as players read it: at most three decimals, no trailing zeros.
std::string ShownNumber(float number);

// The one tree of plain values. JSON files and stored documents are its outer forms. Integers and doubles stay apart.
class Value {
public:
    using List = std::vector<Value>;
    using Map = std::map<std::string, Value, std::less<>>;

    Value() = default;
    Value(std::nullptr_t) {}
    Value(bool value) : content(value) {}
    Value(int value) : content(std::int64_t{value}) {}
    Value(std::int64_t value) : content(value) {}
    Value(double value) : content(value) {}
    Value(float value);  // through the shortest exact decimal, so that 0.1f is stored as 0.1
    Value(const char* text) : content(std::string(text)) {}
    Value(std::string text) : content(std::move(text)) {}
    Value(DateTime time) : content(time) {}
    Value(List list) : content(std::move(list)) {}
    Value(Map map) : content(std::move(map)) {}

    bool IsNull() const { return content.index() == 0; }
    template <class T>
    const T* As() const {
        return std::get_if<T>(&content);
    }
    template <class T>
    T* As() {
        return std::get_if<T>(&content);
    }

    // Lenient readers for arguments and settings: the fallback when the value is of another kind.
    bool Bool(bool fallback = false) const;
    double Number(double fallback = 0) const;  // integers too
    std::string Text(std::string_view fallback = "") const;

    // The entry of a map; a null value when this is no map or has none.
    const Value& operator[](std::string_view key) const;
    // Makes this a map when it is none.
    Value& At(std::string_view key);
    void Remove(std::string_view key);

    // "a whole number", "a text" ...: for messages.
    const char* KindName() const;

    bool operator==(const Value&) const = default;

private:
    std::variant<std::monostate, bool, std::int64_t, double, std::string, DateTime, List, Map> content;
};

}  // namespace engine
