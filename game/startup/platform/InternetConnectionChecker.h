#pragma once
#include "game/save/account/ExternalLoader.h"

namespace GVLEngine::Utils {

// Starts the sign-in once there is a connection, and again after an outage that the player was told of.
class InternetConnectionChecker : public Component {
public:
    static Ref<InternetConnectionChecker> SharedInstance;

    bool isStarted = false;
    bool adsSdkInitialized = false;        // during this connection
    bool thereWasAnInternetError = false;  // at any time since the program started
    ExternalSystemStatus lastStatus{};     // of the overlay, before the outage

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    DESCRIBED

private:
    Routine StartSoon();
    void WhileOffline(ExternalLoader& overlay);
    void WhileConnected(ExternalLoader& overlay);
};

}  // namespace GVLEngine::Utils
