#pragma once
#include "game/battle/scripting/tutorials/outposts/OutpostLesson.h"

namespace GVLEngine::PlayState::Events {

class DeployTutorialTrigger;

// A hand taps an outpost until its ring is open. While the taught item is being placed, it has its deploy lesson on.
class SelectingOutpostFunctionTrigger : public OutpostLesson {
public:
    Ref<SceneObject> handCursorGO;
    Ref<SceneObject> targetGO;
    Ref<DeployTutorialTrigger> deployEventTriggerRef;  // not below this object: it goes on a little longer

    bool CheckDependencies() override;
    void Init() override { StopTapping(); }
    void CheckCompletion() override;
    void Complete() override;
    DESCRIBED

private:
    void OnActivated() override;
    void GuidePlacing();
    void SwitchDeployLesson(bool on);
    void DropDeployLesson(const char* reason);
    void Finish();
    void StopTapping();
    Routine Tapping();

    engine::RoutineHandle tapping;
};

}  // namespace GVLEngine::PlayState::Events
