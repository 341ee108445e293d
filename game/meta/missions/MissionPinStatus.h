#pragma once
#include "game/Common.h"
#include "game/data/campaign/MissionData.h"

namespace GVLEngine::LocationStage::Map {

// What a pin shows of its mission, and what other pins name as their dependency.
class MissionPinStatus : public Component {
public:
    Ref<Data::MissionData> missionData;

    Data::MapItemStatus missionStatus{};
    int starsEarned = 0;
    bool completedAnimationHasPlayed = false;

    bool IsCompleted() const { return missionData->GetCompleted(); }
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Map
