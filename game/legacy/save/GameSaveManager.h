#pragma once
#include "game/Common.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionRewardData.h"
#include "game/data/gear/BusData.h"
#include "game/data/gear/BusShieldData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/TeamData.h"
#include "game/legacy/data/DeployablesData.h"
#include "game/legacy/data/EpisodeData.h"
#include "game/legacy/data/GlobalLearningData.h"
#include "game/legacy/data/JunkListData.h"
#include "game/legacy/data/PlayerData.h"
#include "game/legacy/data/SurvivorsData.h"

namespace GVLEngine::Deprecated::SaveGame {

struct SaveFile;

struct SaveFileVersionFormat {
    int saveFileVersion = 1;
    DESCRIBED
};

// Its place in the manager's list is part of its files' names.
struct MissionPackData {
    Ref<Data::Deprecated::EpisodeData> episodeData;
    std::vector<Ref<Data::MissionData>> missionDataList;
    std::vector<Ref<Data::MissionRewardData>> missionRewardDataList;
    DESCRIBED
};

// Keeps the progress of the earlier game flow in local files, one for each record. Many of the records are the live
// game's too, so a file that is missing or damaged leaves its record as it is, and so does a value that does not fit.
class GameSaveManager : public Component {
public:
    static Ref<GameSaveManager> SharedInstance;

    bool developerMode = false;  // nothing is saved, loaded or reset
    std::string saveName = "save_game";
    SaveFileVersionFormat saveFileVersionFormat;
    Ref<Data::Deprecated::GlobalLearningData> globalLearningData;
    std::vector<MissionPackData> missionPackList;
    Ref<Data::Deprecated::SurvivorsData> survivorsData;
    Ref<Data::TeamData> teamData;
    Ref<Data::Deprecated::PlayerData> playerData;
    Ref<JunkListData> junkData;
    Ref<Data::PowerUpInventoryData> powerUpInventoryData;
    Ref<Data::EnemyCollectionData> enemyCollectionData;
    Ref<Data::Deprecated::DeployablesData> deployablesData;
    Ref<Data::SupportItemsData> supportItemsData;
    Ref<Data::BusData> busData;
    Ref<Data::BusShieldStoreData> busShieldStoreData;
    Ref<Data::BusShieldListData> busShieldListData;  // the shields that a file may name
    Ref<Data::TeamMoraleData> teamMoraleData;
    Ref<Data::MikesSkillData> mikesSkillData;
    Ref<Data::AchievementsData> achievementsData;

    void OnWake() override;

    bool IsSaveFile() const;  // an empty folder counts
    void SaveGame();
    void LoadGame();
    void ResetSaveGame();  // writes no file, but deletes all preferences
    DESCRIBED

private:
    std::string Folder() const;
    void Write(const SaveFile& file) const;
    void Read(const SaveFile& file) const;
    void RebuildShields();
    void ResetMissionPacks();
    void ResetLearning();
    void ResetHeroes();
    void ResetBelongings();
    void ResetDeployables();
    void ResetCollections();
};

}  // namespace GVLEngine::Deprecated::SaveGame
