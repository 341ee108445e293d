#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

// Goes to where the camera is, and plays the sounds of its clip.
class ConfettiBehaviour : public Component {
public:
    Ref<Sound> startSound, confettiSound, confettiSound2;

    void OnEnable() override;

    void PlayStartSound();
    void PlayConfettiSound();
    void PlayConfettiSound2();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
