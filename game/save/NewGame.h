/*
 * Declares the resets that give a GameSaveManager's records their starting values, one free
 * function for each kind of record. They dereference the manager's records without a check, so
 * these must exist before a call.
 */
#pragma once

// Each kind of record as a player has it who has just begun. In memory only, and in any order.
namespace GVLEngine::SaveGame {

// Enough for this header, since the manager is passed by reference.
class GameSaveManager;

void ResetPlayerDatas(GameSaveManager& save);
void ResetGlobalLearningDatas(GameSaveManager& save);
void ResetWorldDatas(GameSaveManager& save);
void ResetSurvivorDatas(GameSaveManager& save);
void ResetStarRewardDatas(GameSaveManager& save);
void ResetTeamDatas(GameSaveManager& save);
void ResetDeployableDatas(GameSaveManager& save);
void ResetSupportItemDatas(GameSaveManager& save);
void ResetAchievementDatas(GameSaveManager& save);
void ResetPowerUpDatas(GameSaveManager& save);
void ResetBusDatas(GameSaveManager& save);
void ResetBusShieldStoreDatas(GameSaveManager& save);
void ResetTeamMoraleDatas(GameSaveManager& save);
void ResetMikesSkillDatas(GameSaveManager& save);
void ResetEnemyCollectionData(GameSaveManager& save);
void ResetScavengerDatas(GameSaveManager& save);
void ResetUpgradeItemsDatas(GameSaveManager& save);
void ResetShopDatas(GameSaveManager& save);
void ResetWastelandBankVauleData(GameSaveManager& save);
void ResetCinemaDatas(GameSaveManager& save);
void ResetTasksDatas(GameSaveManager& save);
// This and the next change nothing while the manager has no owner, so the owner has to be settled
// before they are called.
void ResetPvPDataForMatchmaking(GameSaveManager& save);
void ResetCurrentWeeklyEventPlayerDatas(GameSaveManager& save);

}  // namespace GVLEngine::SaveGame
