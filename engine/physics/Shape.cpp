/*
 * Tests circles and polygons against each other, against points and against rays, with plain
 * arithmetic on the outline. Polygons need not be cut up, since the tests work edge by edge
 * through AnyEdge, which also closes the outline. Two shapes overlap when one holds a point of the
 * other or their outlines meet. A ray takes the nearest crossing within its length.
 */
#include "engine/physics/Shape.h"

#include <algorithm>

namespace engine {

namespace {

// Above 0 when b points to the left of a, below 0 to the right, 0 when they are parallel.
float Cross(Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; }

struct Edge {
    Vector2 from, to;

    Box Bounds() const {
        return {{std::min(from.x, to.x), std::min(from.y, to.y)}, {std::max(from.x, to.x), std::max(from.y, to.y)}};
    }
    float SquaredDistance(Vector2 point) const {
        const Vector2 way = to - from;
        const float length = way.SquaredLength();
        // How far along the edge the nearest point lies, held to its ends. For the edge (0, 0) to
        // (4, 0) and the point (5, 3) it is 20 / 16, cut to 1, so the squared distance is taken
        // from (4, 0): 10. An edge without length is treated as its first end.
        const float share = length > 0 ? std::clamp(Dot(point - from, way) / length, 0.0f, 1.0f) : 0;
        return (from + way * share - point).SquaredLength();
    }
    // The ends of each edge lie on different sides of the other one, or on it.
    bool Meets(const Edge& other) const {
        const auto parts = [](const Edge& edge, const Edge& ends) {
            const Vector2 way = edge.to - edge.from;
            return Cross(way, ends.from - edge.from) * Cross(way, ends.to - edge.from) <= 0;
        };
        // The bounds are needed for edges on one line, where each product is 0: (0, 0) to (1, 0)
        // and (2, 0) to (3, 0) would otherwise meet.
        return Bounds().Overlaps(other.Bounds()) && parts(*this, other) && parts(other, *this);
    }
};

template <class Test>
bool AnyEdge(const std::vector<Vector2>& corners, Test test) {
    for (std::size_t i = 0; i < corners.size(); ++i)
        if (test(Edge{corners[i], corners[i + 1 < corners.size() ? i + 1 : 0]})) return true;
    return false;
}

// The centre test finds a circle deep inside the polygon, the edge test one that reaches the
// outline or surrounds it.
bool CircleMeetsPolygon(const Shape& circle, const Shape& polygon) {
    const float reach = circle.radius * circle.radius;
    return polygon.Contains(circle.centre) ||
           AnyEdge(polygon.corners, [&](const Edge& edge) { return edge.SquaredDistance(circle.centre) <= reach; });
}

}  // namespace

Box Shape::Bounds() const {
    if (corners.empty()) return {centre - Vector2{radius, radius}, centre + Vector2{radius, radius}};
    Box box{corners[0], corners[0]};
    for (const Vector2 corner : corners) {
        box.low = {std::min(box.low.x, corner.x), std::min(box.low.y, corner.y)};
        box.high = {std::max(box.high.x, corner.x), std::max(box.high.y, corner.y)};
    }
    return box;
}

bool Shape::Contains(Vector2 point) const {
    if (corners.empty()) return (point - centre).SquaredLength() <= radius * radius;
    // Inside, a line to the right crosses the outline an odd number of times.
    bool inside = false;
    AnyEdge(corners, [&](const Edge& edge) {
        // An end at exactly the point's height counts as below, so a corner that the outline
        // passes through counts once, not twice. Level edges are skipped, which also keeps the
        // division below from being by 0.
        if ((edge.from.y > point.y) != (edge.to.y > point.y)) {
            const float share = (point.y - edge.from.y) / (edge.to.y - edge.from.y);
            if (point.x < edge.from.x + (edge.to.x - edge.from.x) * share) inside = !inside;
        }
        // False, so that all edges are counted.
        return false;
    });
    return inside;
}

bool Shape::Overlaps(const Shape& other) const {
    if (corners.empty() && other.corners.empty()) {
        const float reach = radius + other.radius;
        return (centre - other.centre).SquaredLength() <= reach * reach;
    }
    if (corners.empty()) return CircleMeetsPolygon(*this, other);
    if (other.corners.empty()) return CircleMeetsPolygon(other, *this);
    // One corner of each is enough: if the outlines do not meet, a polygon lies wholly inside the
    // other or wholly outside.
    return Contains(other.corners[0]) || other.Contains(corners[0]) || AnyEdge(corners, [&](const Edge& mine) {
               return AnyEdge(other.corners, [&](const Edge& theirs) { return mine.Meets(theirs); });
           });
}

std::optional<float> Shape::MetBy(Vector2 origin, Vector2 direction, float length) const {
    if (Contains(origin)) return 0.0f;
    // A ray without direction can meet only what holds its origin, and that has just been ruled
    // out.
    if (direction == Vector2{}) return {};
    std::optional<float> nearest;
    const auto meet = [&](float distance) {
        if (distance >= 0 && distance <= length && (!nearest || distance < *nearest)) nearest = distance;
    };
    if (corners.empty()) {
        const Vector2 way = centre - origin;
        // The distance along the ray to the point nearest the centre, and how far to the side the
        // centre lies.
        const float along = Dot(way, direction), aside = Cross(way, direction);
        // Half the chord is taken off to get the near side: a centre 5 ahead and 3 aside with
        // radius 5 is met at 5 - 4 = 1. A circle behind the origin gives a distance below 0, which
        // meet drops.
        if (std::abs(aside) <= radius) meet(along - std::sqrt(radius * radius - aside * aside));
        return nearest;
    }
    AnyEdge(corners, [&](const Edge& edge) {
        const Vector2 way = edge.to - edge.from, start = edge.from - origin;
        const float slant = Cross(direction, way);
        if (slant == 0) return false;  // side by side: the neighbouring edges meet the ray
        // Where ray and edge cross, as a share of the edge, and below as a distance on the ray.
        // From (0, 0) along (1, 0), the edge (3, -1) to (3, 1) has slant 2, share 1 / 2 and
        // distance 6 / 2 = 3.
        const float share = Cross(start, direction) / slant;
        if (share >= 0 && share <= 1) meet(Cross(start, way) / slant);
        return false;
    });
    return nearest;
}

}  // namespace engine
