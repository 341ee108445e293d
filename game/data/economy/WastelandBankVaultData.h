#pragma once
#include "game/data/Common.h"
#include "game/data/LevelTable.h"

namespace GVLEngine::Data {

struct WastelandBankVaultDataFirestore {
    int currentLvl = 0;
    int collectedCash = 0;
    DESCRIBED
};

// Cash from killed zombies piles up here until the player opens it.
struct WastelandBankVaultData : Record {
    int price = 0;  // diesel
    int currentLvl = 1;
    int collectedCash = 0;
    LevelTable<int> capacity;
    DESCRIBED
};

}  // namespace GVLEngine::Data
