#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct TurretData;
}

namespace GVLEngine::Entity::Buildables::Outpost::Turret {

// Sizes a circle to a turret's range at level 1, whatever the player's level.
class TurretHologramBehaviour : public Component {
public:
    Ref<TurretData> originalTurretData;
    Ref<SceneObject> rangeCircle;

    void OnFirstFrame() override;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Buildables::Outpost::Turret
