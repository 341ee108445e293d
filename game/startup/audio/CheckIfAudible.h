#pragma once
#include "game/Common.h"

namespace GVLEngine {

// On each positioned effect: silences it out of hearing, and within hearing removes it once it is over.
class CheckIfAudible : public Component {
public:
    Ref<SoundSource> audioSource;
    float distanceFromPlayer = 0;  // 0 in a scene without a listener

    void OnFirstFrame() override;
    void OnFrame() override;
    DESCRIBED
};

}  // namespace GVLEngine
