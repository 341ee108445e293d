#pragma once
#include "engine/data/Described.h"

#include <string>

namespace engine {
struct Field;
}

namespace GVLEngine::SaveGame {

// In which shape each kind of record is stored. The texts are only compared.
struct DataVersions {
    std::string globalLearningDataVersion, worldDataVersion, playerDataVersion, survivorsDataVersion,
        starRewardDataVersion, teamDataVersion, deployablesDataVersion, supportItemsDataVersion,
        achievementsDataVersion, powerUpInventoryDataVersion, busDataVersion, busShieldStoreDataVersion,
        teamMoraleDataVersion, mikesSkillDataVersion, shopDataVersion, enemyCollectionDataVersion, pvpDataVersion,
        tasksDataVersion, upgradeItemsDataVersion, wastelandBankVaultDataVersion, cinemaDataVersion;
    DESCRIBED
};

// What the current game expects, as its operator publishes it. "": unknown, which counts as no change.
struct LatestVersionData : DataVersions {
    std::string latestVersion;  // of the program
    DESCRIBED
};
using LatestVersionDataFirestore = LatestVersionData;

// What the player's documents were last written with.
struct SaveSystemVersionData : DataVersions {
    SaveSystemVersionData() { FillGaps(); }
    void FillGaps();  // with the first version
    void Stamp(const DataVersions& latest);
    DESCRIBED

private:
    void SetVersion(const engine::Field& kind, const std::string& version);
};
using SaveSystemVersionDataFirestore = SaveSystemVersionData;

// Whether `stored` is out of date.
bool HasNewVersion(const std::string& stored, const std::string& latest);

}  // namespace GVLEngine::SaveGame
