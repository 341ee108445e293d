#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Utils {
class GameEventStatus;
}
namespace engine {
class SpriteRenderer;
}

namespace GVLEngine::PlayState::Events {

// Fades the map's day picture into its night picture, in game time.
class DayAndNightBehaviour : public Component {
public:
    Ref<Utils::GameEventStatus> startEvent;
    float waitBeforeNightfalls = 0;  // after that event
    Ref<engine::SpriteRenderer> day, night;
    float initialDayTimeRemaining = 0;

    float waitElapsed = 0, timeRemaining = 0;

    void OnFirstFrame() override { timeRemaining = initialDayTimeRemaining; }
    void OnFrame() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
