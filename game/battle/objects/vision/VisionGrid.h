#pragma once
#include <cstdint>
#include <vector>

namespace GVLEngine {

// The cells of the fog, column i from the left and row j from the bottom. Callers keep inside it.
struct VisionGrid {
    int width = 0, height = 0;
    std::vector<std::uint8_t> values;   // seen in this pass
    std::vector<std::uint8_t> visited;  // seen in any

    void InitVisionGrid(int newWidth, int newHeight) {
        width = newWidth;
        height = newHeight;
        visited.assign(static_cast<std::size_t>(width * height), 0);
        Clear();
    }
    void Clear() { values.assign(visited.size(), 0); }
    void SetVisible(int i, int j) { values[Index(i, j)] = visited[Index(i, j)] = 1; }
    bool IsVisible(int i, int j) const { return values[Index(i, j)] > 0; }
    bool WasVisible(int i, int j) const { return visited[Index(i, j)] > 0; }
    std::size_t Index(int i, int j) const { return static_cast<std::size_t>(i + j * width); }
};

}  // namespace GVLEngine
