#include "engine/ui/Backdrop.h"

#include "engine/data/Fields.h"
#include "engine/ui/Theme.h"

namespace engine {

DERIVED_FIELDS(Backdrop, Element, colour)

void Backdrop::Paint(Painter& painter, Rect) {
    const Rect view = painter.View();
    painter.InWorld();
    painter.DrawBox(Theme::Inset(view, -view.width, -view.height), 0, colour);  // wider, so that no edge shows
}

}  // namespace engine
