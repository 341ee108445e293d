/*
 * Names the compensation flag and the six amounts for the engine's field descriptions.
 */
#include "game/data/economy/CompensationRewardData.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

FIELDS(CompensationRewardData, hasCompensationHappened, moneyNum, dieselNum, aluKeyNum, goldKeyNum, eventTicketNum,
       rerollPointNum)

}  // namespace GVLEngine::Data
