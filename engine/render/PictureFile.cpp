#include "engine/render/PictureFile.h"

#include "engine/core/Runtime.h"

#include <SDL2/SDL_image.h>

#include <cstring>

namespace engine {

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

Surface Own(SDL_Surface* surface) { return {surface, &SDL_FreeSurface}; }

Surface Decode(std::string_view bytes) {
    SDL_RWops* file = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    if (!file) return Own(nullptr);
    const Surface read = Own(IMG_isPNG(file) ? IMG_LoadPNG_RW(file) : IMG_isJPG(file) ? IMG_LoadJPG_RW(file) : nullptr);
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
            small = Resized(*shown, std::max(pixels.width, shown->w / 2), std::max(pixels.height, shown->h / 2));
            shown = small.get();
        }
        pixels.colours.resize(static_cast<std::size_t>(pixels.width * pixels.height));
        for (int y = 0; y < pixels.height; ++y)
            std::memcpy(&pixels.colours[y * pixels.width], static_cast<const char*>(shown->pixels) + y * shown->pitch,
                        static_cast<std::size_t>(pixels.width) * 4);
        return pixels;
    }

private:
    const Surface whole;
};

struct DecodedPictures : RuntimePart {
    std::vector<std::unique_ptr<Picture>> all;
};

}  // namespace

Ref<Picture> DecodePicture(std::string_view bytes) {
    Surface decoded = Decode(bytes);
    if (!decoded) return {};
    auto& kept = Runtime::Current().Part<DecodedPictures>().all;
    return kept.emplace_back(std::make_unique<DecodedPicture>(std::move(decoded))).get();
}

}  // namespace engine
