#pragma once
#include "game/data/Common.h"

namespace GVLEngine {

struct JunkData : Record {
    int id = 0;
    Ref<Picture> pic;
    int sellPrice = 0;  // money for a piece
    DESCRIBED
};

struct JunkItemData {
    Ref<JunkData> junkData;
    int volumen = 0;  // pieces owned
    DESCRIBED
};

// What the player of the earlier game flow has found in boxes and can sell.
struct JunkListData : Record {
    std::vector<Shared<JunkItemData>> junks;

    void JunkIncreaseVolumen(int junkID, int additionalVolumen);  // of every entry with this id
    bool AreThereAnythingToDo() const;
    DESCRIBED
};

}  // namespace GVLEngine
