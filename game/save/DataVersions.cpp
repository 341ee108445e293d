/*
 * Keeps one version string per kind of data and treats them all alike by walking the described
 * fields, so a version added to FIELDS takes part by itself.
 */
#include "game/save/DataVersions.h"

#include "engine/data/Fields.h"

namespace GVLEngine::SaveGame {

FIELDS(DataVersions, globalLearningDataVersion, worldDataVersion, playerDataVersion, survivorsDataVersion,
       starRewardDataVersion, teamDataVersion, deployablesDataVersion, supportItemsDataVersion, achievementsDataVersion,
       powerUpInventoryDataVersion, busDataVersion, busShieldStoreDataVersion, teamMoraleDataVersion,
       mikesSkillDataVersion, shopDataVersion, enemyCollectionDataVersion, pvpDataVersion, tasksDataVersion,
       upgradeItemsDataVersion, wastelandBankVaultDataVersion, cinemaDataVersion)
DERIVED_FIELDS(LatestVersionData, DataVersions, latestVersion)
DERIVED_FIELDS(SaveSystemVersionData, DataVersions)

namespace {

// Holds only while every described field of DataVersions is a std::string, since the cast goes
// unchecked.
const std::string& VersionIn(const DataVersions& versions, const engine::Field& kind) {
    return *static_cast<const std::string*>(kind.In(&versions));
}

}  // namespace

void SaveSystemVersionData::FillGaps() {
    for (const engine::Field& kind : DataVersions::Description().fields)
        if (VersionIn(*this, kind).empty()) SetVersion(kind, "0.0.1");
}

void SaveSystemVersionData::Stamp(const DataVersions& latest) {
    // A kind without a latest version keeps the one it has.
    for (const engine::Field& kind : DataVersions::Description().fields)
        if (!VersionIn(latest, kind).empty()) SetVersion(kind, VersionIn(latest, kind));
}

// The fields are described for DataVersions, so the pointer has to be that of the base.
void SaveSystemVersionData::SetVersion(const engine::Field& kind, const std::string& version) {
    *static_cast<std::string*>(kind.In(static_cast<DataVersions*>(this))) = version;
}

// Any difference counts, not only a higher number: stored 0.0.2 against latest 0.0.1 is new as
// well.
bool HasNewVersion(const std::string& stored, const std::string& latest) { return !latest.empty() && stored != latest; }

}  // namespace GVLEngine::SaveGame
