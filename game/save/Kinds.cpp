/*
 * Lists for each kind of record how it is reset, written and read, and what the loading screen
 * shows meanwhile. `GameSaveManager` goes through the table to begin a new game or to store
 * everything for a new owner, and looks up single rows for a save or a read. Kinds that are stored
 * plainly share the templates `Write` and `Read`; the others name functions of their own.
 */
#include "game/save/Kinds.h"

#include "game/save/BootLoad.h"
#include "game/save/GameSaveManager.h"
#include "game/save/NewGame.h"
#include "game/save/documents/DailyDocuments.h"
#include "game/save/documents/SharedDocuments.h"
#include "game/save/documents/UpgradeItemDocuments.h"
#include "game/save/documents/UserDocuments.h"

#include <algorithm>

namespace GVLEngine::SaveGame {

namespace {

// For records that are stored as they are, in one document or in one for each entry.
template <auto documents>
DocumentWrites Write(GameSaveManager& save) {
    // The braces let `documents` return either a single record or a list of them.
    return WriteRecords(save, {documents(save)});
}
// As `documents` is a template argument, each use is an ordinary function whose address fits into
// a `KindRow`. The function itself is passed on, not its result.
template <auto documents>
Task<> Read(GameSaveManager& save) {
    return ReadRecords(save, documents);
}

// Fits `ReadItems` to the signature of the table. Its range of 0.96 to 0.97 starts at the bar of
// its own row and ends below the 0.98 of the next.
Task<> ReadItemsWithBar(GameSaveManager& save) { return ReadItems(save, 0.96f, 0.97f); }

using enum Kind;
// The order counts: rows are loaded from top to bottom, and `loadingBar` must not fall on the way,
// or the bar would run backwards. Resetting and handing over follow the same order. The last three
// rows have no reader and thus no text or bar.
constexpr KindRow kinds[] = {
    {SystemVersions, nullptr, WriteSystemVersions, ReadSystemVersions, "Loading System Version Datas...", 0.07f},
    {Player, ResetPlayerDatas, WritePlayer, ReadPlayer, "Loading Player Datas...", 0.09f},
    {GlobalLearning, ResetGlobalLearningDatas, Write<GlobalLearningDocument>, Read<GlobalLearningDocument>,
     "Loading Global Learning Datas...", 0.1f},
    {World, ResetWorldDatas, Write<WorldDocuments>, ReadWorld, "Loading World...", 0.1f},
    {Survivors, ResetSurvivorDatas, Write<SurvivorDocuments>, Read<SurvivorDocuments>, "Loading Survivors...", 0.5f},
    {StarRewards, ResetStarRewardDatas, Write<StarRewardDocuments>, Read<StarRewardDocuments>,
     "Loading Star Rewards...", 0.6f},
    {Team, ResetTeamDatas, Write<TeamDocument>, Read<TeamDocument>, "Loading Team...", 0.7f},
    {Deployables, ResetDeployableDatas, Write<DeployableDocuments>, ReadDeployables, "Loading Support Items...", 0.7f},
    {SupportItems, ResetSupportItemDatas, Write<SupportItemsDocument>, ReadSupportItems, "Loading Stuffs...", 0.8f},
    {Achievements, ResetAchievementDatas, Write<AchievementDocuments>, ReadAchievements, "Loading Achievements...",
     0.8f},
    {PowerUps, ResetPowerUpDatas, Write<PowerUpDocuments>, Read<PowerUpDocuments>, "Loading Powerups...", 0.85f},
    {Bus, ResetBusDatas, Write<BusDocument>, Read<BusDocument>, "Loading Bus...", 0.91f},
    {BusShields, ResetBusShieldStoreDatas, Write<BusShieldStoreDocument>, Read<BusShieldStoreDocument>,
     "Loading Bus Shields...", 0.92f},
    {TeamMorale, ResetTeamMoraleDatas, Write<TeamMoraleDocument>, Read<TeamMoraleDocument>, "Loading Morale...", 0.93f},
    {MikesSkill, ResetMikesSkillDatas, Write<MikesSkillDocument>, Read<MikesSkillDocument>, "Loading Rira's skills...",
     0.94f},
    {EnemyCollection, ResetEnemyCollectionData, Write<EnemyEntryDocuments>, Read<EnemyEntryDocuments>,
     "Loading The Deads...", 0.95f},
    {Scavenger, ResetScavengerDatas, Write<ScavengerDocument>, Read<ScavengerDocument>, "Loading Scavenger...", 0.96f},
    {UpgradeItems, ResetUpgradeItemsDatas, WriteItems, ReadItemsWithBar, "Loading Upgrade Items...", 0.96f},
    {Shop, ResetShopDatas, WriteShopDailyOffers, ReadShopDailyOffers, "Loading Shop...", 0.98f},
    {BankVault, ResetWastelandBankVauleData, Write<WastelandBankVaultDocument>, Read<WastelandBankVaultDocument>,
     "Loading Wasteland Bank Vault...", 0.98f},
    {Cinema, ResetCinemaDatas, WriteCinemaOffers, ReadCinemaOffers, "Loading Cinema...", 0.98f},
    {Tasks, ResetTasksDatas, WriteTasksOfToday, ReadTasksOfToday, "Loading Tasks...", 0.98f},
    {News, nullptr, nullptr, ReadNews, "Loading Grimvale News...", 1.0f},
    {PvP, ResetPvPDataForMatchmaking, nullptr},  // no part of a save: it is published on request only
    {WeeklyEntry, ResetCurrentWeeklyEventPlayerDatas, nullptr},  // it has screens that read and save it
    {UserMeta, nullptr, WriteUserMeta},
};

}  // namespace

std::span<const KindRow> AllKinds() { return kinds; }
// Searches by `kind`, so the enum and the table may differ in order. Each `Kind` needs a row,
// since the result of the search is dereferenced without a check.
const KindRow& RowOf(Kind kind) { return *std::ranges::find(kinds, kind, &KindRow::kind); }

}  // namespace GVLEngine::SaveGame
