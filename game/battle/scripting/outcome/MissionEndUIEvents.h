#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// What the buttons and clips of all end screens call.
class MissionEndUIEvents : public Component {
public:
    Ref<Button> continueBtn;

    void ClickCompleteBtn();
    void Retry();

    void ContinueBtnMoveInComplete() { Flash(); }
    void Flash();
    void PlayUISound(const ClipEvent& animationEvent);
    DESCRIBED
};

// Marks a button for advertisements, and does nothing.
class RewardedAdsButtonNew : public Component {
public:
    DESCRIBED
};

}  // namespace GVLEngine
