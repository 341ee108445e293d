/*
 * Registers the shared achievements component for good and answers its calls without keeping a
 * record: the completion check returns false for any name, and the two reports have empty bodies.
 */
#include "game/meta/AchievementsManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine::AchievementsStage::Events {

FIELDS(AchievementsManager)

Ref<AchievementsManager> AchievementsManager::SharedInstance;

void AchievementsManager::OnWake() { engine::BecomeSharedForever(SharedInstance, this); }
bool AchievementsManager::IsAchievementCompleted(const std::string&) const { return false; }
void AchievementsManager::ShowAchievement(const std::string&) {}
void AchievementsManager::IncreaseAchievement(const std::string&) {}

}  // namespace GVLEngine::AchievementsStage::Events
