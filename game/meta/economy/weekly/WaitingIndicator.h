#pragma once
#include "game/meta/map/LocationUIManager.h"

namespace GVLEngine::LocationStage {

// Shows the map's waiting indicator as long as it exists, so that a failed read leaves none behind.
class WaitingIndicator {
public:
    WaitingIndicator() {
        if (shell) shell->ShowExternalWaiterUI();
    }
    ~WaitingIndicator() {
        if (shell) shell->HideExternalWaiterUI();
    }
    WaitingIndicator(const WaitingIndicator&) = delete;

private:
    Ref<Events::LocationUIManager> shell = Events::LocationUIManager::SharedInstance;
};

}  // namespace GVLEngine::LocationStage
