#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::Data {
enum class GLOBAL_LEARNING_STATE;
}

namespace GVLEngine::Utils {

// A step of the map's tutorials: done when the player has learned its milestones, in this visit or an earlier one.
// It is never an objective. Derived steps mark the milestones themselves.
class GameTutorialEventTrigger : public GameEventTrigger {
public:
    bool canShow = false;  // some steps wait until a screen sets it
    std::vector<Data::GLOBAL_LEARNING_STATE> completionRequirementLearningPhases;

    void OnWake() override;
    void OnFirstFrame() override;

    void CheckCompletion() override;
    void Complete() override;
    virtual bool CheckRequirements();  // true for an empty list
    DESCRIBED
};

}  // namespace GVLEngine::Utils
