/*
 * Draws the active drawables of its subtree as a single one, with a box around them all.
 */
#include "engine/render/DrawingGroup.h"

#include "engine/data/Fields.h"
#include "engine/render/Painter.h"

#include <algorithm>

namespace engine {

DERIVED_FIELDS(DrawingGroup, Drawable)

RefList<Drawable> DrawingGroup::Parts() const {
    // Those that draw trees are left out, and with them this group, which would otherwise draw
    // itself without end.
    RefList<Drawable> parts;
    for (const Ref<Drawable> part : object->GetAllInChildren<Drawable>(true))
        if (part->IsActive() && !part->DrawsTree()) parts.Add(part);
    return parts;
}

void DrawingGroup::Draw(Painter& painter) {
    for (const Ref<Drawable> part : Parts()) {
        // The part before may have left the painter in its own space.
        painter.InWorld();
        part->Draw(painter);
    }
}

Rect DrawingGroup::Bounds() const {
    // Without parts, the box is empty and lies at the object's place.
    Vector2 low = object->Position(), high = low;
    for (const Ref<Drawable> part : Parts()) {
        const Rect box = part->Bounds();
        low = {std::min(low.x, box.x), std::min(low.y, box.y)};
        high = {std::max(high.x, box.x + box.width), std::max(high.y, box.y + box.height)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace engine
