/*
 * Fills polygons, bands and stretched textures into an array of 32-bit pixels, then copies that
 * array to the window's surface or into a PNG. Begin comes first in a frame: it fits the array to
 * the current size, opens the clip and lays down the background. Shapes turn into horizontal runs
 * of pixels, either with soft edges through Coverage or with hard ones by testing pixel middles.
 * Paint cuts a run to the clip and hands it to a brush, while textures on upright boxes take a
 * shorter way of their own.
 */
#include "engine/render/output/SoftwareOutput.h"

#include "engine/core/Log.h"
#include "engine/render/Pixels.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>

#include <algorithm>
#include <limits>

namespace engine {

namespace {

constexpr Uint32 pixelFormat = SDL_PIXELFORMAT_XBGR8888;  // that of `Pixels`, without the alpha

// Three places that tell how a number changes over the picture.
class Triangle {
public:
    Triangle(Vector2 a, Vector2 b, Vector2 c) : a(a), toB(b - a), toC(c - a), area(toB.x * toC.y - toB.y * toC.x) {}

    // Written as a negation so that a NaN area counts as flat too. SlopeOf divides by the area, so
    // callers ask this first.
    bool IsFlat() const { return !(std::abs(area) > 1e-6f); }
    // Gives the value at the picture's origin and its change per pixel across and down. With a (0,
    // 0), b (10, 0), c (0, 10) and the values 0, 1, 0 the area is 100, across is 10 / 100 = 0.1
    // and down is 0.
    Slope SlopeOf(float atA, float atB, float atC) const {
        const float across = ((atB - atA) * toC.y - (atC - atA) * toB.y) / area;
        const float down = ((atC - atA) * toB.x - (atB - atA) * toC.x) / area;
        return {atA - across * a.x - down * a.y, across, down};
    }

private:
    Vector2 a, toB, toC;
    float area;
};

// The first edge has to be level; a box that starts with an upright edge goes the general way.
bool IsUprightBox(std::span<const Vector2> points) {
    return points.size() == 4 && points[0].y == points[1].y && points[1].x == points[2].x &&
           points[2].y == points[3].y && points[3].x == points[0].x;
}

}  // namespace

SoftwareOutput::SoftwareOutput(Vector2 size) { Resize(size); }

Vector2 SoftwareOutput::Size() const {
    int across = width, down = height;
    if (window) SDL_GetWindowSizeInPixels(window, &across, &down);
    return {static_cast<float>(across), static_cast<float>(down)};
}

void SoftwareOutput::Resize(Vector2 size) {
    if (static_cast<int>(size.x) == width && static_cast<int>(size.y) == height) return;
    width = static_cast<int>(size.x);
    height = static_cast<int>(size.y);
    pixels = std::vector<std::uint32_t>(static_cast<std::size_t>(width * height + 3));  // as `Stroke` asks
    coverage = {width, height};
}

void SoftwareOutput::Begin(Colour background) {
    Resize(Size());
    clip = {0, 0, width, height};
    std::ranges::fill(pixels, ToPixel(background));
}

void SoftwareOutput::FillPolygon(std::span<const Vector2> points, Colour colour) {
    PaintSmooth(points, PlainBrush{ToPixel(colour)});
}

void SoftwareOutput::FillBand(std::span<const Vector2> pairs, Colour colour) {
    outline.resize(pairs.size());  // along one side, and back along the other
    // Three pairs, numbered 0 to 5, come out in the order 0, 2, 4, 5, 3, 1.
    for (std::size_t i = 0; i < pairs.size(); ++i) outline[i % 2 == 0 ? i / 2 : pairs.size() - 1 - i / 2] = pairs[i];
    FillPolygon(outline, colour);
}

void SoftwareOutput::ShadeBand(std::span<const Vector2> pairs, std::span<const Colour> colours) {
    for (std::size_t i = 0; i + 3 < pairs.size(); i += 2) {
        // If the first three points lie in one line, as when a band starts in a point, the last
        // three give the slope instead.
        const bool startsPointed = Triangle(pairs[i], pairs[i + 1], pairs[i + 2]).IsFlat();
        const std::size_t a = startsPointed ? i + 1 : i, b = a + 1, c = a + 2;
        const Triangle triangle(pairs[a], pairs[b], pairs[c]);
        if (triangle.IsFlat()) continue;
        const auto slope = [&](float Colour::* channel) {
            return triangle.SlopeOf(colours[a].*channel, colours[b].*channel, colours[c].*channel);
        };
        const ShadedBrush brush{slope(&Colour::r), slope(&Colour::g), slope(&Colour::b), slope(&Colour::a)};
        // The last two change places, so that the outline runs round the piece and doesn't cross
        // itself.
        const Vector2 piece[] = {pairs[i], pairs[i + 1], pairs[i + 3], pairs[i + 2]};
        // Pieces of a longer band share an edge; soft edges there would blend its pixels twice.
        if (pairs.size() > 4) PaintSharp(piece, brush);
        else PaintSmooth(piece, brush);
    }
}

void SoftwareOutput::DrawTexture(const Texture& texture, std::span<const Corner> corners, Colour tint, bool isJoined) {
    // Three corners settle the mapping for the whole polygon; further ones just add to the
    // outline.
    const Corner &a = corners[0], &b = corners[1], &c = corners[2];
    const Triangle triangle(a.place, b.place, c.place);
    if (triangle.IsFlat()) return;
    const TextureBrush brush{texture, triangle.SlopeOf(a.part.x, b.part.x, c.part.x),
                             triangle.SlopeOf(a.part.y, b.part.y, c.part.y), ToPixel(tint)};
    outline.resize(corners.size());
    std::ranges::transform(corners, outline.begin(), &Corner::place);
    if (IsUprightBox(outline)) PaintUpright(a.place, c.place, brush);
    else if (isJoined) PaintSharp(outline, brush);
    else PaintSmooth(outline, brush);
}

void SoftwareOutput::PaintUpright(Vector2 corner, Vector2 opposite, const TextureBrush& brush) {
    const auto column = [&](float x) { return CeilWithin(x - 0.5f, clip.left, clip.right); };
    const auto row = [&](float y) { return CeilWithin(y - 0.5f, clip.top, clip.bottom); };
    // The corners may come in either order. The braces make minmax return copies, not references
    // to temporaries.
    const auto [left, right] = std::minmax({column(corner.x), column(opposite.x)});
    const auto [top, bottom] = std::minmax({row(corner.y), row(opposite.y)});
    if (left == right || top == bottom) return;
    upright.Take(brush, left, right - left);
    for (int y = top; y < bottom; ++y)
        upright.Paint({&pixels[static_cast<std::size_t>(y * width + left)], left, y, right - left, Coverage::whole});
}

template <class Brush>
void SoftwareOutput::PaintSmooth(std::span<const Vector2> points, const Brush& brush) {
    coverage.Add(points);
    coverage.Finish();
    for (const Coverage::Run& run : coverage.Runs()) Paint(run, brush);
}

template <class Brush>
void SoftwareOutput::PaintSharp(std::span<const Vector2> points, const Brush& brush) {
    const auto [highest, lowest] = std::ranges::minmax(points, {}, &Vector2::y);
    const int end = CeilWithin(lowest.y - 0.5f, clip.top, clip.bottom);
    for (int y = CeilWithin(highest.y - 0.5f, clip.top, clip.bottom); y < end; ++y) {
        const float middle = static_cast<float>(y) + 0.5f;
        // These start the wrong way round, so a row that meets no edge gives an empty run, which
        // Paint drops.
        float left = std::numeric_limits<float>::max(), right = -left;
        Vector2 before = points.back();
        for (Vector2 b : points) {
            Vector2 a = std::exchange(before, b);
            if (a.y > b.y) std::swap(a, b);  // so that a neighbour reckons exactly the same
            // The range is half open, so a corner between two descending edges counts once, and
            // level edges are skipped before their zero height could divide.
            if (middle < a.y || middle >= b.y) continue;
            const float x = a.x + (b.x - a.x) * (middle - a.y) / (b.y - a.y);
            left = std::min(left, x);
            right = std::max(right, x);
        }
        Paint({y, CeilWithin(left - 0.5f, 0, width), CeilWithin(right - 0.5f, 0, width), Coverage::whole}, brush);
    }
}

template <class Brush>
void SoftwareOutput::Paint(const Coverage::Run& run, const Brush& brush) {
    const int from = std::max(run.from, clip.left), to = std::min(run.to, clip.right);
    if (from < to && run.y >= clip.top && run.y < clip.bottom)
        brush.Paint({&pixels[static_cast<std::size_t>(run.y * width + from)], from, run.y, to - from, run.share});
}

void SoftwareOutput::Present(bool) {
    // Asked for anew each time, since SDL drops the old surface when the window changes size.
    SDL_Surface* shown = SDL_GetWindowSurface(window);
    if (!shown) throw std::runtime_error(std::string("the window can't be drawn on: ") + SDL_GetError());
    // The window may have changed size since Begin, so just the part common to both is copied.
    SDL_ConvertPixels(std::min(width, shown->w), std::min(height, shown->h), pixelFormat, pixels.data(), width * 4,
                      shown->format->format, shown->pixels, shown->pitch);
    SDL_UpdateWindowSurface(window);
}

bool SoftwareOutput::Save(const std::string& file) const {
    SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormat(0, width, height, 24, SDL_PIXELFORMAT_RGB24);
    // Each step runs only if the one before it worked; SDL_FreeSurface below accepts the null of a
    // failed first step.
    const bool saved = picture &&
                       SDL_ConvertPixels(width, height, pixelFormat, pixels.data(), width * 4, SDL_PIXELFORMAT_RGB24,
                                         picture->pixels, picture->pitch) == 0 &&
                       IMG_SavePNG(picture, file.c_str()) == 0;
    if (!saved) Log::Error(file + " can't be written: " + SDL_GetError());
    SDL_FreeSurface(picture);
    return saved;
}

}  // namespace engine
