#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// Both save work for what no camera sees, and go by what their own object draws.

class ClickableOptimizer : public Component {
public:
    Ref<Collider> circleCollider2D, boxCollider2D;

    void OnSeen() override { SetTouchable(true); }
    void OnUnseen() override { SetTouchable(false); }
    DESCRIBED

private:
    void SetTouchable(bool on);
};

class VisibilityBasedOptimizer : public Component {
public:
    Ref<SceneObject> content;

    void OnFirstFrame() override { Show(isSeen); }  // it may have been drawn before
    void OnSeen() override { Show(true); }
    void OnUnseen() override { Show(false); }
    DESCRIBED

private:
    void Show(bool seen);

    bool isSeen = false;
};

}  // namespace GVLEngine::Utils
