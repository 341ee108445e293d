/*
 * Ends a tutorial step once its learning phases are all marked as learned. The test runs on
 * waking, to drop a step that is already done, and again each frame while the step is active.
 */
#include "game/battle/scripting/framework/GameTutorialEventTrigger.h"

#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/player/GlobalLearningData.h"

#include <algorithm>

namespace GVLEngine::Utils {

using namespace Data;

DERIVED_FIELDS(GameTutorialEventTrigger, GameEventTrigger, canShow, completionRequirementLearningPhases)

void GameTutorialEventTrigger::OnWake() {
    // Destroyed without Complete, so there is no sound and no save. Dependents still go on, since
    // a missing node counts as done.
    if (CheckRequirements()) Destroy(object);
}

void GameTutorialEventTrigger::OnFirstFrame() {
    // The base version is not called, so OnActivated isn't run from here.
    showAsObjective = false;
    Init();
}

void GameTutorialEventTrigger::CheckCompletion() {
    if (CheckRequirements()) Complete();
}

void GameTutorialEventTrigger::Complete() {
    TrySave(&SaveManagerLink::SaveGlobalLearningDataToFirestore);
    GameEventTrigger::Complete();
}

bool GameTutorialEventTrigger::CheckRequirements() {
    return std::ranges::all_of(completionRequirementLearningPhases, [](GLOBAL_LEARNING_STATE state) {
        const Shared<LearningPhase> phase = DataManager::SharedInstance->GlobalLearningData()->GetPhase(state);
        return phase && phase->hasLearned;
    });
}

}  // namespace GVLEngine::Utils
