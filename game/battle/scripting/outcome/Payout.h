#pragma once
#include "engine/core/Ref.h"

namespace GVLEngine::Data {
struct MissionData;
struct MissionResultData;
}  // namespace GVLEngine::Data

namespace GVLEngine::PlayState::Management {

constexpr float regularXpCountRate = 0.25f;

// Gives and saves what a story, prequel or side mission brings and opens up. That happens as it is decided, so that
// nothing is lost when the game is closed before the end screen has counted it all.
void PayOut(Data::MissionResultData& result);
// A shield is the player's from the moment it is found, however the mission is left; its crate is then empty for good.
void KeepFoundShield(engine::Ref<Data::MissionData> mission);
// The same for a mission that is played again at once: its end screen still lists the shield.
void SaveFoundShield(engine::Ref<Data::MissionData> mission);

}  // namespace GVLEngine::PlayState::Management
