/*
 * Lists the names and fields of an adventure's reward and gives it a random UID on request,
 * overwriting the one it had.
 */
#include "game/data/campaign/MissionRewardData.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Data {

ENUM(MissionRewardType, CASH, COMMON_BOX, UNCOMMON_BOX, DIESEL, SUPPORT_ITEM, RARE_BOX, EPIC_BOX, LEGENDARY_BOX,
     ALU_KEY, BRASS_KEY, GOLD_KEY)

FIELDS(MissionRewardSaveableMetaData, status, completed)
FIELDS(MissionRewardData, UID, saveables, type, content, value)

void MissionRewardData::AssignNewUID() { UID = Random::NewGuid(); }

}  // namespace GVLEngine::Data
