#pragma once
#include "game/Common.h"

namespace GVLEngine::Business::Marketing {

// Tells how many supply runs still pay double today, and for how long.
class DoubleRewardEventPopupWindow : public Component {
public:
    static Ref<DoubleRewardEventPopupWindow> SharedInstance;

    Ref<Text> endTimeTxt, haveAvailableTxt, haventAvailableTxt;
    Ref<SceneObject> haveGO, haventGO;

    void OnWake() override;
    void OnEnable() override;
    void OnFrame() override;

    void Close();
    DESCRIBED
};

}  // namespace GVLEngine::Business::Marketing
