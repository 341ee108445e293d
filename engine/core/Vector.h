/*
 * Holds the plane and space arithmetic: vectors, colours, rectangles, angles and blending. All of
 * it works on plain values without shared state, and apart from the compound assignments the
 * operations return a new value. Vector2 and Vector3 convert into each other without a cast, so
 * flat and spatial code mix freely, at the price of a z that can vanish unnoticed.
 */
#pragma once
#include <cmath>

namespace engine {

struct Vector2 {
    float x = 0, y = 0;

    Vector2 operator+(Vector2 other) const { return {x + other.x, y + other.y}; }
    Vector2 operator-(Vector2 other) const { return {x - other.x, y - other.y}; }
    Vector2 operator-() const { return {-x, -y}; }
    Vector2 operator*(float factor) const { return {x * factor, y * factor}; }
    Vector2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
    Vector2& operator+=(Vector2 other) { return *this = *this + other; }
    Vector2& operator-=(Vector2 other) { return *this = *this - other; }
    Vector2& operator*=(float factor) { return *this = *this * factor; }
    // Compares exactly, without tolerance, so results of different calculations may differ in the
    // last bit.
    bool operator==(const Vector2&) const = default;

    float Length() const { return std::sqrt(x * x + y * y); }
    // Spares the square root where lengths are only compared; the other side must then be squared
    // too.
    float SquaredLength() const { return x * x + y * y; }
    // The zero vector stays zero.
    Vector2 Normalized() const {
        const float length = Length();
        // Dividing the zero vector by its length would give NaN in both fields.
        return length > 0 ? *this / length : Vector2{};
    }
    // At most this long.
    Vector2 Clamped(float length) const { return Length() > length ? Normalized() * length : *this; }
};

struct Vector3 {
    float x = 0, y = 0, z = 0;

    Vector3() = default;
    constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    constexpr Vector3(Vector2 flat, float z = 0) : x(flat.x), y(flat.y), z(z) {}
    // Drops z. The left operand decides: Vector2 + Vector3 loses z, while Vector3 + Vector2 counts
    // the missing z as 0.
    operator Vector2() const { return {x, y}; }

    Vector3 operator+(Vector3 other) const { return {x + other.x, y + other.y, z + other.z}; }
    Vector3 operator-(Vector3 other) const { return {x - other.x, y - other.y, z - other.z}; }
    Vector3 operator-() const { return {-x, -y, -z}; }
    Vector3 operator*(float factor) const { return {x * factor, y * factor, z * factor}; }
    Vector3 operator/(float divisor) const { return {x / divisor, y / divisor, z / divisor}; }
    Vector3& operator+=(Vector3 other) { return *this = *this + other; }
    Vector3& operator-=(Vector3 other) { return *this = *this - other; }
    bool operator==(const Vector3&) const = default;

    float Length() const { return std::sqrt(x * x + y * y + z * z); }
    Vector3 Normalized() const {
        const float length = Length();
        return length > 0 ? *this / length : Vector3{};
    }
};

// Channels from 0 to 1.
struct Colour {
    float r = 1, g = 1, b = 1, a = 1;

    bool operator==(const Colour&) const = default;
    Colour WithAlpha(float alpha) const { return {r, g, b, alpha}; }
};

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;  // x and y: the lower left corner

    bool Contains(Vector2 point) const {
        // All four edges belong to the rectangle, so a point on the common edge of two neighbours
        // lies in both. A negative width or height contains nothing.
        return point.x >= x && point.x <= x + width && point.y >= y && point.y <= y + height;
    }
    Vector2 Centre() const { return {x + width / 2, y + height / 2}; }
    bool operator==(const Rect&) const = default;
};

inline float Distance(Vector2 from, Vector2 to) { return (to - from).Length(); }
// A call with one Vector2 and one Vector3 fits both overloads equally well and does not compile;
// convert one of them first.
inline float Distance(Vector3 from, Vector3 to) { return (to - from).Length(); }
// Takes Vector3 as well, by conversion, and then leaves z out.
inline float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }

inline constexpr float pi = 3.14159265f;
inline constexpr float degreesToRadians = pi / 180;
inline constexpr float radiansToDegrees = 180 / pi;

// Turns against the clock where y points up: (1, 0) by 90 degrees becomes about (0, 1).
inline Vector2 Rotated(Vector2 vector, float degrees) {
    const float angle = degrees * degreesToRadians, sine = std::sin(angle), cosine = std::cos(angle);
    return {vector.x * cosine - vector.y * sine, vector.x * sine + vector.y * cosine};
}
// Counted against the clock from the x axis, in (-180, 180].
inline float AngleOf(Vector2 vector) { return std::atan2(vector.y, vector.x) * radiansToDegrees; }

// The share is held within 0 and 1, so nothing overshoots: from 10 to 20, a share of 1.5 gives 20,
// not 25.
inline float Lerp(float from, float to, float share) {
    return from + (to - from) * (share < 0 ? 0 : share > 1 ? 1 : share);
}
inline Vector2 Lerp(Vector2 from, Vector2 to, float share) {
    return {Lerp(from.x, to.x, share), Lerp(from.y, to.y, share)};
}
inline Vector3 Lerp(Vector3 from, Vector3 to, float share) {
    return {Lerp(from.x, to.x, share), Lerp(from.y, to.y, share), Lerp(from.z, to.z, share)};
}
inline Colour Lerp(Colour from, Colour to, float share) {
    return {Lerp(from.r, to.r, share), Lerp(from.g, to.g, share), Lerp(from.b, to.b, share),
            Lerp(from.a, to.a, share)};
}
// `from`, at most `step` nearer to `to`.
inline Vector2 MoveTowards(Vector2 from, Vector2 to, float step) {
    const Vector2 way = to - from;
    const float length = way.Length();
    // From (0, 0) to (10, 0) with step 4 the results are (4, 0), (8, 0) and then exactly (10, 0),
    // as the 2 left are within the step. A negative step moves away; the test for 0 then keeps it
    // from dividing by zero.
    return length <= step || length == 0 ? to : from + way * (step / length);
}

}  // namespace engine
