#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Achievements {

// A piece of scenery that gives an achievement to whoever keeps tapping it.
class IngameAchievementBehaviour : public Component {
public:
    Ref<AnimationMachine> animator;
    std::string achieName;
    int tapsNeeded = 3;
    Ref<Sound> tapSound, completeSound;  // not played

    int tapCount = 0;

    void OnFirstFrame() override;

    void OnTap();  // by the touch handlers; `OnClick` is the engine's, for the interface
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Achievements
