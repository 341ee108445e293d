#pragma once
#include "game/battle/objects/hazards/LingeringHazard.h"

namespace GVLEngine::Data {
struct NitrogenTankData;
}

namespace GVLEngine {

// Freezes zombies, from the moment its clip lets it land.
class NitrogenTankBehaviour : public LingeringHazard {
public:
    Ref<Data::NitrogenTankData> originalNitrogenTankData;
    Ref<SceneObject> freezeAreaPrefab;

    void DoFreeze();
    DESCRIBED
};

}  // namespace GVLEngine
