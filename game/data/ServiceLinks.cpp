#include "game/data/ServiceLinks.h"

#include "engine/core/Log.h"

namespace GVLEngine::Data {

Ref<AchievementsLink> AchievementsLink::SharedInstance;
Ref<TasksLink> TasksLink::SharedInstance;
Ref<WeeklyChallengeLink> WeeklyChallengeLink::SharedInstance;

static bool IsOpen(const std::string& achievement) {
    if (AchievementsLink::SharedInstance) return !AchievementsLink::SharedInstance->IsAchievementCompleted(achievement);
    Log::Warning("Az achievementek vizsgálatához futtasd a MainMenu-ből a projektet.");
    return false;
}

void ShowAchievementOnce(const std::string& name) {
    if (IsOpen(name)) AchievementsLink::SharedInstance->ShowAchievement(name);
}

void CountAchievement(const std::string& name) {
    if (IsOpen(name)) AchievementsLink::SharedInstance->IncreaseAchievement(name);
}

}  // namespace GVLEngine::Data
