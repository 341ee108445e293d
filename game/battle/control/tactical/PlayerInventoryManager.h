#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::GUI {

// What the squad has earned in this mission.
class PlayerInventoryManager : public Component {
public:
    static Ref<PlayerInventoryManager> SharedInstance;

    int spiritAmount = 300;

    void OnWake() override;
    void IncreaseSpiritAmount(int value);
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::GUI
