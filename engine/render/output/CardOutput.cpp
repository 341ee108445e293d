/*
 * Gathers shapes and textures as coloured triangles and hands them to SDL in large batches. Begin
 * must come before any drawing, since it makes the atlas. Each shape first adds its vertices, then
 * triangles that refer to them by index. A batch has one page and one clipping, so Flush sends it
 * when either changes, and also before the atlas overwrites pixels that gathered triangles may
 * still need. Plain shapes take their colour from a white spot on the shared page, so they can go
 * along with small textures.
 */
#include "engine/render/output/CardOutput.h"

#include "engine/render/Pixels.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <bit>

namespace engine {

namespace {

float Cross(Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; }

// Whether a fan from the first point covers just the polygon, as it does when that has no dents.
bool IsFan(std::span<const Vector2> points) {
    float least = 0, most = 0;
    // Fan triangles that all turn the same way don't overlap. The points (0,0), (10,0), (10,10),
    // (6,2) give 100 and -40, so the last one folds back and the fan won't do.
    for (std::size_t i = 2; i < points.size(); ++i) {
        const float area = Cross(points[i - 1] - points[0], points[i] - points[0]);
        least = std::min(least, area);
        most = std::max(most, area);
    }
    constexpr float unseen = 0.1f;
    return least > -unseen || most < unseen;
}

bool IsInside(Vector2 a, Vector2 b, Vector2 c, Vector2 point) {
    return Cross(b - a, point - a) >= 0 && Cross(c - b, point - b) >= 0 && Cross(a - c, point - c) >= 0;
}

// Cuts off one ear after the other.
std::vector<int> Triangulate(std::span<const Vector2> points) {
    const int count = static_cast<int>(points.size());
    float area = 0;
    // The sum is twice the signed area. When it is negative the order is reversed, so that an
    // outward corner always has a cross product of at least 0 below.
    for (int i = 0; i < count; ++i) area += Cross(points[i], points[(i + 1) % count]);
    std::vector<int> left(static_cast<std::size_t>(count));
    for (int i = 0; i < count; ++i) left[i] = area >= 0 ? i : count - 1 - i;

    std::vector<int> triangles;
    std::size_t at = 0, misses = 0;
    // An outline that crosses itself may run out of ears. After a whole round without one the loop
    // gives up and keeps the triangles found so far.
    while (left.size() > 2 && misses <= left.size()) {
        const std::size_t size = left.size();
        const int before = left[(at + size - 1) % size], tip = left[at % size], after = left[(at + 1) % size];
        const Vector2 a = points[before], b = points[tip], c = points[after];
        // Corners at the same place as one of the ear's own are passed over: IsInside counts the
        // border as inside, so where an outline touches itself they would block the ear.
        const bool isEar = Cross(b - a, c - b) >= 0 && std::none_of(left.begin(), left.end(), [&](int other) {
            return other != before && other != tip && other != after && points[other] != a && points[other] != b &&
                   points[other] != c && IsInside(a, b, c, points[other]);
        });
        if (!isEar) {
            ++at, ++misses;
            continue;
        }
        triangles.insert(triangles.end(), {before, tip, after});
        left.erase(left.begin() + static_cast<std::ptrdiff_t>(at % size));
        // With a corner gone, others that failed before may be ears now, so a new round is due.
        misses = 0;
    }
    return triangles;
}

}  // namespace

// Takes over the renderer, which is destroyed when its last owner, this or the atlas, lets go.
CardOutput::CardOutput(SDL_Renderer& renderer) : renderer(&renderer, SDL_DestroyRenderer) {}

Vector2 CardOutput::Size() const {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(renderer.get(), &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

void CardOutput::Begin(Colour background) {
    // What a screen shows grows with its height.
    const int pageSize = Size().y > 1200 ? 4096 : 2048;
    // A page is replaced by a larger one but not by a smaller, so shrinking the window keeps the
    // copies. A new atlas has a new filling, and textures on the shared page are copied again.
    if (!atlas || atlas->PageSize() < pageSize) atlas.emplace(renderer, pageSize, [this] { Flush(); });
    drawCalls = 0;
    const auto colour = std::bit_cast<SDL_Color>(ToPixel(background));
    SDL_RenderSetClipRect(renderer.get(), nullptr);
    SDL_SetRenderDrawColor(renderer.get(), colour.r, colour.g, colour.b, 255);
    SDL_RenderClear(renderer.get());
}

void CardOutput::Clip(Box box) {
    // SDL clips when it draws, so what was gathered under the old box must go out first.
    Flush();
    const SDL_Rect rect{box.left, box.top, box.right - box.left, box.bottom - box.top};
    SDL_RenderSetClipRect(renderer.get(), &rect);
}

void CardOutput::FillPolygon(std::span<const Vector2> points, Colour colour) {
    const int first = AddPlain(points, colour);
    if (IsFan(points)) return AddFan(first, points.size());
    const std::vector<int> triangles = Triangulate(points);
    std::ranges::transform(triangles, AddTriangles(triangles.size() / 3), [&](int index) { return first + index; });
}

void CardOutput::FillBand(std::span<const Vector2> pairs, Colour colour) {
    const int first = AddPlain(pairs, colour), end = first + static_cast<int>(pairs.size());
    // Each point after the second makes a triangle with the two before it, so 6 points give 4.
    // There must be at least two points, or the unsigned count wraps around.
    int* index = AddTriangles(pairs.size() - 2);
    for (int last = first + 2; last < end; ++last) *index++ = last - 2, *index++ = last - 1, *index++ = last;
}

void CardOutput::ShadeBand(std::span<const Vector2> pairs, std::span<const Colour> colours) {
    FillBand(pairs, {});
    // The band's vertices are the last ones added, so they are found by counting back from the
    // end. There may be no more colours than points.
    Vertex* vertex = &vertices[vertexCount - pairs.size()];
    for (const Colour colour : colours) vertex++->colour = ToPixel(colour);
}

void CardOutput::DrawTexture(const Texture& texture, std::span<const Corner> corners, Colour tint, bool) {
    // This comes before the vertices are added, because it may flush, and that would drop vertices
    // whose triangles aren't there yet.
    const Atlas::Place& place = atlas->PlaceOf(texture);
    const Rect area = place.area;
    const std::uint32_t colour = ToPixel(tint);
    const int first = AddVertices(place, corners.size());
    std::ranges::transform(corners, &vertices[first], [&](const Corner& corner) {
        // SDL refuses all that was gathered for one share that is a hair beyond its page.
        const Vector2 part{std::clamp(corner.part.x, 0.0f, 1.0f), std::clamp(corner.part.y, 0.0f, 1.0f)};
        return Vertex{corner.place, colour, {area.x + part.x * area.width, area.y + part.y * area.height}};
    });
    AddFan(first, corners.size());
}

void CardOutput::Present(bool waitsForDisplay) {
    if (waitsForDisplay != isWaitingForDisplay) SDL_RenderSetVSync(renderer.get(), waitsForDisplay);
    // Kept whatever SDL answers, so that a refusal isn't asked for again at each frame.
    isWaitingForDisplay = waitsForDisplay;
    SDL_RenderPresent(renderer.get());
}

int CardOutput::AddVertices(const Atlas::Place& place, std::size_t count) {
    if (place.page != page) {
        // Flush draws with `page`, so it must run before the new one is set.
        Flush();
        page = place.page;
    }
    vertexCount += count;
    if (vertices.size() < vertexCount) vertices.resize(2 * vertexCount);
    return static_cast<int>(vertexCount - count);
}

int CardOutput::AddPlain(std::span<const Vector2> points, Colour colour) {
    const Atlas::Place& white = atlas->White();
    const int first = AddVertices(white, points.size());
    const Vertex plain{{}, ToPixel(colour), {white.area.x, white.area.y}};
    std::ranges::transform(points, &vertices[first],
                           [&](Vector2 point) { return Vertex{point, plain.colour, plain.onPage}; });
    return first;
}

// Gives room for three indices per triangle, which the caller must fill entirely. The pointer
// holds until the next call, as growing may move the list.
int* CardOutput::AddTriangles(std::size_t count) {
    indexCount += 3 * count;
    if (indices.size() < indexCount) indices.resize(2 * indexCount);
    return indices.data() + indexCount - 3 * count;
}

void CardOutput::AddFan(int first, std::size_t corners) {
    const int end = first + static_cast<int>(corners);
    int* index = AddTriangles(corners - 2);
    // With `first` at 10, five corners give 10 11 12, 10 12 13 and 10 13 14.
    for (int last = first + 2; last < end; ++last) *index++ = first, *index++ = last - 1, *index++ = last;
}

void CardOutput::Flush() {
    // Without triangles there is nothing to draw, and there may not even be a first vertex.
    // Vertices left without triangles are dropped; the lists keep their memory for the next batch.
    if (indexCount > 0) {
        const Vertex& first = vertices.front();
        SDL_RenderGeometryRaw(renderer.get(), page.get(), &first.place.x, sizeof(Vertex),
                              reinterpret_cast<const SDL_Color*>(&first.colour), sizeof(Vertex), &first.onPage.x,
                              sizeof(Vertex), static_cast<int>(vertexCount), indices.data(),
                              static_cast<int>(indexCount), sizeof(int));
        ++drawCalls;
    }
    vertexCount = indexCount = 0;
}

}  // namespace engine
