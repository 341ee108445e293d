#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Events {

struct NPCScriptedEvent;

// Its place is the goal of an escort: it sends survivors there, each along a route of its own.
class NPCEscortMissionTrigger : public Component {
public:
    static constexpr int order = 100;  // after the survivors

    std::vector<Shared<NPCScriptedEvent>> npcScriptedEvents;

    void OnFirstFrame() override;
    void StartEscortMission();
    void Complete() {}
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
