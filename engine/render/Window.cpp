#include "engine/render/Window.h"

#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/SdlPainter.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <chrono>
#include <stdexcept>
#include <thread>

namespace engine {

namespace {

double Now() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Without a display SDL falls back to a driver whose windows nobody sees. Tests ask for one on purpose.
bool IsStandIn(std::string_view driver) {
    const char* wanted = SDL_getenv("SDL_VIDEODRIVER");
    return (driver == "offscreen" || driver == "dummy" || driver == "evdev") && !(wanted && *wanted);
}

// A hidden window, and some displays, don't wait at all; for the others this is too fast to matter.
double FastestRate(SDL_Window* window) {
    SDL_DisplayMode mode;
    const bool isKnown =
        SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(window), &mode) == 0 && mode.refresh_rate > 0;
    return (isKnown ? mode.refresh_rate : 60) * 1.1;
}

}  // namespace

Window::Window(const std::string& title, Vector2 size) {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw std::runtime_error(std::string("no window: ") + SDL_GetError());
    if (IsStandIn(SDL_GetCurrentVideoDriver())) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error("no window: there is no display");
    }
    const auto open = [&] {
        window =
            SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, static_cast<int>(size.x),
                             static_cast<int>(size.y), SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
        return window != nullptr;
    };
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengl");  // the one that heeds the next two; others serve where it is missing
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, 1);  // smooth edges, where the display has them
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, 4);
    if (!open()) {
        SDL_GL_ResetAttributes();
        if (!open()) throw std::runtime_error(std::string("no window: ") + SDL_GetError());
    }
    painter = std::make_unique<SdlPainter>(*window);
    Renderer::Current().window = painter.get();
    Screen::SetSize(painter->Size());
    latestFrame = nextFrame = Now();
}

Window::~Window() {
    Renderer::Current().window = nullptr;
    painter.reset();
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::HandleEvents() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (event.type == SDL_QUIT) isOpen = false;
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
            Screen::SetSize(painter->Size());
        FeedPointer(event);
        FeedKeyboard(event);
    }
    if (Keyboard::IsWanted() != static_cast<bool>(SDL_IsTextInputActive()))
        Keyboard::IsWanted() ? SDL_StartTextInput() : SDL_StopTextInput();
}

// A finger comes as the left mouse button too.
void Window::FeedPointer(const SDL_Event& event) {
    const auto onScreen = [this](int x, int y) {
        int width = 1, height = 1;
        SDL_GetWindowSize(window, &width, &height);
        const Vector2 size = Screen::Size();
        return Vector2{static_cast<float>(x) / static_cast<float>(width) * size.x,
                       size.y - static_cast<float>(y) / static_cast<float>(height) * size.y};
    };
    if (event.type == SDL_MOUSEMOTION) Pointer::Move(onScreen(event.motion.x, event.motion.y));
    if (event.type == SDL_MOUSEBUTTONDOWN && event.button.button == SDL_BUTTON_LEFT)
        Pointer::Press(onScreen(event.button.x, event.button.y));
    if (event.type == SDL_MOUSEBUTTONUP && event.button.button == SDL_BUTTON_LEFT)
        Pointer::Release(onScreen(event.button.x, event.button.y));
}

void Window::FeedKeyboard(const SDL_Event& event) {
    if (event.type == SDL_TEXTINPUT) Keyboard::Type(event.text.text);
    if (event.type != SDL_KEYDOWN) return;
    if (event.key.keysym.sym == SDLK_BACKSPACE) Keyboard::Erase();
    if (event.key.keysym.sym == SDLK_RETURN) Keyboard::Enter();
}

float Window::WaitForFrame() {
    painter->WaitForDisplay(Screen::FrameRate() <= 0);  // two paces at once would stumble
    const double rate = Screen::FrameRate() > 0 ? static_cast<double>(Screen::FrameRate()) : FastestRate(window);
    // The due time moves on by even steps, so that one slow frame is followed by shorter waits.
    constexpr double mostCaughtUp = 0.1;
    nextFrame = std::max(nextFrame + 1 / rate, Now() - mostCaughtUp);
    std::this_thread::sleep_for(std::chrono::duration<double>(nextFrame - Now()));
    const double now = Now();
    const float seconds = static_cast<float>(now - latestFrame);
    latestFrame = now;
    return seconds;
}

}  // namespace engine
