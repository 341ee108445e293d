#pragma once
#include "game/battle/objects/workplaces/Collectible.h"

namespace GVLEngine {

// A spare part for the bus.
class CollectibleRepairPartsBehaviour : public Collectible {
public:
    Ref<SceneObject> lightGO, dashedCircleGO;

    void IncreaseRepairParts();
    DESCRIBED

protected:
    Work GetWork() override { return WorkOf(ProgressRule::CollectingRate); }
    void MoveMarksTo(const char* layer) override;
};

}  // namespace GVLEngine
