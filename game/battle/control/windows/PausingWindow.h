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
    // What touches on the battle mean; behind an open window, what they will mean once it has closed.
    static PlayState::Events::ControlMode& BattleMode();
    DESCRIBED

protected:
    void PauseBattle(PlayState::Events::ControlMode windowMode);
    void ResumeBattle();
};

}  // namespace GVLEngine
