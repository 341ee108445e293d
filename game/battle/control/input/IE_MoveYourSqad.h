#pragma once
#include "game/battle/control/input/SquadTouchHandler.h"

namespace GVLEngine::PlayState::Events {

// Moves the squad by taps: a tap on the ground sends the selected heroes, and every drag pans.
class IE_MoveYourSqad : public SquadTouchHandler {
public:
    void OnMouseJustPressed() override;
    void OnMousePressed() override;
    void OnMouseJustReleased() override;
    void CheckSingleTap();  // once no second tap can come
    DESCRIBED

private:
    void OnClassified(TapStatus status) override;
    void TapOutpost(Ref<SceneObject> outpost);
};

}  // namespace GVLEngine::PlayState::Events
