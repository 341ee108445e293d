#pragma once
#include "game/battle/control/windows/PausingWindow.h"

namespace GVLEngine {

// A page to read. It stops the battle from its first frame, and removes itself when it has closed.
class WindowBehaviour : public PausingWindow {
public:
    Ref<AnimationMachine> animator;
    Ref<SceneObject> bg, closeBtn, controlPanelGO;

    void OnFirstFrame() override;

    void Opened() {}
    void Close();
    void Closed();
    DESCRIBED
};

}  // namespace GVLEngine
