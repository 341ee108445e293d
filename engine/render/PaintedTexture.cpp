/*
 * Keeps a texture that code fills, and draws it centred on its object.
 */
#include "engine/render/PaintedTexture.h"

#include "engine/data/Fields.h"
#include "engine/render/Painter.h"

namespace engine {

DERIVED_FIELDS(PaintedTexture, Drawable, size, colour, blur)

void PaintedTexture::Paint(int width, int height, std::span<const Colour> colours) {
    // Painting again at the same size reuses the texture.
    if (!texture || texture->Width() != width || texture->Height() != height)
        texture = std::make_unique<Texture>(width, height);
    texture->SetColours(colours);
    // Set, not added: new colours replace the old ones, and any blurs those still waited for.
    blursDue = blur;
}

Rect PaintedTexture::Bounds() const { return InWorld({-size.x / 2, -size.y / 2, size.x, size.y}); }

void PaintedTexture::Draw(Painter& painter) {
    if (!texture) return;
    // Counts down to 0, so later draws leave the picture alone until it is painted again.
    for (; blursDue > 0; --blursDue) texture->Blur();
    painter.In(*object);
    painter.DrawTexture(*texture, {-size.x / 2, -size.y / 2, size.x, size.y}, colour);
}

}  // namespace engine
