#pragma once
#include "game/startup/scenes/IntenseScenePreloader.h"

namespace GVLEngine {

// A loading screen with one of several backgrounds, which waits for its continue button.
class ScenePreloader : public IntenseScenePreloader {
public:
    Ref<SceneObject> button;
    Ref<Button> buttonScript;
    std::vector<Ref<SceneObject>> bgList;

    void OnFirstFrame() override;

    void HideLoader() override;
    void SwitchToLoaded() override;
    DESCRIBED

private:
    float LeastBar() const override { return 0.7f; }
    void OnLoaded() override;
};

}  // namespace GVLEngine
