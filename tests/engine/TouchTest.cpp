/*
 * Simulated touches are led over widgets, and the pointer events these receive are compared by
 * kind and order. The fixture turns canvas units into screen points, writes each event down as
 * text and plays whole touches. On this stand tests of the event order, of scroll views that take
 * a drag away from their content, of gliding lists, of toggles and of which object lies uppermost.
 * The last one has a game component poll the same pointer, to see what is left for the game after
 * the interface.
 */
#include "engine/input/Pointer.h"

#include "engine/data/Fields.h"
#include "engine/input/PointerBindings.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScreenView.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Toggle.h"
#include "tests/kit/Game.h"

using namespace engine;

namespace {

using Events = std::vector<std::string>;

class TouchTest : public Game {
protected:
    Ref<SceneObject> canvas = SceneObject::Make("canvas");
    Events events;

    TouchTest() { canvas->Add<Canvas>(); }

    // Position and size are in canvas units; without a parent the widget goes directly onto the
    // canvas.
    template <class T>
    Ref<T> Make(const std::string& name, Vector2 position, Vector2 size, Ref<SceneObject> parent = nullptr) {
        Ref<T> widget = SceneObject::Make(name, parent ? parent : canvas)->template Add<T>();
        widget->Place()->size = size;
        widget->Place()->SetAnchoredPosition(position);
        return widget;
    }
    // Writes down "name event" for each pointer event of an object.
    void Listen(Ref<SceneObject> object, bool withDrags = true) {
        Ref<PointerBindings> bindings = object->Add<PointerBindings>();
        // The handler keeps its own copy of the text, made now, and doesn't refer to this local
        // helper, so it stays valid after Listen has returned.
        const auto listen = [&](Event& event, const std::string& what) {
            event.Add(bindings.Get(), [this, note = object->Name() + " " + what] { events.push_back(note); });
        };
        listen(bindings->down, "down");
        listen(bindings->up, "up");
        listen(bindings->click, "click");
        listen(bindings->leave, "leave");
        // Without drags the four drag events stay unbound, and only down, up, click and leave are
        // noted.
        if (!withDrags) return;
        listen(bindings->beginDrag, "begin");
        listen(bindings->drag, "drag");
        listen(bindings->drop, "drop");
        listen(bindings->endDrag, "end");
    }
    // Positions are canvas units from the middle of the screen.
    static Vector2 OnScreen(Vector2 point) {
        // The canvas is 768 units high whatever the screen. At a height of 1536 pixels the point
        // {0, 100} lies 200 pixels above the middle.
        return ScreenView::ScreenSize() / 2 + point * (ScreenView::ScreenSize().y / 768);
    }
    // Presses at the first point, moves through all of them, the first included, and releases at
    // the last, with no frame in between. `way` needs at least one point.
    void Touch(std::initializer_list<Vector2> way) {
        Pointer::Press(OnScreen(*way.begin()));
        for (Vector2 point : way) Pointer::Move(OnScreen(point));
        Pointer::Release(OnScreen(*(way.end() - 1)));
        Frames();
    }
};

TEST_F(TouchTest, EventsOfOneTouchComeInTheirOrder) {
    Listen(Make<Image>("thumb", {0, 0}, {100, 100})->object);
    struct Case {
        const char* what;
        std::vector<Vector2> way;
        Events expected;
    };
    // In "a drag inside" the point {30, 0} comes twice but gives one drag, as a move to the same
    // place is none. Released over the thumb, a drag still clicks, and the click comes before drop
    // and end. "beside it" starts outside the thumb's 50 units, so coming over it later gives
    // nothing.
    const Case cases[] = {
        {"a tap", {{0, 0}}, {"thumb down", "thumb up", "thumb click"}},
        {"a drag inside",
         {{0, 0}, {30, 0}, {30, 0}},
         {"thumb down", "thumb begin", "thumb drag", "thumb up", "thumb click", "thumb drop", "thumb end"}},
        {"a drag out",
         {{0, 0}, {30, 0}, {200, 0}},
         {"thumb down", "thumb begin", "thumb drag", "thumb drag", "thumb leave", "thumb up", "thumb drop",
          "thumb end"}},
        {"beside it", {{200, 0}, {0, 0}}, {}},
    };
    for (const Case& one : cases) {
        events.clear();
        Pointer::Press(OnScreen(one.way.front()));
        for (Vector2 point : one.way) Pointer::Move(OnScreen(point));
        Pointer::Release(OnScreen(one.way.back()));
        Frames();
        EXPECT_EQ(events, one.expected) << one.what;
        // Takes the pointer off the thumb before the next case. Whatever this writes down falls to
        // the clear at the top of the loop.
        Pointer::Move(OnScreen({300, 300}));
        Frames();
    }
}

TEST_F(TouchTest, AScrollViewAroundAButtonTakesTheDragAndNoClickComes) {
    Ref<ScrollView> view = Make<ScrollView>("view", {0, 0}, {200, 200});
    view->content = Make<Image>("content", {0, 0}, {200, 600}, view->object)->Place();
    Listen(Make<Button>("button", {0, 250}, {180, 60}, view->content->object)->object, false);
    // At the top the content reaches from 100 down to -500, its middle at -200. The button at 250
    // in it is thus at 50 on the canvas, where the touches go.
    view->SetNormalisedPosition({0, 1});
    Touch({{0, 50}});
    EXPECT_EQ(events, (Events{"button down", "button up", "button click"}));
    events.clear();
    // The 2 units are a tremble, the 40 units a drag. The view takes it: the button still gets its
    // up but no click. Of the 400 units to scroll (600 - 200), 40 are a tenth, which brings the
    // position to about 0.9.
    Touch({{0, 50}, {0, 52}, {0, 90}});
    EXPECT_EQ(events, (Events{"button down", "button up"}));
    EXPECT_LT(view->NormalisedPosition().y, 0.95f);

    // A view that can't be moved leaves a trembling finger its click.
    view->interactable = false;
    view->SetNormalisedPosition({0, 1});
    Touch({{300, 0}});
    events.clear();
    // The button covers 20 to 80, so the release at 70 is still on it.
    Touch({{0, 50}, {0, 52}, {0, 70}});
    EXPECT_EQ(events, (Events{"button down", "button up", "button click"}));
    view->interactable = true;

    // What is scrolled out of the view can't be touched.
    view->SetNormalisedPosition({0, 0});
    Touch({{300, 0}});
    events.clear();
    // At the bottom the content's middle is at 200 and the button at 450, far outside the view,
    // which ends at 100.
    Touch({{0, 450}});
    EXPECT_EQ(events, Events{});
}

// The finger lets go of a list at some 1000 units a second.
class GlidingListTest : public TouchTest {
protected:
    Ref<ScrollView> list = Make<ScrollView>("list", {0, 0}, {200, 200});

    GlidingListTest() { list->content = Make<Image>("row", {0, 0}, {200, 20000}, list->object)->Place(); }

    void Flick() {
        // Starts from the top each time, so that a flick doesn't depend on where the last one left
        // the list.
        list->SetNormalisedPosition({0, 1});
        Pointer::Press(OnScreen({0, 0}));
        for (const float height : {30.0f, 60.0f}) {
            Pointer::Move(OnScreen({0, height}));
            Frames();
        }
        Pointer::Release(OnScreen({0, 60}));
        Frames();
    }
    // Steps one frame itself, so each call also moves the glide on.
    bool Glides() {
        const float before = list->NormalisedPosition().y;
        Frames();
        return list->NormalisedPosition().y != before;
    }
};

TEST_F(GlidingListTest, ATouchStopsItAndIsATapOnlyWhenItWasSlow) {
    Listen(list->content->object, false);
    const Events tap{"row down", "row up", "row click"};
    struct Case {
        const char* what;
        float height, seconds;
        Events expected;
    };
    // A touch that stops a fast list gives the row no event at all, not even a down. After 1.2
    // seconds the list still moves, but so slowly that the touch is a tap. With a height of 240
    // there are only 40 units to scroll, so the flick of 60 reaches the end and nothing glides.
    for (const auto& [what, height, seconds, expected] :
         {Case{"fast", 20000, 0.2f, {}}, {"hardly moving", 20000, 1.2f, tap}, {"at its end", 240, 0.02f, tap}}) {
        list->content->SetHeight(height);
        Flick();
        Play(seconds);
        EXPECT_EQ(Glides(), height > 1000) << what;
        events.clear();
        Pointer::Press(OnScreen({0, 0}));
        Frames();
        EXPECT_FALSE(Glides()) << what;
        Pointer::Release(OnScreen({0, 0}));
        Frames();
        EXPECT_EQ(events, expected) << what;
    }
}

TEST_F(GlidingListTest, ATouchIsNoTapEitherWhileItIsLedFast) {
    Listen(list->content->object, false);
    list->SetNormalisedPosition({0, 0.5f});
    for (const auto& [way, isTap] : {std::pair{10.0f, false}, {1.0f, true}}) {
        Frames();
        // The list can scroll 20000 - 200 = 19800 units, so `way` is the distance in canvas units
        // by which it is led within a frame: 10 are too fast for a tap, 1 is not.
        list->Lead({0, list->NormalisedPosition().y + way / 19800});
        Pointer::Press(OnScreen({0, 0}));
        Play(0.1f);
        Pointer::Release(OnScreen({0, 0}));
        Frames();
        // Takes the events and empties the list in one step, so the next round starts clean.
        EXPECT_EQ(!std::exchange(events, {}).empty(), isTap) << way;
    }
}

TEST_F(GlidingListTest, TheFingerThatStopsItDragsItOnWhateverLiesBeneath) {
    const Ref<ScrollView> row = Make<ScrollView>("pictures", {0, 0}, {200, 20000}, list->content->object);
    row->content = Make<Image>("picture", {0, 0}, {2000, 20000}, row->object)->Place();
    // Hidden during the flick, so that the drag goes to the list; then it appears under the finger
    // that stops the glide.
    row->object->SetActive(false);
    Flick();
    row->object->SetActive(true);
    const Vector2 before = row->NormalisedPosition();
    Pointer::Press(OnScreen({0, 0}));
    Frames();
    const float stopped = list->NormalisedPosition().y;
    // Equally far sideways and down. The inner view could scroll sideways, but the finger belongs
    // to the list it stopped, and only that may move.
    Pointer::Move(OnScreen({50, -50}));
    Frames();
    EXPECT_GT(list->NormalisedPosition().y, stopped);
    EXPECT_EQ(row->NormalisedPosition(), before);
}

TEST_F(GlidingListTest, ItStandsStillOnceItWasHiddenOrLocked) {
    // Three ways to take a list out of use. Each is off for one frame and on again, and the old
    // speed must not come back with it.
    const std::function<void(bool)> switches[] = {[&](bool on) { list->object->SetActive(on); },
                                                  [&](bool on) { list->interactable = on; },
                                                  [&](bool on) { list->vertical = on; }};
    for (const auto& turn : switches) {
        Flick();
        EXPECT_TRUE(Glides());
        turn(false);
        Frames();
        turn(true);
        EXPECT_FALSE(Glides());
    }
}

TEST_F(TouchTest, AToggleHasChangedWhenItsClickHandlersRun) {
    Ref<SceneObject> object = SceneObject::Make("toggle", canvas);
    // The listener is on the object before the toggle is, and yet the change comes before the
    // click.
    Listen(object, false);
    Ref<Toggle> toggle = object->Add<Toggle>();
    toggle->onChange.Add(toggle.Get(), [this](bool on) { events.push_back(on ? "on" : "off"); });
    Touch({{0, 0}});
    EXPECT_EQ(events, (Events{"toggle down", "toggle up", "on", "toggle click"}));
    events.clear();
    toggle->interactable = false;
    Touch({{0, 0}});
    // A locked toggle keeps its state, but the object's pointer events still come.
    EXPECT_TRUE(toggle->IsOn());
    EXPECT_EQ(events, (Events{"toggle down", "toggle up", "toggle click"}));
}

TEST_F(TouchTest, TheUppermostObjectIsTouched) {
    Make<Image>("below", {0, 0}, {300, 300});
    Ref<Image> window = Make<Image>("window", {0, 0}, {200, 200});
    Make<Image>("button", {0, 0}, {50, 50}, window->object);
    Ref<Image> cover = Make<Image>("cover", {0, 0}, {300, 300});
    cover->catchesTouch = false;
    std::string names;
    // The hits run from front to back: a child before its parent, a later sibling before an
    // earlier one. The cover lies in front of all but doesn't catch touches, so it is left out.
    for (Ref<SceneObject> hit : Pointer::InterfaceHits(OnScreen({0, 0}))) names += hit->Name() + " ";
    EXPECT_EQ(names, "button window below ");

    // A canvas with a higher order lies in front, whenever it was made.
    canvas->Get<Canvas>()->sortingOrder = 1;
    Ref<SceneObject> behind = SceneObject::Make("behind");
    behind->Add<Canvas>();
    SceneObject::Make("background", behind)->Add<Image>();
    EXPECT_EQ(Pointer::InterfaceHits(OnScreen({0, 0})).First()->Name(), "button");
    EXPECT_EQ(Pointer::InterfaceHits(OnScreen({0, 0})).Last()->Name(), "background");
}

class Battlefield : public Component {
public:
    std::string seen;
    // Polls once a frame. A press and release within one frame are both seen, the down first.
    void OnFrame() override {
        if (Pointer::WentDown()) seen += Pointer::IsOverInterface() ? "down on a button " : "down ";
        if (Pointer::WentUp()) seen += "up ";
    }
    DESCRIBED
};
FIELDS(Battlefield)

TEST_F(TouchTest, TheGameReadsTheSameTouchAfterTheInterface) {
    Ref<Battlefield> battlefield = SceneObject::Make("battlefield")->Add<Battlefield>();
    Ref<Button> button = Make<Button>("button", {0, 0}, {100, 100});
    button->onClick.Add(battlefield.Get(), [&] { battlefield->seen += "clicked "; });
    Touch({{0, 0}});
    // The button's handler has run before the component polls in that frame.
    EXPECT_EQ(battlefield->seen, "clicked down on a button up ");
    battlefield->seen.clear();
    Pointer::Press(OnScreen({300, 0}));
    Frames(3);
    EXPECT_TRUE(Pointer::IsHeld());
    Pointer::Release(OnScreen({300, 0}));
    Frames(2);
    // Holding for three frames gives a single "down".
    EXPECT_EQ(battlefield->seen, "down up ");
    EXPECT_FALSE(Pointer::IsHeld());

    // From now on the button hides itself when clicked, so a second tap finds nothing there. After
    // 0.1 seconds it still counts as meant for the button, after 0.4 it belongs to the game.
    button->onClick.Add(battlefield.Get(), [&] { button->object->SetActive(false); });
    for (const auto& [wait, seen] : {std::pair(0.1f, "down on a button up "), {0.4f, "down up "}}) {
        button->object->SetActive(true);
        Touch({{0, 0}});
        battlefield->seen.clear();
        Play(wait);
        Touch({{10, 0}});
        EXPECT_EQ(battlefield->seen, seen) << "the second tap of a double tap is meant for it, too";
    }
    battlefield->seen.clear();
    button->object->SetActive(true);
    // The third tap comes about 0.4 seconds after the first but only 0.2 after the second. It
    // reaches the game, so the second tap does not start the waiting time anew.
    for (int tap = 0; tap < 3; ++tap, Play(0.2f)) Touch({{0, 0}});
    EXPECT_TRUE(battlefield->seen.ends_with("on a button up down up ")) << "whoever taps on means what he sees";
}

}  // namespace
