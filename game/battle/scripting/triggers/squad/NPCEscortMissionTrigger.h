#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

struct NPCScriptedEvent;

// The goal of an escort: it sends survivors there, each along a route of its own. It ends with its clip, and never
// marks its status, so it can't be a mission's success condition.
class NPCEscortMissionTrigger : public GameEventTrigger {
public:
    static constexpr int order = 100;  // after the survivors

    std::vector<Shared<NPCScriptedEvent>> npcScriptedEvents;
    Ref<SceneObject> pin, sensorArea, light, dashedCircleGO;

    RefList<SceneObject> npcsStepin;
    Ref<AnimationMachine> animator;

    void Init() override;
    void CheckVisibility() override;
    void OnTriggerEnter2DEvent(Collider& other) override;
    void CheckCompletion() override;
    void Complete() override;
    void OnFinishCompleteAnimation() { Destroy(object); }

    void StartEscortMission();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
