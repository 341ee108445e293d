/*
 * Settles a decided mission: money, unlocks and experience go into the player's records and are
 * saved, without waiting for an end screen. The shield takes a path of its own, because the
 * mission's flag for a fresh find has to be copied into the result before it is cleared.
 */
#include "game/battle/scripting/outcome/Payout.h"

#include "game/battle/scripting/outcome/Unlocks.h"
#include "game/battle/scripting/outcome/XpCountUp.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/player/PlayerData.h"
#include "game/save/GameSaveManager.h"

namespace GVLEngine::PlayState::Management {

using namespace Data;
using namespace GUI::MissionEndUI;
using SaveGame::GameSaveManager;

void PayOut(MissionResultData& result) {
    const Ref<MissionData> mission = result.missionData;
    DataManager::SharedInstance->PlayerData()->saveables.moneyNum += result.moneyReward;
    // Must come before `KeepFoundShield`, which clears the mission's flag. The end screen reads
    // this copy.
    result.busShieldReward = mission->busShieldHasJustFarmed;
    GrantUnlocks(mission, result.success);

    TrySave(&GameSaveManager::SavePlayerDataToFirestore);
    TrySave(&GameSaveManager::SaveMissionDataToFirestore, mission);
    for (HeroXPReward& row : result.heroXPRewardList) GiveXp(row, regularXpCountRate);
    KeepFoundShield(mission);
}

void SaveFoundShield(Ref<MissionData> mission) {
    // Without a fresh find nothing is written, so a second call after `KeepFoundShield` changes
    // nothing.
    if (!mission || !mission->busShieldHasJustFarmed) return;
    mission->saveables.busShieldHasAlreadyFarmed = true;
    TrySave(&GameSaveManager::SaveMissionDataToFirestore, mission);
    TrySave(&GameSaveManager::SaveBusShieldStoreDataToFirestore);
}

void KeepFoundShield(Ref<MissionData> mission) {
    SaveFoundShield(mission);
    if (mission) mission->busShieldHasJustFarmed = false;
}

}  // namespace GVLEngine::PlayState::Management
