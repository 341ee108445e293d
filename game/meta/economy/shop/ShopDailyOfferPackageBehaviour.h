#pragma once
#include "game/Common.h"
#include "game/data/daily/ShopData.h"

namespace GVLEngine::Shop {

// The card of one of today's offers, which can be taken once.
class ShopDailyOfferPackageBehaviour : public Component {
public:
    Ref<SceneObject> freeWaitingBgGO, volumenGO, contentPicGO, contentUpgradeItemGO, flashGO, purchaseBtnGO, claimedGO;
    Ref<Text> volumenTxt, contentUpgradeItemLevelTxt, priceTxt;
    Ref<Image> contentPic, contentUpgradeItemPic;

    Shared<Data::DailyOfferPackage> dailyOfferPackage;
    Shared<Data::DailyOffer> dailyOffer;
    int price = 0;  // cash

    void OnFirstFrame() override;

    void Init(Shared<Data::DailyOffer> offer, int index);  // makes the item that it sells, unless the offer has it
    void Claim();
    DESCRIBED

private:
    bool IsWaiting() const;
    void ShowStatus();
    void ShowContent();
    int Price() const;
    void Grant();
};

}  // namespace GVLEngine::Shop
