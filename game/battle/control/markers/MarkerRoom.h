#pragma once
#include "game/battle/Common.h"

#include <optional>

namespace GVLEngine {

// Where the markers of one frame may stand, and whatever else opens beside the HUD. Whoever comes first has the choice.
class MarkerRoom {
public:
    // In pixels: the screen without its borders, in which things count as seen.
    explicit MarkerRoom(engine::Rect field = {});

    bool IsInSight(SceneObject& target) const;          // the place where it can be touched, for one that can
    Vector2 Inside(Vector2 place, float radius) const;  // the nearest at which a marker is whole on the screen
    float Hidden(Vector2 place, float radius);          // how far it lies off the screen or beneath the HUD
    bool IsClear(Vector2 place, float radius);          // whether a marker there covers neither another nor the HUD
    bool IsFree(Vector2 place, float radius);           // nor what the player can touch
    void Take(Vector2 place, float radius) { markers.push_back({place, radius}); }

private:
    struct Circle {
        Vector2 centre;
        float radius;
    };
    float ToHud(Vector2 place);  // the way to its nearest piece; below 0 within one

    engine::Rect view, field;                      // in the world, as all that follows
    std::optional<std::vector<engine::Rect>> hud;  // each of its pieces, once somebody asks
    std::vector<Circle> markers;
};

}  // namespace GVLEngine
