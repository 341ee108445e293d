#pragma once
#include "game/battle/units/targets/TargetChecker.h"

namespace GVLEngine::Entity::NPC {

class NPCAIBehaviour;

// Lets go of what its survivor has reached; doors stay closed.
class NPCTargetChecker : public Tools::TargetChecker {
public:
    Ref<NPCAIBehaviour> ai;

    void OnFirstFrame() override;
    void CheckTargets() override;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::NPC
