/*
 * Pairs hero names with the scene objects they are to be moved to, and does the whole list as soon
 * as the trigger is activated.
 */
#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

struct TeleportData {
    std::string heroName;
    Ref<SceneObject> tr;
    DESCRIBED
};

class TeleportTrigger : public GameEventTrigger {
public:
    std::vector<TeleportData> teleportableHeroes;

    void OnActivated() override { DoTeleportation(); }
    void DoTeleportation();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
