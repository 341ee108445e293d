/*
 * Keeps the kind of each declared setting and tests the authored settings against it. Setting
 * objects fill a shared map as they are constructed; Checked must run after that, or a declared
 * entry counts as unknown. The ProblemOf functions return an empty text when nothing is wrong.
 */
#include "engine/content/Setting.h"

#include "engine/core/Layers.h"

#include <algorithm>
#include <map>

namespace engine {

namespace {

using Kind = Setting::Kind;

std::map<std::string, Kind>& TheKinds() {
    static std::map<std::string, Kind> kinds;
    return kinds;
}

std::string MustBe(const Value& value, const char* wanted) {
    return std::string("is ") + value.KindName() + ", but must be " + wanted;
}

std::string ProblemOfTexts(const Value& value) {
    const Value::Map* map = value.As<Value::Map>();
    if (!map) return MustBe(value, "a map of texts");
    for (const auto& [name, entry] : *map)
        if (!entry.As<std::string>()) return name + ": " + MustBe(entry, "a text");
    return "";
}

std::string ProblemOfNames(const Value& value, Kind kind) {
    const Value::List* list = value.As<Value::List>();
    if (!list) return MustBe(value, "a list of names");
    for (const Value& entry : *list) {
        if (!entry.As<std::string>()) return "an entry " + MustBe(entry, "a text");
        // Counts in the whole list, so ["a", "b", "a"] is already reported at its first "a".
        if (std::count(list->begin(), list->end(), entry) > 1) return '"' + entry.Text() + "\" is listed twice";
    }
    if (kind == Kind::Layers && (list->empty() || list->size() > Layers::most))
        return "must have from 1 to " + std::to_string(Layers::most) + " names";
    return "";
}

std::string ProblemOf(const std::string& name, const Value& value) {
    const auto known = TheKinds().find(name);
    if (known == TheKinds().end()) return "no part of the program declares this Setting";
    if (known->second == Kind::Bool) return value.As<bool>() ? "" : MustBe(value, "true or false");
    if (known->second == Kind::Text) return value.As<std::string>() ? "" : MustBe(value, "a text");
    return known->second == Kind::TextsByName ? ProblemOfTexts(value) : ProblemOfNames(value, known->second);
}

}  // namespace

// A second declaration of the same name replaces the kind of the first.
Setting::Setting(std::string name, Kind kind) { TheKinds()[std::move(name)] = kind; }

Value Setting::Checked(Value settings, std::vector<std::string>& problems) {
    Value::Map* map = settings.As<Value::Map>();
    if (!map) {
        // Null settings are no mistake, but they get no defaults either.
        if (!settings.IsNull()) problems.push_back("settings.json: " + MustBe(settings, "a map"));
        return {};
    }
    // try_emplace leaves an authored entry alone, even a wrong one, so that it is still reported
    // below.
    for (const auto& [name, kind] : TheKinds()) {
        if (kind == Kind::Names) map->try_emplace(name, Value::List{});
        if (kind == Kind::Layers) map->try_emplace(name, Value::List{"Default"});
    }
    // Comes after the defaults, so a wrong list ends up absent and is not replaced by its default.
    std::erase_if(*map, [&](const auto& entry) {
        const std::string problem = ProblemOf(entry.first, entry.second);
        if (!problem.empty()) problems.push_back("settings.json: " + entry.first + ": " + problem);
        return !problem.empty();
    });
    return settings;
}

}  // namespace engine
