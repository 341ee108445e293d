/*
 * Lists the profile's fields and derives the star total and the box counts. The total is stored in
 * starNum, so it shows later mission results only after another UpdateStars, while boxes are
 * counted afresh on each call.
 */
#include "game/legacy/data/PlayerData.h"

#include "engine/data/Fields.h"
#include "game/data/Find.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/gear/BusData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/units/TeamData.h"
#include "game/legacy/data/DeployablesData.h"
#include "game/legacy/data/EpisodeData.h"
#include "game/legacy/data/PerkData.h"
#include "game/legacy/data/SurvivorsData.h"

namespace GVLEngine::Data::Deprecated {

FIELDS(PlayerData, rank, lootBoxes, starNum, gasolineNum, moneyNum, premiumGasNum, dailyRewardTimePointNum,
       firstPremiumGasGiftHasBeenGiven, world, team, deployables, survivors, allDeployables, busShieldStoreData,
       busData, selectedPerk, teamMoraleData, mikesSkillData, missionDataToLoad, lootboxClassToHandle, selectedEpisode)

void PlayerData::UpdateStars() {
    // Starts from zero so that a second call does not add the same stars again. The world must be
    // set; empty mission entries are skipped, so missions with 3 and 2 stars and one empty entry
    // give 5.
    starNum = 0;
    world->ForEachAdventure([&](const AdventureData& adventure) {
        for (const Ref<MissionData>& mission : adventure.missionDataList)
            if (mission) starNum += mission->saveables.starsEarned;
    });
}

// Serves both public getters, which differ only in the class they pass.
int PlayerData::GetBoxCount(LOOTBOX_CLASS boxClass) const {
    return CountOf(lootBoxes, [&](const LootContent& box) { return box.lootBoxClass == boxClass; });
}

}  // namespace GVLEngine::Data::Deprecated
