#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct MissionData;
}

namespace GVLEngine::LocationStage {

// Notes the wallet for the return to the map, and leaves for the mission's comic, cutscene or battle. A mission that
// needs an unclaimed star reward shows a popup instead.
void LaunchMission(Ref<Data::MissionData> mission);
void ReplayCutscene(Ref<Data::MissionData> mission);  // which leads back to the map

}  // namespace GVLEngine::LocationStage
