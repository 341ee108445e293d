#include "engine/data/Json.h"

#include <cmath>
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>

namespace engine {

namespace {

using nlohmann::json;

constexpr const char* timeKey = "$time";
constexpr const char* numberKey = "$number";  // for those that JSON has no words for
constexpr int deepest = 256;  // whatever walks a value goes down with it on the stack

Value FromNode(const json& node, int depth = 0) {
    if (depth > deepest) throw JsonError("brackets are nested more than " + std::to_string(deepest) + " deep");
    switch (node.type()) {
        case json::value_t::boolean: return node.get<bool>();
        case json::value_t::number_unsigned:
            if (node.get<std::uint64_t>() > INT64_MAX) return node.get<double>();
            [[fallthrough]];
        case json::value_t::number_integer: return node.get<std::int64_t>();
        case json::value_t::number_float: return node.get<double>();
        case json::value_t::string: return node.get<std::string>();
        case json::value_t::array: {
            Value::List list;
            list.reserve(node.size());
            for (const json& entry : node) list.push_back(FromNode(entry, depth + 1));
            return list;
        }
        case json::value_t::object: {
            if (node.size() == 1 && node.contains(timeKey)) return DateTime{node[timeKey].get<std::int64_t>()};
            if (node.size() == 1 && node.contains(numberKey)) return std::stod(node[numberKey].get<std::string>());
            Value::Map map;
            for (const auto& [key, entry] : node.items()) map.emplace(key, FromNode(entry, depth + 1));
            return map;
        }
        default: return {};
    }
}

json ToNode(const Value& value) {
    if (const bool* flag = value.As<bool>()) return *flag;
    if (const std::int64_t* number = value.As<std::int64_t>()) return *number;
    if (const double* number = value.As<double>()) {
        if (std::isfinite(*number)) return *number;
        return json{{numberKey, std::isnan(*number) ? "nan" : *number > 0 ? "inf" : "-inf"}};
    }
    if (const std::string* text = value.As<std::string>()) return *text;
    if (const DateTime* time = value.As<DateTime>()) return json{{timeKey, time->microseconds}};
    if (const Value::List* list = value.As<Value::List>()) {
        json node = json::array();
        for (const Value& entry : *list) node.push_back(ToNode(entry));
        return node;
    }
    if (const Value::Map* map = value.As<Value::Map>()) {
        json node = json::object();
        for (const auto& [key, entry] : *map) node[key] = ToNode(entry);
        return node;
    }
    return nullptr;
}

}  // namespace

Value FromJson(std::string_view text) {
    try {
        return FromNode(json::parse(text.begin(), text.end(), nullptr, true, true));
    } catch (const json::exception& error) {
        const std::string text = error.what();  // begins with the library's own number for it, in brackets
        throw JsonError(text.substr(text.find("] ") + 2));
    } catch (const std::logic_error& error) {
        throw JsonError(std::string("no number: ") + error.what());
    }
}

std::string ToJson(const Value& value, bool indented) {
    return ToNode(value).dump(indented ? 2 : -1, ' ', false, json::error_handler_t::replace);
}

Value ReadMap(const std::string& path) {
    if (!std::filesystem::exists(path)) return Value::Map();
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::system_error(errno, std::generic_category());
    const Value read = FromJson(std::string(std::istreambuf_iterator<char>(file), {}));
    if (!read.As<Value::Map>()) throw JsonError("it holds no map");
    return read;
}

}  // namespace engine
