#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct BeartrapData;
}

namespace GVLEngine {

class PausableObject;

// Snaps once, at all zombies that stand in it then.
class BeartrapBehaviour : public Component {
public:
    Ref<Data::BeartrapData> originalData;
    Ref<PausableObject> pausableObject;
    Ref<AnimationMachine> animator;
    float radarUpdateInterval = 0.1f;

    float radarElapsed = 0;
    bool isUsed = false;

    void OnFrame() override;
    void Kill();
    DESCRIBED

private:
    void CheckTrap();
};

}  // namespace GVLEngine
