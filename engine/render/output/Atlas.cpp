/*
 * Gives each texture a place on the card, and copies its pixels there when the place is new or the
 * texture's version has changed. If the copy that hangs on the texture is stale, FindRoom cuts a
 * room from the shared page or makes a separate page, and Upload fills it. A wipe takes a new
 * filling number, which outdates all copies on the shared page without visiting them.
 */
#include "engine/render/output/Atlas.h"

#include "engine/render/Texture.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <stdexcept>

namespace engine {

struct CardCopy {
    Atlas::Place place;
    SDL_Rect framed{};  // on the shared page; empty on one of its own
    std::weak_ptr<SDL_Renderer> renderer;
    long filling = 0;
    int version = -1;
};

Atlas::Atlas(std::shared_ptr<SDL_Renderer> renderer, int pageSize, std::function<void()> beforeChange)
    : renderer(std::move(renderer)), pageSize(pageSize), beforeChange(std::move(beforeChange)) {
    // The place is the point where the corner's four white pixels meet, one pixel in from both
    // edges, so that mixing neighbours there still gives pure white.
    const float pixel = 1 / static_cast<float>(pageSize);
    white = {MakePage(pageSize, pageSize), {pixel, pixel, 0, 0}};
    const std::uint32_t pixels[] = {~0u, ~0u, ~0u, ~0u};
    const SDL_Rect corner{0, 0, 2, 2};
    SDL_UpdateTexture(white.page.get(), &corner, pixels, 2 * 4);
    Wipe();
}

const Atlas::Place& Atlas::PlaceOf(const Texture& texture) {
    if (!texture.onCard) texture.onCard = std::make_shared<CardCopy>();
    CardCopy& copy = *texture.onCard;
    // On the shared page a copy lasts as long as the filling, on its own page as long as the
    // renderer. A fresh copy has no renderer, so it counts as missing.
    const bool isThere = copy.framed.w > 0 ? copy.filling == filling : copy.renderer.lock() == renderer;
    if (isThere && copy.version == texture.version) return copy.place;

    // The old room is written over, which relies on the texture having kept its size.
    if (isThere) beforeChange();
    else FindRoom(copy, texture.width, texture.height);
    Upload(texture, copy);
    copy.version = texture.version;
    return copy.place;
}

std::shared_ptr<SDL_Texture> Atlas::MakePage(int width, int height) const {
    SDL_Texture* page =
        SDL_CreateTexture(renderer.get(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width, height);
    if (!page) throw std::runtime_error(std::string("no texture: ") + SDL_GetError());
    SDL_SetTextureBlendMode(page, SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(page, SDL_ScaleModeLinear);
    // A renderer takes its textures along when the window closes.
    return {page, [owner = std::weak_ptr(renderer)](SDL_Texture* gone) {
                if (!owner.expired()) SDL_DestroyTexture(gone);
            }};
}

void Atlas::Wipe() {
    static long fillings = 0;
    filling = ++fillings;
    vacant = {{0, 2, pageSize, pageSize - 2}};  // below the white
}

void Atlas::FindRoom(CardCopy& copy, int width, int height) {
    // On a page of 2048 a side of up to 409 pixels may share. This limit also makes the second
    // Take below succeed, since 411 by 411 fits a wiped page.
    if (std::max(width, height) > pageSize / 5) {
        copy = {.place = {MakePage(width, height), {0, 0, 1, 1}}, .renderer = renderer};
        return;
    }
    std::optional<Room> room = Take(width + 2, height + 2);
    if (!room) {
        beforeChange();
        Wipe();
        room = Take(width + 2, height + 2);
    }
    const auto share = [&](int length) { return static_cast<float>(length) / static_cast<float>(pageSize); };
    copy = {.place = {white.page, {share(room->x + 1), share(room->y + 1), share(width), share(height)}},
            .framed = {room->x, room->y, room->width, room->height},
            .filling = filling};
}

// A corner of the smallest vacant room that is large enough. The rest of that is cut in two, one as large as can be.
std::optional<Atlas::Room> Atlas::Take(int width, int height) {
    const auto fits = [&](const Room& room) { return room.width >= width && room.height >= height; };
    // False sorts before true, so the smallest room that fits wins; if the winner doesn't fit,
    // none does.
    const auto best = std::ranges::min_element(
        vacant, {}, [&](const Room& room) { return std::pair(!fits(room), room.width * room.height); });
    if (!fits(*best)) return std::nullopt;

    const Room room = *best;
    Room beside{room.x + width, room.y, room.width - width, height};
    Room below{room.x, room.y + height, width, room.height - height};
    // Taking 32 by 22 from 2048 by 2046 leaves either 2016 by 2046 beside or 2048 by 2024 below.
    // The latter is larger and stays whole, so the room beside is only 22 high.
    if (beside.width * room.height > below.height * room.width) beside.height = room.height;
    else below.width = room.width;
    *best = beside;
    // This may move the list, so `best` can't be used after it.
    vacant.push_back(below);
    return Room{room.x, room.y, width, height};
}

void Atlas::Upload(const Texture& texture, const CardCopy& copy) const {
    const int width = texture.width;
    if (copy.framed.w == 0) {
        SDL_UpdateTexture(copy.place.page.get(), nullptr, texture.pixels.data(), width * 4);
        return;
    }
    // Its edge is repeated around it, since the card mixes neighbouring pixels.
    std::vector<std::uint32_t> framed;
    framed.reserve(static_cast<std::size_t>(copy.framed.w * copy.framed.h));
    for (int y = -1; y <= texture.height; ++y) {
        const std::uint32_t* row = texture.pixels.data() + std::clamp(y, 0, texture.height - 1) * width;
        framed.push_back(row[0]);
        framed.insert(framed.end(), row, row + width);
        framed.push_back(row[width - 1]);
    }
    SDL_UpdateTexture(copy.place.page.get(), &copy.framed, framed.data(), copy.framed.w * 4);
}

}  // namespace engine
