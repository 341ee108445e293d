#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

// Paid out once, for what a new version of the game took away. Never stored.
struct CompensationRewardData : Record {
    bool hasCompensationHappened = false;
    int moneyNum = 0, dieselNum = 0, aluKeyNum = 0, goldKeyNum = 0, eventTicketNum = 0, rerollPointNum = 0;
    DESCRIBED
};

}  // namespace GVLEngine::Data
