#pragma once
#include "game/meta/economy/scavenging/RewardChances.h"

namespace GVLEngine {
class DialogueSpeechBubble;
}

namespace GVLEngine::LocationStage::Scavenge {

// The expedition under way: its timer, the price of ending it now, and the scavenger's chatter.
class ScavengeExplorationState : public RewardChances {
public:
    Ref<SceneObject> hourGO, minuteGO, secondGO;
    Ref<Text> hourTxt, minuteTxt, secondTxt;
    Ref<SceneObject> carGO, speedUpBtnGO;
    Ref<Text> speedUpPriceTxt;
    Ref<DialogueSpeechBubble> dialogue;

    Shared<Data::ExplorationOption> currentExplorationOption;
    DateTime targetDateTime;   // UTC
    double remainingTime = 0;  // seconds
    int currentSpeedUpPrice = 0;
    int lastSentenceID = 0, randomSentenceID = 0;

    void OnEnable() override;
    void OnFrame() override;

    bool RefreshTimer();  // true while the expedition runs
    void SpeedUp();
    void ShowScavengerSentence();
    DESCRIBED

private:
    void RefreshSpeedUp();
    void EndExpedition();
};

}  // namespace GVLEngine::LocationStage::Scavenge
