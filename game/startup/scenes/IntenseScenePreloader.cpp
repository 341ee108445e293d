/*
 * Takes the target's name from the scene changer, preloads it, and moves a bar until both time and
 * progress are complete. OnLoaded then decides whether HideLoader runs at once or later.
 * HideLoader starts a fade whose end calls SwitchToLoaded through the changer, and only there is
 * the preloaded scene released.
 */
#include "game/startup/scenes/IntenseScenePreloader.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/daily/RandomChoice.h"
#include "game/data/player/TipData.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/scenes/SceneChanger.h"

namespace GVLEngine {

FIELDS(IntenseScenePreloader, loadingScreen, loader, loaderBar, loaderStatusText, tipText, tipData)
OPERATIONS(IntenseScenePreloader, HideLoader, SwitchToLoaded)

Ref<IntenseScenePreloader> IntenseScenePreloader::SharedInstance;

void IntenseScenePreloader::OnWake() { BecomeShared(SharedInstance, this); }

void IntenseScenePreloader::OnFirstFrame() {
    Time::SetScale(1);
    SetActive(loadingScreen, true);
    SetActive(loader, true);
    if (tipData && !tipData->tipList.empty()) tipText->text = Data::GetRandomElement(tipData->tipList);
    loaderStatusText->text = "Loading the Grimvale...";

    const auto changer = SceneChanger::SharedInstance;
    if (!changer) return;
    changer->Fade("FadeIn");
    StartRoutine(Load(changer->sceneToLoad));
}

Routine IntenseScenePreloader::Load(std::string sceneName) {
    constexpr float leastSeconds = 2;
    operation = engine::Scenes::Preload(sceneName);
    for (float elapsed = 0;; elapsed += Time::Frame()) {
        // Time and progress multiply, so the bar is full only when both are: after 1 second at
        // progress 0.45 it is 0.5 * 0.5 = 0.25. LeastBar raises only the drawn width; the exit
        // test uses the true value.
        const float bar = std::min(1.0f, elapsed / leastSeconds) * (operation.Progress() / preloadedProgress);
        loaderBar->SetLocalScale({std::max(bar, LeastBar()), 1, 1});
        if (bar >= 1) break;
        co_await NextFrame();
    }
    SetActive(loader, false);
    PlayUISound("OnLoad");
    OnLoaded();
}

void IntenseScenePreloader::HideLoader() {
    PlayUISound("Click1");
    if (const auto changer = SceneChanger::SharedInstance) changer->Fade("FadeOutToLoaded");
}

void IntenseScenePreloader::SwitchToLoaded() {
    if (const auto changer = SceneChanger::SharedInstance) changer->Fade("FadeIn");
    operation.Release();
}

}  // namespace GVLEngine
