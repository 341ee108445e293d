#pragma once
#include "game/battle/units/targets/Target.h"

namespace GVLEngine::Entity::Tools {

// Decides in each frame whether its unit has reached what it is heading for.
class TargetChecker : public Component {
public:
    Shared<Target> currentTarget;
    bool isActive = true;

    void OnFrame() override;
    void OnLateFrame() override;
    virtual void CheckTargets() {}
    virtual void LateCheckTargets() {}

    void SetTarget(Shared<Target> target) { currentTarget = target; }
    Shared<Target> GetTarget() const { return currentTarget; }
    void ClearTarget();  // and lets go of a zombie that waits for this unit
    void SetInactive() { isActive = false; }
    void SetActive() { isActive = true; }
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Tools
