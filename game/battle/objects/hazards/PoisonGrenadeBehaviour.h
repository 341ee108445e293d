#pragma once
#include "game/battle/objects/hazards/LingeringHazard.h"

namespace GVLEngine::Data {
struct PoisonGrenadeData;
}

namespace GVLEngine {

// Poisons zombies, from the moment its clip lets it land.
class PoisonGrenadeBehaviour : public LingeringHazard {
public:
    Ref<Data::PoisonGrenadeData> originalData;
    Ref<SceneObject> poisonAreaPrefab;

    void DoPoison();
    DESCRIBED
};

}  // namespace GVLEngine
