#pragma once
#include "game/Common.h"
#include "game/data/player/GlobalLearningData.h"

namespace GVLEngine::Data {
struct MissionData;
}

namespace GVLEngine::LocationStage {

// On a menu button: what makes it appear (any one of its requirements), and when it carries its hint.
class UnlockableFeatureBtnBehaviour : public Component {
public:
    Ref<SceneObject> unlockRulesLabelGO, letsClaimRulesLabelGO, tutorialLabelGO;

    bool hasMissionRequirement = false;
    Ref<Data::MissionData> requiredMissionToUnlock;
    bool hasStarRequirement = false;
    int starRequirement = 0;
    bool hasStarRequirementORAirdropRunComplete = false;
    int cond1_starRequirement = 0;
    bool hasLearningPhaseRequirement = false;
    Data::GLOBAL_LEARNING_STATE learningPhaseRequirement{};
    // Only beside one of the four above; a button without those is always there.
    bool hasPowerUpPossessionRequirement = false, hasStartedAdventureRequirement = false,
         hasAvailabledAdventureRequirement = false;

    bool hasTutorialLabelVisibilityRule = false;
    std::vector<Data::GLOBAL_LEARNING_STATE> hideRequirements;  // the hint goes when all are learned

    void OnFrame() override;

    bool IsUnlocked() const;
    DESCRIBED

private:
    bool IsThereSomethingToHintAt() const;
};

}  // namespace GVLEngine::LocationStage
