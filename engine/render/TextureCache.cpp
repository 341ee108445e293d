/*
 * Turns pictures and letters into textures at stepped sizes and keeps them by source, size and
 * variant. Both ways of asking look with Find, which marks an entry as used in this frame, and
 * draw and Keep a new one only when needed. BeginFrame moves the frame count on and, over the
 * budget, drops what has lain idle, so it belongs before the frame's requests.
 */
#include "engine/render/TextureCache.h"

#include "engine/render/Font.h"
#include "engine/render/Picture.h"

#include <algorithm>
#include <limits>

namespace engine {

namespace {

constexpr float longestSide = 2048;
constexpr int pictureSteps = 2, letterSteps = 4;  // from one size to its double

int StepAbove(float size, int steps) {
    // Rounds up, so a texture is seldom smaller than asked: 100 at two steps for a doubling gives
    // step 14, which is 128. The small slack keeps an exact size from slipping to the next step,
    // and the lower bound keeps the logarithm finite at 0.
    return static_cast<int>(std::ceil(std::log2(std::max(0.001f, size)) * static_cast<float>(steps) - 0.01f));
}
float SizeOfStep(int step, int steps) { return std::exp2(static_cast<float>(step) / static_cast<float>(steps)); }

// More pixels for a unit than these show nothing new. Only a picture without any sharp edge has such a limit.
float FinestDetail(const Picture& picture) {
    constexpr float endless = std::numeric_limits<float>::infinity(), leastPixels = 256, pixelsForSoftEdge = 6;
    if (picture.base || picture.shapes.empty()) return endless;
    const Rect& area = picture.area;
    // Even the softest picture may have 256 pixels along its longer side.
    float finest = leastPixels / std::max(area.width, area.height);
    for (const PictureShape& shape : picture.shapes) {
        // A plain shape over the whole area shows no edge inside it, so it may be hard without
        // lifting the limit.
        const bool fillsAll = shape.box.Contains({area.x, area.y}) &&
                              shape.box.Contains({area.x + area.width, area.y + area.height}) && shape.corner == 0 &&
                              shape.turn == 0 && !shape.mirrored && shape.shade.value_or(picture.shade) == 0;
        // The narrowest soft edge decides: 0.1 units wide, it asks for 60 pixels a unit.
        if (shape.soft > 0) finest = std::max(finest, pixelsForSoftEdge / shape.soft);
        else if (!fillsAll) return endless;
    }
    return finest;
}

std::uint32_t Bleached(std::uint32_t colour) {
    // The brightest channel, raised by a quarter, fills all three, and alpha stays: 200, 100 and
    // 40 all become 250, while 240 stops at 255.
    const std::uint32_t brightest = std::max({colour & 0xFF, colour >> 8 & 0xFF, colour >> 16 & 0xFF});
    return (colour & 0xFF000000) | std::min(brightest * 5 / 4, 255u) * 0x010101;
}

}  // namespace

void TextureCache::BeginFrame() {
    ++frame;
    if (bytes <= budget) return;
    std::vector<decltype(entries)::iterator> idle;
    // What the last frame used stays even over the budget, as it will likely be wanted again: in
    // frame 10 only entries last used in frame 8 or before may go, the oldest first.
    for (auto entry = entries.begin(); entry != entries.end(); ++entry)
        if (entry->second.lastFrame < frame - 1) idle.push_back(entry);
    std::ranges::sort(idle, {}, [](auto entry) { return entry->second.lastFrame; });
    for (const auto entry : idle) {
        if (bytes <= budget) break;
        bytes -= entry->second.texture.Colours().size_bytes();
        entries.erase(entry);
    }
}

const Texture& TextureCache::Of(const Picture& picture, float pixelsPerUnit, bool isBleached) {
    // Beyond this limit all requests share one key, so zooming in further draws nothing new. A
    // picture 8 units long stops at 256 pixels a unit or sooner.
    const float greatest =
        std::min(longestSide / std::max(picture.area.width, picture.area.height), FinestDetail(picture));
    const Key key{reinterpret_cast<std::uintptr_t>(picture.LifeByte()),
                  StepAbove(std::min(pixelsPerUnit, greatest), pictureSteps), isBleached};
    if (const Entry* known = Find(key)) return known->texture;
    // When hurried, a second new picture in a frame makes do with a kept size up to three steps
    // away, the nearest first and the larger before the smaller. If there is none, it is drawn
    // after all.
    if (isHurried && lastFrameWithNewPicture == frame)
        for (const int away : {1, -1, 2, -2, 3, -3})
            if (const Entry* similar = Find({key.source, key.size + away, key.variant})) return similar->texture;
    lastFrameWithNewPicture = frame;
    Pixels pixels = picture.Rasterise(SizeOfStep(key.size, pictureSteps));
    if (isBleached) std::ranges::transform(pixels.colours, pixels.colours.begin(), Bleached);
    return Keep(key, std::move(pixels)).texture;
}

int TextureCache::LetterSize(float pixels) {
    // 20 pixels give step 18, about 22.6, and so 23. Results run from 6 to 256.
    const int step = StepAbove(std::clamp(pixels, 5.6f, 256.0f), letterSteps);
    return static_cast<int>(SizeOfStep(step, letterSteps) + 0.5f);
}

TextureCache::Letter TextureCache::Of(char32_t letter, int size, int outlineWidth) {
    // The size is taken as given; passing it through LetterSize first keeps the number of
    // different textures small.
    const Key key{letter, size, outlineWidth};
    Entry* entry = Find(key);
    if (!entry) {
        Font::Letter drawn = Font::Rasterise(letter, size, outlineWidth);
        entry = &Keep(key, std::move(drawn.pixels));
        entry->left = drawn.left;
        entry->top = drawn.top;
    }
    return {entry->texture, entry->left, entry->top};
}

TextureCache::Entry* TextureCache::Find(const Key& key) {
    const auto found = entries.find(key);
    if (found == entries.end()) return nullptr;
    found->second.lastFrame = frame;
    return &found->second;
}

TextureCache::Entry& TextureCache::Keep(const Key& key, Pixels pixels) {
    // The key must be new, as after a failed Find: for a known one the old texture would stay and
    // its bytes would count twice.
    Entry& entry = entries.try_emplace(key, std::move(pixels)).first->second;
    entry.lastFrame = frame;
    bytes += entry.texture.Colours().size_bytes();
    return entry;
}

}  // namespace engine
