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

// ---- two steps of a launch
void NoteWallet();
void LeaveForComicOrBattle(Ref<Data::MissionData> mission);  // a weekly mission is not started from here

}  // namespace GVLEngine::LocationStage
