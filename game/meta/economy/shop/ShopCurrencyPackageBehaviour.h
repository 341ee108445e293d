#pragma once
#include "game/Common.h"
#include "game/data/daily/ShopData.h"

namespace GVLEngine::Shop {

// A card that sells a currency for diesel, or gives cash for a video a few times in each run of the game.
class ShopCurrencyPackageBehaviour : public Component {
public:
    std::string packageID;  // its placement, or its id in the game
    Data::CurrencyType purchasedCurrencyType{};
    Ref<SceneObject> flashGO;
    Ref<Text> valueText, dieselPriceText;
    Ref<SceneObject> freeBtn, noMoreGO;  // of the free cash only

    Shared<Data::CurrencyPackage> currencyPackage;

    void OnEnable() override { Refresh(); }
    void OnFirstFrame() override;

    void SimplePurchase();
    void ShowAnAd(const std::string& placementID);
    DESCRIBED

private:
    void Refresh();
    void PayFreeCash(bool wasWatched);
};

}  // namespace GVLEngine::Shop
