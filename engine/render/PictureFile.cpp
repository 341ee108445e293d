/*
 * Turns the bytes of an image file into a picture. `Decode` reads the announced size first and
 * refuses too large a file before unpacking it, then brings the image into the byte order of
 * `Pixels`. `DecodedPicture` holds that surface and scales it down when asked for fewer pixels.
 * The current `Runtime` owns the pictures, so what the returned `Ref` points to outlives the call.
 */
#include "engine/render/PictureFile.h"

#include "engine/core/Runtime.h"

#include <SDL2/SDL_image.h>

#include <cstring>

namespace engine {

namespace {

constexpr std::uint64_t mostPixels = 4096 * 2160;  // a very large screen

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

Surface Own(SDL_Surface* surface) { return {surface, &SDL_FreeSurface}; }

// From the head of the file alone: a few bytes can announce gigabytes. 0 when it doesn't tell.
std::uint64_t PixelsIn(std::string_view file) {
    const auto number = [&](std::size_t at, std::size_t length) {
        std::uint64_t number = 0;
        // The highest byte comes first. Bytes beyond the end are left out, and the start is
        // limited because `substr` throws when it lies past the size.
        for (const char byte : file.substr(std::min(at, file.size()), length))
            number = number << 8 | static_cast<unsigned char>(byte);
        return number;
    };
    if (file.starts_with("\x89PNG")) return number(16, 4) * number(20, 4);
    // A JPEG is a row of segments with their lengths. One from C0 to CF holds the size; C4, C8 and CC are others.
    for (std::size_t at = 2; at < file.size(); at += 2 + number(at + 2, 2)) {
        // A segment's length counts its own two bytes but not the two of the marker before it: one
        // of length 16 at 2 puts the next at 20. Even a length of 0 moves on by 2, so the loop
        // ends.
        const std::uint64_t kind = number(at + 1, 1);
        const bool isSize = kind == 0xC0 || (kind > 0xC0 && kind <= 0xCF && kind % 4 != 0);
        if (isSize) return number(at + 5, 2) * number(at + 7, 2);
    }
    return 0;
}

Surface Decode(std::string_view bytes) {
    const std::uint64_t pixels = PixelsIn(bytes);
    if (pixels == 0 || pixels > mostPixels) return Own(nullptr);
    SDL_RWops* file = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    if (!file) return Own(nullptr);
    const Surface read = Own(IMG_isPNG(file) ? IMG_LoadPNG_RW(file) : IMG_isJPG(file) ? IMG_LoadJPG_RW(file) : nullptr);
    // The loaders leave the stream open, so it is closed here, after the last read from it.
    SDL_RWclose(file);
    return Own(read ? SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr);
}

Surface Resized(SDL_Surface& from, int width, int height) {
    Surface to = Own(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32));
    if (!to) throw std::runtime_error(SDL_GetError());
    SDL_SoftStretchLinear(&from, nullptr, to.get(), nullptr);
    return to;
}

class DecodedPicture : public Picture {
public:
    explicit DecodedPicture(Surface decoded) : whole(std::move(decoded)) {
        const float width = static_cast<float>(whole->w), height = static_cast<float>(whole->h);
        area = {-width / 2, -height / 2, width, height};
    }

    // Enlarging is left to the screen.
    Pixels Rasterise(float pixelsPerUnit) const override {
        const auto sized = [&](float length) { return std::max(1, int(length * std::min(pixelsPerUnit, 1.0f))); };
        Pixels pixels{sized(area.width), sized(area.height), {}};
        Surface small = Own(nullptr);
        SDL_Surface* shown = whole.get();
        while (shown->w > pixels.width || shown->h > pixels.height) {  // by halves, so that no pixel is skipped
            // The assignment frees the previous surface, after `Resized` has read from it. A width
            // of 1000 gets to 375 by way of 500.
            small = Resized(*shown, std::max(pixels.width, shown->w / 2), std::max(pixels.height, shown->h / 2));
            shown = small.get();
        }
        pixels.colours.resize(static_cast<std::size_t>(pixels.width * pixels.height));
        // Copied row by row, as a surface may pad its rows to a longer pitch.
        for (int y = 0; y < pixels.height; ++y)
            std::memcpy(&pixels.colours[y * pixels.width], static_cast<const char*>(shown->pixels) + y * shown->pitch,
                        static_cast<std::size_t>(pixels.width) * 4);
        return pixels;
    }

private:
    const Surface whole;
};

// Held by pointer, so that a picture keeps its address when the list grows.
struct DecodedPictures : RuntimePart {
    std::vector<std::unique_ptr<Picture>> all;
};

}  // namespace

Ref<Picture> DecodePicture(std::string_view bytes) {
    Surface decoded = Decode(bytes);
    if (!decoded) return {};
    // There is no look-up: the same bytes given twice are decoded and kept twice.
    auto& kept = Runtime::Current().Part<DecodedPictures>().all;
    return kept.emplace_back(std::make_unique<DecodedPicture>(std::move(decoded))).get();
}

}  // namespace engine
