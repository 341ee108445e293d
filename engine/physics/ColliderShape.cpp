/*
 * Turns circles and outlines into Box2D shapes at world coordinates and answers overlap and ray
 * questions with them. An outline is put counter-clockwise and cut, corner by corner, into convex
 * pieces, because a b2PolygonShape holds only a convex polygon of at most b2_maxPolygonVertices
 * corners. If no piece is thick enough to keep, the circle stands in with radius 0. Both questions
 * go through AnyPart, so they need not know which form the shape has.
 */
#include "engine/physics/ColliderShape.h"

#include <box2d/b2_collision.h>

#include <algorithm>

namespace engine {

namespace {

constexpr float thinnest = 0.001f;
const b2Transform inPlace(b2Vec2(0, 0), b2Rot(0));

b2Vec2 ToBox2D(Vector2 vector) { return {vector.x, vector.y}; }

// Twice the area of a triangle; below 0 when its corners go round with the clock.
float Turn(Vector2 a, Vector2 b, Vector2 c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); }

// A fan of triangles from the first corner. Those that lie outside a hollow outline count negative
// and cancel out; fewer than three corners give 0.
float TwiceTheArea(const std::vector<Vector2>& corners) {
    float area = 0;
    for (std::size_t i = 2; i < corners.size(); ++i) area += Turn(corners[0], corners[i - 1], corners[i]);
    return area;
}

// Can this one of counter-clockwise corners be cut off? It points outwards, and no other one lies in its triangle.
bool IsEar(const std::vector<Vector2>& corners, std::size_t at) {
    const std::size_t count = corners.size();
    const Vector2 a = corners[(at + count - 1) % count], b = corners[at], c = corners[(at + 1) % count];
    // A straight corner also counts, so that it can be cut off. Corners are compared by value, so
    // that a second one at the same place as a, b or c does not block the ear.
    return Turn(a, b, c) >= 0 && std::none_of(corners.begin(), corners.end(), [&](Vector2 other) {
               return other != a && other != b && other != c && Turn(a, b, other) >= 0 && Turn(b, c, other) >= 0 &&
                      Turn(c, a, other) >= 0;
           });
}

bool IsConvex(const std::vector<Vector2>& corners) {
    for (std::size_t i = 0, count = corners.size(); i < count; ++i)
        if (Turn(corners[i], corners[(i + 1) % count], corners[(i + 2) % count]) < 0) return false;
    return true;
}

}  // namespace

template <class Test>
bool ColliderShape::AnyPart(Test test) const {
    // A test that returns false throughout is shown each piece, which MetBy relies on.
    return pieces.empty() ? test(circle) : std::any_of(pieces.begin(), pieces.end(), test);
}

ColliderShape::ColliderShape(Vector2 centre, float radius)
    : bounds{centre - Vector2{radius, radius}, centre + Vector2{radius, radius}} {
    circle.m_p = ToBox2D(centre);
    circle.m_radius = radius;
}

ColliderShape::ColliderShape(const std::vector<Vector2>& corners) {
    bounds = {corners[0], corners[0]};
    for (const Vector2 corner : corners) {
        bounds.low = {std::min(bounds.low.x, corner.x), std::min(bounds.low.y, corner.y)};
        bounds.high = {std::max(bounds.high.x, corner.x), std::max(bounds.high.y, corner.y)};
    }
    // Set even when pieces follow: with its radius still 0 it is the point that is left if
    // AddPiece keeps nothing.
    circle.m_p = ToBox2D((bounds.low + bounds.high) / 2);

    std::vector<Vector2> rest = corners;
    if (TwiceTheArea(rest) < 0) std::reverse(rest.begin(), rest.end());
    // Each round takes away one corner, so it ends. If no ear is found, the search stops at the
    // last corner and that one is cut. One or two corners have no turn below 0 and pass as convex.
    while (rest.size() > b2_maxPolygonVertices || !IsConvex(rest)) {
        std::size_t ear = 0;
        while (ear + 1 < rest.size() && !IsEar(rest, ear)) ++ear;
        const std::size_t count = rest.size();
        AddPiece({rest[(ear + count - 1) % count], rest[ear], rest[(ear + 1) % count]});
        rest.erase(rest.begin() + static_cast<std::ptrdiff_t>(ear));
    }
    AddPiece(rest);
}

void ColliderShape::AddPiece(const std::vector<Vector2>& corners) {
    float reach = 0;
    for (const Vector2 corner : corners) reach = std::max(reach, Distance(corners[0], corner));
    // Twice the area over the reach measures thickness: a strip 1 by 0.002 has 0.004 against about
    // 0.002 and is kept, one of 1 by 0.0005 has 0.001 and is dropped. Written with a negation so
    // that NaN is dropped too.
    if (!(TwiceTheArea(corners) > 2 * thinnest * reach)) return;
    // Not by its own Set, which ends the program when three corners lie in one line but for rounding.
    b2PolygonShape& piece = pieces.emplace_back();
    piece.m_radius = 0;  // no skin: that is for resting bodies
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const Vector2 edge = corners[(i + 1) % corners.size()] - corners[i];
        piece.m_vertices[i] = ToBox2D(corners[i]);
        // The edge turned a quarter clockwise, which points outwards only because the corners run
        // counter-clockwise: a bottom edge (1, 0) gives (0, -1).
        piece.m_normals[i] = ToBox2D(Vector2{edge.y, -edge.x}.Normalized());
    }
    piece.m_count = static_cast<int>(corners.size());
}

bool ColliderShape::Overlaps(const ColliderShape& other) const {
    // What is not a number stops here.
    if (!bounds.Overlaps(other.bounds)) return false;
    if (pieces.empty() && other.pieces.empty()) {  // most are circles, and this is many times faster
        b2Manifold contact;
        b2CollideCircles(&contact, &circle, inPlace, &other.circle, inPlace);
        return contact.pointCount > 0;
    }
    return AnyPart([&](const b2Shape& mine) {
        return other.AnyPart(
            [&](const b2Shape& theirs) { return b2TestOverlap(&mine, 0, &theirs, 0, inPlace, inPlace); });
    });
}

std::optional<float> ColliderShape::MetBy(Vector2 origin, Vector2 direction, float length) const {
    // Must come first, since Box2D's ray casts report no hit for a ray that starts inside.
    if (Contains(origin)) return 0.0f;
    std::optional<float> nearest;
    // The two points lie 1 apart, so a fraction is a distance in world units and the length can
    // serve as the largest fraction.
    const b2RayCastInput ray{ToBox2D(origin), ToBox2D(origin + direction), length};
    AnyPart([&](const b2Shape& part) {
        b2RayCastOutput hit;
        if (part.RayCast(&hit, ray, inPlace, 0) && (!nearest || hit.fraction < *nearest)) nearest = hit.fraction;
        // False keeps AnyPart going, as a later piece may be nearer.
        return false;
    });
    return nearest;
}

}  // namespace engine
