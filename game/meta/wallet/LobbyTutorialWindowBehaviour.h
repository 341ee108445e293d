#pragma once
#include "game/Common.h"

namespace GVLEngine::Shop {
enum class ShopCategories;
}

namespace GVLEngine::LocationStage {

// A popup that says how to get what the player lacks: a currency, or a star reward.
class LobbyTutorialWindowBehaviour : public Component {
public:
    void OnEnable() override;

    void Close();
    void CloseWithActivatingTutorial();  // which leads to the star rewards
    void OpenShopCASH();
    void OpenShopDIESEL();
    void OpenShopDEALER();
    DESCRIBED

private:
    void OpenShop(Shop::ShopCategories category);
};

}  // namespace GVLEngine::LocationStage
