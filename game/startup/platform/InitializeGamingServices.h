#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// Starts the gaming services as soon as the program runs.
class InitializeGamingServices : public Component {
public:
    static Ref<InitializeGamingServices> SharedInstance;

    std::string informationText;            // for the settings window
    bool isInitializationFinished = false;  // also by a failure

    void OnWake() override;
    void OnFirstFrame() override;

    Task<> Initialize(std::function<void()> onSuccess, std::function<void(std::string)> onError);
    void OnSuccess();
    void OnError(const std::string& message);
    DESCRIBED
};

}  // namespace GVLEngine::Utils
