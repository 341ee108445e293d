#pragma once
#include "game/save/account/ExternalLoaderUI.h"

namespace GVLEngine::Utils {

enum class ExternalSystemStatus { ON_SYNCRONIZING, SUCCESS, FAILED, INTERNET_ERROR };

// The status overlay, to which sign-in, loading and saves report. It hides itself on SUCCESS.
class ExternalLoader : public Component {
public:
    static Ref<ExternalLoader> SharedInstance;

    Ref<ExternalLoaderUI> standardUI, customUI;
    ExternalSystemStatus status{};
    std::string statusText;
    float statusValue = 0;  // of the progress bar, 0 to 1
    bool isShown = false;
    bool internetProblem = false;
    bool needResync = true;  // a sign-in is wanted; the connectivity watch starts it

    void OnWake() override;
    void OnFrame() override;
    void OnLateFrame() override;

    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }
    void ShowLoaderBar() { SetPart(&ExternalLoaderUI::loader, true); }
    void HideLoaderBar() { SetPart(&ExternalLoaderUI::loader, false); }
    void ShowAutoSaveIcon() { SetPart(&ExternalLoaderUI::autoSaveIconGO, true); }
    void HideAutoSaveIcon() { SetPart(&ExternalLoaderUI::autoSaveIconGO, false); }
    void ShowAutoSaveSuccessIcon() { SetPart(&ExternalLoaderUI::autoSaveSuccessIconGO, true); }
    void HideAutoSaveSuccessIcon() { SetPart(&ExternalLoaderUI::autoSaveSuccessIconGO, false); }

    void SetStatusText(ExternalSystemStatus newStatus, std::string message);
    void SetStatusValue(float value) { statusValue = value; }
    void SetStatus(ExternalSystemStatus newStatus) { status = newStatus; }
    ExternalSystemStatus GetStatus() const { return status; }
    void ResyncRequest() { needResync = true; }

    // A scene may lend a panel of its own.
    void LinkCustomUI(Ref<ExternalLoaderUI> panel);
    void UnlinkCustomUI();
    Ref<ExternalLoaderUI> CurrentUI() const { return customUI ? customUI : standardUI; }
    DESCRIBED

private:
    void SetShown(bool on);
    void SetPart(Ref<SceneObject> ExternalLoaderUI::*part, bool on);
    void SpinWhileSaving();
};

}  // namespace GVLEngine::Utils
