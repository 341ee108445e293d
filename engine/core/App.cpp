/*
 * Finds the player's folder from the environment or the user database, and replaces a file by way
 * of a flushed neighbour that is renamed over it.
 */
#include "engine/core/App.h"

#include <fcntl.h>
#include <pwd.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <system_error>

namespace engine {

namespace files = std::filesystem;

namespace {

// Works for a folder as well, since fsync takes a read-only descriptor. errno is kept before
// `close` can overwrite it.
void Flush(const std::string& path) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    const bool flushed = file >= 0 && fsync(file) == 0;
    const int error = errno;
    if (file >= 0) close(file);
    if (!flushed) throw std::system_error(error, std::generic_category(), path);
}

}  // namespace

const char* App::Version() { return APP_VERSION; }

std::string App::UserFolder() {
    const char* data = std::getenv("XDG_DATA_HOME");
    if (data && data[0] == '/') return std::string(data) + "/gvl";
    const char* home = std::getenv("HOME");
    if (!home || !*home) {
        const passwd* user = getpwuid(getuid());
        home = user ? user->pw_dir : ".";
    }
    return std::string(home) + "/.local/share/gvl";
}

void ReplaceFile(const std::string& path, std::string_view content) {
    const std::string folder = files::path(path).parent_path(), written = path + ".new";
    files::create_directories(folder);
    std::FILE* file = std::fopen(written.c_str(), "wb");
    const bool whole = file && std::fwrite(content.data(), 1, content.size(), file) == content.size();
    // The file is closed whether or not the write was whole; closing also writes what is still
    // buffered, so its failure counts too.
    if ((file && std::fclose(file) != 0) || !whole) throw std::system_error(errno, std::generic_category(), written);
    // The content must be on the disk before the rename, or a power cut could leave the final name
    // on an incomplete file.
    Flush(written);
    files::rename(written, path);
    Flush(folder);
}

}  // namespace engine
