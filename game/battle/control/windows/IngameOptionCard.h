#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::GUI {

class RescueSelectionUIBehaviour;

// One answer in the window of a cash truck or gas tank.
class IngameOptionCard : public Component {
public:
    Ref<RescueSelectionUIBehaviour> uiRef;
    Ref<SceneObject> on, off;
    Ref<Text> rewardText, addRewardText;  // one of them: this card takes the reward, or raises it

    bool isSelect = false;

    void OnFirstFrame() override;

    void Select();
    void Unselect() { Mark(false); }
    DESCRIBED

private:
    void Mark(bool selected);
};

}  // namespace GVLEngine::PlayState::Management::GUI
