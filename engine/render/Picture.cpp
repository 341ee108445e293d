/*
 * Turns a picture's shapes into pixels. `Rasterise` gets a shape's points from `PathOf`, in
 * drawing units with y upwards, and hands them to a `Sheet`, which works in pixels with y
 * downwards. The sheet lays ink, then colour, then shade over what is there, so the order of the
 * calls to `Add` decides what covers what. It also keeps the coverage of the latest shape that is
 * not `inside`, which cuts the details after it. The content check uses `PathOf` too and so judges
 * the points that get drawn.
 */
#include "engine/render/Picture.h"

#include "engine/content/Content.h"
#include "engine/data/Fields.h"
#include "engine/render/Coverage.h"
#include "engine/render/Painter.h"

#include <algorithm>

namespace engine {

FIELDS(PictureShape, circle, box, polygon, curve, line, width, smooth, corner, turn, colour, outline, shade, soft,
       inside, mirrored)
FIELDS(Picture, area, unit, border, outline, shade, base, shapes)

namespace {

using Points = std::vector<Vector2>;

Points Rounded(const Points& corners, float radius) {
    if (radius <= 0) return corners;
    Points points;
    const std::size_t count = corners.size();
    for (std::size_t i = 0; i < count; ++i) {
        const Vector2 corner = corners[i], before = corners[(i + count - 1) % count], after = corners[(i + 1) % count];
        // A side gives at most half of itself to either corner, so that neighbouring curves can
        // meet but not cross: on a side of 10 a radius of 8 counts as 5.
        const Vector2 from = MoveTowards(corner, before, std::min(radius, Distance(corner, before) / 2));
        const Vector2 to = MoveTowards(corner, after, std::min(radius, Distance(corner, after) / 2));
        for (int step = 0; step <= 8; ++step) {
            const float share = static_cast<float>(step) / 8;
            points.push_back(Lerp(Lerp(from, corner, share), Lerp(corner, to, share), share));
        }
    }
    return points;
}

// Through all points, without corners.
Points Smooth(const Points& through, bool closed) {
    const int count = static_cast<int>(through.size());
    if (count < 3) return through;
    const auto at = [&](int i) { return through[closed ? (i + count) % count : std::clamp(i, 0, count - 1)]; };
    Points points;
    for (int i = 0; i < (closed ? count : count - 1); ++i) {
        const Vector2 a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
        for (int step = 0; step < 10; ++step) {
            const float t = static_cast<float>(step) / 10;
            // A Catmull-Rom curve from b to c; a and d set its direction at the ends. At t = 0 it
            // gives b itself and it stops short of c, so an open path gets its last point
            // afterwards: three points make 2 * 10 + 1 = 21.
            points.push_back((b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) +
                              (b * 3 - a - c * 3 + d) * (t * t * t)) / 2);
        }
    }
    if (!closed) points.push_back(through.back());
    return points;
}

Points PathOf(const PictureShape& shape) {
    Points path;
    if (shape.circle.size() > 2) {
        const Vector2 centre{shape.circle[0], shape.circle[1]};
        const float across = shape.circle[2], up = shape.circle.size() > 3 ? shape.circle[3] : across;
        for (int i = 0; i < 64; ++i) {
            const Vector2 way = Rotated({1, 0}, 360.0f / 64 * static_cast<float>(i));
            path.push_back(centre + Vector2{way.x * across, way.y * up});
        }
    } else if (shape.box.width > 0) {
        const Rect& box = shape.box;
        const Points corners{{box.x, box.y}, {box.x + box.width, box.y},
                             {box.x + box.width, box.y + box.height}, {box.x, box.y + box.height}};
        path = Rounded(corners, shape.corner);
    } else if (!shape.polygon.empty()) {
        path = Rounded(shape.polygon, shape.corner);
    } else if (!shape.curve.empty()) {
        path = Smooth(shape.curve, true);
    } else {
        path = shape.smooth ? Smooth(shape.line, false) : shape.line;
    }
    if (shape.turn == 0 || path.empty()) return path;
    // It turns about the middle of the upright box around the points, not about their average,
    // which crowded points would shift.
    Vector2 low = path[0], high = path[0];
    for (const Vector2 point : path) {
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    const Vector2 middle = (low + high) / 2;
    for (Vector2& point : path) point = middle + Rotated(point - middle, shape.turn);
    return path;
}

// One colour over another that may be translucent too. `alpha` is out of `Coverage::whole`.
std::uint32_t Over(std::uint32_t under, std::uint32_t colour, std::uint32_t alpha) {
    // The resulting opacity times 256. It is a divisor below, so alpha must not be 0 where nothing
    // lies underneath; `Lay` skips such runs.
    const std::uint32_t both = 255 * alpha + (under >> 24) * (256 - alpha);
    // The part of the new colour in the mix, out of 256. Over nothing it is 256, so a faint edge
    // keeps its full colour. With alpha 128 over an opaque pixel, `both` is 65280 and the share
    // 128.
    const std::uint32_t share = (alpha * 255 * 256 + both / 2) / both;
    const auto mixed = [&](std::uint32_t channels) {
        // Red and blue share one multiplication, as the free byte above either takes the 8 bits
        // that the product grows by. The 0x80 in a channel's byte rounds it.
        return ((colour & channels) * share + (under & channels) * (256 - share) + (0x808080 & channels)) >> 8 &
               channels;
    };
    return mixed(0xFF00FF) | mixed(0xFF00) | (both + 128) >> 8 << 24;
}

// Pixels while shapes are laid over each other.
class Sheet {
public:
    Sheet(const Picture& picture, float pixelsPerUnit)
        : picture(picture), zoom(pixelsPerUnit),
          width(std::max(1, static_cast<int>(std::ceil(picture.area.width * zoom)))),
          height(std::max(1, static_cast<int>(std::ceil(picture.area.height * zoom)))),
          // Where nothing is, the ink stands ready for whoever mixes neighbouring pixels.
          colours(static_cast<std::size_t>(width * height), ToPixel(ink.WithAlpha(0))) {}

    void Add(const PictureShape& shape, Points path) {
        const bool isLine = !shape.line.empty();
        path = OnPixels(path);
        if (isLine) filled.AddStroke(path, shape.width * zoom, false);
        else filled.Add(path);
        filled.Finish();
        if (shape.soft > 0) filled.Soften(std::max(1, static_cast<int>(shape.soft * zoom / 3)));

        const float outline = shape.inside || shape.soft > 0 ? 0 : shape.outline.value_or(picture.outline);
        if (outline > 0) {
            if (!isLine) around.Add(path);
            // The stroke runs along the edge, so half of it falls inside, where the colour goes
            // over it next: hence twice the outline. A line of width 4 with an outline of 4 gets a
            // stroke of 12, which leaves 4 on either side.
            around.AddStroke(path, ((isLine ? shape.width : 0) + outline * 2) * zoom, !isLine);
            around.Finish();
            Lay(around, ink);
        }
        visible = filled;
        // Cuts the copy and leaves `filled` whole, because the shade is worked out against the
        // uncut shape.
        if (shape.inside) visible.KeepInside(base);
        Lay(visible, shape.colour);

        const float shade = shape.soft > 0 ? 0 : shape.shade.value_or(shape.inside || isLine ? 0 : picture.shade);
        if (const int way = static_cast<int>(std::lround(shade * zoom)); way > 0) {
            const Colour& light = shape.colour;
            visible.KeepOutside(filled, way);
            Lay(visible, {light.r * 0.8f, light.g * 0.7f, light.b * 0.8f, light.a});
        }
        // A detail leaves the base alone, so several in a row are cut by the same shape. Swapping
        // saves a copy, as `filled` is done with here.
        if (!shape.inside) std::swap(base, filled);
    }

    Pixels Finish() { return {width, height, std::move(colours)}; }

private:
    // Without the points that are too near to the one before to be told apart.
    Points OnPixels(const Points& path) const {
        Points points;
        for (const Vector2 point : path) {
            // The area's upper left corner becomes (0, 0). With an area from -50 to 50 and a zoom
            // of 2, (0, 45) lands on (100, 10).
            const Vector2 pixel{(point.x - picture.area.x) * zoom,
                                (picture.area.y + picture.area.height - point.y) * zoom};
            // Measured from the last point kept, so that many tiny steps still add up to a new
            // one. The first point stays, so a path does not become empty here.
            if (points.empty() || Distance(points.back(), pixel) > 0.8f) points.push_back(pixel);
        }
        return points;
    }

    void Lay(const Coverage& coverage, Colour colour) {
        const std::uint32_t pixel = ToPixel(colour.WithAlpha(1));
        const float opacity = std::clamp(colour.a, 0.0f, 1.0f);
        for (const Coverage::Run& run : coverage.Runs()) {
            const auto alpha = static_cast<std::uint32_t>(static_cast<float>(run.share) * opacity + 0.5f);
            if (alpha == 0) continue;
            std::uint32_t* at = &colours[static_cast<std::size_t>(run.y * width + run.from)];
            std::uint32_t* const end = at + (run.to - run.from);
            if (alpha == Coverage::whole) at = std::fill_n(at, end - at, pixel);
            while (at != end) {  // what lies under it is mostly of one colour
                const std::uint32_t under = *at, mixed = Over(under, pixel, alpha);
                while (at != end && *at == under) *at++ = mixed;
            }
        }
    }

    const Picture& picture;
    // The order of these fields matters: the size is worked out from the zoom, and the colours and
    // coverages from the size.
    const float zoom;
    const int width, height;
    std::vector<std::uint32_t> colours;
    Coverage filled{width, height}, around{width, height}, visible{width, height};  // of the shape at hand
    Coverage base{width, height};  // of the latest shape that is no detail
};

const ContentCheck picturesCanBeDrawn([](std::vector<std::string>& problems) {
    for (const Ref<Picture> picture : Content::All<Picture>()) {
        const auto report = [&](const std::string& what) {
            problems.push_back("pictures/" + picture->recordName + ": " + what);
        };
        if (picture->area.width <= 0 || picture->area.height <= 0) report("the area has no size");
        if (picture->unit <= 0) report("unit must be above 0");
        // `Rasterise` adds the shapes of the base, but does not go on to the base's own base.
        if (picture->base && picture->base->base) report("the base of a base is not looked at");
        for (std::size_t i = 0; i < picture->shapes.size(); ++i) {
            const PictureShape& shape = picture->shapes[i];
            const std::string name = "shapes[" + std::to_string(i) + "]";
            if (!shape.circle.empty() && shape.circle.size() != 3 && shape.circle.size() != 4)
                report(name + ".circle: takes [x, y, radius], or [x, y, radius across, radius up]");
            else if (PathOf(shape).empty())
                report(name + ": is neither a circle, a box, a polygon, a curve nor a line");
        }
    }
});

}  // namespace

Pixels Picture::Rasterise(float pixelsPerUnit) const {
    // The sheet has this picture's area, outline and shade, so the base's shapes take these too
    // unless they bring their own.
    Sheet sheet(*this, pixelsPerUnit);
    const auto add = [&](const PictureShape& shape) {
        Points path = PathOf(shape);
        if (path.empty()) return;
        sheet.Add(shape, path);
        if (!shape.mirrored) return;
        // Mirrors the path after its turn, so a shape that leans left leans right on the other
        // side.
        for (Vector2& point : path) point.x = -point.x;
        sheet.Add(shape, std::move(path));
    };
    if (base) std::for_each(base->shapes.begin(), base->shapes.end(), add);
    std::for_each(shapes.begin(), shapes.end(), add);
    return sheet.Finish();
}

}  // namespace engine
