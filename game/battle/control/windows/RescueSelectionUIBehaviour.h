#pragma once
#include "game/battle/control/windows/PausingWindow.h"

namespace GVLEngine {
class LockedReward;
}

namespace GVLEngine::PlayState::Management::GUI {

class IngameOptionCard;

// The choice at a cash truck or gas tank: take the reward and leave, or work on for a larger one.
class RescueSelectionUIBehaviour : public PausingWindow {
public:
    Ref<AnimationMachine> animator;
    std::vector<Ref<IngameOptionCard>> optionCardList;
    Ref<SceneObject> okBtn;

    int reward = 0, initialReward = 0;
    Ref<SceneObject> rewardObjectRef;

    void OnFrame() override;

    void Init(Ref<SceneObject> rewardObject, int offeredReward);
    void Opened();
    bool CheckIfThereIsSelectedOption() const;
    void ResetOptionCards();
    void OnClickGo();
    void Close();
    void Closed();
    DESCRIBED

private:
    Ref<LockedReward> Source() const;
    void TakeReward();
};

}  // namespace GVLEngine::PlayState::Management::GUI
