#pragma once
#include <string>
#include <string_view>

namespace engine {

// The program as its build and its system know it.
class App {
public:
    static const char* Version();
    // Where the player's own files are kept: $XDG_DATA_HOME/gvl, else ~/.local/share/gvl. It may not exist yet.
    static std::string UserFolder();
};

// Writes a whole file, with the folders above it. Even after a power cut it is the old one or the new one.
void ReplaceFile(const std::string& path, std::string_view content);

}  // namespace engine
