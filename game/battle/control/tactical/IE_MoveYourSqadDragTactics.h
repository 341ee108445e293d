#pragma once
#include "game/battle/control/input/SpecialSlot.h"
#include "game/battle/control/input/TouchHandler.h"

namespace GVLEngine::Entity::Tacticals {
class TacticalDisplayUI;
}

namespace GVLEngine::PlayState::Events {

// The touches of a supply run. Until the fight begins they edit the plan; the map can be dragged at any time.
class IE_MoveYourSqadDragTactics : public TouchHandler {
public:
    void OnMouseJustPressed() override;
    void OnMousePressed() override;
    void OnMouseJustReleased() override;
    void DoClickOrder();  // the popup's buttons win over a hero, and a hero over all that stands on the ground
    DESCRIBED

private:
    Ref<Entity::Tacticals::TacticalDisplayUI> Display();  // that the touch is about

    void HoldPlan();
    void DragMap();
    void DragSpecial(SpecialSlot slot);
    void DragAimIcon();
    void DragMove();

    void ReleasePlan();
    void TapGround();
    void TapHero();
    void TapSpecial(SpecialSlot slot);
    void TapWait();
    void DropSpecial(SpecialSlot slot);
    void DropMove();
};

}  // namespace GVLEngine::PlayState::Events
