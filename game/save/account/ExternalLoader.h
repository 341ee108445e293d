#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

enum class ExternalSystemStatus { ON_SYNCRONIZING, SUCCESS, FAILED, INTERNET_ERROR };

// The status overlay, as those see it who report to it. It hides itself on SUCCESS.
class ExternalLoader : public Component {
public:
    static Ref<ExternalLoader> SharedInstance;

    ExternalSystemStatus status{};
    std::string statusText;
    float statusValue = 0;  // of the progress bar, 0 to 1
    bool isShown = false;

    void OnWake() override;
    void Show() { isShown = true; }
    void SetStatusText(ExternalSystemStatus newStatus, std::string message);
    void SetStatusValue(float value) { statusValue = value; }
    DESCRIBED
};

}  // namespace GVLEngine::Utils
