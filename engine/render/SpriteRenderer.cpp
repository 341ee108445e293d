#include "engine/render/SpriteRenderer.h"

#include "engine/data/Fields.h"
#include "engine/render/Painter.h"
#include "engine/render/Picture.h"

namespace engine {

DERIVED_FIELDS(SpriteRenderer, Drawable, picture, colour, flipX, flipY, size, tiled, flashColour, flashAmount)

Rect SpriteRenderer::Area() const {
    if (!picture) return {};
    Rect area = picture->WorldArea();
    if (size.x > 0 && size.y > 0) {
        area = {area.x * size.x / area.width, area.y * size.y / area.height, size.x, size.y};
    }
    // A flip turns the drawing about its object's place.
    if (flipX) area.x = -area.x - area.width;
    if (flipY) area.y = -area.y - area.height;
    return area;
}

Rect SpriteRenderer::Bounds() const { return InWorld(Area()); }

void SpriteRenderer::Draw(Painter& painter) {
    if (!picture) return;
    painter.In(*object);
    PictureStyle style;
    style.colour = colour;
    style.flipX = flipX;
    style.flipY = flipY;
    style.flash = flashColour;
    style.flashAmount = flashAmount;
    if (tiled) style.tileSize = picture->Size();
    painter.DrawPicture(*picture, Area(), style);
}

}  // namespace engine
