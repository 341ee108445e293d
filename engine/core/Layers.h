#pragma once
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The authored names of the layers of scene objects. Layers filter drawing and queries, never trigger areas.
class Layers {
public:
    static constexpr int most = 32;
    static constexpr unsigned all = ~0u;

    static void SetNames(std::vector<std::string> names);  // the first is the default layer, 0
    static const std::vector<std::string>& Names();
    static int Find(std::string_view name);  // -1 when there is none
    static unsigned Mask(std::initializer_list<std::string_view> names);  // unknown names are logged and left out
};

}  // namespace engine
