/*
 * Keeps an index into the options and builds the list of choices anew each time it opens. The list
 * is a canvas-wide button holding a panel, a scroll view and one button for each option. Choosing
 * an option closes the list and then goes through Set, which raises onChange only if the index
 * changes. Whether the list is open is told by `list` alone.
 */
#include "engine/ui/controls/DropDown.h"

#include "engine/data/Fields.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Theme.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/layout/LayoutGroup.h"

#include <algorithm>

namespace engine {

DERIVED_FIELDS(DropDown, Control, options, value, onChange)

void DropDown::SetSilently(int index) {
    // The inner max keeps the upper bound from falling to -1 without options, so the index is then
    // 0.
    value = std::clamp(index, 0, std::max(0, static_cast<int>(options.size()) - 1));
}

void DropDown::Set(int index) {
    const int before = value;
    SetSilently(index);
    if (value != before) onChange.Raise(value);
}

std::string DropDown::ShownText() const {
    // The options can be replaced without touching the index, so it is checked here again.
    return value >= 0 && value < static_cast<int>(options.size()) ? options[static_cast<std::size_t>(value)] : "";
}

void DropDown::OnClick(PointerEvent&) {
    if (!interactable) return;
    if (IsOpen()) Close();
    else Open();
}

void DropDown::OnDisable() {
    Control::OnDisable();
    // The list hangs under the canvas, not under this object, so it has to be removed separately.
    Close();
}

void DropDown::Close() {
    Destroy(list);
    list = nullptr;
}

// The list lies over everything else on the canvas; a touch beside it closes it.
void DropDown::Open() {
    const Ref<Canvas> canvas = GetInParents<Canvas>();
    if (IsOpen() || !canvas || options.empty()) return;
    const Ref<Button> beside = SceneObject::Make("Options of " + object->Name(), canvas->object)->Add<Button>();
    list = beside->object;
    // A background, even a clear one, keeps the canvas-wide button from drawing itself as a key.
    beside->object->Add<Image>()->colour = {0, 0, 0, 0};
    beside->Place()->Stretch();
    beside->onClick.Add(this, &DropDown::Close);

    const Rect area = Place()->Area(), screen = canvas->Get<RectPlace>()->Area();
    // The corners are brought into the canvas's space, where the panel is placed.
    const Vector2 low = canvas->object->ToLocal(object->ToWorld({area.x, area.y}));
    const Vector2 high = canvas->object->ToLocal(object->ToWorld({area.x + area.width, area.y + area.height}));
    const float inner = static_cast<float>(options.size()) * Theme::rowHeight + 2 * Theme::gap;
    const float height = std::min(inner, screen.height - 2 * Theme::gap);
    const float lowest = screen.y + Theme::gap;
    // The list hangs below the control if there is room, else it starts at the control's upper
    // edge or as high as its bottom needs. With `lowest` -526, height 348, low.y -400 and high.y
    // -328, only 126 is free, so the top is -178 and the bottom -526.
    const float top = low.y - lowest >= height ? low.y : std::max(lowest + height, std::min(high.y, -lowest));

    const Ref<SceneObject> panel = SceneObject::Make("Panel", list);
    const Ref<RectPlace> place = panel->Add<Panel>()->Place();
    // With the pivot in the upper left corner, the local position below sets that corner.
    place->pivot = {0, 1};
    place->size = {high.x - low.x, height};
    panel->SetLocalPosition({low.x, top});
    const Ref<ScrollView> view = SceneObject::Make("View", panel)->Add<ScrollView>();
    view->Place()->Stretch(Theme::gap);
    view->horizontal = false;
    const Ref<VerticalLayout> rows = SceneObject::Make("Rows", view->object)->Add<VerticalLayout>();
    rows->fillAcross = rows->fit = true;
    rows->Place()->anchorMin = {0, 1};
    rows->Place()->anchorMax = {1, 1};
    rows->Place()->size = {0, 0};
    view->content = rows->Place();
    for (int i = 0; i < static_cast<int>(options.size()); ++i) AddOption(rows->object, i);
    // The rows start with height 0 and get their real one here; scrolling to the top before that
    // would have nothing to move.
    Canvas::Arrange(*list);
    view->SetNormalisedPosition({0, 1});
}

void DropDown::AddOption(Ref<SceneObject> rows, int index) {
    const Ref<Button> option = SceneObject::Make("Option", rows)->Add<Button>();
    option->label = options[static_cast<std::size_t>(index)];
    option->Place()->size = {100, Theme::rowHeight};
    const Ref<Image> face = option->object->Add<Image>();
    face->colour = index == value ? Theme::calm : Theme::paper;
    face->corner = Theme::corner;
    option->onClick.Add(this, [this, index] {
        // Closed before Set, so handlers of onChange already find IsOpen false.
        Close();
        Set(index);
    });
}

void DropDown::Paint(Painter& painter, Rect area) {
    Rect inner = DrawsItself() ? Theme::DrawKey(painter, area, Face(Theme::paperShade), IsPressed() || IsOpen()) : area;
    const float arrow = std::min(inner.height * 0.3f, 18.0f);
    const Vector2 at{inner.x + inner.width - arrow, inner.Centre().y};
    const Vector2 triangle[] = {
        {at.x - arrow, at.y + arrow / 2}, {at.x + arrow, at.y + arrow / 2}, {at.x, at.y - arrow / 2}};
    painter.DrawPolygon(triangle, Theme::ink);
    // The triangle is two arrows wide, and the text keeps a gap from it.
    inner.width -= arrow * 2 + Theme::gap;
    Theme::DrawLabel(painter, ShownText(), inner, Theme::Label(Theme::textSize, Align::Start));
}

}  // namespace engine
