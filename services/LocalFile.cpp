#include "services/LocalFile.h"

#include "engine/core/App.h"
#include "engine/data/Json.h"
#include "services/Service.h"

#include <fmt/format.h>

#include <filesystem>
#include <fstream>
#include <random>

namespace services {

using engine::Value;

LocalFile::LocalFile(const std::string& name) : path(engine::App::UserFolder() + "/" + name) {}

Value LocalFile::Read() const {
    try {
        if (!std::filesystem::exists(path)) return Value::Map();
        std::ifstream file(path, std::ios::binary);
        const Value read = engine::FromJson(std::string(std::istreambuf_iterator<char>(file), {}));
        if (!read.As<Value::Map>()) throw engine::JsonError("it holds no map");
        return read;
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
    return fmt::format("{:08x}{:08x}{:08x}{:08x}", source(), source(), source(), source());
}

}  // namespace services
