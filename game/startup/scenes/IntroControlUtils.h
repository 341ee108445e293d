#pragma once
#include "game/Common.h"

namespace GVLEngine {

// Takes the events of the title screen's closing clip.
class IntroControlUtils : public Component {
public:
    void Flash();
    void StartGame();
    DESCRIBED
};

}  // namespace GVLEngine
