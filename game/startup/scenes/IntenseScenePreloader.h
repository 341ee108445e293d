#pragma once
#include "engine/core/Scene.h"
#include "game/Common.h"

namespace GVLEngine::Data {
struct TipData;
}

namespace GVLEngine {

// The loading screen: preloads the scene changer's target behind a bar and a tip, for two seconds at least.
class IntenseScenePreloader : public Component {
public:
    static Ref<IntenseScenePreloader> SharedInstance;

    Ref<SceneObject> loadingScreen, loader, loaderBar;
    Ref<Text> loaderStatusText, tipText;
    Ref<Data::TipData> tipData;
    engine::ScenePreload operation;

    void OnWake() override;
    void OnFirstFrame() override;

    virtual void HideLoader();
    virtual void SwitchToLoaded();
    DESCRIBED

protected:
    virtual float LeastBar() const { return 0; }
    virtual void OnLoaded() { HideLoader(); }

private:
    Routine Load(std::string sceneName);
};

}  // namespace GVLEngine
