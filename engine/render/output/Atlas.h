#pragma once
#include "engine/core/Vector.h"

#include <functional>
#include <memory>
#include <optional>
#include <vector>

struct SDL_Renderer;
struct SDL_Texture;

namespace engine {

class Texture;
struct CardCopy;

// Keeps copies of textures on the graphics card. All small ones share one page, so that a crowd with its shadows, bars
// and numbers is drawn at once. A page that is full is wiped, and filled again by what is still shown.
class Atlas {
public:
    struct Place {
        std::shared_ptr<SDL_Texture> page;  // a large texture has one of its own
        Rect area;                          // in shares of the page, y down
    };

    // `beforeChange` comes whenever places that were given out lose their pixels.
    Atlas(std::shared_ptr<SDL_Renderer> renderer, int pageSize, std::function<void()> beforeChange);

    const Place& PlaceOf(const Texture& texture);
    const Place& White() const { return white; }  // on the shared page, for shapes of plain colour
    int PageSize() const { return pageSize; }

private:
    struct Room {  // in pixels of the shared page
        int x, y, width, height;
    };
    std::shared_ptr<SDL_Texture> MakePage(int width, int height) const;
    void Wipe();
    void FindRoom(CardCopy& copy, int width, int height);
    std::optional<Room> Take(int width, int height);
    void Upload(const Texture& texture, const CardCopy& copy) const;

    const std::shared_ptr<SDL_Renderer> renderer;
    const int pageSize;
    const std::function<void()> beforeChange;
    Place white;
    std::vector<Room> vacant;
    long filling = 0;  // changes with each wipe; no two atlases have the same
};

}  // namespace engine
