#pragma once

namespace GVLEngine::Data {
struct MissionResultData;
}

namespace GVLEngine::PlayState::Management {

constexpr float regularXpCountRate = 0.25f;

// Gives and saves what a story, prequel or side mission brings and opens up. That happens as it is decided, so that
// nothing is lost when the game is closed before the end screen has counted it all.
void PayOut(Data::MissionResultData& result);

}  // namespace GVLEngine::PlayState::Management
