#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {
class RegularMissionEndBehaviour;
}

namespace GVLEngine::Business::Marketing {

// One offer of money for a video, on the end screen. Its button works once.
class AdwertPanel : public Component {
public:
    using Screen = PlayState::Management::GUI::MissionEndUI::RegularMissionEndBehaviour;

    Ref<Text> volumenText;
    Ref<SceneObject> paffTransform;
    Ref<Screen> missionEndUIBehaviour;  // pays
    Ref<SceneObject> rewardGO;
    Ref<Button> getBtn;
    int rewardValue = 0;
    std::string placementID;

    void Init(int value, std::string placement, Ref<Screen> screen);
    void ShowAnAd();
    DESCRIBED
};

}  // namespace GVLEngine::Business::Marketing
