#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// The developer switches. They are authored and never change.
class DeveloperModeLayer : public Component {
public:
    static Ref<DeveloperModeLayer> SharedInstance;

    bool developerMode = false;
    bool hideDevModeDisplay = false;
    bool adDesktopTesterMode = false;  // rewards come at once, without their videos
    bool testDbMode = false;
    bool debugMode = false;
    std::string testUserID, testUserName, testUserEmail;
    Ref<SceneObject> adDesktopTesterConsoleGO, developerConsoleGO, debugConsoleGO;
    std::string debugMsg;
    Ref<Text> debugMsgText;  // shows it

    void OnWake() override;
    void OnFrame() override;
    void SetDebugMsg(std::string message) { debugMsg = std::move(message); }
    DESCRIBED
};

}  // namespace GVLEngine::Utils
