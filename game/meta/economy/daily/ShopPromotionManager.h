#pragma once
#include "game/Common.h"

namespace GVLEngine::Shop {

// Announces the double-reward days; so far only what the map asks of it.
class ShopPromotionManager : public Component {
public:
    static inline Ref<ShopPromotionManager> SharedInstance;

    Ref<SceneObject> instantiatedWindowGO;

    bool TryShowDoubleRewardIcon() { return false; }
    bool TryShowDoubleRewardPromotionWindow() { return false; }
};

}  // namespace GVLEngine::Shop
