/*
 * Interface widgets are built in code on a canvas of known size, operated by taps, typing or
 * direct calls, and then asked for their geometry, state and events. The fixture supplies the
 * canvas and a maker of widgets. Some changes are checked at once, others after Frames or Play has
 * let layout and delays catch up. Small components stand in for a game's window and for the data
 * behind a grid.
 */
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/DropDown.h"
#include "engine/ui/controls/RecyclingGrid.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Scrollbar.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/TextInput.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/layout/LayoutGroup.h"
#include "tests/kit/Game.h"

using namespace engine;

namespace {

// Its two operations are registered by name below, so that bindings can call them; the log shows
// which ran, in what order and with which argument.
class Window : public Component {
public:
    std::string log;
    void Close() { log += "close "; }
    void Show(int page) { log += "show " + std::to_string(page) + " "; }
    DESCRIBED
};
FIELDS(Window, log)
OPERATIONS(Window, Close, Show)

class UiTest : public Game {
protected:
    Ref<SceneObject> canvas = SceneObject::Make("canvas");
    UiTest() {
        // Fixed, because tests expect positions in pixels. At this size a canvas unit is one
        // pixel.
        Screen::SetSize({1024, 768});
        canvas->Add<Canvas>();
    }

    template <class T>
    Ref<T> Make(const std::string& name, Ref<SceneObject> parent = nullptr) {
        return SceneObject::Make(name, parent ? parent : canvas)->template Add<T>();
    }
};

TEST_F(UiTest, ARectangleIsHeldByItsAnchors) {
    Ref<RectPlace> panel = Make<RectPlace>("panel");
    // Anchor and pivot are both the upper left corner, so {10, -20} puts that corner at 10 and 768
    // - 20 = 748.
    panel->Anchor({0, 1});
    panel->pivot = {0, 1};
    panel->size = {400, 200};
    panel->SetAnchoredPosition({10, -20});
    EXPECT_EQ(panel->ScreenCorners()[1], (Vector2{10, 748}));

    Ref<RectPlace> inner = Make<RectPlace>("inner", panel->object);
    // A margin of 10 on each side leaves 400 - 20 by 200 - 20, and follows the panel when that
    // gets wider.
    inner->Stretch(10);
    EXPECT_EQ(inner->Size(), (Vector2{380, 180}));
    EXPECT_EQ(inner->OffsetMax(), (Vector2{-10, -10}));
    panel->SetWidth(600);
    EXPECT_EQ(inner->Size(), (Vector2{580, 180}));
    EXPECT_EQ(inner->AnchoredPosition(), (Vector2{0, 0}));

    // Moved by a plain world position, as flying icons are, it has a new anchored position.
    panel->object->SetPosition({0, 0});
    // The world's origin is the middle of the screen, while the panel is anchored at the left
    // edge: hence half the canvas's width.
    EXPECT_NEAR(panel->AnchoredPosition().x, canvas->Get<RectPlace>()->Size().x / 2, 0.01f);
}

TEST_F(UiTest, ACopyPutAtAWorldPositionStaysThere) {
    std::unique_ptr<SceneObject> icon = SceneObject::MakeTemplate("icon");
    Ref<RectPlace> place = icon->Add<RectPlace>();
    place->Anchor({0, 0});
    Ref<SceneObject> copy = MakeCopy(Ref<SceneObject>(icon.get()), {2, 1}, canvas);
    // Frames pass so that a later layout would have the chance to move the copy away.
    Frames(2);
    EXPECT_NEAR(copy->Position().x, 2, 1e-4);
    Ref<SceneObject> plain = MakeCopy(Ref<SceneObject>(icon.get()), canvas);
    // Without a position the copy keeps its place at the lower left anchor. Its middle lies there,
    // so its right edge is half the default width of 100 away.
    EXPECT_NEAR(plain->Get<RectPlace>()->ScreenCorners()[2].x, 50, 0.01f);
}

TEST_F(UiTest, LayoutGroupsPlaceTheirChildrenAndFollowThem) {
    Ref<VerticalLayout> list = Make<VerticalLayout>("list");
    list->Place()->size = {300, 0};
    list->padding = {10, 20};
    list->spacing = 5;
    list->fit = list->fillAcross = true;
    Ref<RectPlace> first = Make<RectPlace>("first", list->object), second = Make<RectPlace>("second", list->object);
    Ref<HorizontalLayout> row = Make<HorizontalLayout>("row", second->object);
    row->Place()->Stretch();
    row->fillAlong = row->fillAcross = true;
    Ref<RectPlace> left = Make<RectPlace>("left", row->object), right = Make<RectPlace>("right", row->object);
    list->RebuildNow();
    // The height is 20 + 100 + 5 + 100 + 20 = 245. The children get the width less the padding,
    // 300 - 20 = 280, which the row splits into two of 140.
    EXPECT_EQ(list->Place()->Size(), (Vector2{300, 245}));
    EXPECT_EQ(first->Size(), (Vector2{280, 100}));
    EXPECT_GT(first->object->Position().y, second->object->Position().y);
    EXPECT_EQ(right->Size(), (Vector2{140, 100}));
    EXPECT_NEAR(right->object->LocalPosition().x - left->object->LocalPosition().x, 140, 0.01f);
    first->object->SetActive(false);
    Frames();
    // A hidden child takes its spacing with it: 20 + 100 + 20.
    EXPECT_EQ(list->Place()->Size().y, 140);

    Ref<GridLayout> grid = Make<GridLayout>("grid");
    grid->Place()->size = {330, 100};
    grid->spacing = 10;
    grid->fit = true;
    for (int i = 0; i < 4; ++i) Make<RectPlace>("cell", grid->object);
    grid->RebuildNow();
    // Three cells of 100 with gaps of 10 need 320 of the 330 units, a fourth doesn't fit. So there
    // are two rows, 100 + 10 + 100 high, and the fourth cell lies below the first.
    EXPECT_EQ(grid->Place()->Size(), (Vector2{330, 210}));
    EXPECT_EQ(grid->object->Child(3)->LocalPosition().x, grid->object->Child(0)->LocalPosition().x);

    Ref<ArcLayout> arc = Make<ArcLayout>("arc");
    for (int i = 0; i < 3; ++i) Make<RectPlace>("bead", arc->object);
    // On an open arc the beads reach both ends: 0, 90 and 180 degrees. A full circle would put the
    // last on the first, so the step is 360 / 3 and the last bead is at 240 degrees.
    for (const auto& [span, last] : {std::pair{180.0f, Vector2{-100, 0}}, {360, {-50, -86.6f}}}) {
        arc->maxAngle = span;
        arc->RebuildNow();
        EXPECT_LT(Distance(Vector2(arc->object->Child(2)->LocalPosition()), last), 0.1f) << span;
    }
}

TEST_F(UiTest, OneToggleOfAGroupIsOn) {
    std::string events;
    Ref<ToggleGroup> group = canvas->Add<ToggleGroup>();
    const auto make = [&](const std::string& name) {
        Ref<Toggle> toggle = Make<Toggle>(name);
        toggle->group = group;
        // The name is captured by value, as the parameter is gone by the time the handler runs.
        toggle->onChange.Add(toggle.Get(), [&events, name](bool on) { events += name + (on ? " on, " : " off, "); });
        return toggle;
    };
    Ref<Toggle> a = make("a"), b = make("b");
    a->Set(true);
    a->Set(true);
    b->Set(true);
    // Setting the same state twice is reported once, and the old toggle goes off before the new
    // one comes on.
    EXPECT_EQ(events, "a on, a off, b on, ");
    events.clear();
    // No handler is told, but the group takes the change in: tapping b afterwards switches a off.
    a->SetSilently(true);
    EXPECT_EQ(group->ActiveToggle(), a);
    Tap(b->object);  // both lie at the same place, b in front
    // A second tap doesn't switch off the toggle that is on, so the group isn't left without one.
    Tap(b->object);
    EXPECT_EQ(events, "a off, b on, ");
}

TEST_F(UiTest, ATabCanBeChosenBeforeItsWindowIsShown) {
    const Ref<SceneObject> window = SceneObject::Make("window", canvas);
    window->SetActive(false);
    const Ref<Toggle> first = Make<Toggle>("first", window), second = Make<Toggle>("second", window);
    first->group = second->group = window->Add<ToggleGroup>();
    // The window is inactive all this time, and the group must still settle on the later choice
    // when it is shown.
    first->Set(true);
    second->Set(true);
    window->SetActive(true);
    EXPECT_FALSE(first->IsOn());
    EXPECT_EQ(first->group->ActiveToggle(), second);
}

TEST_F(UiTest, AShortLockDoesNotShow) {
    const Ref<Button> key = Make<Button>("key"), dead = Make<Button>("dead");
    const auto isPale = [](const Ref<Button>& button) { return button->Tinted({1, 1, 1, 1}).a < 1; };
    // Locked before its first frame, it is pale from the start. A key locked later turns pale only
    // after a delay, which lies between 0.08 and 0.16 seconds.
    dead->interactable = false;
    Frames();
    EXPECT_TRUE(isPale(dead));
    key->interactable = false;
    Play(0.08f);
    EXPECT_FALSE(isPale(key));
    Play(0.08f);
    EXPECT_TRUE(isPale(key));
    key->interactable = true;
    Frames();
    EXPECT_TRUE(isPale(key)) << "one lock often follows another";
    Play(0.12f);
    EXPECT_FALSE(isPale(key));

    // Coming back is not the same as being new: a lock right afterwards still gets the delay.
    for (const bool on : {false, true}) key->object->SetActive(on);
    key->interactable = false;
    Frames();
    EXPECT_FALSE(isPale(key)) << "the map's keys come back from behind a screen, and are locked for its refresh";
}

TEST_F(UiTest, BindingsFromContentCallOperations) {
    Ref<Window> window = canvas->Add<Window>();
    Ref<Button> button = Make<Button>("button");
    button->onClick.bindings = {{canvas, "Close", {}}, {canvas, "Show", 3}};
    // The copy keeps the bindings, which Clear takes from the button's own event. The second press
    // therefore logs nothing.
    const Event authored = button->onClick;
    button->Press();
    button->onClick.Clear();
    button->Press();
    button->onClick = authored;
    // Handlers added in code run after the bindings, so the last press logs "close show 3 close ".
    button->onClick.Add(window.Get(), &Window::Close);
    button->Press();
    EXPECT_EQ(window->log, "close show 3 close show 3 close ");

    Event wrong;
    // Each wrong binding gives one problem, in the order of the bindings. The last is correct and
    // gives none.
    wrong.bindings = {
        {canvas, "Close", 3}, {canvas, "Show", "3"}, {canvas, "Fly", {}}, {nullptr, "Close", {}}, {canvas, "Show", 1}};
    EXPECT_EQ(wrong.Problems(),
              (std::vector<std::string>{"\"Close\" takes no argument", "\"Show\" takes a number",
                                        "\"canvas\" has no operation \"Fly\"", "\"Close\" has no target"}));
}

TEST_F(UiTest, ADropDownOffersItsOptions) {
    Ref<DropDown> choice = Make<DropDown>("difficulty");
    choice->options = {"Easy", "Normal", "Hard"};
    int chosen = -1;
    choice->onChange.Add(choice.Get(), [&](int index) { chosen = index; });
    Tap(choice->object);
    ASSERT_TRUE(choice->IsOpen());
    // The rows hang below the canvas, not below the drop-down, and stand in the order of the
    // options, so child 2 is "Hard".
    Tap(canvas->FindChild("Options of difficulty/Panel/View/Rows")->Child(2));
    EXPECT_EQ(chosen, 2);
    EXPECT_EQ(choice->ShownText(), "Hard");
    EXPECT_FALSE(choice->IsOpen());
}

TEST_F(UiTest, ASliderShowsItsValueInTheSameFrame) {
    Ref<Slider> slider = Make<Slider>("volume");
    slider->handle = Make<RectPlace>("handle", slider->object);
    Frames(2);
    slider->Set(1);
    // One frame is enough to bring the handle to the right end, half the width from the slider's
    // middle.
    Frames();
    EXPECT_EQ(slider->handle->object->LocalPosition().x, slider->Place()->Size().x / 2);
}

TEST_F(UiTest, AScrollbarsHandleMovesItsList) {
    const Ref<ScrollView> list = Make<ScrollView>("list");
    list->Place()->size = {200, 400};
    list->content = Make<RectPlace>("content", list->object);
    list->content->size = {200, 800};
    const Ref<Scrollbar> bar = list->verticalBar = Make<Scrollbar>("bar");
    bar->Place()->size = {40, 400};
    bar->Place()->SetAnchoredPosition({200, 0});
    Frames();
    Pointer::Press({712, 484});  // the middle of the handle, when that is at the top
    // Half of the content is in view, so the handle takes half of the bar and has 200 units to
    // travel. 484 - 334 = 150 of them leave 1 - 150 / 200 = 0.25. Far below the bar the place
    // stops at 0.
    for (const auto& [y, place] : {std::pair{484.0f, 1.0f}, {334, 0.25f}, {0, 0}}) {
        Pointer::Move({712, y});
        Frames(2);
        EXPECT_NEAR(list->NormalisedPosition().y, place, 0.01f) << y;
    }
}

TEST_F(UiTest, ATextInputTakesWhatIsTyped) {
    Ref<TextInput> input = Make<TextInput>("code");
    input->maxLength = 3;
    // Nothing has been tapped yet, so these letters go nowhere.
    Keyboard::Type("lost");
    Tap(input->object);
    Keyboard::Type("szűrő");
    // The limit counts characters, not bytes: "ű" takes two bytes in UTF-8. Erasing likewise
    // removes it whole.
    EXPECT_EQ(input->Text(), "szű");
    Keyboard::Erase();
    EXPECT_EQ(input->Text(), "sz");
    input->object->SetActive(false);
    EXPECT_FALSE(Keyboard::IsWanted());
}

TEST_F(UiTest, EditingEndsOnceByTheEnterKeyOrATouchElsewhere) {
    const Ref<TextInput> input = Make<TextInput>("code"), other = Make<TextInput>("name");
    const Ref<Image> ground = Make<Image>("ground");
    other->Place()->SetAnchoredPosition({0, 200});
    ground->Place()->SetAnchoredPosition({0, -200});
    std::string ended;
    input->onEndEdit.Add(input.Get(), [&](const EventArgument& text) { ended += text.value.Text() + " "; });
    const std::function<void()> endings[] = {Keyboard::Enter, [&] { Tap(ground->object); },
                                             [&] { Tap(other->object); }};
    for (const auto& end : endings) {
        Tap(input->object);
        Keyboard::Type("a");
        // A tap on the field being edited must not end the editing.
        Tap(input->object);
        end();
        Frames(2);
    }
    // The text stays between rounds and grows by one letter. One word a round shows that each
    // ending is reported once.
    EXPECT_EQ(ended, "a aa aaa ");
    Keyboard::Type("b");
    // The touch that ended the editing has also given the keyboard to the other field.
    EXPECT_EQ(other->Text(), "b");
}

class Numbers : public Component, public CellSource {
public:
    int count = 1000, filled = 0, faulty = -1;
    int GetItemCount() override { return count; }
    void SetCell(Ref<SceneObject> cell, int index) override {
        cell->Get<Text>()->text = std::to_string(index);
        ++filled;
        // Thrown after the text is set and the call counted, so the faulty cell is included in
        // `filled`.
        if (index == faulty) throw std::runtime_error("no such item");
    }
    DESCRIBED
};
FIELDS(Numbers)

TEST_F(UiTest, ARecyclingGridHasOnlyTheCellsInView) {
    std::unique_ptr<SceneObject> cell = SceneObject::MakeTemplate("cell");
    cell->Add<Text>();
    Ref<Numbers> numbers = canvas->Add<Numbers>();
    Ref<RecyclingGrid> grid = Make<RecyclingGrid>("grid");
    grid->Place()->size = {600, 400};
    grid->columns = 6;
    grid->cell = cell.get();
    grid->SetSource(numbers.Get());
    const auto shown = [&] {
        int least = 1000;
        for (Ref<Text> text : grid->object->GetAllInChildren<Text>(true))
            least = std::min(least, std::stoi(text->text));
        return least;
    };
    struct Case {
        float row;
        int first;
    };
    // 1000 items in 6 columns make 167 rows, of which 4 are in view. Row 50 begins with 50 * 6 =
    // 300. Row -2 is held at the first, and row 5000 at 167 - 4 = 163, which begins with 978.
    for (const Case one : {Case{-2, 0}, Case{50, 300}, Case{5000, 978}}) {
        grid->Reload(one.row);
        EXPECT_EQ(shown(), one.first) << one.row;
    }
    // Six rows of cells at most, however many items there are.
    EXPECT_LE(grid->content->object->ChildCount(), 36);
    numbers->filled = 0;
    Frames(3);
    // A grid that stands still doesn't ask its source again.
    EXPECT_EQ(numbers->filled, 0);
    numbers->count = 4;
    numbers->faulty = 1;
    Log::ExpectError("no such item");
    grid->Reload();
    // The failure of item 1 is logged, and items 2 and 3 are filled all the same.
    EXPECT_EQ(numbers->filled, 4);
    EXPECT_EQ(grid->object->GetAllInChildren<Text>(true).Count(), 4);
}

}  // namespace
