#include "engine/render/Window.h"

#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/ScreenPainter.h"
#include "engine/render/output/CardOutput.h"
#include "engine/render/output/SoftwareOutput.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_opengl.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <csignal>
#include <filesystem>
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

// Without a card OpenGL is still there, as the system's imitation of one. That is slow, and takes much time and memory
// even to ask, so the cards' device files are looked for first.
bool MayHaveCard() {
    std::error_code unreadable;
    return std::ranges::any_of(std::array{"/dev/dri", "/dev/nvidiactl", "/dev/dxg"},
                               [&](const char* device) { return std::filesystem::exists(device, unreadable); });
}

// Of the renderer that was just made.
bool IsImitated() {
    const auto ask = reinterpret_cast<decltype(&glGetString)>(SDL_GL_GetProcAddress("glGetString"));
    const auto* name = reinterpret_cast<const char*>(ask ? ask(GL_RENDERER) : nullptr);
    return name && (SDL_strstr(name, "llvmpipe") || SDL_strstr(name, "softpipe"));
}

SDL_Window* Open(const std::string& title, Vector2 size, Uint32 flags = 0) {
    // With its frame it must fit between the desktop's bars, or its cross lies beyond the edge.
    constexpr int titleBar = 40;
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(0, &room) == 0) {
        const Vector2 most{static_cast<float>(room.w), static_cast<float>(room.h - titleBar)};
        if (size.x > most.x || size.y > most.y) flags |= SDL_WINDOW_MAXIMIZED;
        size = {std::min(size.x, most.x), std::min(size.y, most.y)};
    }
    return SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, static_cast<int>(size.x),
                            static_cast<int>(size.y), SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | flags);
}

// A closed terminal ends the game as SIGTERM does, of which SDL makes an event. With `nohup` it goes on.
void HeedHangup() {
    const auto ignored = std::signal(SIGHUP, [](int) { std::raise(SIGTERM); });
    if (ignored == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
}

}  // namespace

Window::Window(const std::string& title, Vector2 size) {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw std::runtime_error(std::string("no window: ") + SDL_GetError());
    HeedHangup();
    if (IsStandIn(SDL_GetCurrentVideoDriver())) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error("no window: there is no display");
    }
    if (!OpenOnCard(title, size)) {
        // Else SDL would show the finished pixels through the card's imitation after all.
        if (SDL_GetCurrentVideoDriver() == std::string_view("x11")) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        window = Open(title, size);
        if (!window) throw std::runtime_error(std::string("no window: ") + SDL_GetError());
        output = std::make_unique<SoftwareOutput>(*window);
    }
    painter = std::make_unique<ScreenPainter>(*output, true);
    Renderer::Current().window = this;
    Screen::SetSize(output->Size());
    latestFrame = nextFrame = Now();
}

bool Window::OpenOnCard(const std::string& title, Vector2 size) {
    const std::string wanted = SDL_getenv("SDL_RENDER_DRIVER") ? SDL_getenv("SDL_RENDER_DRIVER") : "";
    if (wanted.empty() ? !MayHaveCard() : wanted == "software") return false;
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengl");  // the one that heeds the attributes
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");     // which naming a driver switches off
    for (const int samples : {4, 0}) {              // smooth edges, where the display has them
        SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, samples > 0);
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, samples);
        window = Open(title, size, SDL_WINDOW_OPENGL);
        if (window) break;
    }
    if (!window) return false;
    if (SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED)) {
        output = std::make_unique<CardOutput>(*renderer);
        if (!wanted.empty() || !IsImitated()) return true;
    }
    output.reset();
    SDL_DestroyWindow(window);
    return false;
}

Window::~Window() {
    Renderer::Current().window = nullptr;
    painter.reset();
    output.reset();
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::HandleEvents() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (event.type == SDL_QUIT) isOpen = false;
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
            Screen::SetSize(output->Size());
        FeedFocus(event);
        FeedPointer(event);
        FeedKeyboard(event);
    }
    if (Keyboard::IsWanted() != static_cast<bool>(SDL_IsTextInputActive()))
        Keyboard::IsWanted() ? SDL_StartTextInput() : SDL_StopTextInput();
}

bool Window::IsMinimised() const {
    return SDL_GetWindowFlags(window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN);
}

void Window::WaitWhileMinimised() {
    constexpr int milliseconds = 1000;  // a signal that comes just before a wait doesn't end it
    while (isOpen && IsMinimised()) {
        SDL_WaitEventTimeout(nullptr, milliseconds);
        HandleEvents();
    }
    latestFrame = nextFrame = Now();
}

// The button may be released over another window, unseen by SDL, which then takes it for held and swallows the next
// press. The click that gives the focus back is no such press: it is for the window alone.
void Window::FeedFocus(const SDL_Event& event) {
    if (event.type != SDL_WINDOWEVENT) return;
    if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) Pointer::Lose();
    if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED)
        isPressSwallowed = SDL_GetMouseState(nullptr, nullptr) & ~SDL_GetGlobalMouseState(nullptr, nullptr) &
                           SDL_BUTTON_LMASK;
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
    if (event.type == SDL_MOUSEBUTTONUP && event.button.button == SDL_BUTTON_LEFT) {
        if (std::exchange(isPressSwallowed, false)) Pointer::Press(onScreen(event.button.x, event.button.y));
        Pointer::Release(onScreen(event.button.x, event.button.y));
    }
}

void Window::FeedKeyboard(const SDL_Event& event) {
    if (event.type == SDL_TEXTINPUT) Keyboard::Type(event.text.text);
    if (event.type != SDL_KEYDOWN) return;
    if (event.key.keysym.sym == SDLK_BACKSPACE) Keyboard::Erase();
    if (event.key.keysym.sym == SDLK_RETURN) Keyboard::Enter();
}

void Window::Show() {
    Renderer::Current().Draw(*painter);
    output->Present(Screen::FrameRate() <= 0);  // two paces at once would stumble
}

float Window::WaitForFrame() {
    const double rate = Screen::FrameRate() > 0 ? static_cast<double>(Screen::FrameRate()) : FastestRate(window);
    // The due time moves on by even steps, so that a late picture is followed by a shorter wait: one, since the game has
    // played the time of the others already.
    nextFrame = std::max(nextFrame + 1 / rate, Now() - 1 / rate);
    std::this_thread::sleep_for(std::chrono::duration<double>(nextFrame - Now()));
    const double now = Now();
    const float seconds = static_cast<float>(now - latestFrame);
    latestFrame = now;
    return seconds;
}

}  // namespace engine
