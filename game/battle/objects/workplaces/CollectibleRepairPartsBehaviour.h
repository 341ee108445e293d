#pragma once
#include "game/battle/objects/workplaces/Collectible.h"

namespace GVLEngine {

// A spare part for the bus. It sets the panel's marks only when its own work starts or stops.
class CollectibleRepairPartsBehaviour : public Collectible {
public:
    Ref<SceneObject> lightGO, dashedCircleGO;

    void IncreaseRepairParts();
    DESCRIBED

protected:
    Work GetWork() override { return WorkOf(ProgressRule::CollectingRate); }
    void Complete() override;
    void OnProgress() override;
    void OnIdle() override;
    void MoveMarksTo(const char* layer) override;
};

}  // namespace GVLEngine
