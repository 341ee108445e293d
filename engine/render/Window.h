#pragma once
#include "engine/core/Vector.h"

#include <memory>
#include <string>

struct SDL_Window;
union SDL_Event;

namespace engine {

class Output;
class ScreenPainter;

// The window on a desktop: shows the running game and paces its frames. It draws with the graphics card where there
// is one, else in software. The environment's SDL_RENDER_DRIVER, "opengl" or "software", decides otherwise.
class Window {
public:
    // Throws when the desktop gives none.
    Window(const std::string& title, Vector2 size);
    ~Window();
    Window(const Window&) = delete;

    bool IsOpen() const { return isOpen; }
    bool IsMinimised() const;
    void HandleEvents();
    void WaitWhileMinimised();  // or until it is closed; to the game no time passes
    // Waits until the next frame is due; gives the seconds since the frame before.
    float WaitForFrame();
    void Show();  // the scene as it stands

private:
    bool OpenOnCard(const std::string& title, Vector2 size);
    void FeedFocus(const SDL_Event& event);
    void FeedPointer(const SDL_Event& event);
    void FeedKeyboard(const SDL_Event& event);

    SDL_Window* window = nullptr;
    std::unique_ptr<Output> output;
    std::unique_ptr<ScreenPainter> painter;
    bool isOpen = true;
    bool isPressSwallowed = false;  // the next one
    double latestFrame = 0, nextFrame = 0;
};

}  // namespace engine
