#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::GUI {
class BattleCurrencyUIPanel;
}

namespace GVLEngine::EventGamePlay {

// Pays a point for each half minute of game time.
class TimePointCollector : public Component {
public:
    Ref<PlayState::Management::GUI::BattleCurrencyUIPanel> timePointsUIPanel;
    Ref<SceneObject> progressBarGO;  // grows along x

    float timeElapsed = 0;

    void OnFrame() override;
    DESCRIBED

private:
    void ShowShare(float share);
};

}  // namespace GVLEngine::EventGamePlay
