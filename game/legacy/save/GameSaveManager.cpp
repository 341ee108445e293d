/*
 * Saves, loads and resets the records that the manager's fields refer to. RecordFiles supplies a
 * SaveFile for each record: its collect turns live data into a StoredObject and its apply puts one
 * back, while Write and Read pass these through Encode and Decode. The version file is read before
 * the others, since the stored version decides which layout they are expected in. A reset works on
 * the records in memory alone, so the files keep the old progress until the next SaveGame.
 */
#include "game/legacy/save/GameSaveManager.h"

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/Find.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/HeroData.h"
#include "game/legacy/save/SaveFiles.h"

#include <filesystem>
#include <fstream>

namespace GVLEngine::Deprecated::SaveGame {

namespace Old = Data::Deprecated;

namespace {

// Compared with the names in heroData, so the spelling must match exactly. A hero outside this
// list keeps its status on a reset.
const std::vector<std::string> heroesLockedAtFirst = {"Derrick",    "Ziro",  "Mortar", "Alice", "Roger", "Mason",
                                                      "Vu. Radidi", "Robin", "Aiden",  "Lucio", "Marty", "Harper"};
const std::vector<std::string> enemiesKnownAtFirst = {"Slowie", "Sleeper"};
const std::vector<std::string> freeDeployables = {"Barricade", "Medkit", "Explosive Barrel", "Nitrogen Tank"};

bool IsKnownVersion(int version) { return version == 1 || version == 2; }

// Stops just beyond what a file may hold.
std::string BytesOf(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    // The one extra byte lets Decode tell a file that is too large from one that just fits. A file
    // that can't be opened gives an empty string, which Decode rejects as damaged.
    std::string bytes(largestFile + 1, '\0');
    file.read(bytes.data(), std::ssize(bytes));
    bytes.resize(file.gcount());
    return bytes;
}

}  // namespace

FIELDS(SaveFileVersionFormat, saveFileVersion)
FIELDS(MissionPackData, episodeData, missionDataList, missionRewardDataList)
FIELDS(GameSaveManager, developerMode, saveName, saveFileVersionFormat, globalLearningData, missionPackList,
       survivorsData, teamData, playerData, junkData, powerUpInventoryData, enemyCollectionData, deployablesData,
       supportItemsData, busData, busShieldStoreData, busShieldListData, teamMoraleData, mikesSkillData,
       achievementsData)
OPERATIONS(GameSaveManager, SaveGame, LoadGame, ResetSaveGame)

Ref<GameSaveManager> GameSaveManager::SharedInstance;

void GameSaveManager::OnWake() { engine::BecomeSharedForever(SharedInstance, this); }

bool GameSaveManager::IsSaveFile() const { return std::filesystem::is_directory(Folder()); }

void GameSaveManager::SaveGame() {
    if (developerMode) return;
    std::filesystem::create_directories(Folder());
    const int version = saveFileVersionFormat.saveFileVersion;
    // The folder exists by now, so an unknown version still leaves an empty one behind, and
    // IsSaveFile then answers true.
    if (!IsKnownVersion(version)) return;
    Write(VersionFile(saveFileVersionFormat));
    for (const SaveFile& file : RecordFiles(*this, version)) Write(file);
}

void GameSaveManager::LoadGame() {
    if (developerMode) return;
    std::filesystem::create_directories(Folder());
    // Zero is no known version. If the version file is missing or damaged it stays zero, and the
    // check below ends the load before any record is touched.
    SaveFileVersionFormat found{0};
    Read(VersionFile(found));
    const int stored = found.saveFileVersion, current = saveFileVersionFormat.saveFileVersion;
    Log::Message(fmt::format("loadedSaveGameFileVersion: {}", stored));
    Log::Message(fmt::format("saveFileVersionFormat.saveFileVersion: {}", current));
    // Files from a later version than the current one are not read either.
    if (!IsKnownVersion(stored) || !IsKnownVersion(current) || stored > current) return;

    // Version 1 knows the enemies by their places alone, which have changed since.
    const bool isUpgrade = stored < current;
    Log::Message(Folder());
    // The files are described as the stored version laid them out, not the current one. With 1
    // stored and 2 current, all but the enemy collection are read, and that record keeps what it
    // has.
    for (const SaveFile& file : RecordFiles(*this, stored))
        if (!isUpgrade || file.name != enemyCollectionFile) Read(file);
    // Has to follow the loop, because the shields are derived from the missions' farm flags and
    // the files may have changed those.
    if (busShieldStoreData->shieldList.empty()) RebuildShields();
    // Writes the records back in the current layout, so the next load is no upgrade.
    if (isUpgrade) SaveGame();
}

void GameSaveManager::ResetSaveGame() {
    if (developerMode) return;
    engine::Preferences::DeleteAll();
    ResetMissionPacks();
    ResetLearning();
    ResetHeroes();
    ResetBelongings();
    ResetDeployables();
    ResetCollections();
}

std::string GameSaveManager::Folder() const { return engine::App::UserFolder() + "/" + saveName; }

void GameSaveManager::Write(const SaveFile& file) const {
    engine::ReplaceFile(Folder() + "/" + file.name, Encode(file.collect()));
}

void GameSaveManager::Read(const SaveFile& file) const {
    const std::string path = Folder() + "/" + file.name;
    if (!std::filesystem::exists(path)) return;
    try {
        // The record's present content serves as the pattern of class and members that the file
        // must match. Decode finishes before apply begins, so a damaged file can't leave a record
        // half changed.
        file.apply(Decode(BytesOf(path), file.collect()));
    } catch (const DamagedFile& damage) {
        Log::Warning(path + " is damaged and was not loaded: " + damage.what());
    }
}

// Adds to the store without clearing it, which is why LoadGame calls it only for an empty list.
void GameSaveManager::RebuildShields() {
    for (const MissionPackData& pack : missionPackList)
        for (const Ref<Data::MissionData>& mission : pack.missionDataList) {
            const bool isFarmed = mission->saveables.busShieldHasAlreadyFarmed && mission->busShieldHasJustFarmed;
            if (isFarmed && mission->busShieldData) busShieldStoreData->Add(mission->busShieldData);
        }
}

void GameSaveManager::ResetMissionPacks() {
    for (const MissionPackData& pack : missionPackList) {
        Old::EpisodeData& episode = *pack.episodeData;
        episode.isUnlocked = episode.isUnlockedAnimationPlayed = false;
        episode.isCompleted = episode.isCompletedAnimationPlayed = false;
        for (const Ref<Data::MissionData>& mission : pack.missionDataList) {
            // Sets every saveable of the mission back to its default except isCompleted, which
            // outlives the reset.
            mission->saveables = {.isCompleted = mission->saveables.isCompleted};
            mission->completed = false;
        }
        for (const Ref<Data::MissionRewardData>& reward : pack.missionRewardDataList) reward->saveables = {};
    }
}

void GameSaveManager::ResetLearning() {
    Old::GlobalLearningData fresh;
    // Both star requirements are carried over, or the copy below would replace them with the
    // defaults of a new object.
    fresh.starRequirementForCashFarm = globalLearningData->starRequirementForCashFarm;
    fresh.starRequirementForGasFarm = globalLearningData->starRequirementForGasFarm;
    // Copies into the existing object instead of replacing it, so others that refer to it see the
    // reset values.
    Old::GlobalLearningData::Description().Copy(globalLearningData.Get(), &fresh);
}

void GameSaveManager::ResetHeroes() {
    for (const Shared<Old::Survivor>& hero : survivorsData->heroes) {
        hero->heroLvl = hero->baseWeaponLvl = hero->special1WeaponLvl = hero->special2WeaponLvl = 1;
        hero->xp = hero->xpCoinNum = 0;
        if (Data::Contains(heroesLockedAtFirst, hero->heroData->name)) hero->status = Old::SurvivorStatus::LOCKED;
    }
    teamData->saveables.heroes.clear();
}

void GameSaveManager::ResetBelongings() {
    Old::PlayerData& player = *playerData;
    player.lootBoxes.clear();
    player.starNum = player.gasolineNum = player.moneyNum = player.premiumGasNum = player.dailyRewardTimePointNum = 0;
    player.firstPremiumGasGiftHasBeenGiven = false;
    // Junk and power-ups keep their entries and lose only their amounts or saveables, while loot
    // boxes and shields are removed from their lists.
    for (const Shared<JunkItemData>& junk : junkData->junks) junk->volumen = 0;
    for (const Shared<Data::PowerUpInventoryItem>& item : powerUpInventoryData->inventory) item->saveables = {};
    busShieldStoreData->shieldList.clear();
    busData->saveables.busLvl = teamMoraleData->saveables.lvl = mikesSkillData->saveables.lvl = 1;
}

void GameSaveManager::ResetDeployables() {
    using enum Old::DeployableStatus;
    deployablesData->unlockedSlotCount = 1;
    for (const Shared<Old::Deployable>& item : deployablesData->deployables) {
        const bool isFree = Data::Contains(freeDeployables, item->name);
        item->lvl = 1;
        // Turret starts UNLOCKED, Medkit as LOCKED_FREE, and a name outside both cases as
        // LOCKED_ELITE. Only the free ones get a popup flag of false; for the rest it counts as
        // opened already.
        item->status = item->name == "Turret" ? UNLOCKED : isFree ? LOCKED_FREE : LOCKED_ELITE;
        item->isUnlockPopupOpened = !isFree;
    }
}

void GameSaveManager::ResetCollections() {
    for (const Shared<Data::EnemyEntryData>& entry : enemyCollectionData->saveables.enemyCollection)
        entry->hasChecked = entry->hasDiscovered =
            entry->enemyData && Data::Contains(enemiesKnownAtFirst, entry->enemyData->name);
    for (const Shared<Data::Achievement>& entry : achievementsData->achievements) entry->saveables = {.pieces = 0};
}

}  // namespace GVLEngine::Deprecated::SaveGame
