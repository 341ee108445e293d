#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

struct SupportItemTable;

struct SupportItemsSaveableMetaData {
    std::vector<std::string> usedSupportItems{"", "", ""};  // always three slots; "": empty
    DESCRIBED
};
using SupportItemsFirestore = SupportItemsSaveableMetaData;

// What is equipped. How many slots are usable stands in the player's profile.
struct SupportItemsData : Record {
    SupportItemsSaveableMetaData saveable;

    // Only while at most two slots are unlocked. Saves the profile; the caller saves the slots.
    void UnlockAndAddNewFreeDeployable(Ref<SupportItemTable> table);
    // From no table: from an item that only another version of the game has.
    bool ChangeDeployable(Ref<SupportItemTable> from, Ref<SupportItemTable> to);
    DESCRIBED
};

}  // namespace GVLEngine::Data
