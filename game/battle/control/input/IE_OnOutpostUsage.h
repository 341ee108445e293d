#pragma once
#include "game/battle/control/input/PlacementHandler.h"

namespace GVLEngine::PlayState::Events {

// Builds a deployable for spirit, within the range of the outpost whose menu offered it.
class IE_OnOutpostUsage : public PlacementHandler {
public:
    Ref<SceneObject> deployPoint;  // of a lesson: while it exists, building is only allowed near it
    Ref<Management::GUI::Outpost::OutpostFunctionBehaviour> actualOutpostFunctionBehaviour;

    void OnMousePressed() override;
    void OnMouseJustReleased() override;
    void Leave() override;
    void Exit() override { Hub().LeaveOutpostUsage(); }
    // By a tap on its button.
    void SetActualOutpostFunctionBehaviour(Ref<Management::GUI::Outpost::OutpostFunctionBehaviour> function);
    void TryCalculateUseSupportItemBasedDailyTasks();
    DESCRIBED

private:
    bool IsPressForHud() const override;
    TapStatus DragStatus() const override { return TapStatus::DRAG_DEPLOYABLE; }
    Ref<SceneObject> Hologram() const override;
    Spot FindSpot() override;
    void Commit(const Spot& spot) override;
    bool IsPressForButton() const;

    Vector2 tapPlace;  // on the screen: of the tap that chose
    double tapTime = 0;
};

}  // namespace GVLEngine::PlayState::Events
