/*
 * Defines a bus shield and the list in which shields are looked up. Owned shields are stored by
 * shieldID alone, so an ID must stay with its shield.
 */
#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

enum class BusShieldType { WINDOW, FRONT_WHEEL, REAR_WHEEL };

struct BusShieldData : Record {
    int shieldID = 0;
    std::string shieldName;
    BusShieldType busShieldType{};
    float durability = 0;
    Ref<SceneObject> shieldGO, shieldPickupGO, shieldGarageGO, shieldGarageSlotGO, shieldGarageSubmenuGO,
        shieldRewardGO;
    DESCRIBED
};

struct BusShieldListData : Record {
    std::vector<Ref<BusShieldData>> shieldList;

    Ref<BusShieldData> GetShieldByShieldID(int shieldID) const;
    DESCRIBED
};

}  // namespace GVLEngine::Data
