#pragma once
#include "game/Common.h"
#include "game/data/campaign/MissionRewardData.h"

namespace GVLEngine::LocationStage::Map {

// What a pin shows of its reward.
class MissionRewardStatus : public Component {
public:
    Ref<Data::MissionRewardData> rewardData;

    Data::MapItemStatus status{};
    bool completed = false;
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Map
