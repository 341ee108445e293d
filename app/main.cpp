/*
 * Starts the game from the command line and turns its outcome into an exit code. main prepares the
 * heap, reads the options, loads the content, and then goes one of three ways: the estimate, the
 * content check, or Run with its frame loop. In each frame Run feeds the touches given by option
 * and lets the Runtime play on; before it ends it gives open saves time to finish. A bad option
 * ends the process with code 2 through Refuse, while later failures come up as exceptions or
 * return values and give 1.
 */
#include "engine/audio/Audio.h"
#include "engine/content/Content.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/Runtime.h"
#include "engine/core/Time.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/Window.h"
#include "engine/ui/Preview.h"
#include "game/save/GameSaveManager.h"
#include "game/tools/estimator/EstimateReport.h"

#include <malloc.h>
#include <sys/mman.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <exception>
#include <random>
#include <stdexcept>
#include <vector>

using namespace engine;

namespace {

constexpr const char* help = R"(The game. Without options it opens a window.
  --scene NAME      starts with this scene
  --template NAME   shows this template alone, or in the scene that --scene names
  --size WxH        of the window or the picture, in pixels; else 1280x720
  --headless        runs without a window, with frames of 1/60 s; ends with code 1 if an error was logged
  --frames N        ends after N frames
  --picture FILE    saves the last frame as a PNG
  --touch F:X,Y     touches this point of the picture in frame F; F:X,Y-X,Y drags for half a second;
                    may be given several times
  --seed N          the same seed and frames give the same game
  --verbose         shows plain messages of the log too, not only warnings and errors
  --check           lists the mistakes in the content and ends
  --estimate NAME   prints the balance estimate of this mission's scene and ends
)";

// A tap is a touch whose from and to are equal; Feed tells it from a drag by that alone.
struct Touch {
    long frame;
    Vector2 from, to;  // from the upper left corner, as pictures are read
};

struct Options {
    std::vector<Touch> touches;
    std::string scene, shownTemplate, picture, estimatedScene;
    Vector2 size{1280, 720};
    bool headless = false, check = false, verbose = false;
    long frames = 0;  // 0: until the window closes
    std::uint64_t seed = std::random_device()();
};

// Ends with code 2, apart from the 1 of later failures. It never returns, so code after a call may
// rely on good input.
[[noreturn]] void Refuse(const std::string& what) {
    std::fprintf(stderr, "%s\n%s", what.c_str(), help);
    std::exit(2);
}

Touch ReadTouch(const std::string& text) {
    Touch touch{};
    int read = 0;
    // Each %n stores how many characters were read so far and isn't counted in the result. For
    // 5:10,20 count is 3 and read is 7, the whole text; for 5:10,20-30,40 they are 5 and 13. For
    // 5:10,20- read stays at 7 of 8 characters, so the stray dash is refused.
    const int count = std::sscanf(text.c_str(), "%ld:%f,%f%n-%f,%f%n", &touch.frame, &touch.from.x, &touch.from.y,
                                  &read, &touch.to.x, &touch.to.y, &read);
    if ((count != 3 && count != 5) || static_cast<std::size_t>(read) != text.size())
        Refuse("--touch takes FRAME:X,Y or FRAME:X,Y-X,Y, not \"" + text + '"');
    if (count == 3) touch.to = touch.from;
    return touch;
}

Vector2 ReadSize(const std::string& text) {
    constexpr int least = 16, most = 8192;
    int width = 0, height = 0, read = 0;
    // Five characters at most for each number keep it from overflowing an int. read stays 0 unless
    // the whole pattern matches, and is 8 of 9 for 1280x720p, which is refused. An empty text
    // passes the test of length, but its zero width fails the least size.
    std::sscanf(text.c_str(), "%5dx%5d%n", &width, &height, &read);
    if (static_cast<std::size_t>(read) != text.size() || std::min(width, height) < least ||
        std::max(width, height) > most)
        Refuse("--size takes WIDTHxHEIGHT, each from 16 to 8192, not \"" + text + '"');
    return {static_cast<float>(width), static_cast<float>(height)};
}

// What the finger does before this frame.
void Feed(const std::vector<Touch>& touches, long frame) {
    constexpr long dragFrames = 30;
    const auto onScreen = [](Vector2 point) { return Vector2{point.x, Screen::Size().y - point.y}; };
    for (const Touch& touch : touches) {
        // A tap is pressed in its frame and released in the next. A drag from frame 10 is pressed
        // in 10, moves in 11 to 39 and is released in 40. Dividing by last - 1 lets the last move,
        // 29/29, reach the target before the release; a tap never comes to that division, which
        // would be by zero.
        const long passed = frame - touch.frame, last = touch.from == touch.to ? 1 : dragFrames;
        if (passed == 0) Pointer::Press(onScreen(touch.from));
        else if (passed > 0 && passed < last)
            Pointer::Move(
                onScreen(Lerp(touch.from, touch.to, static_cast<float>(passed) / static_cast<float>(last - 1))));
        else if (passed == last) Pointer::Release(onScreen(touch.to));
    }
}

Options Read(int argc, char** argv) {
    Options options;
    const auto number = [](const char* option, const char* text) {
        char* end = nullptr;
        const long value = std::strtol(text, &end, 10);
        // Text after the digits, as in 12x, stops end early. Empty text needs its own test, since
        // strtol reads it as 0 with nothing left over.
        if (*text == 0 || *end != 0 || value < 0) Refuse(std::string(option) + " takes a number, not \"" + text + '"');
        return value;
    };
    for (int i = 1; i < argc; ++i) {
        const std::string option = argv[i];
        // Moves i on to the value it returns, so that the loop doesn't take it for an option. Call
        // it once for each option.
        const auto value = [&] {
            if (i + 1 >= argc) Refuse(option + " needs a value");
            return argv[++i];
        };
        if (option == "--scene") options.scene = value();
        else if (option == "--template") options.shownTemplate = value();
        else if (option == "--size") options.size = ReadSize(value());
        else if (option == "--picture") options.picture = value();
        else if (option == "--frames") options.frames = number("--frames", value());
        else if (option == "--seed") options.seed = static_cast<std::uint64_t>(number("--seed", value()));
        else if (option == "--touch") options.touches.push_back(ReadTouch(value()));
        else if (option == "--headless") options.headless = true;
        else if (option == "--verbose") options.verbose = true;
        else if (option == "--check") options.check = true;
        else if (option == "--estimate") options.estimatedScene = value();
        else if (option == "--help") std::fputs(help, stdout), std::exit(0);
        else Refuse("There is no option " + option + '.');
    }
    // Run takes 0 as no limit, and without a window nothing else would end its loop.
    if (options.headless && options.frames == 0) options.frames = 1;
    return options;
}

int Check() {
    const std::vector<std::string> problems = Content::Check();
    for (const std::string& problem : problems) std::fprintf(stderr, "%s\n", problem.c_str());
    if (problems.empty()) std::puts("The content has no mistakes.");
    return problems.empty() ? 0 : 1;
}

constexpr float headlessFrame = 1.0f / 60;

int Estimate(const std::string& scene) {
    for (const std::string& problem : Content::Problems()) Log::Error(problem);
    Runtime runtime;
    Content::ServeScenes();
    Scenes::Load(scene);
    // Load only asks for the scene; whether it could be loaded shows in CurrentName after a frame.
    runtime.Frame(headlessFrame);
    if (Scenes::CurrentName() != scene) return 1;  // the log says why
    std::fputs(GVLEngine::Simulation::EstimateScene(runtime).c_str(), stdout);
    return Log::HasErrors() ? 1 : 0;
}

// Whoever closes the window right after a purchase keeps both the money's change and the goods.
void FinishSaves(Runtime& runtime, Window* window) {
    // Frames are played on so that the saves can proceed, but no more than 300, which is five
    // seconds at 60 a second. A save that never ends thus can't keep the game from closing.
    constexpr int mostFrames = 300;
    const auto& save = GVLEngine::SaveGame::GameSaveManager::SharedInstance;
    if (!save) return;
    const Task<> saves = save->FinishSaves();
    for (int frame = 0; frame < mostFrames && !saves.IsFinished(); ++frame)
        runtime.Frame(window ? window->WaitForFrame() : headlessFrame);
}

// The battle would go on without the player.
void WaitWhileMinimised(Runtime& runtime, Window& window) {
    // The saves come first, since no frame runs while the window waits.
    FinishSaves(runtime, &window);
    Audio::Current().PauseDevice();
    window.WaitWhileMinimised();
    Audio::Current().ResumeDevice();
}

int Run(const Options& options) {
    // Logged as errors, these problems also hold back the ready line below and make a headless run
    // end with code 1.
    for (const std::string& problem : Content::Problems()) Log::Error(problem);
    Random::Seed(options.seed);
    Runtime runtime;
    Content::ServeScenes();
    const std::string firstScene = Content::Settings()["firstScene"].Text();
    // With neither option this is the first scene, with --template alone it is empty, and
    // otherwise it is what --scene names. Naming the first scene by hand counts as a normal start
    // in the test below too.
    const std::string scene = options.scene.empty() && options.shownTemplate.empty() ? firstScene : options.scene;
    // The player's progress would be loaded into records that lack a part, and saved from there.
    if (scene == firstScene && !Content::Problems().empty())
        throw std::runtime_error("The game was not started, since its content has mistakes.");
    if (!scene.empty()) Scenes::Load(scene);
    else if (options.shownTemplate.empty()) throw std::runtime_error("content/settings.json names no firstScene");

    std::unique_ptr<Window> window;
    Screen::SetSize(options.size);
    if (options.headless) Time::SetFrameLength(headlessFrame);
    else window = std::make_unique<Window>("GVL", options.size);
    if (window) Audio::Current().OpenDevice();

    for (long frame = 0; (options.frames == 0 || frame < options.frames) && (!window || window->IsOpen()); ++frame) {
        if (window) window->HandleEvents();
        if (window && window->IsMinimised()) WaitWhileMinimised(runtime, *window);
        Feed(options.touches, frame);
        runtime.Frame(window ? window->WaitForFrame() : headlessFrame);
        // The rest is done once, after the first frame, when it is known whether the scene was
        // loaded. A logged error holds back the ready line, but the run goes on.
        if (frame > 0) continue;
        if (!scene.empty() && Scenes::CurrentName() != scene) return 1;  // the log says why
        if (!options.shownTemplate.empty() && !Preview(options.shownTemplate)) return 1;
        if (Log::HasErrors()) continue;
        std::printf("ready: %s\n", (options.shownTemplate.empty() ? scene : options.shownTemplate).c_str());
        std::fflush(stdout);
    }
    // Taken before FinishSaves, whose frames would carry the game past the last one asked for. A
    // failure is reported only once the saves are done.
    const bool isPictureLost = !options.picture.empty() && !Renderer::Current().SavePicture(options.picture);
    FinishSaves(runtime, window.get());
    if (isPictureLost) return 1;
    return 0;
}

// The content, and each picture drawn for the first time, take megabytes at once, which come slowly in small pages. So
// the heap begins with large ones, and keeps what it was given. What it never uses costs nothing.
void PrepareMemory() {
    constexpr std::size_t page = 2 << 20, size = 128 << 20;
    // With mapping off, large blocks come from the heap too, and without trimming the heap keeps
    // what is freed. So the block below can be freed at once, and its range, advised for large
    // pages, serves later allocations.
    if (!mallopt(M_MMAP_MAX, 0) || !mallopt(M_TRIM_THRESHOLD, -1)) return;  // another allocator, as the sanitizers'
    void* heap = std::aligned_alloc(page, size);
    if (heap) madvise(heap, size, MADV_HUGEPAGE);
    std::free(heap);
}

}  // namespace

int main(int argc, char** argv) {
    PrepareMemory();
    try {
        const Options options = Read(argc, argv);
        Log::SetVerbose(options.verbose);
        Content::Load("content");
        if (!options.estimatedScene.empty()) return Estimate(options.estimatedScene);
        const int code = options.check ? Check() : Run(options);
        // When headless, a logged error turns even a 0 into 1; with a window it leaves the code
        // alone.
        return options.headless && Log::HasErrors() ? 1 : code;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
