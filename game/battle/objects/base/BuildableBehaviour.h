#pragma once
#include "game/battle/objects/common/WorkedObject.h"

namespace GVLEngine::Utils {
class GameEventStatus;
}

namespace GVLEngine::Entity::Buildables {

enum class BUILDABLE_STATE { WAIT_FOR_APPEAR, BLUEPRINT, CONSTRUCTED };

// A structure that appears as a blueprint when the mission says so, and that heroes then build.
class BuildableBehaviour : public WorkedObject {
public:
    BUILDABLE_STATE states = BUILDABLE_STATE::BLUEPRINT;
    Ref<Utils::GameEventStatus> eventStatus;  // lets the blueprint appear
    float timeNeedToOpen = 10, openTimeElapsed = 0;
    Ref<SceneObject> body, UI, clickable, obstacle, buildingAreaGO;
    Ref<UsageTimerUIController> UIController;
    Ref<AnimationMachine> animator;
    Ref<Sound> appearBlueprint, buildHammer, buildComplete;

    void OnFirstFrame() override;
    void OnFrame() override;

    virtual void Init() {}  // at the end of its first frame
    virtual void Build();
    DESCRIBED

private:
    Work GetWork() override;
    void Complete() override { Build(); }
    void ShowBlueprint();
    void ShowBuilt();
};

}  // namespace GVLEngine::Entity::Buildables
