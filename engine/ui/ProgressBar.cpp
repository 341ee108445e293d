/*
 * Shows a value in one of two ways: Arrange hands it to the filled image, or Paint draws the
 * common bar when there is neither such an image nor one on the object itself. The label is
 * painted in both cases.
 */
#include "engine/ui/ProgressBar.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Theme.h"

#include <algorithm>

namespace engine {

DERIVED_FIELDS(ProgressBar, Element, value, label, filled)

bool ProgressBar::Arrange() {
    if (filled) filled->fill = value;
    return false;
}

void ProgressBar::Paint(Painter& painter, Rect area) {
    if (!filled && !Get<Image>()) {
        const float height = std::min(area.height, 40.0f);
        area = {area.x, area.Centre().y - height / 2, area.width, height};
        Theme::DrawWell(painter, area, height / 2);
        const float share = std::clamp(value, 0.0f, 1.0f);
        // The width never falls below the height, so the round ends keep their form: at 320 by 40,
        // a value of 0.05 gives 40 instead of 16. Zero draws nothing.
        if (share > 0)
            painter.DrawBox({area.x, area.y, std::max(height, area.width * share), height}, height / 2, Theme::calm,
                            Theme::Line(3));
    }
    Theme::DrawLabel(painter, label, Theme::Inset(area, Theme::gap, 4), Theme::Label(Theme::smallSize));
}

}  // namespace engine
