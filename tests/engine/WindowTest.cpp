/*
 * Checks the interface layer on a 1024 by 768 screen: the sizes that controls take, which touches
 * land on a shape, and how windows open, block what lies behind them and close. The fixture owns
 * one canvas, and objects made in the tests go beneath it, so the order of making decides what
 * covers what. Buttons from the fixture share one click counter, which shows whether a tap got
 * through. The last two tests turn to the test kit itself and expect its taps and its screen check
 * to fail with a given message.
 */
#include "engine/animation/AnimationMachine.h"
#include "engine/content/Content.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/ui/Backdrop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "tests/kit/Folder.h"
#include "tests/kit/Game.h"

#include <gtest/gtest-spi.h>

using namespace engine;

namespace {

// Writes down the order in which a window calls it. Close is registered as an operation and the
// other two as events, so the window can reach them by name without knowing this class. The words
// end in a space, which the expected logs must include.
class Keeper : public Component {
public:
    std::string log;
    void Close() { log += "close "; }
    void Opened() { log += "opened "; }
    void Closed() { log += "closed "; }
    DESCRIBED
};
FIELDS(Keeper, log)
OPERATIONS(Keeper, Close)
EVENTS(Keeper, Opened, Closed)

class WindowTest : public Game {
protected:
    Ref<SceneObject> canvas = SceneObject::Make("Canvas");
    int clicks = 0;

    WindowTest() {
        Screen::SetSize({1024, 768});
        canvas->Add<Canvas>();
    }

    // Positions count from the middle of the canvas. Two buttons made without one lie on top of
    // each other, the later one above.
    Ref<Button> MakeButton(const std::string& name, Vector2 position = {}) {
        const Ref<Button> button = SceneObject::Make(name, canvas)->Add<Button>();
        button->Place()->SetAnchoredPosition(position);
        button->onClick.Add(button.Get(), [this] { ++clicks; });
        return button;
    }
    Ref<SceneObject> Show(const std::string& name) {
        // Reads the project's own content again, since another test may have loaded a different
        // folder. The path is relative to the working folder.
        Content::Reload("content");
        return MakeCopy(Content::Template(name), canvas);
    }
};

// The included template has no name of its own and is found as "Key", the last part of its path. A
// button's natural size is 220 by 88, a long label widens it, and a size that is given wins over
// both.
TEST_F(WindowTest, WhatIsGivenNoSizeHasItsNaturalOneAndAnIncludedTemplateItsName) {
    Folder content;
    content.Write("templates/parts/Key.json", R"({"components": [{"Button": {"label": "OK"}}]})");
    content.Write("templates/Page.json", R"({"components": [{"RectPlace": {"size": [600, 400]}}], "children": [
        {"template": "parts/Key"},
        {"name": "Long", "components": ["RectPlace", {"Button": {"label": "Watch a film to double it"}}]},
        {"name": "Wide", "components": [{"RectPlace": {"anchorMin": [0, 0], "anchorMax": [1, 0]}}, "Button"]},
        {"name": "Given", "components": [{"RectPlace": {"size": [100, 100]}}, "Button"]}]})");
    // The templates must be on disk before this, as the load reads the folder.
    Content::Load(content.Path());
    const Ref<SceneObject> page = MakeCopy(Content::Template("Page"), canvas);
    const auto size = [&](const char* name) { return page->FindChild(name)->Get<RectPlace>()->Size(); };

    EXPECT_EQ(size("Key"), (Vector2{220, 88}));
    EXPECT_GT(size("Long").x, 400);
    // The anchors stretch it across the page, so its width is the page's 600, while the height
    // stays natural.
    EXPECT_EQ(size("Wide"), (Vector2{600, 88}));
    EXPECT_EQ(size("Given"), (Vector2{100, 100}));
}

TEST_F(WindowTest, ASliceOfARingTakesOnlyTheTouchesOnItself) {
    const Ref<Image> slice = SceneObject::Make("Slice", canvas)->Add<Image>();
    slice->Place()->size = {200, 200};
    slice->shape = ImageShape::Ring;
    // Half of the radius of 100 is open, so the ring lies between 50 and 100 from the middle. The
    // angles leave the quarter around the left side, from 135 to 225 degrees.
    slice->hole = 0.5f;
    slice->startAngle = 225;
    slice->endAngle = 135;
    // The first two lie 76 from the middle on the left. The third falls in the hole, the fourth is
    // inside the square but 112 from the middle, and the last two are on the ring but beside the
    // slice.
    const std::pair<Vector2, int> touches[] = {{{-75, 10}, 1}, {{-75, -10}, 1}, {{-40, 0}, 0},
                                               {{-95, 60}, 0}, {{75, 0}, 0},    {{0, 75}, 0}};
    for (const auto& [way, hits] : touches)
        EXPECT_EQ(Pointer::InterfaceHits(Screen::Size() / 2 + way).Count(), hits) << way.x << ", " << way.y;
}

TEST_F(WindowTest, AWindowIsModalAndClosesByItselfAlsoWhileTheGameStands) {
    const Ref<Button> behind = MakeButton("Behind", {-390, -330});
    const Ref<SceneObject> window = Show("ui/Question");
    // With the game's time at a standstill, the window must still open and close on its own clock.
    Time::SetScale(0);
    Play(0.3f);
    ExpectScreenFits();
    // Taps the object itself, because a tap by name reports a failure when something covers the
    // button.
    Tap(behind->object);
    EXPECT_EQ(clicks, 0);

    Tap("Question/No");
    Play(0.3f);
    EXPECT_FALSE(window->IsActive());
    Tap("Behind");
    EXPECT_EQ(clicks, 1);
}

TEST_F(WindowTest, AWindowsOwnComponentTakesOverItsClosing) {
    const Ref<SceneObject> window = Show("ui/Window");
    // Added before the first Play, during which the window reports that it has opened.
    const Ref<Keeper> keeper = window->Add<Keeper>();
    Play(0.3f);
    Tap("CloseButton");
    Play(0.3f);
    // The button reached the component's Close, which merely logs, so the window has not begun to
    // close.
    EXPECT_EQ(keeper->log, "opened close ");

    // Starts the closing that the component held back. Afterwards the window stays active, as
    // switching it off is now left to the component too.
    window->Get<AnimationMachine>()->SetTrigger("Close");
    Play(0.3f);
    EXPECT_EQ(keeper->log, "opened close closed ");
    EXPECT_TRUE(window->IsActive());
}

TEST_F(WindowTest, ATapByNameFailsWhereAFingerWould) {
    MakeButton("Locked", {0, 200})->interactable = false;
    // Half of the screen's width is 512, so 900 to the right is well outside.
    MakeButton("Far", {900, 0});
    MakeButton("Under");
    MakeButton("Over");
    // The macro wants exactly one failure holding this text, so a tap that went through unnoticed
    // would fail the test as well.
    EXPECT_NONFATAL_FAILURE(Tap("Locked"), "not interactable");
    EXPECT_NONFATAL_FAILURE(Tap("Far"), "off the screen");
    EXPECT_NONFATAL_FAILURE(Tap("Under"), "covered by Canvas/Over");
    EXPECT_NONFATAL_FAILURE(Tap("Missing"), "not shown");
    EXPECT_EQ(clicks, 0);
}

TEST_F(WindowTest, TheScreenCheckNamesWhatDoesNotFit) {
    const Ref<Button> first = MakeButton("First", {550, 0});
    EXPECT_NONFATAL_FAILURE(ExpectScreenFits(), "At 4:3, Canvas/First lies off the screen");
    first->Place()->SetAnchoredPosition({100, 0});
    const Ref<Button> second = MakeButton("Second");
    EXPECT_NONFATAL_FAILURE(ExpectScreenFits(), "Canvas/Second lies on Canvas/First");

    const Ref<SceneObject> modal = SceneObject::Make("Modal", canvas);
    modal->Add<Backdrop>();
    // An overlap is allowed once the upper button belongs to something with a Backdrop, so the
    // next check has to pass without a report.
    second->object->SetParent(modal);
    ExpectScreenFits();

    const Ref<Text> text = SceneObject::Make("Words", canvas)->Add<Text>();
    text->text = "Fits in tiny letters only, if it fits at all";
    // Without wrapping the sentence stays on one line and must run out of the default rectangle.
    text->wrap = false;
    EXPECT_NONFATAL_FAILURE(ExpectScreenFits(), "Canvas/Words: the text leaves its rectangle");
}

}  // namespace
