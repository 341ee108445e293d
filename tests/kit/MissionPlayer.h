#pragma once
#include "tests/kit/Player.h"

namespace GVLEngine::Data {
struct MissionData;
}

// A `Player` who follows the script of a shipped mission, in whichever game is running. The classes in routes/ add the
// steps of one mission each and `PlayThrough`, which plays it well, from its first frames to its end screen.
class MissionPlayer {
protected:
    Player player;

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
    void SearchShieldCrate(const std::string& hero);
    static bool IsReady(const std::string& hero, int special);
    static int ZombiesAround(engine::Vector2 place, float distance);
    void FireWhatIsReady();  // Ziro and Harper, when they are beset
    // Waits, while Vu. Radidi throws the tonic at whoever is hurt within its reach.
    void NurseUntil(const Player::Condition& holds, const std::string& what, float mostSeconds = 90);
    void FightUntil(const Player::Condition& holds, const std::string& what);  // does both

    static engine::Ref<GVLEngine::Data::MissionData> Record(const std::string& mission);
    // Saves NAME.png into the folder that the environment's PICTURES names, if any.
    static void Picture(const std::string& name);
};
