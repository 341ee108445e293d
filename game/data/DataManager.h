/*
 * Gathers the game's records in one component, so that code in a scene can ask for a record
 * without knowing where it came from. The public fields hold the scene's own records, and each
 * field has an accessor of nearly the same name. The accessors defined inline hand out the field
 * as it is, while those only declared here make the choice named above their group. Code that
 * should see the player's current progress therefore goes through the accessors, not the fields.
 */
#pragma once
#include "engine/core/Component.h"
#include "game/data/Common.h"

namespace GVLEngine::Data {
class SaveManagerLink;
// Declaring the record types is enough here, because the class only holds and returns Refs to
// them. A member that looked inside a record would need that record's header, so such code belongs
// in the source file.
struct AchievementsData;
struct BusData;
struct BusShieldListData;
struct BusShieldStoreData;
struct CinemaData;
struct DeployablesData;
struct EnemyCollectionData;
struct GlobalLearningData;
struct HeroUpgradeCostData;
struct MikesSkillData;
struct MissionResultData;
struct NewsData;
struct PlayerData;
struct PowerUpInventoryData;
struct ScavengerData;
struct ShopData;
struct StarRewardData;
struct SupportItemsData;
struct SurvivorsData;
struct TasksData;
struct TeamData;
struct TeamMoraleData;
struct TipData;
struct TutorialListData;
struct UpgradeItemMetaListData;
struct UpgradeItemSynergyTypeListData;
struct UpgradeItemsData;
struct UserNavigationData;
struct WastelandBankVaultData;
struct WeeklyEventOrderData;
struct WeeklyEventPlayerData;
struct WorldData;
}  // namespace GVLEngine::Data

namespace GVLEngine::Utils {

// The way to all records of the game, in each scene that needs any. Include a record's own header to use it.
class DataManager : public engine::Component {
public:
    // Static, so it belongs to the program and not to one scene's component: whoever goes through
    // it gets the fields of the manager it names at that moment.
    static Ref<DataManager> SharedInstance;
    static constexpr int order = -10000;  // before everything else: all may ask for records as they wake

    // Reading one of these fields directly skips the choice between this record and the save
    // manager's. For a record the player changes, the field and its accessor can thus name two
    // different objects, and a change written to the field's record may not be in the one that
    // gets saved.
    Ref<Data::GlobalLearningData> globalLearningData;
    Ref<Data::WorldData> worldData;
    Ref<Data::PlayerData> playerData;
    Ref<Data::SurvivorsData> survivorsData;
    Ref<Data::StarRewardData> starRewardData;
    Ref<Data::TeamData> teamData;
    Ref<Data::DeployablesData> deployablesData;
    Ref<Data::SupportItemsData> supportItemsData;
    Ref<Data::AchievementsData> achievementsData;
    Ref<Data::PowerUpInventoryData> powerUpInventoryData;
    Ref<Data::BusData> busData;
    Ref<Data::BusShieldStoreData> busShieldStoreData;
    Ref<Data::TeamMoraleData> teamMoraleData;
    Ref<Data::MikesSkillData> mikesSkillData;
    Ref<Data::EnemyCollectionData> enemyCollectionData;
    Ref<Data::UpgradeItemsData> upgradeItemsData;
    Ref<Data::ScavengerData> scavengerData;
    Ref<Data::WeeklyEventPlayerData> currentWeeklyEventPlayerData;
    Ref<Data::WastelandBankVaultData> wastelandBankVaultData;
    // Stands among the records the player changes, yet its accessor is in the second group and
    // returns this field.
    Ref<Data::CinemaData> cinemaData;
    Ref<Data::NewsData> newsData;
    Ref<Data::BusShieldListData> busShieldListData;
    Ref<Data::HeroUpgradeCostData> heroUpgradeCostData;
    Ref<Data::ShopData> shopData;
    Ref<Data::UpgradeItemMetaListData> upgradeItemMetaListData;
    Ref<Data::WeeklyEventOrderData> weeklyEventOrderData;
    Ref<Data::UserNavigationData> userNavigationData;
    Ref<Data::UpgradeItemSynergyTypeListData> upgradeItemSynergyTypeListData;
    // The field is spelled differently from its accessor, ScavengerSentencesData(), so a search
    // for one does not find the other.
    Ref<Data::TipData> scavengerSentecesData;
    Ref<Data::TutorialListData> tutorialListData;
    Ref<Data::MissionResultData> missionResultData;
    Ref<Data::TasksData> tasksData;

    void OnWake() override;

    // ---- what the player changes: the save manager's record whenever one exists
    Ref<Data::PlayerData> PlayerData() const;
    // The const covers only the manager's own fields. The Ref handed out is to a record that is
    // not const, so callers can change it.
    Ref<Data::GlobalLearningData> GlobalLearningData() const;
    Ref<Data::WorldData> WorldData() const;
    Ref<Data::SurvivorsData> SurvivorsData() const;
    Ref<Data::StarRewardData> StarRewardData() const;
    Ref<Data::TeamData> TeamData() const;
    Ref<Data::DeployablesData> DeployablesData() const;
    Ref<Data::SupportItemsData> SupportItemsData() const;
    Ref<Data::AchievementsData> AchievementsData() const;
    Ref<Data::PowerUpInventoryData> PowerUpInventoryData() const;
    Ref<Data::BusData> BusData() const;
    Ref<Data::BusShieldStoreData> BusShieldStoreData() const;
    Ref<Data::TeamMoraleData> TeamMoraleData() const;
    Ref<Data::MikesSkillData> MikesSkillData() const;
    Ref<Data::EnemyCollectionData> EnemyCollectionData() const;
    Ref<Data::UpgradeItemsData> UpgradeItemsData() const;
    Ref<Data::ScavengerData> ScavengerData() const;
    Ref<Data::WeeklyEventPlayerData> CurrentWeeklyEventPlayerData() const;
    Ref<Data::WastelandBankVaultData> WastelandBankVaultData() const;
    Ref<Data::NewsData> NewsData() const;

    // ---- always this scene's own
    Ref<Data::BusShieldListData> BusShieldListData() const { return busShieldListData; }
    Ref<Data::HeroUpgradeCostData> HeroUpgradeCostData() const { return heroUpgradeCostData; }
    // SaveManagerLink also has a shopData, but this accessor does not consult it. The same holds
    // for CinemaData() and TasksData(): code that needs the save manager's record of these three
    // has to ask the save manager.
    Ref<Data::ShopData> ShopData() const { return shopData; }
    Ref<Data::CinemaData> CinemaData() const { return cinemaData; }
    Ref<Data::UpgradeItemMetaListData> UpgradeItemMetaListData() const { return upgradeItemMetaListData; }
    Ref<Data::UpgradeItemSynergyTypeListData> UpgradeItemSynergyTypeListData() const {
        return upgradeItemSynergyTypeListData;
    }
    Ref<Data::WeeklyEventOrderData> WeeklyEventOrderData() const { return weeklyEventOrderData; }
    Ref<Data::UserNavigationData> UserNavigationData() const { return userNavigationData; }
    Ref<Data::TipData> ScavengerSentencesData() const { return scavengerSentecesData; }
    Ref<Data::TutorialListData> TutorialListData() const { return tutorialListData; }
    Ref<Data::MissionResultData> MissionResultData() const { return missionResultData; }
    Ref<Data::TasksData> TasksData() const { return tasksData; }
    DESCRIBED

private:
    void MakeMissingPackages();  // the daily offers to draw from, unless they are authored
};

}  // namespace GVLEngine::Utils
