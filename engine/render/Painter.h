#pragma once
#include "engine/core/Vector.h"

#include <span>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

class Picture;
class SceneObject;
class Texture;

enum class Align { Start, Middle, End };  // left or top, centred, right or bottom
enum class FillFrom { Left, Right, Bottom, Top, Clockwise };  // the last one from the top around the centre

inline constexpr Colour ink{0.13f, 0.12f, 0.17f, 1};  // of all outlines

struct PictureStyle {
    Colour colour;  // multiplied
    bool flipX = false, flipY = false;
    Colour flash;  // covers the picture's own colours to the share of `flashAmount`
    float flashAmount = 0;
    float fill = 1;  // the share of the picture that is shown
    FillFrom fillFrom = FillFrom::Left;
    Vector2 tileSize;  // repeats the picture at this size instead of stretching it
    float borderScale = 1;  // of the corners and edges of pictures with a border, which do not stretch
};

struct TextStyle {
    float size = 1;  // of a line's letters: a capital is about 0.7 of it
    Colour colour;
    Align align = Align::Middle, alignVertical = Align::Middle;
    bool wrap = true;  // at the width of its area; lines that are wider than it stick out otherwise
    Colour outline = ink;
    float outlineWidth = 0;  // as a share of the size
    float lineHeight = 1.2f;
};

// Of a shape. Without a width there is none.
struct Outline {
    float width = 0;
    Colour colour = ink;
};

struct LineStyle {
    float startWidth = 0.1f, endWidth = 0.1f;
    Colour startColour, endColour;
    bool closed = false;
};

// Draws for one camera. All positions and sizes are in the current space: world units at first, or the local units of
// the object or place given to `In`. Angles are in degrees, counted against the clock from the x axis.
class Painter {
public:
    virtual ~Painter() = default;

    void In(const SceneObject& object);
    void In(Vector2 position, float rotation = 0, Vector2 scale = {1, 1});
    void InWorld() { In(Vector2{}); }
    const Rect& View() const { return view; }  // what the camera shows, in the world

    // All that follows is drawn with this share of its own opacity; gives the share before.
    float SetOpacity(float share) { return std::exchange(opacity, share); }
    float Opacity() const { return opacity; }

    virtual void DrawPicture(const Picture& picture, Rect area, const PictureStyle& style = {}) = 0;
    virtual void DrawTexture(const Texture& texture, Rect area, Colour colour = {}) = 0;
    virtual void DrawText(std::string_view text, Rect area, const TextStyle& style) = 0;
    void DrawLine(std::span<const Vector2> points, const LineStyle& style);
    // Any simple polygon, also one with dents.
    void DrawPolygon(std::span<const Vector2> points, Colour fill, const Outline& outline = {});
    void DrawBox(Rect area, float cornerRadius, Colour fill, const Outline& outline = {});
    void DrawCircle(Vector2 centre, float radius, Colour fill, const Outline& outline = {});
    // A slice of a ring, or of a disc when the inner radius is 0.
    void DrawRing(Vector2 centre, float innerRadius, float outerRadius, float fromAngle, float toAngle, Colour fill,
                  const Outline& outline = {});

    // What the shapes are made of. A band lies between pairs of points, one on either side of it. It has one colour,
    // or one for each point, which changes along the band or across it.
    virtual void FillPolygon(std::span<const Vector2> points, Colour colour) = 0;
    virtual void FillBand(std::span<const Vector2> pairs, std::span<const Colour> colours) = 0;

    // Nothing is drawn outside the area, nor outside those that were pushed before. In the current space; a rotated
    // one clips to the upright box around it.
    virtual void PushClip(Rect area) = 0;
    virtual void PopClip() = 0;

    // The width and height that a text takes; it wraps at a width above 0. Needs no painter, so that layouts can ask.
    static Vector2 MeasureText(std::string_view text, const TextStyle& style, float wrapWidth = 0);

protected:
    Vector2 ToWorld(Vector2 point) const {
        const Vector2 scaled{point.x * scale.x, point.y * scale.y};
        return position + Vector2{scaled.x * cosine - scaled.y * sine, scaled.x * sine + scaled.y * cosine};
    }
    float PixelsPerUnit() const;  // of the current space

    Rect view;
    float zoom = 1;  // pixels for a unit of the world
    Vector2 position, scale{1, 1};
    float cosine = 1, sine = 0;
    float opacity = 1;

private:
    std::vector<Vector2> path, band;  // kept for their memory
};

}  // namespace engine
