/*
 * A food pick-up that progresses by the WorkRate rule, where the repair parts use CollectingRate.
 */
#pragma once
#include "game/battle/objects/workplaces/Collectible.h"

namespace GVLEngine {

class CollectibleFoodItemBehaviour : public Collectible {
public:
    void IncreaseFoodItem();
    DESCRIBED

protected:
    Work GetWork() override { return WorkOf(ProgressRule::WorkRate); }
    void Complete() override;
};

}  // namespace GVLEngine
