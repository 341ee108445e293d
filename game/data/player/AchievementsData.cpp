/*
 * Counts the achievements whose reward is still to be claimed and gives a single achievement a new
 * identity. It also names the fields of the three achievement records.
 */
#include "game/data/player/AchievementsData.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/data/Find.h"

namespace GVLEngine::Data {

FIELDS(AchievementSaveableMetaData, pieces, isCompleted, isHaveReachedPopupShowed, isClaimed)
FIELDS(Achievement, UID, name, description, pic, maxPieces, rewardType, rewardValue, saveables)
FIELDS(AchievementsData, achievements)

int AchievementsData::GetClaimableCount() const {
    return CountOf(achievements, [](const Achievement& achievement) {
        return achievement.saveables.isCompleted && !achievement.saveables.isClaimed;
    });
}

// Replaces the UID alone; the progress and claim marks in `saveables` stay.
void AchievementsData::Reset(Shared<Achievement> achievement) { achievement->UID = Random::NewGuid(); }

}  // namespace GVLEngine::Data
