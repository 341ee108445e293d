#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {
struct SupplyData;
}

namespace GVLEngine::PlayState::Management::Team {

// One carried supply in the HUD.
class SupplyThumbBehaviour : public Component {
public:
    Ref<Text> valueTxt, volumeTxt;
    Shared<SupplyData> supplyData;

    void Refresh();
    void Use();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::Team
