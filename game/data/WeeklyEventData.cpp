/*
 * Lists the fields of the weekly events: the event with its dates, its presentation and rewards,
 * the player's own progress, and the order of events. The Firestore form of an event leaves out
 * weeklyEventUID, while the player's record keeps it beside the event type.
 */
#include "game/data/WeeklyEventData.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/data/MissionData.h"

namespace GVLEngine::Data {

// These names must stay in step with the enum's declaration, as must those of the reward types
// below.
ENUM(WeeklyEventType, NONE, DEAD_ROAD_RAID, FUEL_FRENZY, SURVIVE_THE_NIGHT)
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

}  // namespace GVLEngine::Data
