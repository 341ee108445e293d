#pragma once
#include "engine/data/Value.h"

#include <stdexcept>

namespace engine {

// Thrown for text that is no JSON, with the place in it.
class JsonError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// A time is written as {"$time": microseconds}, so that every value comes back as it was. Comments are allowed.
Value FromJson(std::string_view text);
std::string ToJson(const Value& value, bool indented = false);

// The map in a JSON file, or an empty one while there is no file. Any other content throws a `JsonError`; a file that
// can't be read throws another exception.
Value ReadMap(const std::string& path);

}  // namespace engine
