#pragma once
#include "game/battle/units/survivors/RescuedSurvivor.h"

namespace GVLEngine {
class PausableObject;
}
namespace GVLEngine::Entity::Tools {
struct Target;
}

namespace GVLEngine::Entity::NPC {

class NPCTargetChecker;

// A survivor whose animation states decide. It may be wounded until the heroes have healed it.
class NPCAIBehaviour : public RescuedSurvivor {
public:
    bool isWounded = false;
    Ref<SceneObject> targetLocation;  // where it was sent to

    void OnFirstFrame() override;
    void OnDestroy() override;
    void MoveToPosition(Vector3 position);
    void MoveToTarget(Shared<Target> target);

    Ref<PausableObject> GetPausableObject();
    Ref<PathAgent> GetAIPath();
    Ref<DestinationSetter> GetAIDestinationSetter();
    Ref<NPCTargetChecker> GetTargetChecker();
    DESCRIBED

private:
    Ref<PausableObject> pausableObject;
    Ref<PathAgent> aiPath;
    Ref<DestinationSetter> aiDestinationSetter;
    Ref<NPCTargetChecker> targetChecker;
};

}  // namespace GVLEngine::Entity::NPC
