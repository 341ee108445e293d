#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::SupportItems {

class DeployableSlot;

// The three slots, whose items the outposts offer in a battle.
class DeployableUIBehaviour : public Component {
public:
    Ref<DeployableSlot> slot1, slot2, slot3;

    void OnEnable() override { InitSlots(); }

    void InitSlots();
    std::vector<Ref<Button>> GetSlotButtons() const;
    void ShowWaiting(bool isWaiting);  // for the player to choose one
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::SupportItems
