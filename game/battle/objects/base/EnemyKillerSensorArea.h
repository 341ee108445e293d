#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::BaseCamp {

// Kills every zombie in its area, such as those in the way of the driving bus.
class EnemyKillerSensorArea : public Component {
public:
    void OnAreaStay(Collider& other) override;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::BaseCamp
