#include "tests/kit/OwnFolder.h"

#include <unistd.h>

#include <cstdlib>
#include <filesystem>

namespace {

constexpr const char* variable = "XDG_DATA_HOME";

std::string NewPath() {
    static int count = 0;
    const std::string name = "gvl-test-" + std::to_string(getpid()) + "-" + std::to_string(++count);
    return std::filesystem::temp_directory_path() / name;
}

}  // namespace

OwnFolder::OwnFolder() : path(NewPath()) {
    std::filesystem::remove_all(path);  // a test that was killed may have had this process number
    if (const char* value = std::getenv(variable)) before = value;
    setenv(variable, path.c_str(), 1);
}

OwnFolder::~OwnFolder() {
    setenv(variable, before.c_str(), 1);
    std::error_code ignored;
    std::filesystem::remove_all(path, ignored);
}
