/*
 * Drives the runtime with pictures of chosen lengths and checks how many game frames, how much
 * played time and which touches fall to them. A Watcher in the scene keeps the record: the tests
 * give runtime.Frame a length in seconds and then read what the Watcher noted. The last test hands
 * it callbacks that start loads from within a frame.
 */
#include "engine/core/Scene.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/render/Drawable.h"
#include "engine/render/Window.h"
#include "tests/kit/Game.h"

#include <SDL2/SDL.h>

using namespace engine;

namespace {

class Watcher : public Drawable {
public:
    int frames = 0, pictures = 0;
    float played = 0;
    std::string touches;
    std::function<void()> atFrame = [] {};

    void OnFrame() override {
        // The callback is swapped out before it runs, so it runs in one frame only, and it does so
        // before that frame is counted.
        std::exchange(atFrame, [] {})();
        ++frames;
        played += Time::Frame();
        touches += Pointer::WentDown() ? '(' : Pointer::IsHeld() ? '-' : ' ';
        if (Pointer::WentUp()) touches.back() = ')';
    }
    void Draw(Painter&) override { ++pictures; }
    Rect Bounds() const override { return {-1, -1, 2, 2}; }
    DESCRIBED
};
DERIVED_FIELDS(Watcher, Drawable)

class AnyScene : public SceneSource {
public:
    bool Has(const std::string&) override { return true; }
    void Prepare(const std::string&) override {}
    void Build(const std::string&, Scene&) override {}
};

// What the game makes of a window's pictures, whose length is measured.
class PictureTest : public Game {
protected:
    Ref<Watcher> watcher;

    PictureTest() {
        // SDL reads this when its video starts, so it is set before a test opens a Window.
        SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
        SceneObject::Make("Camera")->Add<Camera>();
        watcher = SceneObject::Make("Watcher")->Add<Watcher>();
        Time::SetFrameLength(0);
    }
};

TEST_F(PictureTest, TheGameHas60FramesASecondWhateverTheScreenShows) {
    Window window("Test", {64, 48});
    for (const int rate : {12, 25, 30, 45, 50, 60}) {
        watcher->frames = watcher->pictures = 0;
        watcher->played = 0;
        for (int picture = 0; picture < 10 * rate; ++picture) runtime.Frame(1.0f / static_cast<float>(rate));
        // At 12 pictures a second, 120 pictures of 5 frames make 600. One frame of slack is left
        // for picture lengths that a float can only round.
        EXPECT_NEAR(watcher->frames, 600, 1) << rate;
        EXPECT_EQ(watcher->pictures, 10 * rate);
        EXPECT_NEAR(watcher->played, 10, 0.01f) << rate;
    }
}

TEST_F(PictureTest, ALongWaitIsSparedTheGameButNotTheClock) {
    runtime.Frame(5);
    EXPECT_EQ(watcher->frames, 6);
    EXPECT_NEAR(watcher->played, 0.1f, 0.001f);
    EXPECT_NEAR(Time::RealClock(), 5, 0.001);
}

TEST_F(PictureTest, TheTouchesOfASlowPictureAreSpreadOverItsFrames) {
    const auto tap = [] {
        Pointer::Press({10, 10});
        Pointer::Release({10, 10});
    };
    tap();
    tap();
    runtime.Frame(0.1f);
    // 0.1 seconds make 6 frames: the four touches take one each, in their order, and two frames
    // stay without a touch.
    EXPECT_EQ(watcher->touches, "()()  ");
}

// Else the picture that asks for patience would never be seen.
TEST_F(PictureTest, APictureIsDrawnBeforeALoad) {
    Scenes::SetSource(std::make_unique<AnyScene>());
    ScenePreload preload;
    const std::function<void()> loads[] = {[&] { preload = Scenes::Preload("next"); }, [&] { preload.Release(); },
                                           [] { Scenes::Load("next"); }};
    for (const std::function<void()>& load : loads) {
        watcher = SceneObject::Make("Watcher")->Add<Watcher>();
        watcher->atFrame = load;
        runtime.Frame(0.1f);
        // 0.1 seconds would hold 6 frames, but the picture ends after the one that asked for the
        // load.
        EXPECT_EQ(watcher->frames, 1);
        runtime.Frame(0.1f);  // the load
    }
}

}  // namespace
