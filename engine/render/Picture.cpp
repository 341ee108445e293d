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
    Vector2 low = path[0], high = path[0];
    for (const Vector2 point : path) {
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    const Vector2 middle = (low + high) / 2;
    for (Vector2& point : path) point = middle + Rotated(point - middle, shape.turn);
    return path;
}

// Pixels while shapes are laid over each other; colours are multiplied with alpha.
class Sheet {
public:
    Sheet(const Picture& picture, float pixelsPerUnit)
        : picture(picture), zoom(pixelsPerUnit),
          width(std::max(1, static_cast<int>(std::ceil(picture.area.width * zoom)))),
          height(std::max(1, static_cast<int>(std::ceil(picture.area.height * zoom)))),
          colours(static_cast<std::size_t>(width * height), Colour{0, 0, 0, 0}), base(width, height) {
        base.Finish();
    }

    void Add(const PictureShape& shape, Points path) {
        const bool isLine = !shape.line.empty();
        path = OnPixels(path);
        Coverage filled(width, height);
        if (isLine) filled.AddStroke(path, shape.width * zoom, false);
        else filled.Add(path);
        filled.Finish();
        if (shape.soft > 0) filled.Soften(std::max(1, static_cast<int>(shape.soft * zoom / 3)));

        const float outline = shape.inside || shape.soft > 0 ? 0 : shape.outline.value_or(picture.outline);
        if (outline > 0) {
            Coverage around(width, height);
            if (!isLine) around.Add(path);
            around.AddStroke(path, ((isLine ? shape.width : 0) + outline * 2) * zoom, !isLine);
            around.Finish();
            Lay(around.Covered(), ink, [&](int x, int y) { return around.At(x, y); });
        }
        const auto visible = [&](int x, int y) { return filled.At(x, y) * (shape.inside ? base.At(x, y) : 1); };
        Lay(filled.Covered(), shape.colour, visible);

        const float shade = shape.soft > 0 ? 0 : shape.shade.value_or(shape.inside || isLine ? 0 : picture.shade);
        if (const int way = static_cast<int>(std::lround(shade * zoom)); way > 0) {
            const Colour& light = shape.colour;
            const Colour dark{light.r * 0.8f, light.g * 0.7f, light.b * 0.8f, light.a};
            Lay(filled.Covered(), dark,
                [&](int x, int y) { return visible(x, y) * (1 - filled.At(x + way, y + way)); });
        }
        if (!shape.inside) base = std::move(filled);
    }

    Pixels Finish() const {
        Pixels pixels{width, height, {}};
        pixels.colours.reserve(colours.size());
        for (const Colour& colour : colours) {
            // Where nothing is, the ink stands ready for whoever mixes neighbouring pixels.
            const Colour plain =
                colour.a > 0 ? Colour{colour.r / colour.a, colour.g / colour.a, colour.b / colour.a} : ink;
            const auto byte = [](float channel) {
                return static_cast<std::uint32_t>(std::clamp(channel, 0.0f, 1.0f) * 255 + 0.5f);
            };
            pixels.colours.push_back(byte(plain.r) | byte(plain.g) << 8 | byte(plain.b) << 16 | byte(colour.a) << 24);
        }
        return pixels;
    }

private:
    // Without the points that are too near to the one before to be told apart.
    Points OnPixels(const Points& path) const {
        Points points;
        for (const Vector2 point : path) {
            const Vector2 pixel{(point.x - picture.area.x) * zoom,
                                (picture.area.y + picture.area.height - point.y) * zoom};
            if (points.empty() || Distance(points.back(), pixel) > 0.8f) points.push_back(pixel);
        }
        return points;
    }

    template <class Share>
    void Lay(const Coverage::Box& box, const Colour& colour, Share share) {
        for (int y = box.top; y < box.bottom; ++y) {
            for (int x = box.left; x < box.right; ++x) {
                const float alpha = std::min(share(x, y), 1.0f) * colour.a;
                if (alpha <= 0) continue;
                Colour& under = colours[static_cast<std::size_t>(y * width + x)];
                under = {colour.r * alpha + under.r * (1 - alpha), colour.g * alpha + under.g * (1 - alpha),
                         colour.b * alpha + under.b * (1 - alpha), alpha + under.a * (1 - alpha)};
            }
        }
    }

    const Picture& picture;
    const float zoom;
    const int width, height;
    std::vector<Colour> colours;
    Coverage base;  // of the latest shape that is no detail
};

const ContentCheck picturesCanBeDrawn([](std::vector<std::string>& problems) {
    for (const Ref<Picture> picture : Content::All<Picture>()) {
        const auto report = [&](const std::string& what) {
            problems.push_back("pictures/" + picture->recordName + ": " + what);
        };
        if (picture->area.width <= 0 || picture->area.height <= 0) report("the area has no size");
        if (picture->unit <= 0) report("unit must be above 0");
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
    Sheet sheet(*this, pixelsPerUnit);
    const auto add = [&](const PictureShape& shape) {
        Points path = PathOf(shape);
        if (path.empty()) return;
        sheet.Add(shape, path);
        if (!shape.mirrored) return;
        for (Vector2& point : path) point.x = -point.x;
        sheet.Add(shape, std::move(path));
    };
    if (base) std::for_each(base->shapes.begin(), base->shapes.end(), add);
    std::for_each(shapes.begin(), shapes.end(), add);
    return sheet.Finish();
}

}  // namespace engine
