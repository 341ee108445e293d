#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Events {
class MissionDisplayManager;
}

namespace GVLEngine::PlayState::Management::GUI {

// The battle's interface.
class GUIManager : public Component {
public:
    static Ref<GUIManager> SharedInstance;

    bool tacticalModeOn = false;  // the tactical pause
    int manualZoom = 0;           // the player's choice: 1 near, -1 far
    Ref<SceneObject> teamGO;      // the squad bar; zombies attack nobody while it is hidden
    Ref<Events::MissionDisplayManager> missionDisplayManager;

    // Both false without an interface.
    static bool IsTacticalModeOn() { return SharedInstance && SharedInstance->tacticalModeOn; }
    static bool IsTeamShown();

    void OnWake() override;
    void TryResetHeroUIButtons();
    void Talk(Ref<SceneObject> entity, const std::string& sentence, float showTime);
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::GUI
