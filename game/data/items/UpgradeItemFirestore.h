#pragma once
#include "game/data/FirestoreDateTime.h"
#include "game/data/items/UpgradeItem.h"

namespace GVLEngine::Data {

struct UpgradeItemFirestore : UpgradeItemModifiers {
    UpgradeItemSynergyType synergyType{};
    UpgradeItemType itemType{};
    std::string ownerHeroName;
    int tier = 0;
    int durabilityCurrent = 0;  // always 0, like `durabilityMax`
    int lvlCurrent = 0;
    int currentPoints = 0;
    bool isNew = false;
    bool isMarked = false;
    int durabilityMax = 0;
    Utils::FirestoreDateTime createDate;  // of the last full write
    DESCRIBED
};

// From older saves; only read.
struct UpgradeItemChangeablesFirestore {
    std::string ownerHeroName;
    bool isNew = false;
    DESCRIBED
};

}  // namespace GVLEngine::Data
