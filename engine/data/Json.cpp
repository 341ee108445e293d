/*
 * Turns JSON text into a Value tree and back. Reading runs the library's event parser over a
 * Builder, which puts each value straight into its place; writing first builds the library's own
 * tree in ToNode and then dumps that. Times, infinities and NaN travel as maps with one special
 * key, which end_object turns back into plain values. Wrong text comes out as a JsonError.
 */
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
constexpr std::size_t deepest = 256;          // whatever walks a value goes down with it on the stack

// Builds a value while its text is read.
class Builder : public nlohmann::json_sax<json> {
public:
    Value value;

    bool null() override { return Put({}); }
    bool boolean(bool flag) override { return Put(flag); }
    bool number_integer(std::int64_t number) override { return Put(number); }
    bool number_unsigned(std::uint64_t number) override {
        // 9223372036854775807 still fits a whole number; one more becomes a double, which may lose
        // digits.
        return number > INT64_MAX ? Put(static_cast<double>(number)) : Put(static_cast<std::int64_t>(number));
    }
    bool number_float(double number, const std::string&) override { return Put(number); }
    bool string(std::string& text) override { return Put(text); }
    bool binary(json::binary_t&) override { return false; }  // no text has it
    bool start_array(std::size_t) override {
        Value::List list;
        list.reserve(4);  // most are a point or a colour
        return Open(std::move(list));
    }
    bool end_array() override { return open.pop_back(), true; }
    bool start_object(std::size_t) override { return Open(Value::Map()); }
    // A key that comes twice leads to the same entry, so the later value wins.
    bool key(std::string& name) override { return entry = &open.back()->At(name), true; }
    bool end_object() override {
        Value& map = *open.back();
        open.pop_back();
        // The special keys count only when they stand alone: {"$time": 5, "a": 1} stays a map.
        // Text under $number that std::stod can't take makes it throw, which FromJson turns into a
        // JsonError.
        if (map.As<Value::Map>()->size() > 1) return true;
        if (const Value& time = map[timeKey]; !time.IsNull()) map = DateTime{WholeNumber(time)};
        else if (const Value& number = map[numberKey]; !number.IsNull()) map = std::stod(number.Text());
        return true;
    }
    bool parse_error(std::size_t, const std::string&, const json::exception& error) override {
        const std::string text = error.what();  // begins with the library's own number for it, in brackets
        throw JsonError(text.substr(text.find("] ") + 2));
    }

private:
    static std::int64_t WholeNumber(const Value& value) {
        if (const std::int64_t* number = value.As<std::int64_t>()) return *number;
        throw JsonError(std::string("a time is a whole number, not ") + value.KindName());
    }
    Value& Place() {
        // A value inside 256 open brackets still passes, one inside 257 throws.
        if (open.size() > deepest)
            throw JsonError("brackets are nested more than " + std::to_string(deepest) + " deep");
        if (open.empty()) return value;
        Value::List* list = open.back()->As<Value::List>();
        return list ? list->emplace_back() : *entry;
    }
    bool Put(Value one) { return Place() = std::move(one), true; }
    bool Open(Value one) {
        Value& place = Place();
        place = std::move(one);
        open.push_back(&place);
        return true;
    }
    // The pointers hold while text is read: a list gets no new entry before the child that is open
    // in it is closed, and a std::map doesn't move its entries.
    std::vector<Value*> open;  // the lists and maps around the place that is being read
    // Once an inner map closes this no longer fits, but the parser reports the next key before the
    // next value.
    Value* entry = nullptr;    // of the innermost map
};

json ToNode(const Value& value) {
    if (const bool* flag = value.As<bool>()) return *flag;
    if (const std::int64_t* number = value.As<std::int64_t>()) return *number;
    if (const double* number = value.As<double>()) {
        if (std::isfinite(*number)) return *number;
        // The library would write null for these. The three texts are ones that std::stod reads
        // back.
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
    Builder builder;
    try {
        // The last two flags demand that nothing follows the value, and let comments pass.
        json::sax_parse(text.begin(), text.end(), &builder, json::input_format_t::json, true, true);
    } catch (const std::logic_error& error) {
        // Meant for what std::stod throws. A JsonError is a runtime_error, so it passes this
        // handler by.
        throw JsonError(std::string("no number: ") + error.what());
    }
    return std::move(builder.value);
}

std::string ToJson(const Value& value, bool indented) {
    // Invalid UTF-8 in a text becomes a replacement character instead of an exception.
    return ToNode(value).dump(indented ? 2 : -1, ' ', false, json::error_handler_t::replace);
}

Value ReadMap(const std::string& path) {
    // Asked first, since opening a missing file fails just as opening an unreadable one does.
    if (!std::filesystem::exists(path)) return Value::Map();
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::system_error(errno, std::generic_category());
    const Value read = FromJson(std::string(std::istreambuf_iterator<char>(file), {}));
    if (!read.As<Value::Map>()) throw JsonError("it holds no map");
    return read;
}

}  // namespace engine
