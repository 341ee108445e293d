#pragma once
#include "game/battle/control/input/InputEventHandler.h"

namespace GVLEngine::PlayState::Events {

// The base of putting something on the field: a ghost hovers above the finger, and lifting the finger sets it down.
class PlacementHandler : public InputEventHandler {
public:
    static constexpr Vector2 aboveFinger{0, 2};

    Ref<SceneObject> deployableHologram;  // the ghost

    void OnMouseJustPressed() override;
    void OnMousePressed() override;
    void OnMouseJustReleased() override;
    void Leave() override;    // the hub has ended the placement
    virtual void Exit() = 0;  // has the hub end it
    void TryDrawDeployableHologram();
    DESCRIBED

protected:
    struct Spot {
        Vector2 position;
        bool isPlaceable = false;
    };
    Vector2 Wanted() { return Hub().actualMousePosition + aboveFinger; }
    static bool IsPlaceable(Vector2 from, Vector2 point);  // walkable, and reached from the ground nearest to `from`

    virtual bool IsPressForHud() const;
    virtual TapStatus DragStatus() const = 0;
    virtual Ref<SceneObject> Hologram() const = 0;  // its template; none while nothing is being placed
    virtual Spot FindSpot() = 0;
    virtual void Commit(const Spot& spot) = 0;  // of a placeable one

private:
    void MakeGhost();
    void DropTouch();
};

}  // namespace GVLEngine::PlayState::Events
