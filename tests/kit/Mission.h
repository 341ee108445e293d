#pragma once
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "tests/kit/Folder.h"
#include "tests/kit/Game.h"
#include "tests/kit/Waiting.h"

// A mission with the shipped records and templates, in a scene that the test writes. Nothing is saved.
//     Start(R"({"name": "Door", "template": "objects/Door", "position": [4, 0]})",
//           Squad(R"("hasMechanic": false)"));
class Mission : public Game {
public:
    // Answers a folder that holds the shipped content and one more scene, "Test".
    static std::string WriteScene(const std::string& mission, const std::string& objects,
                                  const std::string& changes = "");
    // Objects for it: zombies of five kinds, which close in on the squad from both sides.
    static std::string Horde(int count);
    // A change for it: the squad with these fields of its `TeamController`, and `more` keys of its object.
    static std::string Squad(const std::string& fields, const std::string& more = "");

    // "Door", or "Mission/Squad", active or not; absent once it is destroyed.
    static engine::Ref<engine::SceneObject> Find(const std::string& path);
    template <class T>
    static engine::Ref<T> Find(const std::string& path) {
        return Find(path)->Get<T>();
    }
    static auto& Hud() { return *GVLEngine::PlayState::Management::GUI::GUIManager::SharedInstance; }
    static auto& Team() { return *GVLEngine::PlayState::Management::Team::TeamController::SharedInstance; }
    static auto& Input() { return *GVLEngine::PlayState::Events::ClickManager::SharedInstance; }
    static auto& Mode() { return Input().controlMode; }

protected:
    std::string missionData = "campaign/DesertedStreets";

    // `objects` stand in the scene beside "Mission"; `changes` are children of "battle/Mission" that differ. Both are
    // lists without their brackets. `Prepare` loads the content only, so that records can be changed; `Start` plays the
    // scene's first frames as well.
    void Prepare(const std::string& objects = "", const std::string& changes = "");
    void Start();
    void Start(const std::string& objects, const std::string& changes = "");

private:
    bool isPrepared = false;
};
