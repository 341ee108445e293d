#include "services/phone/LocalBrowser.h"

#include <SDL2/SDL.h>

namespace services {

namespace {

bool HasScreen() {
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && driver != std::string_view("dummy") && driver != std::string_view("offscreen");
}

}  // namespace

std::unique_ptr<Browser> Browser::MakeLocal() { return std::make_unique<LocalBrowser>(); }

void LocalBrowser::Show(const std::string& address) {
    Attempt(opening, [this, address] {
        // The address is one argument of the desktop's opener; no command line is made of it.
        if (HasScreen() && SDL_OpenURL(address.c_str()) != 0)
            throw ServiceError(address + " was not opened: " + SDL_GetError());
        opened.push_back(address);
    });
}

}  // namespace services
