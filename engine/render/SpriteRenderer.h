#pragma once
#include "engine/core/Fadeable.h"
#include "engine/render/Drawable.h"
#include "engine/render/Flashable.h"

namespace engine {

class Picture;

// Shows a picture in the world.
class SpriteRenderer : public Drawable, public Fadeable, public Flashable {
public:
    Ref<Picture> picture;
    Colour colour;  // multiplied with the picture's
    bool flipX = false, flipY = false;
    Vector2 size;        // stretches it to this; 0 leaves its own
    bool tiled = false;  // fills the size with copies instead

    void Draw(Painter& painter) override;
    Rect Bounds() const override;
    float Alpha() const override { return colour.a; }
    void SetAlpha(float alpha) override { colour.a = alpha; }
    DESCRIBED

private:
    Rect Area() const;  // in the object's space
};

}  // namespace engine
