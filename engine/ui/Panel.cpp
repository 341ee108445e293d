#include "engine/ui/Panel.h"

#include "engine/data/Fields.h"
#include "engine/ui/Theme.h"

namespace engine {

DERIVED_FIELDS(Panel, Element, title)

void Panel::Paint(Painter& painter, Rect area) {
    Theme::DrawPanel(painter, area);
    if (title.empty()) return;
    constexpr float height = Theme::headingSize * 1.6f;
    const Rect strip{area.x, area.y + area.height - height, area.width, height};
    Theme::DrawLabel(painter, title, Theme::Inset(strip, Theme::gap * 2, Theme::gap / 2), Theme::Label(Theme::headingSize));
}

}  // namespace engine
