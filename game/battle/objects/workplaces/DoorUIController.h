#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

class DoorBehaviour;

// A door's padlock, and the sign that shows which key it wants.
class DoorUIController : public Component {
public:
    Ref<DoorBehaviour> doorBehaviour;
    Ref<SceneObject> lockedIcon, unlockedIcon;

    Ref<SceneObject> accessDenied;

    void OnFirstFrame() override;

    void ShowLockedUI() { Show(true, false); }
    void ShowUnlockedUI() { Show(false, true); }
    void HideUI() { Show(false, false); }
    void ShowAccessDenied();
    DESCRIBED

private:
    void Show(bool locked, bool unlocked);
};

}  // namespace GVLEngine
