#pragma once
#include "game/meta/map/ClosingWindow.h"

namespace GVLEngine::LocationStage {

// Asks before something is done that can't be undone. It covers the whole screen, so nothing else is chosen meanwhile.
class ConfirmWindow : public ClosingWindow {
public:
    Ref<Text> titleTxt;

    bool closeWithResetion = false;  // the player has agreed

    // The action follows a yes, when the window has closed and if its owner is still there.
    static Ref<SceneObject> Open(Ref<SceneObject> prefab, Ref<Component> owner, std::function<void()> action);
    void Answer(bool isConfirmed);
    void Closed() override;
    DESCRIBED

private:
    Ref<Component> owner;
    std::function<void()> action;
};

}  // namespace GVLEngine::LocationStage
