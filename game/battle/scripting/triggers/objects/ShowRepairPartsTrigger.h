/*
 * A node that reveals a list of repair parts, doing so in its completion check and not on
 * activation.
 */
#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine {
class CollectibleRepairPartsBehaviour;
}

namespace GVLEngine::PlayState::Events {

class ShowRepairPartsTrigger : public GameEventTrigger {
public:
    std::vector<Ref<CollectibleRepairPartsBehaviour>> repairPartsToShow;

    void CheckCompletion() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
