/*
 * Registers the names of two enumerations and of the loot fields, and marks only the chest classes
 * as an open enumeration.
 */
#include "game/data/economy/LootContent.h"

#include "engine/data/Fields.h"
#include "engine/data/OpenEnum.h"

namespace GVLEngine::Data {

ENUM(LOOTBOX_CLASS, NONE, COMMON_BOX, UNCOMMON_BOX, RARE_BOX, EPIC_BOX, LEGENDARY_BOX)
static const engine::OpenEnum newBoxesCome(typeid(LOOTBOX_CLASS));
ENUM(EVALUATION_TYPE, EXACT, PERCENTAGE)

FIELDS(LootContent, evaluationType, lootBoxClass, exactItemID, exactItemAmount)

}  // namespace GVLEngine::Data
