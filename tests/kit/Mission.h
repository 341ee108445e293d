#pragma once
#include "tests/kit/Folder.h"
#include "tests/kit/Game.h"

#include <functional>

// A mission with the shipped records and templates, in a scene that the test writes. Nothing is saved.
//     Start(R"({"name": "Door", "template": "objects/Door", "position": [4, 0]})",
//           R"({"name": "Squad", "components": [{"TeamController": {"hasMechanic": false}}]})");
class Mission : public Game {
public:
    // Answers a folder that holds the shipped content and one more scene, "Test".
    static std::string WriteScene(const std::string& mission, const std::string& objects,
                                  const std::string& changes = "");
    // Objects for it: zombies of five kinds, which close in on the squad from both sides.
    static std::string Horde(int count);

    // "Door", or "Mission/Squad", active or not; absent once it is destroyed.
    static engine::Ref<engine::SceneObject> Find(const std::string& path);
    template <class T>
    static engine::Ref<T> Find(const std::string& path) {
        return Find(path)->Get<T>();
    }

protected:
    std::string missionData = "campaign/DesertedStreets";
    // Loading takes most of a short test's time. With this the records stay as the test before has left them, so the
    // fixture sets again whatever its tests change there.
    bool keepsContent = false;

    // `objects` stand in the scene beside "Mission"; `changes` are children of "battle/Mission" that differ. Both are
    // lists without their brackets. `Prepare` loads the content only, so that records can be changed; `Start` plays the
    // scene's first frames as well.
    void Prepare(const std::string& objects = "", const std::string& changes = "");
    void Start();
    void Start(const std::string& objects, const std::string& changes = "");
    // Lets frames pass until it holds; the test ends when that takes longer.
    void PlayUntil(const std::function<bool()>& holds, const std::string& what, float mostSeconds = 60);

private:
    bool isPrepared = false;
};
