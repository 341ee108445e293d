#include "game/meta/pages/AchievementsManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/Find.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/player/AchievementsData.h"
#include "game/meta/pages/AchievementCardInGame.h"

namespace GVLEngine::AchievementsStage::Events {

using namespace Data;

FIELDS(AchievementsManager, achievementsData, achievementsUIRef, achievementCardInGamePrefab)

Ref<AchievementsManager> AchievementsManager::SharedInstance;

void AchievementsManager::OnWake() {
    if (BecomeSharedForever(SharedInstance, this)) AchievementsLink::SharedInstance = SharedInstance;
}

bool AchievementsManager::IsAchievementCompleted(const std::string& name) const {
    const Shared<Achievement> achievement = Find(name);
    return achievement && achievement->saveables.isCompleted;
}

void AchievementsManager::ShowAchievement(const std::string& name) {
    const Shared<Achievement> achievement = Find(name);
    if (!achievement) return;
    if (achievementCardInGamePrefab)
        MakeCopy(achievementCardInGamePrefab, achievementsUIRef)->Get<AchievementCardInGame>()->Init(achievement);
    achievement->saveables.isCompleted = achievement->saveables.isHaveReachedPopupShowed = true;
    TrySave(&SaveManagerLink::SaveAchievementToFirestore, achievement);
}

void AchievementsManager::IncreaseAchievement(const std::string& name) {
    const Shared<Achievement> achievement = Find(name);
    if (!achievement) return;
    if (++achievement->saveables.pieces >= achievement->maxPieces) return ShowAchievement(name);
    TrySave(&SaveManagerLink::SaveAchievementToFirestore, achievement);
}

Shared<Achievement> AchievementsManager::Find(const std::string& name) const {
    return FindFirst(achievementsData->achievements, [&](const Achievement& it) { return it.name == name; });
}

}  // namespace GVLEngine::AchievementsStage::Events
