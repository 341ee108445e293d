#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Events {
enum class ControlMode;
}

namespace GVLEngine {

// A window that stops the battle and takes the input for as long as it is open. Outside a battle it does neither.
class PausingWindow : public Component {
public:
    PlayState::Events::ControlMode savedControlMode{};

    static bool IsOneOpen();  // the mission's script and its outcome wait for it
    static void ResumeIn(PlayState::Events::ControlMode mode);  // what the open one leaves behind when it closes
    DESCRIBED

protected:
    void PauseBattle(PlayState::Events::ControlMode windowMode);
    void ResumeBattle();
};

}  // namespace GVLEngine
