#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// Selects the whole squad, or nobody when somebody is selected.
class TeamSelectButtonControl : public Component {
public:
    static Ref<TeamSelectButtonControl> SharedInstance;

    Ref<SceneObject> selectAllButtonRef, deselectAllButtonRef;  // its two faces
    Ref<Button> button;

    bool isClickedAlready = false;  // it has selected the squad once

    void OnWake() override;
    void OnFrame() override;

    void SetActive();  // it can be used
    void SetInactive();
    void PointerDown();
    void PointerClick();
    DESCRIBED

private:
    void ShowFace(bool isAnySelected);
};

// On the object that takes the touches.
class TeamSelectUIButton : public Component {
public:
    Ref<TeamSelectButtonControl> controlRef;
    DESCRIBED
};

}  // namespace GVLEngine
