/*
 * Fills the achievements scene on its first frame: each achievement gets a copy of the card prefab
 * in the card layer, and the card is then given its record.
 */
#include "game/legacy/stages/AchievementsGUIManager.h"

#include "engine/data/Fields.h"
#include "game/data/player/AchievementsData.h"
#include "game/meta/pages/AchievementCardInGame.h"
#include "game/startup/ui/CameraEdgeSmooth.h"

namespace GVLEngine::Deprecated::AchievementsStage {

DERIVED_FIELDS(AchievementsGUIManager, OldStage, achievementsData, achievementCardPrefab, achievementCardLayer)
DERIVED_FIELDS(ClickManager, TouchHub, achievementsCardList)

void AchievementsGUIManager::OnFirstFrame() {
    OldStage::OnFirstFrame();
    LoadAchievementCards();
}

void AchievementsGUIManager::LoadAchievementCards() {
    // Cards appear in the order of the list, and none is filtered out, whatever its progress.
    for (const Shared<Data::Achievement>& achievement : achievementsData->achievements)
        MakeCopy(achievementCardPrefab, achievementCardLayer)
            ->Get<GVLEngine::AchievementsStage::AchievementCardInGame>()
            ->Init(achievement);
}

}  // namespace GVLEngine::Deprecated::AchievementsStage
