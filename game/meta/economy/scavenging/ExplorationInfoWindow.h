#pragma once
#include "game/meta/economy/scavenging/RewardChances.h"

namespace GVLEngine::LocationStage::Scavenge {

// Describes an expedition, and sends the scavenger on it. It stays, and takes no taps, until the store has answered.
class ExplorationInfoWindow : public RewardChances {
public:
    Ref<Text> durationTxt, timeUnitTxt;

    int explorationID = 0;
    Shared<Data::ExplorationOption> explorationOption;

    void Show(int shownID);
    void Send();
    void Close();
    DESCRIBED

private:
    Routine DoSend();

    bool isSending = false;
};

}  // namespace GVLEngine::LocationStage::Scavenge
