/*
 * A node that turns one hazard area on and another off when it is activated; either reference may
 * be empty.
 */
#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine {
class ElectricDeathAreaBehaviour;
}

namespace GVLEngine::PlayState::Events {

class DeathAreaZoneStatusControlTrigger : public GameEventTrigger {
public:
    Ref<ElectricDeathAreaBehaviour> areaToSetOn, areaToSetOff;

    void OnActivated() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
