#pragma once
#include "game/battle/units/TargetChecker.h"

namespace GVLEngine::Entity::NPC {

class NPCAIBehaviour;

class NPCTargetChecker : public Tools::TargetChecker {
public:
    Ref<NPCAIBehaviour> ai;

    void OnFirstFrame() override;
    void CheckTargets() override;
    void DoorTargetReached(Ref<SceneObject> door);
    DESCRIBED
};

}  // namespace GVLEngine::Entity::NPC
