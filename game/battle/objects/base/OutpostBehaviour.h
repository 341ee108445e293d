#pragma once
#include "game/battle/objects/base/BuildableBehaviour.h"

namespace GVLEngine::Entity::Buildables::Outpost {

class OutpostRangeCircleBehaviour;

// A build spot that lifts the fog around it, and from which support items are placed.
class OutpostBehaviour : public BuildableBehaviour {
public:
    float range = 5;  // of placing, in world units
    Ref<OutpostRangeCircleBehaviour> outpostRangeCircleBehaviour;
    Ref<SceneObject> staticVision;
    Ref<Utils::GameEventStatus> activateTrigger;  // without one it takes taps from the start
    bool isActivatedForWork = false;

    void OnFrame() override;
    void Init() override;
    void Build() override;

    void SetClickableActive();
    void SetClickableInactive();
    float GetRange() const { return range; }
    Ref<OutpostRangeCircleBehaviour> GetOutpostRangeCircleBehaviour();
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Buildables::Outpost
