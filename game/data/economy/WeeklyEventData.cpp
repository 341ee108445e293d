/*
 * Finds the metadata that belongs to a weekly event, whether the caller starts from the ongoing
 * event, a scheduled event or a player's entry. The three lookups reduce their input to a
 * WeeklyEventType and leave the search to FindKind, so the type is the only link between an event
 * and its mission and prizes. Missing input gives an empty result. The macros list the fields and
 * enum names of the records for the data layer.
 */
#include "game/data/economy/WeeklyEventData.h"

#include "engine/data/Fields.h"
#include "engine/data/OpenEnum.h"
#include "engine/render/Picture.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/MissionData.h"

namespace GVLEngine::Data {

namespace {

// Searches the record held by DataManager, so the result does not depend on the
// WeeklyEventOrderData object whose method was called.
Shared<WeeklyEventMetaData> FindKind(WeeklyEventType type) {
    return FindFirst(DataManager::SharedInstance->WeeklyEventOrderData()->eventOrder,
                     [&](const WeeklyEventMetaData& kind) { return kind.weeklyEventType == type; });
}

}  // namespace

ENUM(WeeklyEventType, NONE, DEAD_ROAD_RAID, FUEL_FRENZY, SURVIVE_THE_NIGHT)
static const engine::OpenEnum newEventsCome(typeid(WeeklyEventType));
// Unlike WeeklyEventType, this enum is not registered as an OpenEnum.
ENUM(WeeklyRewardType, CASH, DIESEL, RARE_BOX, EPIC_BOX, LEGENDARY_BOX, ALU_KEY, BRASS_KEY, GOLD_KEY, BIG_CASH,
     BIG_DIESEL)

FIELDS(WeeklyEventData, weeklyEventUID, weeklyEventType, startDate, endDate)
FIELDS(WeeklyEventDataFirestore, weeklyEventType, startDate, endDate)
FIELDS(PersonalMilestone, reachableScore, personalMilestoneRewardType, personalMilestoneRewardIcon,
       personalMilestoneBigRewardIcon, personalMilestoneRewardValue)
FIELDS(WeeklyEventMetaData, headerPic, weeklyEventType, weeklyEventNameStr, missionData, collectiblesIcon,
       personalMilestoneList, top100RewardType, top100RewardValue, top200RewardType, top200RewardValue,
       consolationRewardType, consolationRewardValue)
FIELDS(WeeklyEventPlayerData, weeklyEventUID, userId, userName, weeklyEventType, lastHeroes, lastSupportItems,
       lastPowerUps, isFreeTicketsClaimed, isEventRewardClaimed, highScore, runs)
FIELDS(WeeklyEventOrderData, eventOrder)

Shared<WeeklyEventMetaData> WeeklyEventOrderData::GetMetaDataOfCurrentlyOngoingWeeklyEvent() const {
    const Ref<WeeklyChallengeLink> challenges = WeeklyChallengeLink::SharedInstance;
    // GetOngoingEvent may give nothing; GetMetaDataOfWeeklyEvent then passes the empty result on.
    return challenges ? GetMetaDataOfWeeklyEvent(challenges->GetOngoingEvent()) : nullptr;
}

Shared<WeeklyEventMetaData> WeeklyEventOrderData::GetMetaDataOfWeeklyEvent(
    Shared<WeeklyEventData> weeklyEventData) const {
    return weeklyEventData ? FindKind(weeklyEventData->weeklyEventType) : nullptr;
}

Shared<WeeklyEventMetaData> WeeklyEventOrderData::GetMetaDataOfWeeklyEventPlayer(
    Ref<WeeklyEventPlayerData> playerData) const {
    return playerData ? FindKind(playerData->weeklyEventType) : nullptr;
}

}  // namespace GVLEngine::Data
