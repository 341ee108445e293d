#pragma once
#include "engine/core/Vector.h"

#include <memory>
#include <string>

struct SDL_Window;
union SDL_Event;

namespace engine {

class SdlPainter;

// The window on a desktop: shows the running game and paces its frames.
class Window {
public:
    // Throws when the desktop gives none.
    Window(const std::string& title, Vector2 size);
    ~Window();
    Window(const Window&) = delete;

    bool IsOpen() const { return isOpen; }
    void HandleEvents();
    // Waits until the next frame is due; gives the seconds since the frame before.
    float WaitForFrame();

private:
    void FeedPointer(const SDL_Event& event);
    void FeedKeyboard(const SDL_Event& event);

    SDL_Window* window = nullptr;
    std::unique_ptr<SdlPainter> painter;
    bool isOpen = true;
    double latestFrame = 0, nextFrame = 0;
};

}  // namespace engine
