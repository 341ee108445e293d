#pragma once
#include "engine/data/Value.h"

namespace services {

// A map in a JSON file of the user's folder. Both operations throw a `ServiceError` that names the file.
class LocalFile {
public:
    explicit LocalFile(const std::string& name);

    const std::string& Path() const { return path; }
    engine::Value Read() const;  // empty while there is no file
    void Write(const engine::Value& map) const;

private:
    std::string path;
};

// 32 hexadecimal digits that nobody can guess. The game's own random numbers stay as they are.
std::string UniqueText();

// FNV-1a, with the lengths, so that no byte can pass from one part to the next unnoticed.
std::string Checksum(std::initializer_list<std::string_view> parts);

}  // namespace services
