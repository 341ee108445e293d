#pragma once
#include "game/battle/Common.h"

#include <functional>

namespace GVLEngine::PlayState::Events {

class SpecialTutorialTrigger;

// What touches mean at the moment.
enum class ControlMode {
    MOVE_YOUR_SQUAD, DO_SPECIAL, ON_WINDOW_OPENED, ON_DIALOGUE, ON_SPECIAL_TUTORIAL, ON_SUPPLY_USAGE_TUTORIAL,
    ON_OUTPOST_USAGE, ON_CINEMATIC, ON_POWERUP_USAGE, ON_PAUSE_GAME, ON_PLAY_SUPPLY_RUN,
};

// Where all touches of a battle come together.
class ClickManager : public Component {
public:
    static Ref<ClickManager> SharedInstance;

    ControlMode controlMode{};
    Ref<SpecialTutorialTrigger> heroSpecialTutorialTrigger;  // while a special is taught

    void OnWake() override;
    void SwitchToDoSpecial(std::function<void()> callback = {});
    void LeaveDoSpecial();
    void DeleteTargetingToolIfExist();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
