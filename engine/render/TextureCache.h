#pragma once
#include "engine/render/Texture.h"

#include <unordered_map>

namespace engine {

class Picture;

// Pictures and letters as pixels, at the sizes at which they are shown. Sizes go by steps, so that a zooming camera
// needs few. Beyond the budget, what has not been shown for the longest time is forgotten.
class TextureCache {
public:
    // Hurried, it makes one new size in a frame of the pictures that it has at other sizes, and lets those stand in.
    explicit TextureCache(bool isHurried, std::size_t budget = 32 << 20) : isHurried(isHurried), budget(budget) {}

    // What it gives is good until the next frame begins.
    void BeginFrame();
    // Bleached, it is what a flash tints: all but white, with the ink left dark, so that figures keep their outlines.
    const Texture& Of(const Picture& picture, float pixelsPerUnit, bool isBleached);

    struct Letter {
        const Texture& texture;
        int left, top;  // as in `Font::Letter`
    };
    static int LetterSize(float pixels);
    Letter Of(char32_t letter, int size, int outlineWidth);

private:
    struct Key {
        std::uintptr_t source;  // a picture's identity, or a letter
        int size, variant;
        bool operator==(const Key&) const = default;
    };
    struct Hash {
        std::size_t operator()(const Key& key) const noexcept {
            return key.source + static_cast<std::size_t>(key.size) * 1000003 +
                   static_cast<std::size_t>(key.variant) * 7919;
        }
    };
    struct Entry {
        Texture texture;
        int left = 0, top = 0;
        long lastFrame = 0;
        explicit Entry(Pixels pixels) : texture(std::move(pixels)) {}
    };
    Entry* Find(const Key& key);
    Entry& Keep(const Key& key, Pixels pixels);

    const bool isHurried;
    const std::size_t budget;
    std::size_t bytes = 0;
    std::unordered_map<Key, Entry, Hash> entries;
    long frame = 0, lastFrameWithNewPicture = -1;
};

}  // namespace engine
