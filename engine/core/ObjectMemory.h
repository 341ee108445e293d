#pragma once
#include <cstddef>
#include <string_view>

namespace engine {

// Where objects lie. A frame walks the same part of one unit after the other: all bodies, all hit boxes, all path
// agents. With thousands of units it would mostly wait for memory, unless those lie side by side. For one thread only.
class ObjectMemory {
public:
    // Next to others of that size and name.
    static void* Take(std::size_t size, std::string_view name = {});
    static void GiveBack(void* memory);
};

}  // namespace engine
