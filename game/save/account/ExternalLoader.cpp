/*
 * Brings the overlay's panel in line with the reported status on each frame. Callers just set
 * status, text and value; OnFrame then chooses the parts to show and OnLateFrame fills them in.
 * Both work on the custom panel if one is linked, else on the standard one.
 */
#include "game/save/account/ExternalLoader.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/save/GameSaveManager.h"

namespace GVLEngine::Utils {

using enum ExternalSystemStatus;

ENUM(ExternalSystemStatus, ON_SYNCRONIZING, SUCCESS, FAILED, INTERNET_ERROR)
FIELDS(ExternalLoader, standardUI)

Ref<ExternalLoader> ExternalLoader::SharedInstance;

void ExternalLoader::OnWake() {
    BecomeSharedForever(SharedInstance, this);
    isShown = standardUI && standardUI->object->IsActiveSelf();
}

void ExternalLoader::OnFrame() {
    if (!isShown || !CurrentUI()) return;
    if (status == ON_SYNCRONIZING) {
        SetPart(&ExternalLoaderUI::internetErrorGO, false);
        return SpinWhileSaving();
    }
    needResync = false;
    HideAutoSaveIcon();
    // After an INTERNET_ERROR the bar stays. A FAILED overlay also stays open, as only SUCCESS
    // hides it.
    if (status != INTERNET_ERROR) HideLoaderBar();
    if (status == SUCCESS) Hide();
    else SetPart(&ExternalLoaderUI::internetErrorGO, internetProblem);
}

void ExternalLoader::OnLateFrame() {
    const Ref<ExternalLoaderUI> panel = CurrentUI();
    if (!isShown || !panel) return;
    if (panel->loaderStatusText) panel->loaderStatusText->text = statusText;
    // A statusValue of 0.25 draws the bar at a quarter of its width.
    if (panel->loaderBar) panel->loaderBar->SetLocalScale({statusValue, 1, 1});
    // A save shows its icon alone, not the last text of the start.
    SetActive(panel->bg, status == FAILED || (panel->loader && panel->loader->IsActiveSelf()));
}

void ExternalLoader::SetStatusText(ExternalSystemStatus newStatus, std::string message) {
    status = newStatus;
    statusText = std::move(message);
}

void ExternalLoader::LinkCustomUI(Ref<ExternalLoaderUI> panel) {
    // Must come before the change of panel, as it hides the one in use until now.
    Hide();
    customUI = panel;
    isShown = panel && panel->object->IsActiveSelf();
}

void ExternalLoader::UnlinkCustomUI() {
    // Cleared first, so that Show() reaches the standard panel.
    customUI = nullptr;
    Show();
}

void ExternalLoader::SetShown(bool on) {
    isShown = on;
    if (const auto panel = CurrentUI()) panel->object->SetActive(on);
}

void ExternalLoader::SetPart(Ref<SceneObject> ExternalLoaderUI::*part, bool on) {
    if (const auto panel = CurrentUI()) SetActive((*panel).*part, on);
}

// Relies on OnFrame having checked that there is a panel.
void ExternalLoader::SpinWhileSaving() {
    const auto save = SaveGame::GameSaveManager::SharedInstance;
    const Ref<SceneObject> icon = CurrentUI()->autoSaveIconGO;
    if (!save || !icon) return;
    icon->SetActive(save->isSavingProcessAlreadyRunning);
    if (icon->IsActiveSelf()) icon->SetLocalRotation(icon->LocalRotation() - 360 * Time::Frame());
}

}  // namespace GVLEngine::Utils
