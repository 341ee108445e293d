/*
 * Extends the base loading screen so that the end of the load shows a button instead of fading at
 * once. HideLoader then starts the fade, and the screen itself is hidden when that fade completes.
 */
#include "game/startup/scenes/ScenePreloader.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "game/data/daily/RandomChoice.h"

namespace GVLEngine {

DERIVED_FIELDS(ScenePreloader, IntenseScenePreloader, button, buttonScript, bgList)

void ScenePreloader::OnFirstFrame() {
    if (!bgList.empty()) SetActive(Data::GetRandomElement(bgList), true);
    Log::Message("FadeInFromPre");
    SetActive(button, false);
    IntenseScenePreloader::OnFirstFrame();
}

void ScenePreloader::OnLoaded() { SetActive(button, true); }

void ScenePreloader::HideLoader() {
    // A second press during the fade would trigger it again.
    if (buttonScript) buttonScript->interactable = false;
    IntenseScenePreloader::HideLoader();
}

void ScenePreloader::SwitchToLoaded() {
    IntenseScenePreloader::SwitchToLoaded();
    SetActive(loadingScreen, false);
}

}  // namespace GVLEngine
