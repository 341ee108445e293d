#pragma once
#include "game/data/economy/LootContent.h"

#include <algorithm>

namespace GVLEngine::Data {

struct AdventureData;
struct BusShieldData;
struct HeroData;
struct SupportItemTable;
enum class UpgradeItemSynergyType;

enum class MissionType {
    SURVIVOR_PREQUEL_MISSION, STORY_EPISODE_MISSION,
    SIDE_MISSION,  // of an elite adventure
    WEEKLY_EVENT_MISSION, SUPPLY_RUN,
};
enum class MissionDifficulty { EASY, NORMAL, HARD, NIGHTMARE };
enum class MapItemStatus { UNSEEN, UNLOCKED };

struct MissionRewardUpgradeItemObj {
    UpgradeItemSynergyType synergy{};
    int volumen = 0;
    DESCRIBED
};

// An amount counts only with its flag.
struct MissionRewardObj {
    bool xpReward = false;
    int xpRewardVolumen = 0;
    bool moneyReward = false;
    int moneyRewardVolumen = 0;
    bool upgradeItems = false;
    std::vector<MissionRewardUpgradeItemObj> upgradeItemList;
    DESCRIBED
};

struct MissionSaveableMetaData {
    MapItemStatus missionStatus{};
    int starsEarned = 0;        // credited
    int starsEarnedLatest = 0;  // of the latest run; the map credits them
    bool isCompleted = false;   // a prequel or elite mission was won
    bool completedAnimationHasPlayed = false;
    bool busShieldHasAlreadyFarmed = false;

    int MostStars() const { return std::max(starsEarned, starsEarnedLatest); }  // a lost run leaves the latest at 0
    DESCRIBED
};
using MissionDataFirestore = MissionSaveableMetaData;

struct SupplyRunDataFirestore {
    MapItemStatus missionStatus{};
    DESCRIBED
};

struct MissionData : Record {
    std::string UID;
    MissionSaveableMetaData saveables;
    std::string title;
    MissionType missionType{};
    std::string comicName, cutsceneName, sceneName;  // scenes; the first two may be empty
    bool completed = false;
    Ref<BusShieldData> busShieldData;
    bool busShieldHasJustFarmed = false;  // not stored
    MissionDifficulty difficulty{};
    Ref<Picture> contentPic;
    std::string description;
    MissionRewardObj rewardRegular;
    MissionDifficulty selectedDifficult{};  // of a supply run; not stored
    int requiredStarsForNormal = 0, requiredStarsForHard = 0, requiredStarsForNightmare = 0;
    std::vector<MissionRewardObj> rewardSupplyRun;  // by difficulty
    int cost = 0, costToUnlock = 0;
    int startSpirit = 0;
    Ref<HeroData> heroDataReward;
    Ref<SupportItemTable> supportItemDataReward;
    Ref<HeroData> whoGetXP;

    bool GetCompleted() const;
    Ref<AdventureData> GetAdventure() const;
    void AssignNewUID();
    DESCRIBED
};

}  // namespace GVLEngine::Data
