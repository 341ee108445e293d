#pragma once
#include "tests/kit/MissionPlayer.h"
#include "tests/kit/WholeGame.h"

namespace GVLEngine::Data {
struct MissionResultData;
struct SurvivorSaveableMetaData;
}  // namespace GVLEngine::Data

// A real mission in the whole game, with no more than a player owns by then.
//     HaveWon({"campaign/DayOne", "campaign/CrazyWorld"});
//     HaveClaimed("Turret");
//     Enter("campaign/OnTheRoad");
//     player.Walk("Ziro", Find("Checkpoint"));
//     ReadEndScreen();
class Campaign : public WholeGame, protected virtual MissionPlayer {
protected:
    // Starts a new game. Each of these missions has given its stars, its hero and its support item, and the heroes
    // have joined the squad. Nobody has experience, and nothing is upgraded.
    void HaveWon(const std::vector<std::string>& missions, int stars = 3);
    void HaveClaimed(const std::string& heroOrSupportItem);  // from the star ladder
    // Returns on the scene's first frames.
    void Enter(const std::string& mission);

    static const GVLEngine::Data::MissionResultData& Result();
    static const GVLEngine::Data::SurvivorSaveableMetaData& Progress(const std::string& hero);
};
