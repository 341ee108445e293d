#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

class PausableObject;

// What is seen of a nitrogen tank's cold, and of a poison grenade's gas.
class FreezingArea : public Component {
public:
    Ref<AnimationMachine> animator;
    Ref<PausableObject> pausableObject;
    Ref<SceneObject> parentGO;  // the tank or grenade

    void OnFrame() override;
    void DestroyThisAndParent();
    DESCRIBED
};

}  // namespace GVLEngine
