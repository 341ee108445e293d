#pragma once
#include "tests/kit/Player.h"
#include "tests/kit/WholeGame.h"

namespace GVLEngine::Data {
struct MissionData;
struct MissionResultData;
struct SurvivorSaveableMetaData;
}  // namespace GVLEngine::Data

// A real mission in the whole game, with no more than a player owns by then.
//     HaveWon({"campaign/DayOne", "campaign/CrazyWorld"});
//     HaveClaimed("Turret");
//     Enter("campaign/OnTheRoad");
//     player.Walk("Ziro", Find("Checkpoint"));
//     ReadEndScreen();
class Campaign : public WholeGame {
protected:
    Player player;

    // Starts a new game. Each of these missions has given its stars, its hero and its support item, and the heroes
    // have joined the squad. Nobody has experience, and nothing is upgraded.
    void HaveWon(const std::vector<std::string>& missions, int stars = 3);
    void HaveClaimed(const std::string& heroOrSupportItem);  // from the star ladder
    // Returns on the scene's first frames.
    void Enter(const std::string& mission);
    void Hurry();  // waits for control, and switches to double speed
    // Reads what is still said, and waits for the end screen's continue button.
    void ReadEndScreen();

    // "Door", or "Mission/Squad", active or not; absent once it is destroyed, as most nodes are when they complete.
    static engine::Ref<engine::SceneObject> Find(const std::string& path);
    template <class T>
    static engine::Ref<T> Find(const std::string& path) {
        return Find(path)->Get<T>();
    }
    static bool IsActive(const std::string& node);
    static bool IsComplete(const std::string& node);  // or gone
    void WaitFor(const std::string& node, float mostSeconds = 60);  // until it is active or over
    // Gives the node time to show what it has, which must fit every screen, and takes a picture of its name.
    void Show(const std::string& node);
    engine::Ref<engine::SceneObject> ZombieNear(Player::Place place, float distance);  // waits for one
    // Waits, while Vu. Radidi throws the tonic at whoever is hurt within its reach.
    void NurseUntil(const Player::Condition& holds, const std::string& what, float mostSeconds = 90);

    static engine::Ref<GVLEngine::Data::MissionData> Record(const std::string& mission);
    static const GVLEngine::Data::MissionResultData& Result();
    static const GVLEngine::Data::SurvivorSaveableMetaData& Progress(const std::string& hero);
    // Saves NAME.png into the folder that the environment's PICTURES names, if any.
    static void Picture(const std::string& name);
};
