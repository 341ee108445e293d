#pragma once
#include "engine/core/Scene.h"
#include "game/Common.h"

#include <optional>

namespace GVLEngine {

constexpr float preloadedProgress = 0.9f;  // where a preload is held

// Changes the scene, each time behind a fade. Absent where a scene is started by itself.
class SceneChanger : public Component {
public:
    static Ref<SceneChanger> SharedInstance;

    Ref<AnimationMachine> animator;
    std::string sceneToLoad;
    bool isAsync = false;  // the last change went through the loading screen
    engine::ScenePreload externalOperation;

    void OnWake() override;

    // With `isAsync` through the loading screen. Other fades are ignored until the scene is left.
    void FadeToScene(std::string sceneName, bool isAsync);
    bool IsLeavingScene() const { return isLeavingScene; }
    void SetLoadableSceneName(std::string name) { sceneToLoad = std::move(name); }
    void FadeIn();
    // For a scene that has preloaded the next one itself.
    void FadeOutSimple(std::optional<engine::ScenePreload> operation);
    // For loading screens.
    void Fade(std::string_view trigger);

    // ---- the ends of the fades
    void OnFadeComplete();
    void FadeOutSimpleCompleted();
    void OnFadeOutToLoaded();
    DESCRIBED

private:
    bool isLeavingScene = false;
};

// As the scene changer does it; without one the change comes at once.
void FadeToScene(const std::string& sceneName, bool isAsync);
void FadeOutSimple(std::optional<engine::ScenePreload> operation);
bool IsSceneBeingLeft();
// For a scene's first frame: a scene that did not come through the loading screen fades itself in.
void FadeInIfLoadedDirectly();

}  // namespace GVLEngine
