/*
 * Lists the reward as the one field registered for a reward's status.
 */
#include "game/meta/missions/MissionRewardStatus.h"

#include "engine/data/Fields.h"

namespace GVLEngine::LocationStage::Map {

FIELDS(MissionRewardStatus, rewardData)

}  // namespace GVLEngine::LocationStage::Map
