#pragma once
#include "engine/core/Scene.h"
#include "game/Common.h"
#include "game/save/IntroLink.h"

namespace GVLEngine::Data {
struct UserNavigationData;
}

namespace GVLEngine {

// The title screen: waits for the saved game, then leads to the opening cutscene or to the map.
class IntroControl : public Component, public SaveGame::IntroLink {
public:
    static Ref<IntroControl> SharedInstance;

    Ref<Data::UserNavigationData> userNavigationData;
    Ref<SceneObject> settingsGO;
    Ref<SceneObject> windowTransform, newUpdateWindowPrefab, newUpdateWindowGO;
    Ref<SceneObject> whiteGO;  // its clip ends the scene, and stands still while the player is in the settings
    Ref<SceneObject> flashGO, tipGO;
    engine::ScenePreload operation;
    bool asyncLoadCompleted = false;  // the next scene is preloaded
    bool readyToStart = false;        // this version of the game may go on

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    void TryShowNewUpdateWindow() override;
    void ShowNewUpdateWindow();
    void OnLoadSavedGame();
    void Flash();
    void ShowTips();
    void OpenSettings();
    DESCRIBED

private:
    void StartLoadNextScene();
    Task<> TryStartNewGame();
    Task<> TryContinueGame();
    Task<> Preload(std::string sceneName);
    bool IsInSettings() const;

    bool waitsForSettings = false;  // while they are open; those of an earlier scene hold up only the film
};

}  // namespace GVLEngine
