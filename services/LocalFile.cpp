/*
 * Stores maps as JSON in the user's folder, and makes random ids and checksums. Standard
 * exceptions from reading or writing become a `ServiceError`, so callers have one type to catch.
 */
#include "services/LocalFile.h"

#include "engine/core/App.h"
#include "engine/data/Json.h"
#include "services/Service.h"

#include <fmt/format.h>

#include <random>

namespace services {

using engine::Value;

LocalFile::LocalFile(const std::string& name) : path(engine::App::UserFolder() + "/" + name) {}

Value LocalFile::Read() const {
    try {
        return engine::ReadMap(path);
    } catch (const std::exception& error) {
        throw ServiceError(path + " can't be read: " + error.what());
    }
}

void LocalFile::Write(const Value& map) const {
    try {
        engine::ReplaceFile(path, engine::ToJson(map, true));
    } catch (const std::exception& error) {
        throw ServiceError(path + " can't be written: " + error.what());
    }
}

std::string UniqueText() {
    std::random_device source;
    // The padding keeps each of the four numbers at 8 digits, so the length is fixed.
    return fmt::format("{:08x}{:08x}{:08x}{:08x}", source(), source(), source(), source());
}

std::string Checksum(std::initializer_list<std::string_view> parts) {
    std::uint64_t sum = 0xcbf29ce484222325;
    const auto add = [&sum](std::uint64_t value) { sum = (sum ^ value) * 0x100000001b3; };
    for (const std::string_view part : parts) {
        // {"ab", "c"} adds 2, a, b, 1, c but {"a", "bc"} adds 1, a, 2, b, c.
        add(part.size());
        // Without the cast, a signed char above 127 would be widened as a negative number and
        // change the sum.
        for (const char byte : part) add(static_cast<unsigned char>(byte));
    }
    return std::to_string(sum);
}

}  // namespace services
