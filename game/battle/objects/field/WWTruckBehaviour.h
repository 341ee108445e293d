#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Utils {
class GameEventStatus;
}

namespace GVLEngine {

class PausableObject;
class UsageSensorBehaviour;

// A van whose door is open while a hero stands at it. Hearing its owner out is an achievement.
class WWTruckBehaviour : public Component {
public:
    Ref<AnimationMachine> animator;
    Ref<PausableObject> pausableObject;
    Ref<UsageSensorBehaviour> usageSensor;
    Ref<Utils::GameEventStatus> endCinematicTrigger;  // the node that ends the conversation
    Ref<SceneObject> dialogueTriggerAreaGO;

    bool isOpen = false, isComplete = false;

    void OnFirstFrame() override;
    void OnFrame() override;
    DESCRIBED
};

}  // namespace GVLEngine
