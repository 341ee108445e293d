#pragma once
#include "game/data/units/TeamSnapshot.h"

namespace GVLEngine::Data {

struct MissionData;

// Stored numbers above these belong to events of a newer version.
enum class WeeklyEventType { NONE, DEAD_ROAD_RAID, FUEL_FRENZY, SURVIVE_THE_NIGHT };
enum class WeeklyRewardType {
    CASH, DIESEL, RARE_BOX, EPIC_BOX, LEGENDARY_BOX, ALU_KEY, BRASS_KEY, GOLD_KEY, BIG_CASH, BIG_DIESEL,
};

// A scheduled event. It runs from `startDate` to `endDate` (UTC), both included.
struct WeeklyEventData {
    std::string weeklyEventUID;
    WeeklyEventType weeklyEventType{};
    DateTime startDate, endDate;
    DESCRIBED
};

struct WeeklyEventDataFirestore {
    WeeklyEventType weeklyEventType{};
    DateTime startDate, endDate;
    DESCRIBED
};

struct PersonalMilestone {
    int reachableScore = 0;
    WeeklyRewardType personalMilestoneRewardType{};
    Ref<SceneObject> personalMilestoneRewardIcon, personalMilestoneBigRewardIcon;
    int personalMilestoneRewardValue = 0;
    DESCRIBED
};

// A kind of event: its mission, milestones and prizes.
struct WeeklyEventMetaData {
    Ref<Picture> headerPic;
    WeeklyEventType weeklyEventType{};
    std::string weeklyEventNameStr;
    Ref<MissionData> missionData;
    Ref<Picture> collectiblesIcon;
    std::vector<PersonalMilestone> personalMilestoneList;
    WeeklyRewardType top100RewardType{};
    int top100RewardValue = 0;
    WeeklyRewardType top200RewardType{};
    int top200RewardValue = 0;
    WeeklyRewardType consolationRewardType{};
    int consolationRewardValue = 0;
    DESCRIBED
};

// A player's entry in one event.
struct WeeklyEventPlayerData : Record {
    std::string weeklyEventUID;
    std::string userId, userName;
    WeeklyEventType weeklyEventType{};
    std::vector<PvPSurvivorData> lastHeroes;
    std::vector<PvPSupportItemData> lastSupportItems;
    std::vector<PvPPowerUpData> lastPowerUps;
    bool isFreeTicketsClaimed = false;
    bool isEventRewardClaimed = false;
    int highScore = 0;
    int runs = 0;
    DESCRIBED
};
using WeeklyEventPlayerDataFirestore = WeeklyEventPlayerData;

struct WeeklyEventOrderData : Record {
    std::vector<Shared<WeeklyEventMetaData>> eventOrder;

    // ---- searched in the scene's own list; empty when there is none of that type
    Shared<WeeklyEventMetaData> GetMetaDataOfCurrentlyOngoingWeeklyEvent() const;
    Shared<WeeklyEventMetaData> GetMetaDataOfWeeklyEvent(Shared<WeeklyEventData> weeklyEventData) const;
    Shared<WeeklyEventMetaData> GetMetaDataOfWeeklyEventPlayer(Ref<WeeklyEventPlayerData> playerData) const;
    DESCRIBED
};

}  // namespace GVLEngine::Data
