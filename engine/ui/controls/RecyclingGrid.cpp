/*
 * Scrolls through many items with few cells by giving each cell another item as the content moves.
 * Reload asks the source for the count, sizes the content for all rows and marks the cells as
 * unfilled. Arrange first lets the scroll view settle its position, then Show places and fills the
 * cells whose item has changed.
 */
#include "engine/ui/controls/RecyclingGrid.h"

#include "engine/data/Fields.h"

#include <algorithm>

namespace engine {

DERIVED_FIELDS(RecyclingGrid, ScrollView, cell, columns, cellSize, spacing)

void RecyclingGrid::MakeContent() {
    if (content) return;
    horizontal = false;
    content = SceneObject::Make("Content", object)->Add<RectPlace>();
    content->anchorMin = {0, 1};
    content->anchorMax = {1, 1};
    content->pivot = {0, 1};
    content->size = {0, 0};
    content->Arrange();
}

void RecyclingGrid::Reload() {
    MakeContent();
    itemCount = source ? source->GetItemCount() : 0;
    // Rounded up: 7 items in 3 columns take 3 rows. The last row has no spacing below it, so with
    // rows of 110 and spacing 10 the height is 320.
    const int rows = (itemCount + columns - 1) / std::max(1, columns);
    content->SetHeight(std::max(0.0f, static_cast<float>(rows) * RowHeight() - spacing));
    std::fill(shown.begin(), shown.end(), -1);
    Arrange();
}

void RecyclingGrid::Reload(float row) {
    Reload();
    const float hidden = content->Size().y - Place()->Size().y;
    // Position 1 is the top. Row 2 with rows of 110 and 440 hidden gives 1 - 220 / 440 = 0.5.
    SetNormalisedPosition({0, hidden > 0 ? 1 - std::clamp(row * RowHeight() / hidden, 0.0f, 1.0f) : 1});
    Arrange();
}

bool RecyclingGrid::Arrange() {
    const bool changed = ScrollView::Arrange();
    if (content && cell) Show();
    return changed;
}

void RecyclingGrid::Show() {
    const float viewHeight = Place()->Size().y;
    const float above = std::max(0.0f, (1 - NormalisedPosition().y) * (content->Size().y - viewHeight));
    // Two more, for the rows cut at either end: a view of 250 over rows of 100, scrolled by 90,
    // touches four.
    const int rowsInView = static_cast<int>(viewHeight / RowHeight()) + 2;
    const int first = static_cast<int>(above / RowHeight()) * columns;
    const int needed = rowsInView * columns;
    while (static_cast<int>(cells.size()) < std::min(needed, itemCount)) {
        const Ref<SceneObject> made = MakeCopy(cell, content->object);
        if (!made->Get<RectPlace>()) made->Add<RectPlace>();
        cells.push_back(made);
        shown.push_back(-1);
    }
    const int count = static_cast<int>(cells.size());
    // The second modulo is needed as % can be negative: with 8 cells and `first` 3, cell 0 gets
    // -3, then 5, and shows item 8.
    for (int i = 0; i < count; ++i) {
        // Each cell serves every count-th item, so those that stay in view keep their cell.
        const int index = first + ((i - first) % count + count) % count;
        const Ref<SceneObject> one = cells[static_cast<std::size_t>(i)];
        if (!one) continue;
        one->SetActive(index < itemCount);
        // The item is noted before SetCell runs, so a failing one is not tried again at each
        // layout.
        if (index >= itemCount || std::exchange(shown[static_cast<std::size_t>(i)], index) == index) continue;
        const Ref<RectPlace> place = one->Get<RectPlace>();
        place->Anchor({0, 1});
        place->pivot = {0, 1};
        place->size = cellSize;
        place->SetAnchoredPosition({static_cast<float>(index % columns) * (cellSize.x + spacing),
                                    -static_cast<float>(index / columns) * RowHeight()});
        if (!source) continue;
        try {
            source->SetCell(one, index);
        } catch (const std::exception& error) {  // the other cells, and the layout under way, go on
            ReportFailure(*this, "SetCell " + std::to_string(index), error);
        }
    }
}

}  // namespace engine
