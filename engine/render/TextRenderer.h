#pragma once
#include "engine/core/Fadeable.h"
#include "engine/render/Drawable.h"

namespace engine {

enum class Align;

// Text in the world, around its object's place.
class TextRenderer : public Drawable, public Fadeable {
public:
    std::string text;
    float size = 0.3f;
    Colour colour;
    Align align{1};           // about the object's place
    float wrapWidth = 0;      // 0: lines end at line breaks only
    float outlineWidth = 0.08f;  // as a share of the size

    void Draw(Painter& painter) override;
    Rect Bounds() const override;
    float Alpha() const override { return colour.a; }
    void SetAlpha(float alpha) override { colour.a = alpha; }
    DESCRIBED

private:
    Rect Area() const;
};

}  // namespace engine
