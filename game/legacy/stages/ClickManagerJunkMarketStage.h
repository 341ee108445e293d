#pragma once
#include "game/legacy/ui/TouchHub.h"

namespace GVLEngine::Deprecated {

enum class ControlModeJunkMarketStage { WAIT_FOR_ANIMATION, BASE, ON_WINDOW_OPENED };
enum class TapStatusJunkMarketStage { NONE, TAP, TAP_CARD, DRAG_CARD, DOUBLE_TAP };

// The junk market's hub. It knows how to drag power-ups, tagged "PowerUpThumb", between shelf and backpack; the market
// itself has none.
class ClickManagerJunkMarketStage : public StageHub {
public:
    static Ref<ClickManagerJunkMarketStage> SharedInstance;

    ControlModeJunkMarketStage controlMode = ControlModeJunkMarketStage::BASE;
    TapStatusJunkMarketStage tapStatus{};

    void OnWake() override;
    void OnMouseJustPressed() override;
    void OnMousePressed() override;
    void OnMouseJustReleased() override;
    DESCRIBED

private:
    Ref<TouchSteps> Handler() override { return controlMode == ControlModeJunkMarketStage::BASE ? this : nullptr; }
};

class JunkMarketInfoWindowBehaviour : public Component {
public:
    Ref<AnimationMachine> animator;

    ControlModeJunkMarketStage savedControlMode = ControlModeJunkMarketStage::BASE;

    void Open();
    void Close();
    void Shake();
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated
