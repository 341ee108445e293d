/*
 * Drives a shop card that sells a currency for diesel or gives cash for a video. Refresh looks the
 * package up whenever the card is enabled, and the paying methods read its value and price from
 * there. SimplePurchase pays within the tap, while ShowAnAd hands PayFreeCash to the video offer
 * as its payment. The count of watched videos is kept in the player's data, so such cards share
 * one limit.
 */
#include "game/meta/economy/shop/ShopCurrencyPackageBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/meta/economy/shop/ShopPurchaseManager.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/platform/VideoOffer.h"

namespace GVLEngine::Shop {

FIELDS(ShopCurrencyPackageBehaviour, packageID, purchasedCurrencyType, flashGO, valueText, dieselPriceText, freeBtn,
       noMoreGO)
OPERATIONS(ShopCurrencyPackageBehaviour, SimplePurchase, ShowAnAd)

namespace {

using Data::CurrencyType;
using Utils::VideoOffer;

bool AreVideosLeft() {
    const Data::PlayerData& player = *DataManager::SharedInstance->PlayerData();
    // With a maximum of 3, counts of 0 to 2 still allow a video and 3 does not.
    return player.shopAdWatchInThisSession < player.shopAdWatchMaxInASession;
}

}  // namespace

void ShopCurrencyPackageBehaviour::OnFirstFrame() { SetActive(flashGO, false); }

void ShopCurrencyPackageBehaviour::Refresh() {
    if (packageID.empty()) return;
    currencyPackage = DataManager::SharedInstance->ShopData()->TryGetCurrencyPackageByGeneralPackageID(packageID);
    valueText->text = std::to_string(currencyPackage->value);
    if (dieselPriceText) dieselPriceText->text = std::to_string(currencyPackage->dieselPrice);
    SetActive(freeBtn, AreVideosLeft());
    SetActive(noMoreGO, !AreVideosLeft());
}

void ShopCurrencyPackageBehaviour::SimplePurchase() {
    // Room is checked before the diesel is spent, so that nobody pays for an amount that does not
    // fit.
    if (!Wallet::HasRoomFor(purchasedCurrencyType, currencyPackage->value)) return;
    if (!Wallet::Spend(CurrencyType::DIESEL, currencyPackage->dieselPrice)) return;
    SetActive(flashGO, true);
    Wallet::PayOut(purchasedCurrencyType, currencyPackage->value, object);
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
}

void ShopCurrencyPackageBehaviour::ShowAnAd(const std::string& placementID) {
    // The limit may have been reached since the buttons were last set; Refresh then swaps them.
    if (!AreVideosLeft()) return Refresh();
    VideoOffer{.placementID = placementID,
               .waiter = LocationStage::Events::LocationUIManager::SharedInstance->externalWaiterUIGO,
               .screen = this,
               .pay = [this, isWatched = !VideoOffer::PaysAtOnce()] { PayFreeCash(isWatched); }}
        .Take();
}

// What a developer gets without a video is neither counted nor saved.
void ShopCurrencyPackageBehaviour::PayFreeCash(bool wasWatched) {
    // The cash is credited before the window opens, as that only shows the amount.
    Wallet::Earn(CurrencyType::CASH, currencyPackage->value);
    if (wasWatched) {
        ++DataManager::SharedInstance->PlayerData()->shopAdWatchInThisSession;
        TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
    }
    ShopPurchaseManager::SharedInstance->OpenCurrencyPurchaseSuccessWindow(CurrencyType::CASH, currencyPackage->value);
}

}  // namespace GVLEngine::Shop
