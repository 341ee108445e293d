#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// The hand that shows where to tap.
class HandCursor : public Component {
public:
    Ref<SceneObject> onReleaseGO, onTapGO;  // its poses
    Ref<SceneObject> tr2Follow;

    void OnEnable() override { Follow(); }
    void OnFrame() override { Follow(); }

    void OnTap() { ShowPose(true); }
    void OnRelease() { ShowPose(false); }
    Routine TapOnce();  // released, then pressed, in real time
    void SetTr2Follow(Ref<SceneObject> target) { tr2Follow = target; }
    void RemoveTr2Follow() { tr2Follow = nullptr; }
    DESCRIBED

private:
    void Follow();
    void ShowPose(bool pressed);
};

}  // namespace GVLEngine::Utils
