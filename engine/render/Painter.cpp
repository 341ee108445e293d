#include "engine/render/Painter.h"

#include "engine/core/SceneObject.h"

#include <algorithm>

namespace engine {

namespace {

float Cross(Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; }

void AddArc(std::vector<Vector2>& points, Vector2 centre, float radius, float from, float to, int steps) {
    for (int i = 0; i <= steps; ++i) {
        const float angle = (from + (to - from) * static_cast<float>(i) / static_cast<float>(steps)) * degreesToRadians;
        points.push_back(centre + Vector2{std::cos(angle), std::sin(angle)} * radius);
    }
}

bool IsInside(Vector2 a, Vector2 b, Vector2 c, Vector2 point) {
    return Cross(b - a, point - a) >= 0 && Cross(c - b, point - b) >= 0 && Cross(a - c, point - c) >= 0;
}

// Cuts off one ear after the other.
std::vector<int> Triangulate(std::span<const Vector2> points) {
    const int count = static_cast<int>(points.size());
    float area = 0;
    for (int i = 0; i < count; ++i) area += Cross(points[i], points[(i + 1) % count]);
    std::vector<int> left(static_cast<std::size_t>(count));
    for (int i = 0; i < count; ++i) left[i] = area >= 0 ? i : count - 1 - i;

    std::vector<int> triangles;
    std::size_t at = 0, misses = 0;
    while (left.size() > 2 && misses <= left.size()) {
        const std::size_t size = left.size();
        const int before = left[(at + size - 1) % size], tip = left[at % size], after = left[(at + 1) % size];
        const Vector2 a = points[before], b = points[tip], c = points[after];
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
        misses = 0;
    }
    return triangles;
}

}  // namespace

void Painter::In(Vector2 newPosition, float rotation, Vector2 newScale) {
    position = newPosition;
    scale = newScale;
    cosine = std::cos(rotation * degreesToRadians);
    sine = std::sin(rotation * degreesToRadians);
}

void Painter::In(const SceneObject& object) { In(object.Position(), object.Rotation(), object.Scale()); }

Vector2 Painter::ToWorld(Vector2 point) const {
    const Vector2 scaled{point.x * scale.x, point.y * scale.y};
    return position + Vector2{scaled.x * cosine - scaled.y * sine, scaled.x * sine + scaled.y * cosine};
}

void Painter::DrawLine(std::span<const Vector2> points, const LineStyle& style) {
    // Points that all but coincide have no direction between them.
    const float nearest = std::max(style.startWidth, style.endWidth) / 50;
    std::vector<Vector2> path;
    for (const Vector2 point : points)
        if (path.empty() || Distance(path.back(), point) > nearest) path.push_back(point);
    const bool closed = style.closed && path.size() > 2;
    if (closed && Distance(path.front(), path.back()) <= nearest) path.pop_back();
    const int count = static_cast<int>(path.size());
    if (count < 2) return;

    std::vector<Vector2> edges;
    std::vector<Colour> colours;
    std::vector<int> indices;
    const int steps = closed ? count : count - 1;
    for (int i = 0; i <= steps; ++i) {
        const int at = i % count;
        const Vector2 in = (path[at] - path[closed || i > 0 ? (at + count - 1) % count : at]).Normalized();
        const Vector2 out = (path[closed || i < steps ? (at + 1) % count : at] - path[at]).Normalized();
        const Vector2 along = (in + out).Normalized(), normal{-along.y, along.x};
        // Corners keep the width; very sharp ones are cut.
        const float bend = std::max(0.4f, Dot(along, in == Vector2{} ? out : in));
        const float share = static_cast<float>(i) / static_cast<float>(steps);
        const Vector2 offset = normal * (Lerp(style.startWidth, style.endWidth, share) / 2 / bend);
        edges.insert(edges.end(), {path[at] + offset, path[at] - offset});
        colours.insert(colours.end(), 2, Lerp(style.startColour, style.endColour, share));
        const int next = 2 * i;
        if (i < steps) indices.insert(indices.end(), {next, next + 1, next + 2, next + 1, next + 3, next + 2});
    }
    Fill(edges, indices, colours);
}

void Painter::DrawPolygon(std::span<const Vector2> points, Colour fill, const Outline& outline) {
    if (points.size() > 2 && fill.a > 0) Fill(points, Triangulate(points), {&fill, 1});
    if (outline.width > 0) DrawLine(points, {outline.width, outline.width, outline.colour, outline.colour, true});
}

void Painter::DrawBox(Rect area, float radius, Colour fill, const Outline& outline) {
    radius = std::max(0.0f, std::min({radius, area.width / 2, area.height / 2}));
    const float left = area.x + radius, right = area.x + area.width - radius;
    const float bottom = area.y + radius, top = area.y + area.height - radius;
    const int steps = radius > 0 ? 8 : 0;
    std::vector<Vector2> points;
    if (steps) {
        AddArc(points, {right, top}, radius, 0, 90, steps);
        AddArc(points, {left, top}, radius, 90, 180, steps);
        AddArc(points, {left, bottom}, radius, 180, 270, steps);
        AddArc(points, {right, bottom}, radius, 270, 360, steps);
    } else {
        points = {{right, top}, {left, top}, {left, bottom}, {right, bottom}};
    }
    // It has no dents, so a fan does.
    std::vector<int> fan;
    for (int i = 2; i < static_cast<int>(points.size()); ++i) fan.insert(fan.end(), {0, i - 1, i});
    if (fill.a > 0) Fill(points, fan, {&fill, 1});
    DrawPolygon(points, fill.WithAlpha(0), outline);
}

void Painter::DrawCircle(Vector2 centre, float radius, Colour fill, const Outline& outline) {
    DrawRing(centre, 0, radius, 0, 360, fill, outline);
}

void Painter::DrawRing(Vector2 centre, float inner, float outer, float from, float to, Colour fill,
                       const Outline& outline) {
    const float angle = std::min(std::abs(to - from), 360.0f);
    if (angle <= 0 || outer <= 0) return;
    to = to > from ? from + angle : from - angle;
    const int steps = std::max(2, static_cast<int>(angle / 6));
    std::vector<Vector2> points;
    AddArc(points, centre, outer, from, to, steps);
    AddArc(points, centre, inner, from, to, steps);
    std::vector<int> indices;
    for (int i = 0; i < steps; ++i) {
        const int below = i + steps + 1;
        indices.insert(indices.end(), {i, i + 1, below, i + 1, below + 1, below});
    }
    if (fill.a > 0) Fill(points, indices, {&fill, 1});
    if (outline.width <= 0) return;

    const LineStyle line{outline.width, outline.width, outline.colour, outline.colour, true};
    const auto middle = points.begin() + steps + 1;
    if (angle == 360) {
        DrawLine({points.begin(), middle}, line);
        if (inner > 0) DrawLine({middle, points.end()}, line);
    } else {
        std::reverse(middle, points.end());
        DrawLine(points, line);
    }
}

}  // namespace engine
