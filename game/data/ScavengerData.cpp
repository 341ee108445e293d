/*
 * Lists the fields of the scavenger records: the exploration options with their reward ranges, and
 * the state of the current exploration with its rewards. The Firestore form holds the same state
 * as the saved one but without startDateStr.
 */
#include "game/data/ScavengerData.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

ENUM(ScavengerRewardType, ALU_KEY, GOLD_KEY, CASH, DIESEL)
ENUM(ScavengerCurrentRewardType, ALU_KEY, GOLD_KEY, CASH, DIESEL)

FIELDS(ScavengerReward, type, volumenMin, volumenMax, percentage)
FIELDS(ExplorationOption, explorationID, durationInMinute, speedUpPrice, scavengerRewards)
FIELDS(ScavengerCurrentReward, type, volumen)
FIELDS(ScavengerCurrentRewards, rewards)
FIELDS(ScavengerSaveableMetaData, currentExplorationID, startDate, startDateStr, currentRewards)
FIELDS(ScavengerSaveableFirestore, currentExplorationID, startDate, currentRewards)
FIELDS(ScavengerData, explorationOptions, saveables)

}  // namespace GVLEngine::Data
