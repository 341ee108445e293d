#pragma once
#include "game/Common.h"

namespace GVLEngine::Shop {

// Announces a double-reward day when the map starts, and grants its runs.
class ShopPromotionManager : public Component {
public:
    static Ref<ShopPromotionManager> SharedInstance;

    Ref<SceneObject> promotionWindowTr, doubleRewardEventBtnGO;

    Ref<SceneObject> instantiatedWindowGO;  // the map's start waits for it

    void OnWake() override;

    bool TryShowDoubleRewardIcon();
    bool TryShowDoubleRewardPromotionWindow();  // once in a run of the program
    DESCRIBED

private:
    void GrantTodaysRuns();
};

}  // namespace GVLEngine::Shop
