#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

class PausableObject;
class RepairableItemBehaviour;

// Goes on, for good, when the repairable beside it is ready.
class ElectricSwitchBehaviour : public Component {
public:
    Ref<SceneObject> onView, offView;
    Ref<PausableObject> pausableObject;
    bool isOn = false;

    void OnFrame() override;

    void SwitchOn() { isOn = true; }
    DESCRIBED

private:
    Ref<RepairableItemBehaviour> repairableItemBehaviour;
};

// Runs while its switch is on.
class GeneratorBehaviour : public Component {
public:
    Ref<ElectricSwitchBehaviour> electricSwitchBehaviour;
    Ref<AnimationMachine> animator;

    void OnFrame() override;

    bool IsPowerOn() const { return electricSwitchBehaviour && electricSwitchBehaviour->isOn; }
    DESCRIBED
};

}  // namespace GVLEngine
