#pragma once
#include "game/battle/objects/supplies/Crate.h"

namespace GVLEngine::Data {
struct MissionData;
}

namespace GVLEngine {

// One of the crates that may hold the mission's bus shield. A player finds it once, in the last one at the latest.
class ShieldCrateBehaviour : public Crate {
public:
    Ref<SceneObject> sensorAreaGO;
    DESCRIBED

protected:
    Work GetWork() override { return WorkOf(ProgressRule::WorkRate); }
    void GiveContent() override;

private:
    void GiveShield(Data::MissionData& mission);
};

}  // namespace GVLEngine
