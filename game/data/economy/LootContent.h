#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

enum class LOOTBOX_CLASS { NONE, COMMON_BOX, UNCOMMON_BOX, RARE_BOX, EPIC_BOX, LEGENDARY_BOX };
enum class EVALUATION_TYPE { EXACT, PERCENTAGE };

// A chest that the player holds, or can win.
struct LootContent {
    EVALUATION_TYPE evaluationType{};
    LOOTBOX_CLASS lootBoxClass{};
    int exactItemID = 0;
    int exactItemAmount = 0;
    DESCRIBED
};
using LootContentFirestore = LootContent;

}  // namespace GVLEngine::Data
