/*
 * Places the children of a layout object in a line, a grid or an arc. Arrange first calls Items,
 * which gathers the children that take part and anchors them to the parent's upper left corner.
 * The line and the grid then settle sizes through Resize and place the children through Put; the
 * arc leaves sizes alone. Sizes have to be final before places, because the group's area and a
 * child's pivot offset both follow from them. The result tells whether something moved or changed
 * size.
 */
#include "engine/ui/layout/LayoutGroup.h"

#include "engine/data/Fields.h"
#include "engine/ui/Canvas.h"

#include <algorithm>

namespace engine {

DERIVED_FIELDS(LayoutGroup, Element, padding, spacing, align, alignVertical, fillAcross, fillAlong, fit, keepPlaces)
DERIVED_FIELDS(HorizontalLayout, LayoutGroup)
DERIVED_FIELDS(VerticalLayout, LayoutGroup)
DERIVED_FIELDS(GridLayout, LayoutGroup, cellSize, columns)
DERIVED_FIELDS(ArcLayout, LayoutGroup, distance, startAngle, maxAngle)

namespace {
// In canvas units. Put and Resize take smaller differences for none, so rounding in the sums does
// not count as a change.
constexpr float tolerance = 0.01f;
// The share of the free room that lies before the content: with 120 units free, Middle leaves 60
// in front and the last case all 120.
float Part(Align align) { return align == Align::Start ? 0 : align == Align::Middle ? 0.5f : 1; }
}  // namespace

void LayoutGroup::RebuildNow() { Canvas::Arrange(*object); }

std::vector<RectPlace*> LayoutGroup::Items() const {
    std::vector<RectPlace*> items;
    items.reserve(object->ChildrenInPlace().size());
    for (const Ref<SceneObject> child : object->ChildrenInPlace()) {
        if (!child || (!keepPlaces && !child->IsActiveSelf())) continue;
        const Ref<RectPlace> place = child->Get<RectPlace>();
        if (!place) continue;
        // The whole size is fixed before the anchors are joined, since Size() depends on them. A
        // child stretched over a parent 400 wide with a size of -20 is 380 wide and keeps that;
        // the other way round it would become -20. From here on `size` is the whole size, so the
        // arranging code reads it directly.
        place->size = place->Size();
        place->Anchor({0, 1});
        items.push_back(place.Get());
    }
    return items;
}

// Turns the corner into the pivot's place, which is what an object's position means: corner (10,
// 20), size (100, 40) and a middle pivot give (60, 40). Depth is kept. The item's own Arrange then
// takes the new position into its anchored position.
bool LayoutGroup::Put(RectPlace& item, Vector2 corner) {
    const Vector2 position = corner + Vector2{item.pivot.x * item.size.x, item.pivot.y * item.size.y};
    const Vector3 before = item.object->LocalPosition();
    if (Distance(position, Vector2(before)) < tolerance) return false;
    item.object->SetLocalPosition({position, before.z});
    return item.Arrange();
}

bool LayoutGroup::Resize(RectPlace& item, Vector2 size) {
    const Vector2 before = item.Size();
    if (Distance(before, size) < tolerance) return false;
    item.SetSize(size);
    return true;
}

bool LayoutGroup::ArrangeLine(bool isVertical) {
    // Worked out as if the line were horizontal; `turned` swaps the axes for a vertical one.
    const auto turned = [isVertical](Vector2 v) { return isVertical ? Vector2{v.y, v.x} : v; };
    const std::vector<RectPlace*> items = Items();
    const Ref<RectPlace> place = Place();
    // The empty case is apart because size() - 1 is unsigned and would wrap round to a huge
    // number.
    const float gaps = items.empty() ? 0 : spacing * static_cast<float>(items.size() - 1);
    const Vector2 margin = turned(padding);
    Vector2 own = turned(place->Size());
    bool changed = false;

    for (RectPlace* item : items) {
        Vector2 size = turned(item->size);
        if (fillAcross) size.y = own.y - 2 * margin.y;
        // With `fit` the length comes from the children, so they cannot take theirs from it.
        // Otherwise, a group 340 long with a padding of 10, a spacing of 10 and three children
        // gives (340 - 20 - 20) / 3 = 100 to each.
        if (fillAlong && !fit) size.x = (own.x - 2 * margin.x - gaps) / static_cast<float>(items.size());
        changed |= Resize(*item, turned(size));
    }
    float length = gaps, across = 0;
    for (const RectPlace* item : items) {
        length += turned(item->size).x;
        across = std::max(across, turned(item->size).y);
    }
    if (fit) {
        // With `fillAcross` the children have just taken their breadth from the group, so the
        // group keeps its own.
        own = {length + 2 * margin.x, fillAcross ? own.y : across + 2 * margin.y};
        changed |= Resize(*place, turned(own));
    }

    // Read after the fit, which may have changed the group's size and with it the corner.
    const Rect area = place->Area();
    const float alongPart = Part(isVertical ? alignVertical : align),
                acrossPart = Part(isVertical ? align : alignVertical);
    // Without free room this is just the margin. Length 200 in a group of 340 with a margin of 10
    // leaves 120, so Middle starts at 70. Children that are too long make the rest negative and
    // spill over the end, or over both ends for Middle.
    float at = margin.x + (own.x - 2 * margin.x - length) * alongPart;
    for (RectPlace* item : items) {
        const Vector2 size = turned(item->size);
        const float side = margin.y + (own.y - 2 * margin.y - size.y) * acrossPart;
        // Lines start at the upper left corner.
        const Vector2 fromTopLeft = turned({at, side});
        // Heights count upwards, so the way down from the top edge and the item's own height are
        // taken off to reach its lower left corner.
        changed |= Put(*item, {area.x + fromTopLeft.x, area.y + area.height - fromTopLeft.y - item->size.y});
        at += size.x + spacing;
    }
    return changed;
}

bool GridLayout::Arrange() {
    const std::vector<RectPlace*> items = Items();
    const Ref<RectPlace> place = Place();
    const float width = place->Size().x - 2 * padding.x;
    // A row of n cells has n - 1 gaps, so one spacing is added to the width: 320 wide with cells
    // of 100 and a spacing of 10 gives 330 / 110 = 3. The lower limit of 1 prevents division by
    // zero.
    const int fitting = static_cast<int>((width + spacing) / std::max(cellSize.x + spacing, 1.0f));
    const int count = static_cast<int>(items.size()), perRow = std::max(1, columns > 0 ? columns : fitting);
    // Rounds up: 7 children at 3 per row need (7 + 2) / 3 = 3 rows.
    const int rows = (count + perRow - 1) / perRow, used = std::min(count, perRow);
    const auto length = [this](int cells, float size) {
        return static_cast<float>(cells) * size + static_cast<float>(std::max(0, cells - 1)) * spacing;
    };
    const Vector2 needed{length(used, cellSize.x), length(rows, cellSize.y)};

    bool changed = false;
    if (fit) {
        // Without fixed columns the width decides how many fit in a row, so it stays and the
        // height alone follows the children.
        const float ownWidth = columns > 0 ? needed.x + 2 * padding.x : place->Size().x;
        changed |= Resize(*place, {ownWidth, needed.y + 2 * padding.y});
    }
    const Rect area = place->Area();
    const float left = area.x + padding.x + (area.width - 2 * padding.x - needed.x) * Part(align);
    const float top = area.y + area.height - padding.y - (area.height - 2 * padding.y - needed.y) * Part(alignVertical);
    for (int i = 0; i < count; ++i) {
        const float column = static_cast<float>(i % perRow), row = static_cast<float>(i / perRow);
        // Resized before Put, which needs the final size for the pivot.
        changed |= Resize(*items[i], cellSize);
        changed |=
            Put(*items[i], {left + column * (cellSize.x + spacing), top - cellSize.y - row * (cellSize.y + spacing)});
    }
    return changed;
}

bool ArcLayout::Arrange() {
    const std::vector<RectPlace*> items = Items();
    const Vector2 centre = Place()->Area().Centre();
    const bool isCircle = maxAngle >= 360;  // then the last one does not fall on the first
    // On an open arc the last child stands at the end angle: 4 over 90 degrees stand at 0, 30, 60
    // and 90. A full circle has one step more: 0, 90, 180, 270. A single child would give 0 steps,
    // hence the minimum of 1.
    const float steps = static_cast<float>(std::max<std::size_t>(1, items.size() - (isCircle ? 0 : 1)));
    bool changed = false;
    for (std::size_t i = 0; i < items.size(); ++i) {
        const float angle = startAngle + maxAngle * static_cast<float>(i) / steps;
        // Half the size is taken off because Put wants a corner; the child's middle lies on the
        // arc, whatever its pivot.
        changed |= Put(*items[i], centre + Rotated({distance, 0}, angle) - items[i]->size / 2);
    }
    return changed;
}

}  // namespace engine
