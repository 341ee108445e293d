/*
 * Redirects the process's data folder to a fresh temporary one while the object lives, then
 * restores the variable.
 */
#include "tests/kit/OwnFolder.h"

#include <cstdlib>
#include <filesystem>

namespace {

constexpr const char* variable = "XDG_DATA_HOME";

std::string NewPath() {
    std::string name = std::filesystem::temp_directory_path() / "gvl-test-XXXXXX";
    return mkdtemp(name.data());
}

}  // namespace

OwnFolder::OwnFolder() : path(NewPath()) {
    if (const char* value = std::getenv(variable)) before = value;
    setenv(variable, path.c_str(), 1);
}

OwnFolder::~OwnFolder() {
    setenv(variable, before.c_str(), 1);
    // With an error code, a failed removal is not thrown out of the destructor.
    std::error_code ignored;
    std::filesystem::remove_all(path, ignored);
}
