#pragma once
#include "game/battle/control/windows/PausingWindow.h"

namespace GVLEngine::PlayState::Management::GUI {

// The pause button and its window.
class PauseUIBehaviour : public PausingWindow {
public:
    Ref<SceneObject> pauseLayer, pauseBtnGO;

    void OnFirstFrame() override;
    void OnLateFrame() override;

    void PointerDown();
    void Pause();
    void Resume();
    void Restart();  // these two leave the game paused while the scene fades
    void Exit();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::GUI
