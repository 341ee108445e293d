#pragma once
#include "game/data/economy/LootContent.h"

namespace GVLEngine {
struct PerkData;
}

namespace GVLEngine::Data {
struct BusData;
struct BusShieldStoreData;
struct MikesSkillData;
struct MissionData;
struct SupportItemsData;
struct TeamData;
struct TeamMoraleData;
struct WorldData;
}  // namespace GVLEngine::Data

namespace GVLEngine::Data::Deprecated {

struct DeployablesData;
struct EpisodeData;
struct SurvivorsData;

// The profile and wallet of the earlier game flow. Only its save files keep it.
struct PlayerData : Record {
    int rank = 1;
    std::vector<Shared<LootContent>> lootBoxes;
    int starNum = 0;
    int gasolineNum = 0;
    int moneyNum = 0;
    int premiumGasNum = 0;
    int dailyRewardTimePointNum = 0;
    bool firstPremiumGasGiftHasBeenGiven = false;
    Ref<WorldData> world;
    Ref<TeamData> team;
    Ref<SupportItemsData> deployables;  // the equipped ones
    Ref<SurvivorsData> survivors;
    Ref<DeployablesData> allDeployables;
    Ref<BusShieldStoreData> busShieldStoreData;
    Ref<BusData> busData;
    Ref<PerkData> selectedPerk;
    Ref<TeamMoraleData> teamMoraleData;
    Ref<MikesSkillData> mikesSkillData;
    Ref<MissionData> missionDataToLoad;
    LOOTBOX_CLASS lootboxClassToHandle{};
    Ref<EpisodeData> selectedEpisode;

    // This flow knew two kinds of boxes; they are the first two classes of today.
    int GetJunkBoxCount() const { return GetBoxCount(LOOTBOX_CLASS::COMMON_BOX); }
    int GetLegendaryBoxCount() const { return GetBoxCount(LOOTBOX_CLASS::UNCOMMON_BOX); }
    void UpdateStars();
    void RefreshStars() {}
    DESCRIBED

private:
    int GetBoxCount(LOOTBOX_CLASS boxClass) const;
};

}  // namespace GVLEngine::Data::Deprecated
