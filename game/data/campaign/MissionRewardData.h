#pragma once
#include "game/data/economy/LootContent.h"

namespace GVLEngine::Data {

enum class MapItemStatus;
enum class MissionRewardType {
    CASH, COMMON_BOX, UNCOMMON_BOX, DIESEL, SUPPORT_ITEM, RARE_BOX, EPIC_BOX, LEGENDARY_BOX, ALU_KEY, BRASS_KEY,
    GOLD_KEY,
};

struct MissionRewardSaveableMetaData {
    MapItemStatus status{};
    bool completed = false;
    DESCRIBED
};
using MissionRewardDataFirestore = MissionRewardSaveableMetaData;

// A reward of an adventure, with a pin of its own on the map.
struct MissionRewardData : Record {
    std::string UID;
    MissionRewardSaveableMetaData saveables;
    MissionRewardType type{};
    LootContent content;  // for the boxes
    int value = 0;        // for the currencies

    void AssignNewUID();
    DESCRIBED
};

}  // namespace GVLEngine::Data
