#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Utils {
class GameEventStatus;
}

namespace GVLEngine {

class GeneratorBehaviour;
class PausableObject;
class RepairableItemBehaviour;

// Opens when a hero stays in the area of the repairable beside it for a whole clip. One with a generator needs power.
class WaterTapBehaviour : public Component {
public:
    Ref<Utils::GameEventStatus> eventStatus;
    Ref<SceneObject> needPowerUI;
    Ref<AnimationMachine> animator;
    Ref<GeneratorBehaviour> generatorBehaviour;
    Ref<PausableObject> pausableObject;

    void OnFrame() override;

    void OnOpen();  // the end of that clip
    Ref<RepairableItemBehaviour> GetRepairableItemBehaviour();
    DESCRIBED

private:
    void TryToOpen();
    void Wait();

    Ref<RepairableItemBehaviour> repairableItemBehaviour;
};

}  // namespace GVLEngine
