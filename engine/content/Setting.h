#pragma once
#include "engine/data/Value.h"

#include <string>
#include <vector>

namespace engine {

// An entry of content/settings.json, declared as a static object in the .cpp that reads it from `Content::Settings`.
// An entry that nobody declares is a mistake.
struct Setting {
    enum class Kind {
        Bool,
        Text,
        TextsByName,
        Names,   // a list of different texts; none when it is left out
        Layers,  // the same, but at least one; "Default" when it is left out
    };
    Setting(std::string name, Kind kind);

    // Fills in what is left out. What is wrong is named and removed, so that nothing is checked against it.
    static Value Checked(Value settings, std::vector<std::string>& problems);
};

}  // namespace engine
