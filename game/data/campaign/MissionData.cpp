/*
 * Decides from a mission's saved progress whether it counts as completed, and finds the adventure
 * it belongs to by asking the world record to search its lists. The mission keeps no link back to
 * its adventure, so the shared DataManager must be set up before that search.
 */
#include "game/data/campaign/MissionData.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/gear/BusShieldData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Data {

ENUM(MissionType, SURVIVOR_PREQUEL_MISSION, STORY_EPISODE_MISSION, SIDE_MISSION, WEEKLY_EVENT_MISSION, SUPPLY_RUN)
ENUM(MissionDifficulty, EASY, NORMAL, HARD, NIGHTMARE)
ENUM(MapItemStatus, UNSEEN, UNLOCKED)

FIELDS(MissionRewardUpgradeItemObj, synergy, volumen)
FIELDS(MissionRewardObj, xpReward, xpRewardVolumen, moneyReward, moneyRewardVolumen, upgradeItems, upgradeItemList)
FIELDS(MissionSaveableMetaData, missionStatus, starsEarned, starsEarnedLatest, isCompleted, completedAnimationHasPlayed,
       busShieldHasAlreadyFarmed)
FIELDS(SupplyRunDataFirestore, missionStatus)
FIELDS(MissionData, UID, saveables, title, missionType, comicName, cutsceneName, sceneName, completed, busShieldData,
       busShieldHasJustFarmed, difficulty, contentPic, description, rewardRegular, selectedDifficult,
       requiredStarsForNormal, requiredStarsForHard, requiredStarsForNightmare, rewardSupplyRun, cost, costToUnlock,
       startSpirit, heroDataReward, supportItemDataReward, whoGetXP)

bool MissionData::GetCompleted() const {
    switch (missionType) {
        case MissionType::SURVIVOR_PREQUEL_MISSION:
        case MissionType::SIDE_MISSION: return saveables.isCompleted;
        // Stars of the latest run count before the map has credited them: with starsEarned 0 and
        // starsEarnedLatest 2 the episode is already completed.
        case MissionType::STORY_EPISODE_MISSION: return saveables.starsEarned > 0 || saveables.starsEarnedLatest > 0;
        // Weekly events and supply runs end here, whatever their saveables or the completed field
        // hold.
        default: return false;
    }
}

void MissionData::AssignNewUID() { UID = Random::NewGuid(); }

Ref<AdventureData> MissionData::GetAdventure() const {
    // The cast is needed because the search takes a Ref to a non-const mission. The result is null
    // when no adventure lists this mission.
    return DataManager::SharedInstance->WorldData()->GetAdventureOfAMission(const_cast<MissionData*>(this));
}

}  // namespace GVLEngine::Data
