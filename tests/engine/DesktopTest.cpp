/*
 * Checks the program around the game: a window that turns SDL events into input, waits and frame
 * times, and previews of single templates. Events are pushed into SDL's own queue and the window
 * is told to handle them, so they take the same path as real ones.
 */
#include "engine/content/Content.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/render/Window.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Preview.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/TextInput.h"
#include "tests/kit/Folder.h"
#include "tests/kit/Game.h"

#include <SDL2/SDL.h>

#include <chrono>
#include <ctime>
#include <thread>

using namespace engine;

namespace {

// What the program does around the game: its window, of which nobody sees anything here, and an author's previews.
class Desktop : public Game {
protected:
    // Must come before a window is made, because SDL chooses its video driver when video starts.
    // The dummy driver needs no display.
    Desktop() { SDL_setenv("SDL_VIDEODRIVER", "dummy", 1); }
    ~Desktop() override { Content::Clear(); }

    void Send(Window& window, SDL_Event event) {
        SDL_PushEvent(&event);
        window.HandleEvents();
        Frames();
        // Handles what the frames themselves may have queued, before the test looks at the
        // outcome.
        window.HandleEvents();
    }
    // From the upper left corner, as the desktop counts.
    void Click(Window& window, int x, int y, Uint8 button = SDL_BUTTON_LEFT) {
        // Press and release are sent one by one, so the game plays on between them.
        for (const Uint32 type : {SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP})
            Send(window, {.button = {.type = type, .button = button, .x = x, .y = y}});
    }
};

TEST_F(Desktop, TheWindowHandsOnMouseAndKeysUntilItIsClosed) {
    Window window("Test", {256, 192});
    EXPECT_EQ(Screen::Size(), (Vector2{256, 192}));
    SceneObject::Make("Camera")->Add<Camera>();
    const Ref<Canvas> canvas = SceneObject::Make("Canvas")->Add<Canvas>();
    const Ref<TextInput> input = SceneObject::Make("Input", canvas->object)->Add<TextInput>();
    // The click at y 24 lies 72 pixels above the middle of the 192 high window; at four canvas
    // units to a pixel that is 288.
    input->Place()->SetAnchoredPosition({0, 288});
    Frames();

    // The mirrored place below the middle and the wrong button come first: neither may start the
    // typing.
    Click(window, 128, 168);
    Click(window, 128, 24, SDL_BUTTON_RIGHT);
    EXPECT_FALSE(SDL_IsTextInputActive());
    Click(window, 128, 24);
    EXPECT_TRUE(SDL_IsTextInputActive());
    Send(window, {.text = {.type = SDL_TEXTINPUT, .text = "bus"}});
    // Backspace turns "bus" into "bu", and Return ends the typing.
    for (const SDL_Keycode key : {SDLK_BACKSPACE, SDLK_RETURN})
        Send(window, {.key = {.type = SDL_KEYDOWN, .keysym = {.sym = key}}});
    EXPECT_EQ(input->Text(), "bu");
    EXPECT_FALSE(SDL_IsTextInputActive());

    EXPECT_TRUE(window.IsOpen());
    Send(window, {.type = SDL_QUIT});
    EXPECT_FALSE(window.IsOpen());
}

TEST_F(Desktop, ATouchEndsWithTheFocusAndClicksNothing) {
    Window window("Test", {256, 192});
    const Ref<Canvas> canvas = SceneObject::Make("Canvas")->Add<Canvas>();
    const Ref<Button> button = SceneObject::Make("Button", canvas->object)->Add<Button>();
    int clicks = 0;
    button->onClick.Add(button.Get(), [&] { ++clicks; });
    Frames();

    Send(window, {.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 128, .y = 96}});
    EXPECT_TRUE(Pointer::IsHeld());
    Send(window, {.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST}});
    EXPECT_FALSE(Pointer::IsHeld());
    // The release arrives after the touch has ended and must not complete a click. The full click
    // that follows shows that the button still works.
    Send(window, {.button = {.type = SDL_MOUSEBUTTONUP, .button = SDL_BUTTON_LEFT, .x = 128, .y = 96}});
    EXPECT_EQ(clicks, 0);
    Click(window, 128, 96);
    EXPECT_EQ(clicks, 1);
}

TEST_F(Desktop, WhileMinimisedTheGameWaitsAndNoTimePasses) {
    Window window("Test", {64, 48});
    // Relies on this window having SDL's first id.
    SDL_Window* shown = SDL_GetWindowFromID(1);
    SDL_HideWindow(shown);
    const std::clock_t busy = std::clock();
    const auto start = std::chrono::steady_clock::now();
    // The main thread is blocked while it waits, so another one has to bring the window back.
    std::thread player([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(400));
        SDL_ShowWindow(shown);
    });
    ASSERT_TRUE(window.IsMinimised());
    window.WaitWhileMinimised();
    player.join();
    EXPECT_GE(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(400));
    // std::clock counts processor time: spinning through the 400 milliseconds would use about
    // twice the fifth of a second allowed.
    EXPECT_LT(std::clock() - busy, CLOCKS_PER_SEC / 5);
    // The time spent waiting must not reach the game as one long frame.
    EXPECT_LT(window.WaitForFrame(), 0.4f);

    SDL_HideWindow(shown);
    SDL_Event close{.type = SDL_QUIT};
    SDL_PushEvent(&close);
    // The window stays hidden this time, so only the queued quit can end the wait.
    window.WaitWhileMinimised();
    EXPECT_FALSE(window.IsOpen());
}

TEST_F(Desktop, FramesComeNoFasterThanTheGameAsks) {
    Screen::SetFrameRate(20);
    Window window("Test", {64, 48});
    float seconds = 0;
    for (int frame = 0; frame < 4; ++frame) seconds += window.WaitForFrame();
    // Four frames at 20 a second take 0.2 seconds; the bound leaves a little for rounding.
    EXPECT_GT(seconds, 0.199f);
}

TEST_F(Desktop, APreviewHoldsAllOfAThingAndGivesAnInterfaceItsCanvas) {
    const Folder content;
    // The shape reaches from 10 to 50, its middle being 30 and its width 40. The view must hold
    // that and the origin, yet stay under 70 wide.
    content.Write("templates/Wall.json", R"({"active": false, "children": [
        {"position": [30, 0], "components": [{"ShapeRenderer": {"size": [40, 2]}}]}]})");
    content.Write("templates/Key.json", R"({"active": false, "components": [{"Button": {"label": "Key"}}]})");
    Content::Load(content.Path());

    EXPECT_TRUE(Preview("Wall")->IsActive());
    const Rect view = Camera::Main()->View();
    EXPECT_TRUE(view.Contains({0, 0}) && view.Contains({50, 1}) && view.width < 70);

    int clicks = 0;
    // The template has no canvas of its own, and the tap can only arrive if the preview supplies
    // one.
    const Ref<Button> key = Preview("Key")->Get<Button>();
    key->onClick.Add(key.Get(), [&] { ++clicks; });
    Frames();
    Tap("Key");
    EXPECT_EQ(clicks, 1);

    Log::ExpectError("there is no template \"Door\"");
    EXPECT_FALSE(Preview("Door"));
}

}  // namespace
