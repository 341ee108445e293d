/*
 * Declares the placement mode that one thumb feeds: the thumb is set first, and Leave drops it
 * when the mode ends.
 */
#pragma once
#include "game/battle/control/input/PlacementHandler.h"

namespace GVLEngine::PlayState::Events {

// Sets a power-up down, anywhere on walkable ground.
class IE_OnPowerUpUsage : public PlacementHandler {
public:
    // While it is null there is no ghost and no spot is placeable.
    Ref<PowerUpThumbBehaviour> actualPowerUpThumbBehaviour;

    void Leave() override;
    void Exit() override { Hub().LeavePowerUpUsage(); }
    void SetActualPowerUpThumbBehaviour(Ref<PowerUpThumbBehaviour> thumb) { actualPowerUpThumbBehaviour = thumb; }
    DESCRIBED

private:
    TapStatus DragStatus() const override { return TapStatus::DRAG_POWER_UP; }
    Ref<SceneObject> Hologram() const override;
    Spot FindSpot() override;
    void Commit(const Spot& spot) override;
};

}  // namespace GVLEngine::PlayState::Events
