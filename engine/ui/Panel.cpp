#include "engine/ui/Panel.h"

#include "engine/data/Fields.h"
#include "engine/ui/Theme.h"

namespace engine {

DERIVED_FIELDS(Panel, Element, title, alpha)

void Panel::Paint(Painter& painter, Rect area) {
    Theme::DrawPanel(painter, area);
    if (title.empty()) return;
    const Rect band{area.x, area.y + area.height - titleHeight, area.width, titleHeight};
    painter.DrawBox(band, Theme::corner * 1.6f, Theme::calm, Theme::Line(Theme::line + 1));
    const TextStyle style = Theme::KeyLabel(Theme::headingSize);
    Theme::DrawLabel(painter, title, Theme::Inset(band, Theme::gap * 2, Theme::gap / 2), style);
}

}  // namespace engine
