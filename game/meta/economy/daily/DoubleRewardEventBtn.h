#pragma once
#include "game/Common.h"

namespace GVLEngine::Shop {

// Opens the popup of a double-reward day again, and goes when the day is over.
class DoubleRewardEventBtn : public Component {
public:
    void OnFrame() override;

    void OnClicked();
    DESCRIBED
};

}  // namespace GVLEngine::Shop
