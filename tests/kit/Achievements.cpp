/*
 * Puts the achievements manager into a scene and reads back what it has counted, shown and
 * completed. The readers go through the shared instance, so the manager must have been made before
 * they are called.
 */
#include "tests/kit/Achievements.h"

#include "engine/content/Content.h"
#include "game/data/player/AchievementsData.h"
#include "game/meta/pages/AchievementsManager.h"

using namespace engine;
using GVLEngine::AchievementsStage::Events::AchievementsManager;

void ServeAchievements() {
    MakeCopy(Content::Template("pages/AchievementsManager"));
    for (const auto& achievement : AchievementsManager::SharedInstance->achievementsData->achievements)
        achievement->saveables = {.pieces = 0};
}

std::vector<std::string> CountedAchievements() {
    std::vector<std::string> names;
    // Inserts the name as often as it has pieces: 3 pieces give three entries, 0 give none.
    for (const auto& achievement : AchievementsManager::SharedInstance->achievementsData->achievements)
        names.insert(names.end(), achievement->saveables.pieces, achievement->name);
    return names;
}

int AchievementCards() { return AchievementsManager::SharedInstance->achievementsUIRef->ChildCount(); }

bool IsAchieved(const std::string& name) { return AchievementsManager::SharedInstance->IsAchievementCompleted(name); }
