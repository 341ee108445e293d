/*
 * Measures, wraps and rasterises text in DejaVu Sans Bold. The file is loaded into memory once, at
 * first use, and opened for each size that is asked for. Widths are measured at one size and kept
 * as shares of it, so a layout holds for any letter size, and MeasureText scales it at the end.
 * Rasterise works at the real size.
 */
#include "engine/render/Font.h"

#include "engine/core/Log.h"

#include <SDL2/SDL_ttf.h>

#include <array>
#include <cstring>
#include <map>
#include <optional>

namespace engine {

namespace {

constexpr int measuredSize = 128;

struct Fonts {
    // A size that failed to open stays as null and isn't tried again.
    std::map<int, TTF_Font*> bySize;
    void* file = nullptr;  // in memory, or each new letter would read it again
    std::size_t fileSize = 0;

    Fonts() {
        TTF_Init();
        for (const char* folder :
             {"/usr/share/fonts/truetype/dejavu/", "/usr/share/fonts/dejavu/", "/usr/share/fonts/TTF/"})
            if (!file) file = SDL_LoadFile((std::string(folder) + "DejaVuSans-Bold.ttf").c_str(), &fileSize);
        if (!Get(measuredSize))
            Log::Error(std::string("no text can be shown: ") +
                       (file ? TTF_GetError() : "DejaVuSans-Bold.ttf is missing; install fonts-dejavu-core"));
    }
    // The order matters: fonts must be closed before the library quits, and they read from the
    // file's memory, so that goes last.
    ~Fonts() {
        for (const auto& [size, font] : bySize)
            if (font) TTF_CloseFont(font);
        TTF_Quit();
        SDL_free(file);
    }
    TTF_Font* Get(int size) {
        const auto [entry, isNew] = bySize.try_emplace(size, nullptr);
        if (isNew && file) entry->second = Open(size);
        return entry->second;
    }
    TTF_Font* Open(int size) const {
        // `true` lets the font close the stream, but the memory behind it remains ours.
        TTF_Font* font = TTF_OpenFontRW(SDL_RWFromConstMem(file, static_cast<int>(fileSize)), true, size);
        if (font) TTF_SetFontHinting(font, TTF_HINTING_NONE);
        return font;
    }
};

Fonts& TheFonts() {
    static Fonts fonts;
    return fonts;
}

// Wrong bytes become a question mark in a box, never a lost text.
std::u32string Decode(std::string_view text) {
    std::u32string letters;
    for (std::size_t i = 0; i < text.size();) {
        const auto first = static_cast<unsigned char>(text[i++]);
        // The top bits of the first byte tell how many follow: 0xC3 has one more. A byte that
        // can't begin a letter gives -1.
        const int more = first < 0x80 ? 0 : first >> 5 == 6 ? 1 : first >> 4 == 14 ? 2 : first >> 3 == 30 ? 3 : -1;
        // Keeps the payload bits of the first byte: five with one more byte, four with two, three
        // with three.
        char32_t letter = more < 0 ? 0xFFFD : more == 0 ? first : first & (0x3F >> more);
        for (int left = more; left > 0; --left) {
            // The byte that doesn't fit isn't consumed, so it can begin a letter of its own.
            if (i >= text.size() || (static_cast<unsigned char>(text[i]) >> 6) != 2) {
                letter = 0xFFFD;
                break;
            }
            letter = letter << 6 | (static_cast<unsigned char>(text[i++]) & 0x3F);
        }
        letters += letter;
    }
    return letters;
}

float WidthOf(std::u32string_view letters) {
    float width = 0;
    for (const char32_t letter : letters) width += Font::Advance(letter);
    return width;
}

}  // namespace

float Font::Advance(char32_t letter) {
    // Each letter is measured once. An empty entry means not yet measured, so a width of 0 is
    // remembered too.
    static std::array<std::optional<float>, 128> common;
    static std::map<char32_t, std::optional<float>> rare;
    std::optional<float>& known = letter < common.size() ? common[letter] : rare[letter];
    if (known) return *known;
    int advance = 0;
    TTF_Font* font = TheFonts().Get(measuredSize);
    const bool exists = font && TTF_GlyphMetrics32(font, letter, nullptr, nullptr, nullptr, nullptr, &advance) == 0;
    // An advance of 64 at size 128 gives 0.5. Without a font or measurements, 0.6 is taken and
    // kept as well.
    return known.emplace(exists ? static_cast<float>(advance) / measuredSize : 0.6f);
}

// Goes through the letters once and cuts a line when a letter no longer fits. Empty text gives one
// empty line, as does a line break at the very end.
std::vector<Font::Line> Font::Layout(std::string_view text, float wrapWidth) {
    std::vector<Line> lines;
    const std::u32string letters = Decode(text);
    std::size_t start = 0;
    const auto end = [&](std::size_t from, std::size_t to) {
        std::u32string line = letters.substr(from, to - from);
        while (!line.empty() && line.back() == ' ') line.pop_back();
        const float lineWidth = WidthOf(line);
        lines.push_back({std::move(line), lineWidth});
    };
    float width = 0;
    std::size_t lastSpace = std::u32string::npos;
    for (std::size_t i = 0; i < letters.size(); ++i) {
        if (letters[i] == '\n') {
            end(start, i);
            start = i + 1, width = 0, lastSpace = std::u32string::npos;
            continue;
        }
        width += Advance(letters[i]);
        // A space never starts a new line itself, even beyond the width, since those at a line's
        // end are cut off.
        if (letters[i] == ' ') {
            lastSpace = i;
            continue;
        }
        // The first letter of a line stays however narrow the space is, or lines without letters
        // would follow without end.
        if (wrapWidth <= 0 || width <= wrapWidth || i == start) continue;
        // A word that is too long for a line of its own breaks where it must.
        const bool atSpace = lastSpace != std::u32string::npos && lastSpace >= start;
        // The space at the break belongs to neither line: in "ab cd", broken at its space, the
        // next line starts at 3.
        const std::size_t next = atSpace ? lastSpace + 1 : i;
        end(start, atSpace ? lastSpace : i);
        start = next, lastSpace = std::u32string::npos;
        // Letters since the break were already passed, so their widths are added up anew, the
        // current one included.
        width = WidthOf(std::u32string_view(letters).substr(start, i + 1 - start));
    }
    end(start, letters.size());
    return lines;
}

Vector2 Painter::MeasureText(std::string_view text, const TextStyle& style, float wrapWidth) {
    if (text.empty() || style.size <= 0) return {};
    // The limit becomes a share of the letter size: 200 at size 20 is 10.
    const std::vector<Font::Line> lines = Font::Layout(text, wrapWidth / style.size);
    float width = 0;
    for (const Font::Line& line : lines) width = std::max(width, line.width);
    return Vector2{width, static_cast<float>(lines.size()) * style.lineHeight} * style.size;
}

// A failure gives a letter without pixels.
Font::Letter Font::Rasterise(char32_t letter, int size, int outlineWidth) {
    Letter made;
    TTF_Font* font = TheFonts().Get(size);
    if (!font) return made;
    int left = 0;
    // The font is shared between calls and may still have the outline of the last one, which would
    // change the metrics read here.
    TTF_SetFontOutline(font, 0);
    TTF_GlyphMetrics32(font, letter, &left, nullptr, nullptr, nullptr, nullptr);
    const int ascent = TTF_FontAscent(font);
    TTF_SetFontOutline(font, outlineWidth);
    SDL_Surface* drawn = TTF_RenderGlyph32_Blended(font, letter, {255, 255, 255, 255});
    if (!drawn) return made;
    // Only a letter that reaches left of its place shifts the pixels: -2 with an outline of 3
    // gives -5.
    made.left = std::min(left, 0) - outlineWidth;
    made.top = ascent + outlineWidth;
    made.pixels = {drawn->w, drawn->h, std::vector<std::uint32_t>(static_cast<std::size_t>(drawn->w * drawn->h))};
    SDL_LockSurface(drawn);
    for (int y = 0; y < drawn->h; ++y) {
        // Rows are `pitch` bytes apart, which can be more than their pixels take up.
        const auto* row =
            reinterpret_cast<const std::uint32_t*>(static_cast<const char*>(drawn->pixels) + y * drawn->pitch);
        // Only the alpha is taken over; the colour is white even where nothing is drawn.
        for (int x = 0; x < drawn->w; ++x)
            made.pixels.colours[static_cast<std::size_t>(y * drawn->w + x)] = 0xFFFFFF | (row[x] >> 24) << 24;
    }
    SDL_UnlockSurface(drawn);
    SDL_FreeSurface(drawn);
    return made;
}

}  // namespace engine
