/*
 * Arranges the children of an object as a readable form and writes captions made from their names.
 * Arrange sorts the children into items and keys (the buttons), compares plans from PlanFor and
 * places lines and keys by the best one. For a plan, LinesOf packs the items into lines of six
 * cells and FillColumns spreads these over the columns. Paint goes over the children again and
 * writes into the space that PutLine left free. y grows upwards, so lines are counted down from
 * the top, while the keys stand at the bottom.
 */
#include "engine/ui/layout/FormLayout.h"

#include "engine/data/Fields.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/Text.h"
#include "engine/ui/Theme.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"

#include <algorithm>
#include <cctype>

namespace engine {

DERIVED_FIELDS(FormLayout, LayoutGroup)

// ---- names

namespace {

// The cast is needed because std::isupper is undefined for negative values, which bytes outside
// ASCII can have as char.
bool IsUpper(char letter) { return std::isupper(static_cast<unsigned char>(letter)); }
char Lower(char letter) { return static_cast<char>(std::tolower(static_cast<unsigned char>(letter))); }

std::vector<std::string> WordsOf(std::string_view identifier) {
    std::vector<std::string> words;
    for (std::size_t i = 0; i < identifier.size(); ++i) {
        const char letter = identifier[i];
        if (letter == '_' || letter == ' ') {
            words.emplace_back();
            continue;
        }
        // A capital starts a word after something that is no capital, or before a small letter. In
        // heroXPBar the X follows o and the B precedes a, but the P has neither, which gives hero,
        // XP and Bar. A digit is no capital, so level2Txt parts into level2 and Txt.
        const bool afterLower = i > 0 && !IsUpper(identifier[i - 1]);
        const bool beforeLower =
            i + 1 < identifier.size() && std::islower(static_cast<unsigned char>(identifier[i + 1]));
        if (words.empty() || (IsUpper(letter) && (afterLower || beforeLower))) words.emplace_back();
        words.back() += letter;
    }
    // Separators can leave empty words, for instance when doubled or leading; these must go before
    // word[0] is written.
    std::erase(words, "");
    for (std::string& word : words) {
        const bool isAcronym = word.size() > 1 && IsUpper(word[1]);
        if (!isAcronym) word[0] = Lower(word[0]);
        if (word == "xp" || word == "hp") word = word == "xp" ? "XP" : "HP";
    }
    return words;
}

std::string Sentence(const std::vector<std::string>& words) {
    std::string text;
    for (const std::string& word : words) text += (text.empty() ? "" : " ") + word;
    if (!text.empty()) text[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(text[0])));
    return text;
}

}  // namespace

std::string InWords(std::string_view identifier) { return Sentence(WordsOf(identifier)); }

std::string CaptionOf(std::string_view identifier) {
    constexpr std::string_view kinds[] = {"txt",    "text",   "btn",      "button",    "go",     "GO",        "ref",
                                          "img",    "image",  "icon",     "reference", "tr",     "transform", "rt",
                                          "RT",     "toggle", "slider",   "dropdown",  "input",  "scroll",    "UI",
                                          "window", "layer",  "manager",  "behaviour", "GUI"};
    std::vector<std::string> words = WordsOf(identifier);
    // One word has to stay, so button alone still reads "Button". WordsOf has made Txt into txt,
    // which is why small forms match here; scoreTextBtn loses two words and reads "Score".
    while (words.size() > 1 && std::find(std::begin(kinds), std::end(kinds), words.back()) != std::end(kinds))
        words.pop_back();
    return Sentence(words);
}

// ---- layout

namespace {

constexpr float gap = Theme::gap;
constexpr float captionSize = 18, captionHeight = 22;
constexpr float leastHeight = 36;
constexpr Vector2 usualScreen{1366, 768};
constexpr float columnWidths[] = {560, 470, 390, 300};
constexpr int cellsOfLine = 6;
constexpr int manyKeys = 12;

bool IsPlain(const SceneObject& object) {
    for (const Component* component : object.Components()) {
        const Type& type = *component->DescribedType();
        if (type.IsA(Element::Description()) && !type.IsA(LayoutGroup::Description())) return false;
    }
    return true;
}
bool HasActiveChild(const SceneObject& object) {
    for (int i = 0; i < object.ChildCount(); ++i)
        if (const Ref<SceneObject> child = object.Child(i); child && child->IsActiveSelf()) return true;
    return false;
}
// With neither a look nor an active child, the name is what there is to show. IsHelper picks out
// those that carry some other component; they get neither a place nor a caption.
bool IsTag(const SceneObject& object) { return IsPlain(object) && !HasActiveChild(object); }
// Something that is not for the eyes: a toggle group, a sound, another behaviour.
bool IsHelper(const SceneObject& object) {
    const auto& components = object.Components();
    return IsTag(object) && std::any_of(components.begin(), components.end(), [](const Component* one) {
               return !one->DescribedType()->IsA(RectPlace::Description()) &&
                      !one->DescribedType()->IsA(LayoutGroup::Description());
           });
}
bool HasCaption(const SceneObject& object) { return !object.Get<Toggle>() && !object.Get<Button>() && !IsTag(object); }

// A thing with a look or a layout keeps its height, from 36 up: 20 becomes 36, and 36 stays 36
// when asked again. For a plain holder its own height is ignored and the highest active child
// decides.
float HeightOf(const RectPlace& item) {
    float height = std::max(leastHeight, item.size.y);
    if (!IsPlain(*item.object) || item.object->Get<LayoutGroup>()) return height;
    height = leastHeight;  // something to put other things into
    for (int i = 0; i < item.object->ChildCount(); ++i)
        if (const Ref<SceneObject> child = item.object->Child(i); child && child->IsActiveSelf())
            if (const Ref<RectPlace> place = child->Get<RectPlace>()) height = std::max(height, place->Size().y);
    return height;
}

// Tells how many of a line's six cells the object takes: 2, 3 or 6. The order of the checks
// decides for an object with several of these components. A text gets half a line if both its
// guessed caption and its own width fit there; "Level" is guessed at 5 * 0.65 * 18 = 58.5.
int CellsOf(const SceneObject& object, float lineWidth) {
    constexpr float usualLetter = 0.65f;  // the width of one, as a share of the size
    const float half = (lineWidth - gap) / 2,
                letters = static_cast<float>(CaptionOf(object.Name()).size()) * usualLetter;
    if (const Ref<Text> text = object.Get<Text>())
        return letters * captionSize < half && text->NaturalWidth() < half ? 3 : cellsOfLine;
    constexpr float roomForThreePictures = 360, roomForTwoToggles = 480;
    if (object.Get<Image>()) return lineWidth >= roomForThreePictures ? 2 : 3;
    if (object.Get<Toggle>()) return lineWidth >= roomForTwoToggles ? 3 : cellsOfLine;
    if (object.Get<ProgressBar>()) return 3;
    return IsTag(object) && letters * Theme::smallSize + 2 * gap < half ? 3 : cellsOfLine;
}

}  // namespace

float FormLayout::Line::Whole() const { return caption + height + gap; }

// One that chooses its own size, as no list or form around it does.
bool FormLayout::IsWindow() const {
    const Ref<SceneObject> parent = object->Parent();
    return Get<Panel>() && !(parent && parent->Get<LayoutGroup>());
}

// What a window can take up of the screen.
Vector2 FormLayout::Room() const {
    Vector2 room = usualScreen;
    // Goes on to the top instead of stopping at a hit, so the outermost canvas that follows the
    // camera decides. Without one, usualScreen stays.
    for (Ref<SceneObject> at = object->Parent(); at; at = at->Parent())
        if (const Ref<Canvas> canvas = at->Get<Canvas>(); canvas && canvas->followsCamera)
            room = canvas->Get<RectPlace>()->Size();
    return room - Vector2{gap, gap} * 2;
}

std::vector<FormLayout::Line> FormLayout::LinesOf(const std::vector<RectPlace*>& items, float width) const {
    std::vector<Line> lines;
    for (RectPlace* item : items) {
        const int cells = CellsOf(*item->object, width);
        const float caption = HasCaption(*item->object) ? captionHeight : 0;
        // The items of a line share one caption height, so a different one starts a new line. So
        // does a seventh cell: a half-line text and a picture can take 3 + 2, and a second such
        // picture would make 7.
        if (lines.empty() || lines.back().cells + cells > cellsOfLine || lines.back().caption != caption)
            lines.emplace_back();
        Line& line = lines.back();
        line.caption = caption;
        line.items.push_back(item);
        line.cells += cells;
        line.height = std::max(line.height, HeightOf(*item));
    }
    return lines;
}

// Fills one column after the other, as low as that goes.
void FormLayout::Plan::FillColumns() {
    float total = 0;
    for (const Line& line : lines) total += line.Whole();
    // The limit starts at the height of perfectly even columns and grows by 4% until the lines
    // fit. Three lines of 100 in two columns start at 150, which would need three columns; the
    // eighth step gives about 205, and they stand as 200 and 100. This ends because a limit above
    // the total needs just one column.
    for (float lowest = total / static_cast<float>(columns);; lowest *= 1.04f) {
        columnOf.clear();
        body = 0;
        int column = 0;
        float at = 0;
        for (const Line& line : lines) {
            // Without at > 0, a line higher than the limit would leave an empty column before it.
            if (at > 0 && at + line.Whole() > lowest) at = 0, ++column;
            at += line.Whole();
            body = std::max(body, at);
            columnOf.push_back(column);
        }
        if (column < columns) return;
    }
}

FormLayout::Plan FormLayout::PlanFor(int columns, const std::vector<RectPlace*>& items, int keyCount) const {
    Plan plan;
    plan.columns = columns;
    const bool hasPanel = static_cast<bool>(Get<Panel>());
    const float gaps = static_cast<float>(columns - 1) * gap * 2, edge = hasPanel ? 28 : 12;
    // A fitted window chooses its width by the number of columns, as far as the room allows;
    // otherwise the width it already has is kept.
    const float inner = fit && IsWindow() ? std::min(columnWidths[columns - 1] * static_cast<float>(columns) + gaps,
                                                     Room().x - 2 * edge)
                                          : Place()->Size().x - 2 * edge;
    plan.columnWidth = (inner - gaps) / static_cast<float>(columns);
    plan.lines = LinesOf(items, plan.columnWidth);
    plan.FillColumns();

    const int fitting = std::max(1, static_cast<int>((inner + gap) / (keyCount > manyKeys ? 170 : 210)));
    // Rows come first, then the keys are spread evenly over them: 4 keys with 3 fitting make 2
    // rows of 2 instead of 3 and 1. Without keys there are 0 rows, which must not become a
    // divisor.
    const int rows = (keyCount + fitting - 1) / fitting;
    plan.keysPerRow = rows > 0 ? (keyCount + rows - 1) / rows : 1;
    plan.keyHeight = keyCount > manyKeys ? 46 : 64;
    plan.foot = static_cast<float>(rows) * (plan.keyHeight + gap);
    plan.edge = edge;
    plan.head = hasPanel ? Panel::titleHeight : 0;
    // Body and foot count a gap after their last row too; the one at the very bottom comes off
    // here.
    plan.size = {inner + 2 * edge, plan.head + plan.body + plan.foot + 2 * edge - gap};
    return plan;
}

bool FormLayout::Arrange() {
    std::vector<RectPlace*> items, keys;
    for (RectPlace* item : Items())
        if (!IsHelper(*item->object)) (item->object->Get<Button>() ? keys : items).push_back(item);
    const Ref<RectPlace> place = Place();
    const bool isWindow = IsWindow();

    // As many columns as it takes to fit the screen; what is still too large is shown smaller.
    const Vector2 room = Room();
    // The share of its size at which a plan fits the room: one 1400 high in a room 700 high gets
    // 0.5 at best. A tie between plans keeps the one with fewer columns.
    const auto shareOf = [&](const Plan& one) { return std::min({1.0f, room.x / one.size.x, room.y / one.size.y}); };
    Plan plan = PlanFor(1, items, static_cast<int>(keys.size()));
    for (int columns = 2; isWindow && shareOf(plan) < 1 && columns <= static_cast<int>(std::size(columnWidths));
         ++columns) {
        Plan next = PlanFor(columns, items, static_cast<int>(keys.size()));
        if (shareOf(next) > shareOf(plan)) plan = std::move(next);
    }
    bool changed = false;
    if (fit) changed |= Resize(*place, plan.size);
    // The scale is written when the share changes and otherwise left alone, so a scale set from
    // elsewhere is not overwritten at each call.
    if (const float share = fit && isWindow ? shareOf(plan) : 1; std::exchange(shownShare, share) != share)
        object->SetLocalScale({share, share, 1});

    // Has to come after Resize, so that the lines are laid out in the new size.
    const Rect area = Theme::Inset(place->Area(), plan.edge, plan.edge);
    const float top = area.y + area.height - plan.head;
    float at = 0;
    for (std::size_t i = 0; i < plan.lines.size(); ++i) {
        if (i > 0 && plan.columnOf[i] != plan.columnOf[i - 1]) at = 0;
        const float left = area.x + static_cast<float>(plan.columnOf[i]) * (plan.columnWidth + gap * 2);
        changed |= PutLine(plan.lines[i], {left, top - at}, plan.columnWidth);
        at += plan.lines[i].Whole();
    }
    changed |= PutKeys(keys, {area.x, area.y, area.width, plan.foot - gap}, plan.keysPerRow, plan.keyHeight);
    return changed;
}

bool FormLayout::PutLine(const Line& line, Vector2 topLeft, float width) {
    // The added gap makes the cells come out even. With a width of 300 and a gap of 12, a cell is
    // 52, three cells give 3 * 52 - 12 = 144, and 144 + 12 + 144 is 300 again. The width must be
    // the one LinesOf had, or CellsOf could answer differently and overfill the line.
    const float cell = (width + gap) / cellsOfLine;
    bool changed = false;
    for (RectPlace* item : line.items) {
        const float itemWidth = cell * static_cast<float>(CellsOf(*item->object, width)) - gap,
                    height = HeightOf(*item);
        const bool isPicture = static_cast<bool>(item->object->Get<Image>());
        // A picture becomes no wider than it is high, but the next item still starts after its
        // full cells.
        changed |= Resize(*item, {isPicture ? std::min(itemWidth, height) : itemWidth, height});
        changed |= Put(*item, {topLeft.x, topLeft.y - line.caption - height});
        topLeft.x += itemWidth + gap;
    }
    return changed;
}

bool FormLayout::PutKeys(const std::vector<RectPlace*>& keys, Rect area, int perRow, float height) {
    constexpr float widest = 300;
    bool changed = false;
    const int count = static_cast<int>(keys.size());
    for (int i = 0; i < count; ++i) {
        const int row = i / perRow;
        // The last row may hold fewer: 5 keys at 3 per row leave 5 - 3 = 2. These share the whole
        // width, up to 300 for one key, and what is left over is halved to centre the row.
        const float inRow = static_cast<float>(std::min(perRow, count - row * perRow));
        const float width = std::min(widest, (area.width - gap * (inRow - 1)) / inRow);
        const float left = area.x + (area.width - inRow * width - (inRow - 1) * gap) / 2;
        changed |= Resize(*keys[i], {width, height});
        changed |= Put(*keys[i], {left + static_cast<float>(i % perRow) * (width + gap),
                                  area.y + area.height - height - static_cast<float>(row) * (height + gap)});
    }
    return changed;
}

void FormLayout::Paint(Painter& painter, Rect area) {
    if (!Get<Panel>()) painter.DrawBox(area, Theme::corner, {1, 1, 1, 0.4f});
    for (int i = 0; i < object->ChildCount(); ++i) {
        const Ref<SceneObject> child = object->Child(i);
        const Ref<RectPlace> place = child && child->IsActiveSelf() ? child->Get<RectPlace>() : nullptr;
        if (!place || IsHelper(*child)) continue;
        const Rect own = place->Area();
        // The area is relative to the child, so the child's position is added to get its lower
        // left corner in this object's space.
        const Vector2 corner = Vector2(child->LocalPosition()) + Vector2{own.x, own.y};
        if (IsTag(*child)) {
            const Rect tag{corner.x, corner.y, own.width, own.height};
            painter.DrawBox(tag, own.height / 2, Theme::paperShade);
            Theme::DrawLabel(painter, CaptionOf(child->Name()), Theme::Inset(tag, gap, 4),
                             Theme::Label(Theme::smallSize));
        } else if (HasCaption(*child)) {
            TextStyle style = Theme::Label(captionSize, Align::Start);
            style.colour = style.colour.WithAlpha(0.62f);
            // A picture 36 wide still gets 18 * 5 = 90 for its caption.
            const float width = std::max(own.width, captionSize * 5);
            Theme::DrawLabel(painter, CaptionOf(child->Name()), {corner.x, corner.y + own.height, width, captionHeight},
                             style);
        }
    }
}

}  // namespace engine
