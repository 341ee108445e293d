/*
 * Lays strokes of colour over pixels in memory, four at a time, with each byte widened to 16 bits
 * for the arithmetic. The plain, shaded and texture brushes work out four colours from the
 * stroke's position and hand them to Cover, which blends them by their alpha. The upright brush
 * instead prepares its columns in Take, which must come before Paint, and keeps two stretched
 * texture rows from stroke to stroke. It holds a pointer to the brush it took, so that one must
 * outlive the painting.
 */
#include "engine/render/output/Brush.h"

#include "engine/render/Texture.h"

#include <algorithm>
#include <cstring>

namespace engine {

namespace {

// Four pixels, or a number for each, which the processor works on at once.
using Four = std::uint32_t __attribute__((vector_size(16)));
using Ints = std::int32_t __attribute__((vector_size(16)));
using Floats = float __attribute__((vector_size(16)));
// The same as eight halves: their lower bytes are red and blue, their upper ones green and alpha.
using Halves = std::uint16_t __attribute__((vector_size(16)));

constexpr Ints lanes{0, 1, 2, 3};

Four Load(const std::uint32_t* from) {
    Four four;
    std::memcpy(&four, from, sizeof four);
    return four;
}
void Store(std::uint32_t* to, Four four) { std::memcpy(to, &four, sizeof four); }

// A share out of 256 for both halves of a pixel.
Halves Twice(Four share) { return Halves(share | share << 16); }

Four Mixed(Four first, Four second, Halves ofSecond) {
    // The two shares add up to 256, so a sum is at most 255 * 256 + 128 = 65408 and fits a half. A
    // share of 0 or 256 gives back one colour exactly; 100 and 200 with 64 of the second give 125.
    const Halves a = Halves(first), b = Halves(second), ofFirst = 256 - ofSecond;
    const Halves lower = (a & 255) * ofFirst + (b & 255) * ofSecond + 128;
    const Halves upper = (a >> 8) * ofFirst + (b >> 8) * ofSecond + 128;
    return Four(lower >> 8 | (upper & 0xFF00));
}

Four Tinted(Four colours, std::uint32_t tint) {
    // Adding 1 makes a tint of 255 leave a byte as it is, while 0 still gives 0: 200 tinted by 127
    // becomes 200 * 128 / 256 = 100.
    const Halves a = Halves(colours), b = Halves(Four{} + tint);
    return Four((a & 255) * ((b & 255) + 1) >> 8 | ((a >> 8) * ((b >> 8) + 1) & 0xFF00));
}

std::uint32_t Thinned(std::uint32_t colour, int share) {
    return (colour & 0xFFFFFF) | (colour >> 24) * static_cast<std::uint32_t>(share) >> 8 << 24;
}

// Whole numbers that change evenly along a stroke, kept between 0 and `most`.
struct Ramp {
    float first, step, most;

    Four From(int at) const {
        // Each value is worked out from the start of the stroke, so errors don't add up. Clamping
        // comes before the conversion, since a float beyond the range of an integer has no defined
        // result there.
        const Floats values = first + step * __builtin_convertvector(lanes + at, Floats);
        const Floats above = values > 0 ? values : 0;
        return Four(__builtin_convertvector(above < most ? above : most, Ints));
    }
};

// Places in a texture are in 256ths of its pixels, from the middle of the first to just before that of the last.
Ramp PlacesIn(int pixels, const Slope& slope, int x, int y) {
    // A place's upper bits are the left or upper pixel, its low byte the share of the next. Of 4
    // pixels, the middle of the second lies at 0.375 * 1024 - 127.5 = 256.5, cut to 256: pixel 1,
    // share 0. The limit is 767, pixel 2 with share 255, so that the next pixel exists. A single
    // pixel gets the limit 0.
    const float size = static_cast<float>(pixels) * 256;
    return {slope.At(x, y) * size - 127.5f, slope.across * size, std::max(0.0f, size - 257)};
}

// Each of these pixels of a texture, mixed with the one to its right.
Four Between(const std::uint32_t* pixels, const std::uint32_t* indices, Halves ofRight, int width) {
    // A single column has no right neighbour, and reading pairs would run past the row.
    if (width == 1) return Four{pixels[indices[0]], pixels[indices[1]], pixels[indices[2]], pixels[indices[3]]};
    using Pairs = std::uint64_t __attribute__((vector_size(16)));
    const auto pair = [&](int lane) {
        std::uint64_t both;
        std::memcpy(&both, pixels + indices[lane], sizeof both);
        return both;
    };
    const Four a = Four(Pairs{pair(0), pair(1)}), b = Four(Pairs{pair(2), pair(3)});
    return Mixed(__builtin_shufflevector(a, b, 0, 2, 4, 6), __builtin_shufflevector(a, b, 1, 3, 5, 7), ofRight);
}

// Lays colours over the pixels from one place to before another. `coloursAt` gives the four from a place on.
template <class Colours>
void Cover(std::uint32_t* pixels, int from, int to, Colours coloursAt) {
    const auto lay = [&](int at, Four colours) {
        // Alpha 255 becomes 256, so that an opaque colour replaces what is there completely; 0
        // stays 0 and changes nothing.
        const Four alpha = colours >> 24;
        Store(pixels + at, Mixed(Load(pixels + at), colours, Twice(alpha + (alpha >> 7))));
    };
    for (; from + 4 <= to; from += 4) lay(from, coloursAt(from));
    // The last one to three pixels still go as four. The lanes beyond the end are zeroed, so their
    // alpha is 0 and the pixels there are written back unchanged.
    if (from < to) lay(from, coloursAt(from) & Four(lanes < to - from));
}

}  // namespace

void PlainBrush::Paint(const Stroke& stroke) const {
    const std::uint32_t thinned = Thinned(colour, stroke.share);
    if (thinned >> 24 == 255) std::fill_n(stroke.first, stroke.count, thinned);
    else Cover(stroke.first, 0, stroke.count, [&](int) { return Four{} + thinned; });
}

void ShadedBrush::Paint(const Stroke& stroke) const {
    const auto ramp = [&](const Slope& slope, float most) {
        // The added half rounds to the nearest number, and the limit keeps each channel within its
        // byte, so that the shifted channels below can't overlap.
        return Ramp{slope.At(stroke.x, stroke.y) * most + 0.5f, slope.across * most, most};
    };
    const Ramp r = ramp(red, 255), g = ramp(green, 255), b = ramp(blue, 255);
    const Ramp a = ramp(alpha, 255 * static_cast<float>(stroke.share) / 256);
    Cover(stroke.first, 0, stroke.count,
          [&](int at) { return r.From(at) | g.From(at) << 8 | b.From(at) << 16 | a.From(at) << 24; });
}

void TextureBrush::Paint(const Stroke& stroke) const {
    const int width = texture.Width();
    const Ramp xs = PlacesIn(width, across, stroke.x, stroke.y);
    const Ramp ys = PlacesIn(texture.Height(), down, stroke.x, stroke.y);
    // The same indices serve both rows, as the lower one starts a row further on. A texture of one
    // row is mixed with itself.
    const std::uint32_t *upper = texture.Colours().data(), *lower = upper + (texture.Height() > 1 ? width : 0);
    const std::uint32_t thinned = Thinned(tint, stroke.share);
    Cover(stroke.first, 0, stroke.count, [&](int at) {
        const Four x = xs.From(at), y = ys.From(at);
        std::uint32_t indices[4];
        Store(indices, (y >> 8) * static_cast<std::uint32_t>(width) + (x >> 8));
        const Halves ofRight = Twice(x & 255);
        return Tinted(Mixed(Between(upper, indices, ofRight, width), Between(lower, indices, ofRight, width),
                            Twice(y & 255)),
                      thinned);
    });
}

void UprightBrush::Take(const TextureBrush& brush, int x, int count) {
    source = &brush;
    const int filled = (count + 3) / 4 * 4;
    for (auto* list : {&columns, &shares, &upper.colours, &lower.colours})
        list->resize(static_cast<std::size_t>(filled));
    // Row 0 stands for all rows, which holds because the texture isn't turned.
    const Ramp xs = PlacesIn(brush.texture.Width(), brush.across, x, 0);
    for (int at = 0; at < filled; at += 4) {
        Store(&columns[at], xs.From(at) >> 8);
        Store(&shares[at], Four(Twice(xs.From(at) & 255)));
    }
    // The kept rows belong to the former texture and columns; no row is numbered -1, so both get
    // stretched anew.
    upper.y = lower.y = -1;
}

void UprightBrush::Paint(const Stroke& stroke) {
    const int height = source->texture.Height();
    const std::uint32_t place = PlacesIn(height, source->down, stroke.x, stroke.y).From(0)[0];
    const int above = static_cast<int>(place >> 8), below = std::min(above + 1, height - 1);
    // From rows 3 and 4 to 4 and 5, the old lower row becomes the upper one and just row 5 is
    // stretched. Going up works the same way.
    if (lower.y == above || upper.y == below) std::swap(upper, lower);
    if (upper.y != above) Stretch(above, upper);
    if (lower.y != below) Stretch(below, lower);

    const auto coloursAt = [first = upper.colours.data(), second = lower.colours.data(),
                            ofSecond = Twice(Four{} + (place & 255))](int at) {
        return Mixed(Load(first + at), Load(second + at), ofSecond);
    };
    std::uint32_t* const pixels = stroke.first;
    // Outside both ranges the two rows are clear, so skipping changes nothing. The stroke must
    // start at the column given to Take, and its share isn't read.
    int from = std::min(upper.from, lower.from);
    const int to = std::min(stroke.count, std::max(upper.to, lower.to));
    // Two opaque rows mix to opaque, so what lies beneath needn't be read.
    if (upper.isOpaque && lower.isOpaque)
        for (; from + 4 <= to; from += 4) Store(pixels + from, coloursAt(from));
    Cover(pixels, from, to, coloursAt);
}

void UprightBrush::Stretch(int y, Row& row) const {
    const int width = source->texture.Width(), count = static_cast<int>(columns.size());
    const std::uint32_t *pixels = source->texture.Colours().data() + y * width, tint = source->tint;
    const std::uint32_t *column = columns.data(), *share = shares.data();
    std::uint32_t* const colours = row.colours.data();
    Four common = ~Four{};
    for (int at = 0; at < count; at += 4) {
        Four four = Between(pixels, column + at, Halves(Load(share + at)), width);
        if (tint != ~0u) four = Tinted(four, tint);
        common &= four;
        Store(colours + at, four);
    }
    const auto isClear = [&](int at) { return __builtin_reduce_or(Load(colours + at)) >> 24 == 0; };
    int from = 0, to = count;
    while (from < count && isClear(from)) from += 4;
    while (to > from && isClear(to - 4)) to -= 4;
    row.y = y;
    row.from = from;
    // A row with nothing to see gets the range from `count` to 0, which leaves the other row's
    // range as it is in Paint.
    row.to = from < to ? to : 0;
    row.isOpaque = __builtin_reduce_and(common) >> 24 == 255;
}

}  // namespace engine
