/*
 * A node that reveals a list of food items, doing so in its completion check and not on
 * activation.
 */
#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine {
class CollectibleFoodItemBehaviour;
}

namespace GVLEngine::PlayState::Events {

class ShowFoodItemsTrigger : public GameEventTrigger {
public:
    std::vector<Ref<CollectibleFoodItemBehaviour>> foodItemsToShow;

    void CheckCompletion() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
