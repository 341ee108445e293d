/*
 * Holds the conversions and lookups of the Value tree. The const readers answer a value of another
 * kind with a fallback or a shared null, while At changes the value and makes the map or entry
 * that it needs.
 */
#include "engine/data/Value.h"

#include <fmt/format.h>

#include <charconv>

namespace engine {

namespace {

// Widened directly, 0.1f would be 0.10000000149011612; by way of the text "0.1" it becomes the
// double 0.1.
double ShortestDecimal(float value) {
    char text[64];
    const auto end = std::to_chars(text, text + sizeof text, value).ptr;
    double decimal = value;
    std::from_chars(text, end, decimal);
    return decimal;
}

}  // namespace

std::string ShownNumber(float number) {
    std::string text = fmt::format("{:.3f}", static_cast<double>(number));
    // 3 goes from "3.000" to "3." and then "3"; -0.0004 goes from "-0.000" to "-0", which is shown
    // as "0". Infinity has no point and stays as it is.
    if (text.find('.') != std::string::npos) text.erase(text.find_last_not_of('0') + 1);
    if (text.ends_with('.')) text.pop_back();
    return text == "-0" ? "0" : text;
}

Value::Value(float value) : content(ShortestDecimal(value)) {}

bool Value::Bool(bool fallback) const {
    const bool* value = As<bool>();
    return value ? *value : fallback;
}

double Value::Number(double fallback) const {
    if (const double* value = As<double>()) return *value;
    if (const std::int64_t* value = As<std::int64_t>()) return static_cast<double>(*value);
    return fallback;
}

std::string Value::Text(std::string_view fallback) const {
    const std::string* value = As<std::string>();
    return value ? *value : std::string(fallback);
}

const Value& Value::operator[](std::string_view key) const {
    // Shared by all misses, so lookups can be chained: value["a"]["b"] is null when "a" is
    // missing.
    static const Value null;
    const Map* map = As<Map>();
    if (!map) return null;
    const auto entry = map->find(key);
    return entry == map->end() ? null : entry->second;
}

Value& Value::At(std::string_view key) {
    // Content of another kind is dropped here.
    if (!As<Map>()) content = Map();
    Map& map = *As<Map>();
    const auto entry = map.find(key);
    return entry != map.end() ? entry->second : map.emplace(std::string(key), Value()).first->second;
}

void Value::Remove(std::string_view key) {
    Map* map = As<Map>();
    if (!map) return;
    const auto entry = map->find(key);
    if (entry != map->end()) map->erase(entry);
}

const char* Value::KindName() const {
    // In the order of the variant's alternatives, since its index picks the name.
    static constexpr const char* names[] = {"nothing", "a yes or no", "a whole number", "a number",
                                            "a text",  "a time",      "a list",         "a map"};
    return names[content.index()];
}

}  // namespace engine
