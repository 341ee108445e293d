#pragma once
#include "game/battle/units/survivors/NPCScriptedWayPoint.h"

namespace GVLEngine {
class NPCAI;
}
namespace GVLEngine::Entity::NPC {
class NPCAIBehaviour;
}

namespace GVLEngine::PlayState::Events {

class NPCEscortMissionTrigger;

// A survivor and its route.
struct NPCScriptedEvent {
    Ref<SceneObject> npcRef;
    std::vector<Entity::NPC::NPCScriptedWayPoint> wayPoints;
    int index = 0;  // of the step that it is at
    DESCRIBED
};

// Walks a survivor of either kind along its route, and then to the goal of the escort.
class NPCScriptedEventExecutor : public Component {
public:
    Ref<NPCAI> npcAI;
    Ref<Entity::NPC::NPCAIBehaviour> npcAIBehaviour;
    Shared<NPCScriptedEvent> scriptedEvent;
    Vector3 targetPositionCenter;
    Ref<NPCEscortMissionTrigger> trigger;

    void OnFirstFrame() override;
    void StartScriptedEvent(Shared<NPCScriptedEvent> event, Vector3 centre, Ref<NPCEscortMissionTrigger> starter);
    void DoNextWayPoint();
    void GoToTheEndPoint();
    DESCRIBED

private:
    Routine CheckWayPointCompletion();
    Entity::NPC::NPCScriptedWayPoint* CurrentStep() const;
    void MoveTo(Vector3 position);
    void GoToDoor(Ref<SceneObject> door);
    bool HasArrived() const;
    bool IsAwaited() const;  // at the goal, where it has yet to come in
    bool IsReached(const Entity::NPC::NPCScriptedWayPoint& step) const;
};

}  // namespace GVLEngine::PlayState::Events
