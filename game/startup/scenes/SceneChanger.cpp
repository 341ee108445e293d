/*
 * Drives the fades and changes the scene when a fade reports its end. FadeToScene stores the
 * target, and OnFadeComplete loads it directly or by way of the loading scene, which reads
 * sceneToLoad. FadeOutSimple instead releases a scene that its caller has preloaded. The object
 * outlives scene changes, so a fade begun in one scene can end in the next.
 */
#include "game/startup/scenes/SceneChanger.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/startup/scenes/IntenseScenePreloader.h"

namespace GVLEngine {

using engine::ScenePreload;
using engine::Scenes;

FIELDS(SceneChanger, animator)
EVENTS(SceneChanger, OnFadeComplete, FadeOutSimpleCompleted, OnFadeOutToLoaded)

Ref<SceneChanger> SceneChanger::SharedInstance;

void SceneChanger::OnWake() { BecomeSharedForever(SharedInstance, this); }

void SceneChanger::FadeToScene(std::string sceneName, bool throughLoadingScreen) {
    // A fade-in trigger still pending could otherwise fire after the fade-out and uncover the
    // scene too early.
    animator->ResetTrigger("FadeIn");
    Log::Message("FadeOut to: " + sceneName);
    sceneToLoad = std::move(sceneName);
    isAsync = throughLoadingScreen;
    isLeavingScene = true;
    // Set directly, since Fade ignores triggers once isLeavingScene is true.
    animator->SetTrigger("FadeOut");
}

void SceneChanger::FadeIn() {
    Log::Message("FadeIn");
    Fade("FadeIn");
}

void SceneChanger::FadeOutSimple(std::optional<ScenePreload> operation) {
    animator->ResetTrigger("FadeIn");
    if (operation) externalOperation = *operation;
    Fade("FadeOutSimple");
}

void SceneChanger::Fade(std::string_view trigger) {
    if (!isLeavingScene) animator->SetTrigger(trigger);
}

void SceneChanger::OnFadeComplete() {
    Log::Message("OnFadeComplete");
    // Cleared before the load, or the next scene's fade-in would be ignored and the screen would
    // stay covered.
    isLeavingScene = false;
    Scenes::Load(isAsync ? "IntenseLoadingScene" : sceneToLoad);
}

void SceneChanger::FadeOutSimpleCompleted() {
    externalOperation.Release();
    Fade("FadeIn");
}

void SceneChanger::OnFadeOutToLoaded() {
    if (const auto loadingScreen = IntenseScenePreloader::SharedInstance) loadingScreen->SwitchToLoaded();
}

void FadeToScene(const std::string& sceneName, bool isAsync) {
    if (const auto changer = SceneChanger::SharedInstance) changer->FadeToScene(sceneName, isAsync);
    else Scenes::Load(sceneName);
}

void FadeOutSimple(std::optional<ScenePreload> operation) {
    if (const auto changer = SceneChanger::SharedInstance) changer->FadeOutSimple(operation);
    else if (operation) operation->Release();
}

bool IsSceneBeingLeft() {
    const auto changer = SceneChanger::SharedInstance;
    return changer && changer->IsLeavingScene();
}

void FadeInIfLoadedDirectly() {
    const auto changer = SceneChanger::SharedInstance;
    // After a change through the loading screen, SwitchToLoaded has already asked for the fade-in.
    if (changer && !changer->isAsync) changer->FadeIn();
}

}  // namespace GVLEngine
