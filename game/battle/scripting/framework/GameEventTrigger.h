#pragma once
#include "game/battle/scripting/framework/GameEventStatus.h"

namespace GVLEngine {
class PausableObject;
}

namespace GVLEngine::Utils {

// One node of a mission's script. It waits for its dependencies, becomes active, does its job and completes, which
// destroys its object and frees those that depend on it. Most nodes override one of `OnActivated` and
// `CheckCompletion`.
class GameEventTrigger : public Component {
public:
    Ref<GameEventStatus> eventStatus;  // comes by itself in content, as the pause flag does
    std::vector<Ref<GameEventStatus>> dependencies;
    bool hasSoundEffectOnAppear = false, hasSoundEffectOnComplete = false;
    Ref<PausableObject> pausableObject;
    bool showAsObjective = true;
    std::string taskDescription;  // without one it is no objective

    void OnFirstFrame() override;
    void OnFrame() override { Refresh(); }
    void OnAreaEnter(Collider& other) override;
    void OnAreaStay(Collider& other) override;
    void OnAreaLeave(Collider& other) override;

    virtual void Refresh();
    virtual bool CheckDependencies();
    virtual void Init() {}
    virtual void CheckCompletion() {}  // each frame from the one after its activation
    virtual void CheckVisibility();  // on the first frame and at its activation; calls `OnActivated` when it is active
    // Only while it is active.
    virtual void OnTriggerEnter2DEvent(Collider&) {}
    virtual void OnTriggerStay2DEvent(Collider&) {}
    virtual void OnTriggerExit2DEvent(Collider&) {}
    virtual void WaitForComplete() { eventStatus->waitForComplete = true; }
    virtual void Complete();

    Ref<PausableObject> GetPausableObject();
    bool IsPaused();  // also without a pause flag
    bool IsRunning() const { return eventStatus->isActive && !eventStatus->isComplete; }
    DESCRIBED

protected:
    virtual void OnActivated() {}
};

// Completes those that are still there and have not completed, whether they have become active or not.
void CompleteAll(const std::vector<Ref<GameEventTrigger>>& triggers);

}  // namespace GVLEngine::Utils

namespace GVLEngine::PlayState::Events {
using Utils::GameEventStatus;
using Utils::GameEventTrigger;
}  // namespace GVLEngine::PlayState::Events
