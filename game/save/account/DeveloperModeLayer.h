#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// The developer switches. They are authored and never change.
class DeveloperModeLayer : public Component {
public:
    static Ref<DeveloperModeLayer> SharedInstance;

    bool developerMode = false;
    bool testDbMode = false;
    std::string testUserID, testUserName, testUserEmail;
    std::string debugMsg;  // what the developer console shows

    void OnWake() override;
    void SetDebugMsg(std::string message) { debugMsg = std::move(message); }
    DESCRIBED
};

}  // namespace GVLEngine::Utils
