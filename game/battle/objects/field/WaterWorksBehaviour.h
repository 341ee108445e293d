#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Utils {
class GameEventStatus;
}

namespace GVLEngine {

class ElectricSwitchBehaviour;

// Opens its gate in a cut-scene when its switch goes on.
class WaterWorksBehaviour : public Component {
public:
    Ref<Utils::GameEventStatus> eventStatus;  // completed after it
    Ref<SceneObject> doorClosedViewRef, doorOpenedViewRef;
    Ref<ElectricSwitchBehaviour> electricSwitchBehaviourRef;
    Ref<SceneObject> generatorRef;

    bool cutSceneStarted = false;

    void OnFrame() override;
    DESCRIBED

private:
    Routine CutScene();
};

}  // namespace GVLEngine
