#pragma once
#include "game/Common.h"
#include "game/data/player/TipData.h"

namespace GVLEngine::Utils {

// Shows a random tip, and another on request.
class TipsBox : public Component {
public:
    Ref<Data::TipData> tipData;
    Ref<Text> tipText;
    Ref<AnimationMachine> animator;

    void OnFirstFrame() override { ShowTip(); }

    void NextTip();
    DESCRIBED

private:
    void ShowTip();
};

}  // namespace GVLEngine::Utils
