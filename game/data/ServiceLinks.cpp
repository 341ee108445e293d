/*
 * Passes achievement reports on to a manager that may be absent, and holds the shared pointers
 * through which the data reaches the services above it. A report first asks whether the
 * achievement is still open, so a completed one goes no further.
 */
#include "game/data/ServiceLinks.h"

#include "engine/core/Log.h"

namespace GVLEngine::Data {

Ref<AchievementsLink> AchievementsLink::SharedInstance;
Ref<TasksLink> TasksLink::SharedInstance;
Ref<WeeklyChallengeLink> WeeklyChallengeLink::SharedInstance;

bool HasAchievementsManager() {
    if (AchievementsLink::SharedInstance) return true;
    // The text says, in Hungarian, to run the project from the MainMenu to have achievements
    // checked.
    Log::Warning("Az achievementek vizsgálatához futtasd a MainMenu-ből a projektet.");
    return false;
}

// Without a manager this is false, so the callers below may use SharedInstance unchecked once it
// returns true.
static bool IsOpen(const std::string& achievement) {
    return HasAchievementsManager() && !AchievementsLink::SharedInstance->IsAchievementCompleted(achievement);
}

void ShowAchievementOnce(const std::string& name) {
    if (IsOpen(name)) AchievementsLink::SharedInstance->ShowAchievement(name);
}

void CountAchievement(const std::string& name) {
    if (IsOpen(name)) AchievementsLink::SharedInstance->IncreaseAchievement(name);
}

void LetAchievementCardsWaitFor(Ref<SceneObject> object) {
    if (AchievementsLink::SharedInstance) AchievementsLink::SharedInstance->cardsWaitFor = object;
}

}  // namespace GVLEngine::Data
