/*
 * Shows each listed food item and completes in the same check; missing items are skipped, and an
 * empty list just completes.
 */
#include "game/battle/scripting/triggers/objects/ShowFoodItemsTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/workplaces/CollectibleFoodItemBehaviour.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(ShowFoodItemsTrigger, GameEventTrigger, foodItemsToShow)

void ShowFoodItemsTrigger::CheckCompletion() {
    for (const Ref<CollectibleFoodItemBehaviour>& food : foodItemsToShow)
        if (food) food->Show();
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
