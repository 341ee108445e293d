/*
 * Turns lines, polygons, boxes and rings into points for FillPolygon and FillBand. A band is a row
 * of point pairs, one on each side. Points are worked out in the space last set by In, and only
 * the step count of round corners looks at the size in pixels. `path` and `band` are reused from
 * shape to shape, so their contents hold only until the next one is drawn.
 */
#include "engine/render/Painter.h"

#include "engine/core/SceneObject.h"

#include <algorithm>
#include <array>

namespace engine {

namespace {

// This also bounds the table of QuarterTurn and the points that DrawBox makes room for.
constexpr int mostCornerSteps = 8;

// So many that no step is half a pixel off the circle. The tiniest corners, as in the bar over a unit's head, lack
// less than a pixel, and are nearer to square than to cut.
int CornerSteps(float radiusInPixels) {
    // Written this way round, a radius that is not a number gives a square corner too.
    if (!(radiusInPixels > 2.1f)) return 0;
    // A radius of 9 pixels gives 4 steps; from about 35 on it stays at 8.
    return static_cast<int>(std::clamp(1.35f * std::sqrt(radiusInPixels), 2.0f, float{mostCornerSteps}));
}

// The directions from the x axis to the y axis.
const std::vector<Vector2>& QuarterTurn(int steps) {
    // Built once, with one list for each number of steps. List 0 has a single direction, which a
    // square corner multiplies by 0.
    static const auto all = [] {
        std::array<std::vector<Vector2>, mostCornerSteps + 1> turns{{{{1, 0}}}};
        for (int count = 1; count <= mostCornerSteps; ++count)
            for (int i = 0; i <= count; ++i)
                turns[count].push_back(Rotated({1, 0}, 90 * static_cast<float>(i) / static_cast<float>(count)));
        return turns;
    }();
    return all[steps];
}

// The edge of a box with round corners, or a line that keeps a distance from it: outside above 0, inside below.
class BoxEdge {
public:
    BoxEdge(Rect area, float corner, int steps, float distance) : turn(QuarterTurn(steps)), centre(area.Centre()) {
        // The corner's circle keeps its middle at any distance until the radius reaches 0. A box
        // 10 wide with corner 3 has a reach of 2, both at distance 0 and at distance 1, where the
        // radius is 4.
        radius = steps > 0 ? std::max(0.0f, corner + distance) : 0;
        // The limit of 0 keeps a line far inside from turning inside out.
        reach = {std::max(0.0f, area.width / 2 + distance - radius),
                 std::max(0.0f, area.height / 2 + distance - radius)};
    }
    // Against the clock, into every `stride`th place; gives the number of points.
    std::size_t Write(Vector2* points, std::size_t stride) const {
        const std::size_t count = turn.size();
        // One quarter is mirrored into all four. The second and fourth are written backwards so
        // that the points go round in order: with two directions, the places are 0 and 1, 3 and 2,
        // 4 and 5, 7 and 6.
        for (std::size_t i = 0; i < count; ++i) {
            const Vector2 way = reach + turn[i] * radius;
            points[i * stride] = centre + way;
            points[(2 * count - 1 - i) * stride] = centre + Vector2{-way.x, way.y};
            points[(2 * count + i) * stride] = centre - way;
            points[(4 * count - 1 - i) * stride] = centre + Vector2{way.x, -way.y};
        }
        return 4 * count;
    }

private:
    const std::vector<Vector2>& turn;
    Vector2 centre, reach;  // from there to the middle of the upper right corner's circle
    float radius;
};

}  // namespace

void Painter::In(Vector2 newPosition, float rotation, Vector2 newScale) {
    position = newPosition;
    scale = newScale;
    // Without rotation the values are exact, and the functions are spared.
    cosine = rotation == 0 ? 1 : std::cos(rotation * degreesToRadians);
    sine = rotation == 0 ? 0 : std::sin(rotation * degreesToRadians);
}

void Painter::In(const SceneObject& object) { In(object.Position(), object.Rotation(), object.Scale()); }

// The larger scale decides, so that a stretched shape gets enough steps.
float Painter::PixelsPerUnit() const { return zoom * std::max(std::abs(scale.x), std::abs(scale.y)); }

void Painter::DrawLine(std::span<const Vector2> points, const LineStyle& style) {
    // Points that all but coincide have no direction between them.
    const float nearest = std::max(style.startWidth, style.endWidth) / 50;
    path.clear();
    for (const Vector2 point : points)
        if (path.empty() || Distance(path.back(), point) > nearest) path.push_back(point);
    const bool closed = style.closed && path.size() > 2;
    // A closed line that repeats its first point at the end would have a part without length
    // there.
    if (closed && Distance(path.front(), path.back()) <= nearest) path.pop_back();
    const int count = static_cast<int>(path.size());
    if (count < 2) return;

    band.clear();
    std::vector<Colour> colours;
    const bool isShaded = style.startColour != style.endColour;
    // A closed line comes back to its first point, whose pair is added once more to close the
    // band.
    const int steps = closed ? count : count - 1;
    for (int i = 0; i <= steps; ++i) {
        const int at = i % count;
        // At an open end the point is taken from itself, which leaves the direction of its one
        // neighbour to decide.
        const Vector2 in = (path[at] - path[closed || i > 0 ? (at + count - 1) % count : at]).Normalized();
        const Vector2 out = (path[closed || i < steps ? (at + 1) % count : at] - path[at]).Normalized();
        const Vector2 along = (in + out).Normalized(), normal{-along.y, along.x};
        // Corners keep the width; very sharp ones are cut.
        const float bend = std::max(0.4f, Dot(along, in == Vector2{} ? out : in));
        // Goes by the number of points, not by length, so uneven spacing shows in width and
        // colour.
        const float share = static_cast<float>(i) / static_cast<float>(steps);
        // At a right angle `bend` is about 0.71, so a width of 2 reaches 1.41 to each side instead
        // of 1. The limit of 0.4 allows at most 2.5 times the half width.
        const Vector2 offset = normal * (Lerp(style.startWidth, style.endWidth, share) / 2 / bend);
        band.insert(band.end(), {path[at] + offset, path[at] - offset});
        // Two equal colours, one for each point of the pair.
        if (isShaded) colours.insert(colours.end(), 2, Lerp(style.startColour, style.endColour, share));
    }
    FillBand(band, isShaded ? std::span<const Colour>(colours) : std::span(&style.startColour, 1));
}

void Painter::DrawPolygon(std::span<const Vector2> points, Colour fill, const Outline& outline) {
    if (points.size() > 2 && fill.a > 0) FillPolygon(points, fill);
    if (outline.width > 0) DrawLine(points, {outline.width, outline.width, outline.colour, outline.colour, true});
}

void Painter::DrawBox(Rect area, float radius, Colour fill, const Outline& outline) {
    // A negative size is turned round: x = 5 with width -3 becomes x = 2 with width 3.
    if (area.width < 0) area = {area.x + area.width, area.y, -area.width, area.height};
    if (area.height < 0) area = {area.x, area.y + area.height, area.width, -area.height};
    radius = std::min({radius, area.width / 2, area.height / 2});
    const float overhang = std::max(0.0f, outline.width / 2);
    const float pixels = PixelsPerUnit();
    const auto stepsAt = [&](float distance) { return radius > 0 ? CornerSteps((radius + distance) * pixels) : 0; };
    // A pair for each point round the box, and the first pair again: 2 * 4 * 9 + 2 = 74.
    constexpr std::size_t mostPoints = 2 * 4 * (mostCornerSteps + 1) + 2;
    if (band.size() < mostPoints) band.resize(mostPoints);
    const auto fillWithin = [&](float distance, Colour colour) {
        FillPolygon({band.data(), BoxEdge(area, radius, stepsAt(distance), distance).Write(band.data(), 1)}, colour);
    };
    // When all is opaque, the fill can simply cover the middle of a larger box in the outline's
    // colour. Otherwise that colour would show through, and the outline needs a band of its own.
    if (overhang > 0 && std::min({fill.a, outline.colour.a, opacity}) >= 1) {  // half the triangles
        fillWithin(overhang, outline.colour);
        return fillWithin(-overhang, fill);
    }
    if (fill.a > 0) fillWithin(0, fill);
    if (overhang == 0) return;
    const std::size_t count = BoxEdge(area, radius, stepsAt(overhang), overhang).Write(&band[0], 2);
    // Uses the steps of the outer edge for the inner one too; the points only pair up if both have
    // the same number.
    BoxEdge(area, radius, stepsAt(overhang), -overhang).Write(&band[1], 2);
    // The first pair again closes the band.
    std::copy_n(band.data(), 2, &band[2 * count]);
    FillBand({band.data(), 2 * count + 2}, {&outline.colour, 1});
}

void Painter::DrawCircle(Vector2 centre, float radius, Colour fill, const Outline& outline) {
    DrawRing(centre, 0, radius, 0, 360, fill, outline);
}

void Painter::DrawRing(Vector2 centre, float inner, float outer, float from, float to, Colour fill,
                       const Outline& outline) {
    // More than a full turn counts as one.
    const float angle = std::min(std::abs(to - from), 360.0f);
    if (!(angle > 0) || outer <= 0) return;
    // One step for every 6 degrees: a full turn has 60, a quarter 15.
    const int steps = std::max(2, static_cast<int>(angle / 6));
    const float step = (to > from ? angle : -angle) / static_cast<float>(steps);
    std::vector<Vector2> points(2 * static_cast<std::size_t>(steps + 1));  // along the outer edge, and back inside
    band.clear();
    for (int i = 0; i <= steps; ++i) {
        const Vector2 way = Rotated({1, 0}, from + step * static_cast<float>(i));
        const Vector2 outside = centre + way * outer, inside = centre + way * inner;
        band.insert(band.end(), {outside, inside});
        points[i] = outside;
        // The inner edge fills the second half from the back, so the whole list runs round the
        // shape as one outline.
        points[points.size() - 1 - i] = inside;
    }
    if (fill.a > 0) FillBand(band, {&fill, 1});
    if (outline.width <= 0) return;

    const LineStyle line{outline.width, outline.width, outline.colour, outline.colour, true};
    // A full ring has two separate edges; as one outline, it would show a line across where they
    // join.
    if (angle < 360) return DrawLine(points, line);
    const auto middle = points.begin() + steps + 1;
    // The last point of each circle falls on its first, and DrawLine drops it.
    DrawLine({points.begin(), middle}, line);
    if (inner > 0) DrawLine({middle, points.end()}, line);
}

}  // namespace engine
