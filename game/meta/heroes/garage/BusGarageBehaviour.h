#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::Garage {

// The picture of the bus, with its shields on.
class BusGarageBehaviour : public Component {
public:
    std::vector<Ref<SceneObject>> windowShieldSlots;  // where they are drawn
    Ref<SceneObject> frontWheelShieldSlot, rearWheelShieldSlot;
    Ref<AnimationMachine> animator;

    void OnFirstFrame() override { GetShields(); }

    void GetShields();
    void RefreshShields();  // with a bounce
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Garage
