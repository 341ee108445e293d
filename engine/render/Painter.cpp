#include "engine/render/Painter.h"

#include "engine/core/SceneObject.h"

#include <vector>

namespace engine {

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

namespace {
void AddArc(std::vector<Vector2>& points, Vector2 centre, float radius, float from, float to) {
    const int steps = std::max(2, static_cast<int>(std::abs(to - from) / 6));
    for (int i = 0; i <= steps; ++i) {
        const float angle = (from + (to - from) * static_cast<float>(i) / static_cast<float>(steps)) * degreesToRadians;
        points.push_back(centre + Vector2{std::cos(angle), std::sin(angle)} * radius);
    }
}
}  // namespace

void Painter::DrawBox(Rect area, float radius, Colour fill, const Outline& outline) {
    radius = std::min({radius, area.width / 2, area.height / 2});
    const float left = area.x + radius, right = area.x + area.width - radius;
    const float bottom = area.y + radius, top = area.y + area.height - radius;
    if (radius <= 0) {
        const Vector2 corners[] = {{left, bottom}, {right, bottom}, {right, top}, {left, top}};
        return DrawPolygon(corners, fill, outline);
    }
    std::vector<Vector2> points;
    AddArc(points, {right, top}, radius, 0, 90);
    AddArc(points, {left, top}, radius, 90, 180);
    AddArc(points, {left, bottom}, radius, 180, 270);
    AddArc(points, {right, bottom}, radius, 270, 360);
    DrawPolygon(points, fill, outline);
}

void Painter::DrawCircle(Vector2 centre, float radius, Colour fill, const Outline& outline) {
    DrawRing(centre, 0, radius, 0, 360, fill, outline);
}

void Painter::DrawRing(Vector2 centre, float innerRadius, float outerRadius, float fromAngle, float toAngle, Colour fill,
                       const Outline& outline) {
    std::vector<Vector2> points;
    AddArc(points, centre, outerRadius, fromAngle, toAngle);
    if (innerRadius > 0) AddArc(points, centre, innerRadius, toAngle, fromAngle);
    else if (toAngle - fromAngle < 360) points.push_back(centre);
    DrawPolygon(points, fill, outline);
}

Vector2 Painter::MeasureText(std::string_view text, const TextStyle& style, float) {
    return {static_cast<float>(text.size()) * style.size * 0.6f, style.size * style.lineHeight};
}

}  // namespace engine
