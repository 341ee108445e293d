/*
 * Paint leaves alpha out; it takes effect through Opacity, children included.
 */
#include "engine/ui/Panel.h"

#include "engine/data/Fields.h"
#include "engine/ui/Theme.h"

namespace engine {

DERIVED_FIELDS(Panel, Element, alpha)

void Panel::Paint(Painter& painter, Rect area) { Theme::DrawPanel(painter, area); }

}  // namespace engine
