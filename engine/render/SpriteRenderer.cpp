/*
 * Draws a picture in its object's space, once or as a field of tiles. Area works out the stretched
 * and flipped rectangle that both Bounds and Draw start from; for tiles, Draw then cuts it down to
 * the part in view.
 */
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
        // The offset grows with the size, so the object's place stays at the same share of the
        // picture: x -1 and width 2 become x -2 at width 4. Unless both sides are above 0, the
        // picture keeps its own size.
        area = {area.x * size.x / area.width, area.y * size.y / area.height, size.x, size.y};
    }
    // A flip turns the drawing about its object's place.
    if (flipX) area.x = -area.x - area.width;
    // An area from -0.5 to 1.5 comes to lie from -1.5 to 0.5.
    if (flipY) area.y = -area.y - area.height;
    return area;
}

Rect SpriteRenderer::Bounds() const { return InWorld(Area()); }

// The whole tiles of the area that the view touches; a ground is far larger than the screen.
static Rect SeenTiles(Rect area, Vector2 tile, Rect view, const SceneObject& object) {
    // Both start at the opposite ends of the area, and all four corners of the view are taken into
    // the object's space, since a turned object sees the view aslant.
    Vector2 low{area.x + area.width, area.y + area.height}, high{area.x, area.y};
    for (const float x : {view.x, view.x + view.width})
        for (const float y : {view.y, view.y + view.height}) {
            const Vector2 corner = object.ToLocal({x, y});
            low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
            high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
        }
    // Steps of whole tiles from the area's edge keep the pattern still while the view moves: with
    // an edge at -10, tiles of 2 and a view from -4.5, drawing starts at -6.
    const float x = area.x + std::max(0.0f, std::floor((low.x - area.x) / tile.x)) * tile.x;
    const float y = area.y + std::max(0.0f, std::floor((low.y - area.y) / tile.y)) * tile.y;
    const float right = std::min(high.x + tile.x, area.x + area.width);
    const float top = std::min(high.y + tile.y, area.y + area.height);
    return {x, y, right - x, top - y};
}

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
    painter.DrawPicture(*picture, tiled ? SeenTiles(Area(), style.tileSize, painter.View(), *object) : Area(), style);
}

}  // namespace engine
