#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// The banner that announces the horde; it goes when the mission ends.
class HordeUIBehaviour : public Component {
public:
    Ref<Sound> kongSound, warningSound;

    void OnFrame() override;

    void PlayKongSound();
    void PlayWarningSound();
    DESCRIBED
};

}  // namespace GVLEngine
