#pragma once
#include "game/battle/Common.h"
#include "game/data/economy/LootContent.h"

namespace GVLEngine {

enum class SUPPLY_TYPE { PLAYER, COMMON, HERO };
enum class SUPPLY_CLASS { AMMO, SHIELD, EXPLOSIVE, PETROL, HEALTH_PACK, KEY, JUNK_BOX, LEGENDARY_BOX };

// What a supply is, on the map and when it is carried.
struct SupplyData {
    SUPPLY_TYPE supplyType{};
    SUPPLY_CLASS supplyClass{};
    Ref<SceneObject> gameObject;          // its tag names the kind
    std::string supplyName;               // by which a key fits a door
    Ref<SceneObject> accessDeniedPrefab;  // the sign over that door
    int value = 0, volume = 0;
    Data::LootContent lootContent;
    Ref<Sound> appearSound, takeUpSound, useSound, secondaryUseSound;

    void IncreaseVolume() { ++volume; }
    void DecreaseVolume() { --volume; }
    DESCRIBED
};

}  // namespace GVLEngine
