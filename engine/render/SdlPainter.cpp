/*
 * Draws pictures, texts and shapes through SDL, either on a window or on a larger surface in
 * memory that Save reduces to a file. A frame runs from Begin through SetView and the drawing
 * calls to End. Drawing calls turn into triangles in one batch, which goes to SDL when the texture
 * or the clip changes and at the end. Pictures and letters are rasterised in steps of size, stored
 * on atlas pages and looked up again in later frames. Pages and the tables that point into them
 * are dropped together, in Begin, when no triangles wait.
 */
#include "engine/render/SdlPainter.h"

#include "engine/core/Log.h"
#include "engine/render/Font.h"
#include "engine/render/Texture.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>

#include <algorithm>
#include <array>

namespace engine {

namespace {

constexpr int sharpness = 3;     // pixels drawn for each one of a picture in memory, in each direction
constexpr int pageSize = 1024;   // of an atlas page
// With more pages than this, Begin drops them all, unless a single frame has turned out to need
// more.
constexpr std::size_t usualPages = 32;

SDL_Color ToColor(Colour colour) {
    // The half rounds to the nearest byte: a channel of 0.5 gives 127.5 and, with the half, 128.
    // Without the clamp, values outside 0 to 1 would not fit the byte.
    const auto byte = [](float channel) { return static_cast<Uint8>(std::clamp(channel, 0.0f, 1.0f) * 255 + 0.5f); };
    return {byte(colour.r), byte(colour.g), byte(colour.b), byte(colour.a)};
}

// The next larger step, so that a zooming camera needs few sizes.
int StepAbove(float size, int stepsPerOctave) {
    // With two steps to a doubling, a size of 100 gives 13.29 and so step 14, which is 128 pixels.
    // The 0.01 keeps a size that lies on a step from being lifted to the next by a rounding error:
    // 64 stays at step 12. The lower limit keeps 0 away from the logarithm.
    return static_cast<int>(std::ceil(std::log2(std::max(size, 0.001f)) * static_cast<float>(stepsPerOctave) - 0.01f));
}
float SizeOfStep(int step, int stepsPerOctave) {
    return std::exp2(static_cast<float>(step) / static_cast<float>(stepsPerOctave));
}

// What a flash tints: all but white, with the ink left dark, so that figures in a crowd keep their outlines.
std::uint32_t Bleached(std::uint32_t colour) {
    const std::uint32_t brightest = std::max({colour & 0xFF, colour >> 8 & 0xFF, colour >> 16 & 0xFF});
    // The brightest channel, made a quarter brighter, goes into all three; the alpha in the upper
    // byte stays. Channels of 200, 64 and 32 become 250 each, while a dark 40 only rises to 50.
    // From 204 on the result is 255.
    return (colour & 0xFF000000) | std::min(brightest * 5 / 4, 255u) * 0x010101;
}

}  // namespace

// What belongs to one SDL renderer. It is held by a shared pointer so that the copies made in
// DrawTexture can tell through a weak one whether their renderer still exists.
struct SdlPainter::Device {
    SDL_Surface* surface = nullptr;  // only in memory
    SDL_Renderer* renderer = nullptr;
    std::vector<SDL_Texture*> pages;
    std::size_t mostPages = usualPages;
    bool isFresh = false;  // in the frame before, only what it showed was stored
    SDL_Texture* open = nullptr;      // the page that small ones share
    int x = 0, y = 0, rowHeight = 0;  // the free place on it

    ~Device() {
        // The renderer goes first, since a software one draws on the surface.
        if (renderer) SDL_DestroyRenderer(renderer);  // with all its textures
        if (surface) SDL_FreeSurface(surface);
    }
    SDL_Texture* Make(int width, int height, const std::uint32_t* pixels) const {
        SDL_Texture* texture =
            SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width, height);
        if (!texture) throw std::runtime_error(std::string("no texture: ") + SDL_GetError());
        SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
        SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
        // Rows follow each other without gaps, four bytes to a pixel. Without pixels the content
        // is undefined until Store or DrawTexture fills it.
        if (pixels) SDL_UpdateTexture(texture, nullptr, pixels, width * 4);
        return texture;
    }
};

// Triangles of one texture, drawn at once.
struct SdlPainter::Batch {
    SDL_Renderer* renderer;
    // Null for plain colours without a picture.
    SDL_Texture* texture = nullptr;
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;

    // Has to run before a change that would reach back to waiting triangles, such as a new clip or
    // the end of a texture. The vectors keep their memory for the next batch.
    void Flush() {
        if (!indices.empty()) {
            SDL_RenderGeometry(renderer, texture, vertices.data(), static_cast<int>(vertices.size()), indices.data(),
                               static_cast<int>(indices.size()));
        }
        vertices.clear();
        indices.clear();
    }
    void Use(SDL_Texture* next) {
        // Triangles of one texture are drawn in the order they came in, so flushing at a change of
        // texture keeps later things on top of earlier ones.
        if (next != texture) Flush();
        texture = next;
    }
    // Makes four of each triangle from that index on.
    void Quarter(std::size_t from) {
        // The new point takes the colour of one end, which suffices because the points of a mesh
        // share one tint.
        const auto between = [&](int one, int other) {
            const SDL_Vertex a = vertices[one], b = vertices[other];
            vertices.push_back({{(a.position.x + b.position.x) / 2, (a.position.y + b.position.y) / 2}, a.color,
                                {(a.tex_coord.x + b.tex_coord.x) / 2, (a.tex_coord.y + b.tex_coord.y) / 2}});
            return static_cast<int>(vertices.size()) - 1;
        };
        // The end is fixed before the loop, so triangles added here aren't split again in the same
        // pass. Two triangles become eight.
        for (std::size_t i = from, end = indices.size(); i < end; i += 3) {
            const int a = indices[i], b = indices[i + 1], c = indices[i + 2];
            const int ab = between(a, b), bc = between(b, c), ca = between(c, a);
            // The corner at a replaces the old triangle in its place; the corners at b and c and
            // the one in the middle are appended.
            indices[i + 1] = ab, indices[i + 2] = ca;
            indices.insert(indices.end(), {ab, b, bc, ca, bc, c, ab, bc, ca});
        }
    }
};

struct SdlPainter::Piece {
    SDL_Texture* texture = nullptr;
    Rect place;  // in shares of the texture, y down
};

// A rasterised letter. The numbers are pixels at the size it was drawn in: left is counted from
// the pen, top from the base line upwards.
struct SdlPainter::Letter {
    Piece piece;
    int left = 0, top = 0, width = 0, height = 0;
};

// Points in the current space, and what part of a picture they show: (0, 0) is its upper left corner.
struct SdlPainter::Mesh {
    std::vector<Vector2> points, parts;
    std::vector<int> indices;
    bool isJoined = false;  // boxes side by side: whole pixels leave no gap between them

    // The area is in a space with y up, the part has y down. Both lists start at the upper left
    // corner and go clockwise, so that points and parts with the same index belong together.
    void AddBox(Rect area, Rect part) {
        const int first = static_cast<int>(points.size());
        const float right = area.x + area.width, top = area.y + area.height;
        points.insert(points.end(), {{area.x, top}, {right, top}, {right, area.y}, {area.x, area.y}});
        parts.insert(parts.end(), {{part.x, part.y}, {part.x + part.width, part.y},
                                   {part.x + part.width, part.y + part.height}, {part.x, part.y + part.height}});
        // Two triangles share the diagonal. The indices count from the first point of this box, as
        // a mesh can hold many.
        for (const int index : {0, 1, 2, 0, 2, 3}) indices.push_back(first + index);
    }
};

SdlPainter::SdlPainter(Vector2 size) : device(std::make_shared<Device>()) {
    device->surface = SDL_CreateRGBSurfaceWithFormat(
        0, static_cast<int>(size.x) * sharpness, static_cast<int>(size.y) * sharpness, 32, SDL_PIXELFORMAT_ARGB8888);
    if (device->surface) device->renderer = SDL_CreateSoftwareRenderer(device->surface);
    // The device is complete as a member by now, so its destructor frees the surface when this
    // throws.
    if (!device->renderer) throw std::runtime_error(std::string("no picture in memory: ") + SDL_GetError());
    batch = std::make_unique<Batch>(Batch{device->renderer});
}

SdlPainter::SdlPainter(SDL_Window& window) : device(std::make_shared<Device>()) {
    // The renderer starts out waiting for the display; WaitForDisplay changes that later.
    device->renderer = SDL_CreateRenderer(&window, -1, SDL_RENDERER_PRESENTVSYNC);
    if (!device->renderer) throw std::runtime_error(std::string("the window can't be drawn on: ") + SDL_GetError());
    batch = std::make_unique<Batch>(Batch{device->renderer});
}

// Defined here, where Device and Batch are complete types, which deleting the batch needs.
SdlPainter::~SdlPainter() = default;

// ---- the frame

Vector2 SdlPainter::Size() const {
    // Callers see the size of the finished picture, without the sharpness. SetView works with the
    // full surface instead.
    if (device->surface)
        return {static_cast<float>(device->surface->w / sharpness), static_cast<float>(device->surface->h / sharpness)};
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(device->renderer, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

// A frame that starts after a clearing stores just what it shows. If that takes 40 pages, the next
// Begin raises the limit to 80. With the usual 32 it would clear again and again.
void SdlPainter::Begin(Colour background) {
    // What one frame shows must have room, else everything would be drawn anew in each.
    if (std::exchange(device->isFresh, false)) device->mostPages = std::max(usualPages, device->pages.size() * 2);
    if (device->pages.size() > device->mostPages) {
        device->isFresh = true;
        for (SDL_Texture* page : device->pages) SDL_DestroyTexture(page);
        device->pages.clear();
        device->open = nullptr;
        // Pieces and letters hold pointers to the pages and must not outlive them. With no open
        // page, the next call of Store makes one and resets the free place.
        pieces.clear();
        letters.clear();
    }
    // It may point to a page that has just been destroyed.
    batch->texture = nullptr;
    // Each frame may again rasterise one picture for a window before PieceOf makes do with other
    // sizes.
    newPieces = 0;
    const SDL_Color colour = ToColor(background);
    SDL_SetRenderDrawColor(device->renderer, colour.r, colour.g, colour.b, 255);
    SDL_RenderClear(device->renderer);
    SDL_SetRenderDrawBlendMode(device->renderer, SDL_BLENDMODE_BLEND);
}

void SdlPainter::SetView(Rect world) {
    view = world;
    int height = 0;
    SDL_GetRendererOutputSize(device->renderer, nullptr, &height);
    // The height in real pixels, sharpness included: a picture 720 high has a surface of 2160, and
    // a world 10 high then gives 216 pixels per unit.
    zoom = static_cast<float>(height) / world.height;
}

void SdlPainter::End() {
    // The last triangles still wait in the batch and would be missing from the picture.
    batch->Flush();
    SDL_RenderPresent(device->renderer);
}

void SdlPainter::WaitForDisplay(bool on) {
    // SDL is called just when the wish changes, so this may be called in each frame.
    if (on != waitsForDisplay) SDL_RenderSetVSync(device->renderer, on);
    waitsForDisplay = on;
}

// For a picture in memory only, as a window has no surface to read from, and after End, which
// draws what still waits.
bool SdlPainter::Save(const std::string& file) const {
    const SDL_Surface& drawn = *device->surface;
    SDL_Surface* reduced =
        SDL_CreateRGBSurfaceWithFormat(0, drawn.w / sharpness, drawn.h / sharpness, 24, SDL_PIXELFORMAT_RGB24);
    for (int y = 0; y < reduced->h; ++y) {
        // Each row starts from the pitch, since SDL may pad rows beyond three bytes per pixel.
        auto* row = static_cast<Uint8*>(reduced->pixels) + y * reduced->pitch;
        for (int x = 0; x < reduced->w; ++x) {
            std::array<std::uint32_t, 3> sums{};
            // Nine drawn pixels make one saved pixel. The index runs through the square row by
            // row: 5 is row 1, column 2.
            for (int i = 0; i < sharpness * sharpness; ++i) {
                const auto* from = reinterpret_cast<const std::uint32_t*>(
                    static_cast<const char*>(drawn.pixels) + (y * sharpness + i / sharpness) * drawn.pitch);
                const std::uint32_t pixel = from[x * sharpness + i % sharpness];
                // Red lies at bit 16, green at 8 and blue at 0, as the ARGB format of the surface
                // has it. The alpha is dropped.
                sums[0] += pixel >> 16 & 255, sums[1] += pixel >> 8 & 255, sums[2] += pixel & 255;
            }
            for (const std::uint32_t sum : sums) *row++ = static_cast<Uint8>(sum / (sharpness * sharpness));
        }
    }
    const bool saved = IMG_SavePNG(reduced, file.c_str()) == 0;
    // The message is fetched before the surface is freed, so that no other SDL call comes between.
    if (!saved) Log::Error(file + " can't be written: " + SDL_GetError());
    SDL_FreeSurface(reduced);
    return saved;
}

// ---- space

Vector2 SdlPainter::ToPixels(Vector2 point) const {
    const Vector2 world = ToWorld(point);
    // The lower edge of the view becomes the full height in pixels and the upper edge 0, because y
    // changes its direction.
    return {(world.x - view.x) * zoom, (view.y + view.height - world.y) * zoom};
}

// The direction stretched more decides, so that textures are fine enough for both. A mirrored
// space has a negative scale, hence the absolute values.
float SdlPainter::PixelsPerUnit() const { return zoom * std::max(std::abs(scale.x), std::abs(scale.y)); }

void SdlPainter::PushClip(Rect area) {
    Vector2 low{1e9f, 1e9f}, high{-1e9f, -1e9f};
    // All four corners are needed: in a turned space any of them can be the outermost, and the
    // clip is the upright box around them.
    for (const Vector2 corner : {Vector2{area.x, area.y}, {area.x + area.width, area.y}, {area.x, area.y + area.height},
                                 {area.x + area.width, area.y + area.height}}) {
        const Vector2 point = ToPixels(corner);
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    if (!clips.empty()) {
        const Rect& outer = clips.back();
        // A clip within a clip shows only what both let through, so the top of the stack is enough
        // for ApplyClip.
        low = {std::max(low.x, outer.x), std::max(low.y, outer.y)};
        high = {std::min(high.x, outer.x + outer.width), std::min(high.y, outer.y + outer.height)};
    }
    clips.push_back({low.x, low.y, std::max(0.0f, high.x - low.x), std::max(0.0f, high.y - low.y)});
    ApplyClip();
}

void SdlPainter::PopClip() {
    if (!clips.empty()) clips.pop_back();
    ApplyClip();
}

void SdlPainter::EndDrawable() {
    opacity = 1;
    // Without clips there is nothing to reset, and leaving here spares the flush in ApplyClip, so
    // drawables can share a batch.
    if (clips.empty()) return;
    clips.clear();
    ApplyClip();
}

void SdlPainter::ApplyClip() {
    // The waiting triangles belong to the old clip and must be drawn under it.
    batch->Flush();
    if (clips.empty()) {
        SDL_RenderSetClipRect(device->renderer, nullptr);
        return;
    }
    const Rect& clip = clips.back();
    const int left = static_cast<int>(std::lround(clip.x)), top = static_cast<int>(std::lround(clip.y));
    // The size comes from the rounded edges and not from a rounded width, so that clips side by
    // side neither overlap nor leave a gap: 10.4 with a width of 5.3 covers 10 to 16, which is 6
    // pixels.
    const SDL_Rect rect{left, top, static_cast<int>(std::lround(clip.x + clip.width)) - left,
                        static_cast<int>(std::lround(clip.y + clip.height)) - top};
    SDL_RenderSetClipRect(device->renderer, &rect);
}

// ---- shapes

SDL_Color SdlPainter::ToVisible(Colour colour) const { return ToColor(colour.WithAlpha(colour.a * opacity)); }

// Takes one colour for all points or one for each. The indices count from the first of these
// points and are shifted to where they land in the batch.
void SdlPainter::Fill(std::span<const Vector2> points, std::span<const int> indices, std::span<const Colour> colours) {
    batch->Use(nullptr);
    const int first = static_cast<int>(batch->vertices.size());
    for (std::size_t i = 0; i < points.size(); ++i) {
        const Vector2 point = ToPixels(points[i]);
        batch->vertices.push_back({{point.x, point.y}, ToVisible(colours[colours.size() == 1 ? 0 : i]), {0, 0}});
    }
    for (const int index : indices) batch->indices.push_back(first + index);
}

void SdlPainter::DrawMesh(const Mesh& mesh, const Piece& piece, Colour colour) {
    batch->Use(piece.texture);
    // Read after Use, which may have flushed and emptied the vertices; an earlier count would
    // point past them.
    const int first = static_cast<int>(batch->vertices.size());
    const SDL_Color tint = ToVisible(colour);
    for (std::size_t i = 0; i < mesh.points.size(); ++i) {
        const Vector2 part = mesh.parts[i];
        Vector2 point = ToPixels(mesh.points[i]);
        // Edges that boxes have in common round to the same pixel. Once turned, the boxes would be
        // bent by this, so they keep their exact places.
        if (mesh.isJoined && sine == 0) point = {std::round(point.x), std::round(point.y)};
        batch->vertices.push_back(
            {{point.x, point.y},
             tint,
             {piece.place.x + part.x * piece.place.width, piece.place.y + part.y * piece.place.height}});
    }
    // Remembered so that Quarter splits the triangles of this mesh and not the ones waiting before
    // it.
    const std::size_t firstIndex = batch->indices.size();
    for (const int index : mesh.indices) batch->indices.push_back(first + index);
    if (!device->surface || (sine == 0 && scale.x * scale.y > 0)) return;
    // In memory, SDL copies upright boxes. What is turned or mirrored stays triangles: on large ones its arithmetic
    // overflows, and it then reads outside the texture.
    float reach = 0;
    for (const Vector2 point : mesh.points)
        reach = std::max(reach, Distance(ToPixels(point), ToPixels(mesh.points[0])));
    // Each pass halves the triangles: a reach of 1000 takes two, down to 250, and makes 16 of
    // each. The upper limit stops at six passes, or 4096 of each, however large the mesh is.
    for (reach = std::min(reach, 16384.0f); reach > 256; reach /= 2) batch->Quarter(firstIndex);
}

// ---- textures

SdlPainter::Piece SdlPainter::Store(const Pixels& pixels) {
    // What is more than half a page wide or high gets a texture of its own, without the repeated
    // edge. It counts as a page, so Begin drops it with the others.
    if (pixels.width > pageSize / 2 || pixels.height > pageSize / 2) {
        device->pages.push_back(device->Make(pixels.width, pixels.height, pixels.colours.data()));
        return {device->pages.back(), {0, 0, 1, 1}};
    }
    // Its edge is repeated around it, since the screen mixes neighbouring pixels.
    const int width = pixels.width + 2, height = pixels.height + 2;
    std::vector<std::uint32_t> framed;
    framed.reserve(static_cast<std::size_t>(width * height));
    // For a width of 3 the columns are taken from 0, 0, 1, 2, 2, and the rows likewise.
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            framed.push_back(pixels.colours[static_cast<std::size_t>(
                std::clamp(y - 1, 0, pixels.height - 1) * pixels.width + std::clamp(x - 1, 0, pixels.width - 1))]);
    // Pages are filled in rows from left to right. A full row is closed, and the next starts below
    // its highest piece.
    if (device->x + width > pageSize) {
        device->x = 0;
        device->y += device->rowHeight;
        device->rowHeight = 0;
    }
    // A full page stays in the list and can still be drawn from; it just takes no more pieces.
    if (!device->open || device->y + height > pageSize) {
        device->open = device->Make(pageSize, pageSize, nullptr);
        device->pages.push_back(device->open);
        device->x = device->y = device->rowHeight = 0;
    }
    const SDL_Rect place{device->x, device->y, width, height};
    batch->Flush();
    SDL_UpdateTexture(device->open, &place, framed.data(), width * 4);
    device->x += width;
    device->rowHeight = std::max(device->rowHeight, height);
    const auto share = [](int length) { return static_cast<float>(length) / pageSize; };
    // The place leaves out the repeated edge: 30 pixels stored at 100 are found from 101 on.
    return {device->open, {share(place.x + 1), share(place.y + 1), share(pixels.width), share(pixels.height)}};
}

// Finds the picture in the wanted size or makes it. The reference points into the table that Begin
// clears, so it must not be kept beyond the frame.
const SdlPainter::Piece& SdlPainter::PieceOf(const Picture& picture, float pixelsPerUnit, bool isBleached) {
    // Limits the longer side to 2048 pixels, before the step rounds the size up. The picture's
    // area must not be empty, which DrawPicture checks.
    const float greatest = 2048 / std::max(picture.area.width, picture.area.height);
    const int step = StepAbove(std::min(pixelsPerUnit, greatest), 2);
    const std::tuple key{picture.LifeByte(), isBleached, step};
    // The key ends with the step, so the sizes of one picture lie side by side in rising order.
    // This is the wanted one or the next larger, if the picture has it.
    const auto larger = pieces.lower_bound(key);
    if (larger != pieces.end() && larger->first == key) return larger->second;
    if (newPieces > 0 && !device->surface) {
        // A zooming camera asks for new sizes of everything at once; in a window they come one by one.
        const auto isSame = [&](const auto& piece) {
            return std::get<0>(piece.first) == picture.LifeByte() && std::get<1>(piece.first) == isBleached;
        };
        // A larger size looks better than a smaller one and is tried first. With steps 12 and 16
        // stored, a wish for 14 gets 16, and one for 18 gets 16 as well, from the entry before. A
        // picture without a stored size is rasterised after all.
        if (larger != pieces.end() && isSame(*larger)) return larger->second;
        if (larger != pieces.begin() && isSame(*std::prev(larger))) return std::prev(larger)->second;
    }
    ++newPieces;
    Pixels pixels = picture.Rasterise(SizeOfStep(step, 2));
    if (isBleached)
        for (std::uint32_t& colour : pixels.colours) colour = Bleached(colour);
    // The right side is evaluated first, so when Store throws, no empty piece is left in the
    // table.
    return pieces[key] = Store(pixels);
}

namespace {

struct Cut {
    float at, part;  // a place in the area, and the share of the picture it shows
};

// Keeps what lies between two places of the area.
std::vector<Cut> Cropped(std::vector<Cut> cuts, float from, float to) {
    std::vector<Cut> kept;
    const auto shareAt = [&](float at) {
        for (std::size_t i = 1; i < cuts.size(); ++i) {
            const Cut &a = cuts[i - 1], &b = cuts[i];
            // Two cuts can lie at the same place, when borders share the whole length; the inner
            // test avoids dividing by 0 there.
            if (at <= b.at || i + 1 == cuts.size())
                return Cut{at, a.part + (b.at > a.at ? (at - a.at) / (b.at - a.at) : 0) * (b.part - a.part)};
        }
        return cuts.front();
    };
    kept.push_back(shareAt(from));
    // The limits themselves are added apart, so a cut that lies on one isn't kept twice.
    for (const Cut& cut : cuts)
        if (cut.at > from && cut.at < to) kept.push_back(cut);
    kept.push_back(shareAt(to));
    return kept;
}

std::vector<Cut> Cuts(float start, float length, float border, float borderShare) {
    // Two cuts make one box and four make three, so a picture with a border becomes nine boxes in
    // DrawPicture.
    if (border <= 0) return {{start, 0}, {start + length, 1}};
    // Two borders that don't fit share the length.
    border = std::min(border, length / 2);
    return {{start, 0}, {start + border, borderShare}, {start + length - border, 1 - borderShare}, {start + length, 1}};
}

// The corners of the slice of a box that a clock's hand has passed, around its centre; shares of the box, y down.
std::vector<Vector2> ClockSlice(float share) {
    std::vector<Vector2> points{{0.5f, 0.5f}, {0.5f, 0}};
    const Vector2 corners[] = {{1, 0}, {1, 1}, {0, 1}, {0, 0}};
    // At a share of 0.75 the corners passed at 1/8, 3/8 and 5/8 are in, and the hand ends at (0,
    // 0.5), the middle of the left edge.
    for (int i = 0; i < 4; ++i)
        if (share > 0.125f + 0.25f * static_cast<float>(i)) points.push_back(corners[i]);
    const Vector2 hand = Rotated({0, -1}, 360 * share);
    // The longer side of the hand is stretched to 0.5, which is the distance from the centre to
    // the edge.
    points.push_back(Vector2{0.5f, 0.5f} + hand / (2 * std::max(std::abs(hand.x), std::abs(hand.y))));
    return points;
}

}  // namespace

// Builds one mesh for the way the picture is tiled, sliced or stretched, mirrors its parts, and
// draws it with the piece of the right size. A flash draws the same mesh again with the bleached
// piece.
void SdlPainter::DrawPicture(const Picture& picture, Rect area, const PictureStyle& style) {
    const float fill = std::clamp(style.fill, 0.0f, 1.0f);
    if (fill <= 0 || style.colour.a <= 0 || area.width <= 0 || area.height <= 0) return;
    if (picture.area.width <= 0 || picture.area.height <= 0) return;
    Mesh mesh;
    mesh.isJoined = picture.border > 0 || style.tileSize.x > 0;
    const Vector2 whole = style.tileSize.x > 0 ? style.tileSize : Vector2{area.width, area.height};
    // The size of a picture's unit in the current space. It fixes the thickness of a border and,
    // multiplied by the pixels per unit, the size to rasterise.
    const float unit = picture.border > 0 ? picture.unit * style.borderScale
                                          : std::max(whole.x / picture.area.width, whole.y / picture.area.height);
    if (style.tileSize.x > 0 && style.tileSize.y > 0) {
        for (float y = 0; y < area.height; y += whole.y) {
            for (float x = 0; x < area.width; x += whole.x) {
                // Tiles at the right and upper end are cut. They show the lower left of the
                // picture: a tile 4 high with 1 left starts at 0.75 from above and shows 0.25.
                const float width = std::min(whole.x, area.width - x), height = std::min(whole.y, area.height - y);
                mesh.AddBox({area.x + x, area.y + y, width, height},
                            {0, 1 - height / whole.y, width / whole.x, height / whole.y});
            }
        }
    } else if (style.fillFrom == FillFrom::Clockwise && fill < 1) {
        for (const Vector2 part : ClockSlice(fill)) {
            mesh.parts.push_back(part);
            mesh.points.push_back({area.x + part.x * area.width, area.y + (1 - part.y) * area.height});
        }
        // A fan around the centre, which is point 0. The six points of a share of 0.75 give four
        // triangles.
        for (int i = 2; i < static_cast<int>(mesh.points.size()); ++i)
            mesh.indices.insert(mesh.indices.end(), {0, i - 1, i});
    } else {
        const float border = picture.border * unit, right = area.x + area.width, top = area.y + area.height;
        std::vector<Cut> across = Cuts(area.x, area.width, border, picture.border / picture.area.width);
        std::vector<Cut> up = Cuts(area.y, area.height, border, picture.border / picture.area.height);
        // Only the direction that is filled gets cropped, so a border on the other sides stays
        // whole. A full fill leaves the cuts as they are.
        switch (style.fillFrom) {
            case FillFrom::Left: across = Cropped(across, area.x, area.x + fill * area.width); break;
            case FillFrom::Right: across = Cropped(across, right - fill * area.width, right); break;
            case FillFrom::Bottom: up = Cropped(up, area.y, area.y + fill * area.height); break;
            case FillFrom::Top: up = Cropped(up, top - fill * area.height, top); break;
            case FillFrom::Clockwise: break;
        }
        for (std::size_t i = 1; i < across.size(); ++i) {
            // Cuts run upwards and parts downwards, so the upper cut gives the start of the part.
            for (std::size_t j = 1; j < up.size(); ++j) {
                const Cut &left = across[i - 1], &below = up[j - 1];
                mesh.AddBox({left.at, below.at, across[i].at - left.at, up[j].at - below.at},
                            {left.part, 1 - up[j].part, across[i].part - left.part, up[j].part - below.part});
            }
        }
    }
    // Mirroring changes what is shown and not where, so fills, slices and cut tiles keep their
    // places.
    for (Vector2& part : mesh.parts) {
        if (style.flipX) part.x = 1 - part.x;
        if (style.flipY) part.y = 1 - part.y;
    }
    const float pixelsPerUnit = unit * PixelsPerUnit();
    DrawMesh(mesh, PieceOf(picture, pixelsPerUnit, false), style.colour);
    if (style.flashAmount <= 0) return;
    DrawMesh(mesh, PieceOf(picture, pixelsPerUnit, true),
             style.flash.WithAlpha(std::min(style.flashAmount, 1.0f) * style.colour.a));
}

// The copy for SDL hangs on the texture itself and is made again when the texture is drawn by
// another painter. Its pixels are sent only when the version has changed.
void SdlPainter::DrawTexture(const Texture& texture, Rect area, Colour colour) {
    struct OnScreen {
        std::weak_ptr<Device> device;  // it takes its textures along when the window closes
        SDL_Texture* texture;
        int version;
        ~OnScreen() {
            if (!device.expired()) SDL_DestroyTexture(texture);
        }
    };
    if (texture.pixels.empty()) return;
    auto* copy = static_cast<OnScreen*>(texture.onScreen.get());
    if (!copy || copy->device.lock() != device) {
        // Built in place from its members. A temporary copied into the pointer would destroy the
        // SDL texture in its destructor.
        auto made = std::make_shared<OnScreen>(device, device->Make(texture.width, texture.height, nullptr), -1);
        copy = made.get();
        texture.onScreen = made;
    }
    if (copy->version != texture.version) {
        batch->Flush();
        SDL_UpdateTexture(copy->texture, nullptr, texture.pixels.data(), texture.width * 4);
        copy->version = texture.version;
    }
    Mesh mesh;
    mesh.AddBox(area, {0, 0, 1, 1});
    DrawMesh(mesh, {copy->texture, {0, 0, 1, 1}}, colour);
    batch->Flush();  // the texture may be gone before the frame ends
}

// ---- text

const SdlPainter::Letter& SdlPainter::LetterOf(char32_t letter, int size, int outlineWidth) {
    // A letter without ink stays in the table with a width of 0, so it is rasterised once and then
    // just skipped.
    const auto [entry, isNew] = letters.try_emplace({letter, size, outlineWidth});
    if (isNew) {
        const Font::Letter drawn = Font::Rasterise(letter, size, outlineWidth);
        Letter& made = entry->second;
        // The piece stays empty until Store has a place for it.
        made = {{}, drawn.left, drawn.top, drawn.pixels.width, drawn.pixels.height};
        if (made.width > 0) made.piece = Store(drawn.pixels);
    }
    return entry->second;
}

void SdlPainter::DrawLetters(std::u32string_view text, Vector2 start, float size, int pixelSize, int outlineWidth,
                             Colour colour) {
    // One pixel of the rasterised letter in units of the current space, since a letter is drawn in
    // a step of size and scaled to the wanted one.
    const float pixel = size / static_cast<float>(pixelSize);
    for (const char32_t letter : text) {
        const Letter& drawn = LetterOf(letter, pixelSize, outlineWidth);
        if (drawn.width > 0 && letter != ' ') {
            const float height = static_cast<float>(drawn.height) * pixel;
            Mesh mesh;
            // The top lies above the base line, and a box starts at its lower edge, hence minus
            // the height.
            mesh.AddBox({start.x + static_cast<float>(drawn.left) * pixel,
                         start.y + static_cast<float>(drawn.top) * pixel - height,
                         static_cast<float>(drawn.width) * pixel, height}, {0, 0, 1, 1});
            DrawMesh(mesh, drawn.piece, colour);
        }
        // The pen moves by the exact size and not by the rasterised one, so the spacing doesn't
        // jump when a zoom changes the step.
        start.x += Font::Advance(letter) * size;
    }
}

void SdlPainter::DrawText(std::string_view text, Rect area, const TextStyle& style) {
    if (text.empty() || style.size <= 0 || style.colour.a <= 0) return;
    const std::vector<Font::Line> lines = Font::Layout(text, style.wrap ? area.width / style.size : 0);
    // Letters use finer steps than pictures, four to a doubling. A wish for 40 pixels gives step
    // 22 and 45 pixels. The limits keep letters between 6 and 256 pixels.
    const int step = std::clamp(StepAbove(style.size * PixelsPerUnit(), 4), 10, 32);
    const int pixelSize = static_cast<int>(std::lround(SizeOfStep(step, 4)));
    // The width is a share of the letter size. A thin outline still gets one pixel and doesn't
    // vanish in small text.
    const int outline = style.outlineWidth > 0
        ? std::max(1, static_cast<int>(std::lround(style.outlineWidth * static_cast<float>(pixelSize)))) : 0;

    const auto place = [](Align align, float room) {
        return align == Align::Start ? 0 : align == Align::Middle ? room / 2 : room;
    };
    const float lineHeight = style.size * style.lineHeight;
    const float height = lineHeight * static_cast<float>(lines.size());
    // The middle of the capitals lies in the middle of the line.
    const float top = area.y + area.height - place(style.alignVertical, area.height - height);
    // For a size of 1, a line height of 1.2 and a top of 10 the base line lies at 9.04, which is
    // 0.36 below the middle of the line at 9.4.
    const float firstBase = top - lineHeight / 2 - style.size * 0.36f;
    // Two passes over all lines, so that an outline doesn't cover letters already filled in the
    // line above.
    for (const bool isOutline : {true, false}) {
        if (isOutline && outline == 0) continue;
        for (std::size_t i = 0; i < lines.size(); ++i) {
            const Vector2 start{area.x + place(style.align, area.width - lines[i].width * style.size),
                                firstBase - lineHeight * static_cast<float>(i)};
            // The outline takes on the alpha of the text, so that both fade together.
            DrawLetters(lines[i].letters, start, style.size, pixelSize, isOutline ? outline : 0,
                        isOutline ? style.outline.WithAlpha(style.outline.a * style.colour.a) : style.colour);
        }
    }
}

}  // namespace engine
