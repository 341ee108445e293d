#pragma once
#include "engine/data/Value.h"

namespace engine {

// Small settings of the player that belong to this machine: whole numbers and texts by name.
class Preferences {
public:
    // The fallback also stands in for a value of the other kind.
    static int Number(const std::string& name, int fallback = 0);
    static std::string Text(const std::string& name, const std::string& fallback = "");
    static void Set(const std::string& name, int number);
    static void Set(const std::string& name, const std::string& text);
    static void DeleteAll();
    // Writes them to disk; the end of the game does it too.
    static void Flush();
};

}  // namespace engine
