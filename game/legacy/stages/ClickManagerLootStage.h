#pragma once
#include "game/legacy/ui/TouchHub.h"

namespace GVLEngine::Deprecated {

enum class ControlModeLootStage { WAIT_FOR_ANIMATION, BASE };
enum class TapStatusLootStage { NONE, TAP, TAP_BOX, TAP_MENU_ICON, DOUBLE_TAP };

// The loot stage's hub: it opens the box, and changes between the two classes.
class ClickManagerLootStage : public StageHub {
public:
    ControlModeLootStage controlMode = ControlModeLootStage::BASE;
    TapStatusLootStage tapStatus{};

    void OnMouseJustPressed() override;
    void OnMousePressed() override;
    void OnMouseJustReleased() override;
    DESCRIBED

private:
    Ref<TouchSteps> Handler() override { return controlMode == ControlModeLootStage::BASE ? this : nullptr; }
    // The lowest, so nothing in this scene may lie below a control.
    Ref<SceneObject> RaycastUIElements() const override;
};

}  // namespace GVLEngine::Deprecated
