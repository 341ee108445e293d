#pragma once
#include "engine/render/Painter.h"
#include "engine/render/Picture.h"

#include <string>

namespace engine {

// The game's one font.
class Font {
public:
    struct Line {
        std::u32string letters;
        float width = 0;  // all lengths are in shares of the letter size
    };
    static std::vector<Line> Layout(std::string_view text, float wrapWidth);  // 0: only at line breaks
    static float Advance(char32_t letter);

    // A white letter, or its outline filled in. `left` and `top` lead from its place on the base line to the pixels.
    struct Letter {
        Pixels pixels;
        int left = 0, top = 0;
    };
    static Letter Rasterise(char32_t letter, int size, int outlineWidth);
};

}  // namespace engine
