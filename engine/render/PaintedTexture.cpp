#include "engine/render/PaintedTexture.h"

#include "engine/data/Fields.h"
#include "engine/render/Painter.h"

namespace engine {

DERIVED_FIELDS(PaintedTexture, Drawable, size, colour, blur)

void PaintedTexture::Paint(int width, int height, std::span<const Colour> colours) {
    if (!texture || texture->Width() != width || texture->Height() != height)
        texture = std::make_unique<Texture>(width, height);
    texture->SetColours(colours);
    for (int i = 0; i < blur; ++i) texture->Blur();
}

Rect PaintedTexture::Bounds() const { return InWorld({-size.x / 2, -size.y / 2, size.x, size.y}); }

void PaintedTexture::Draw(Painter& painter) {
    if (!texture) return;
    painter.In(*object);
    painter.DrawTexture(*texture, {-size.x / 2, -size.y / 2, size.x, size.y}, colour);
}

}  // namespace engine
