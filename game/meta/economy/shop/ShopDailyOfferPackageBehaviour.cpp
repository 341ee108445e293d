/*
 * Fills a daily offer card and handles its purchase. Init finds the package for the stored id,
 * shows its content and works out the price; it must run before Claim, which reads the offer, the
 * package and the price it leaves behind. Claim checks room and payment, marks the offer as
 * purchased, then grants and saves. The status stored in the offer decides whether it can still be
 * claimed, and both the buttons and the guard in Claim go by it.
 */
#include "game/meta/economy/shop/ShopDailyOfferPackageBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/Find.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/SceneRecords.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/meta/wallet/ResourceIconMover.h"
#include "game/meta/wallet/Wallet.h"

namespace GVLEngine::Shop {

FIELDS(ShopDailyOfferPackageBehaviour, freeWaitingBgGO, volumenGO, contentPicGO, contentUpgradeItemGO, flashGO,
       purchaseBtnGO, claimedGO, volumenTxt, contentUpgradeItemLevelTxt, priceTxt, contentPic, contentUpgradeItemPic)
OPERATIONS(ShopDailyOfferPackageBehaviour, Claim)

namespace {

using namespace Data;
using Utils::ResourceIconMover;

// A stored offer may name a package that the table no longer has, or not for this slot.
Shared<DailyOfferPackage> PackageFor(int id, bool isFree) {
    // The stored package counts only if its isFree matches the slot, so a paid one does not land
    // in the free slot or the reverse. Otherwise the first power-up package of the right kind is
    // used.
    const auto& table = Records().ShopData()->dailyOfferPackages;
    const auto stored = FindFirst(table, [&](const auto& package) { return package.ID == id; });
    if (stored && stored->isFree == isFree) return stored;
    return FindFirst(table, [&](const auto& package) {
        return package.dailyOfferType == DailyOfferType::POWER_UP && package.isFree == isFree;
    });
}

int RoundedUp(int amount, float factor) { return static_cast<int>(std::ceil(static_cast<float>(amount) * factor)); }

}  // namespace

void ShopDailyOfferPackageBehaviour::OnFirstFrame() { SetActive(flashGO, false); }

void ShopDailyOfferPackageBehaviour::Init(Shared<DailyOffer> offer, int index) {
    dailyOffer = offer;
    // Index 0 is the free slot.
    dailyOfferPackage = PackageFor(offer->saveables.dailyOfferID, index == 0);
    if (dailyOfferPackage->isFree && IsWaiting()) SetActive(freeWaitingBgGO, true);
    ShowStatus();
    SetActive(volumenGO, dailyOfferPackage->volumen > 1);
    volumenTxt->text = std::to_string(dailyOfferPackage->volumen);
    // Must come before Price: ShowContent creates a missing upgrade item, and Price reads that
    // item's cost.
    ShowContent();
    if (dailyOfferPackage->isFree) return;
    price = Price();
    priceTxt->text = std::to_string(price);
}

bool ShopDailyOfferPackageBehaviour::IsWaiting() const {
    return dailyOffer->saveables.status == DailyOfferStatus::WAITING_FOR_PURCHASE;
}

void ShopDailyOfferPackageBehaviour::ShowStatus() {
    SetActive(purchaseBtnGO, IsWaiting());
    SetActive(claimedGO, !IsWaiting());
}

void ShopDailyOfferPackageBehaviour::ShowContent() {
    const bool isItem = dailyOfferPackage->dailyOfferType == DailyOfferType::UPGRADE_ITEM;
    SetActive(contentUpgradeItemGO, isItem);
    SetActive(contentPicGO, !isItem);
    if (isItem) {
        // A reference, so that a newly generated item is kept in the offer. Later showings, the
        // price and the grant then use that same item instead of another generated one.
        Shared<UpgradeItem>& item = dailyOffer->saveables.upgradeItem;
        if (!item) item = Records().UpgradeItemsData()->GenerateUpgradeItem(dailyOfferPackage->rarity, false);
        contentUpgradeItemPic->picture = item->GetUpgradeItemMetaData()->icon;
        contentUpgradeItemLevelTxt->text = "Lvl " + std::to_string(item->changeables.lvlCurrent + 1);
        return;
    }
    // Items have returned above, so a type that is no currency is taken as a power-up.
    const auto currency = Wallet::CurrencyOf(dailyOfferPackage->dailyOfferType);
    const Ref<SceneObject> icon =
        currency ? Wallet::IconOf(*currency) : dailyOfferPackage->powerUpData->flyingDeployableIconPrefab;
    contentPic->picture = icon->Get<Image>()->picture;
}

int ShopDailyOfferPackageBehaviour::Price() const {
    const int amount = dailyOfferPackage->volumen;
    switch (dailyOfferPackage->dailyOfferType) {
        case DailyOfferType::CASH: return 0;
        case DailyOfferType::DIESEL: return amount * 2;
        // Eight cash a key, less a fifth, rounded up: three keys give 24 * 0.8 = 19.2, so 20.
        case DailyOfferType::ALU_KEY: return RoundedUp(amount * 8, 0.8f);
        case DailyOfferType::GOLD_KEY: return RoundedUp(amount * 20, 0.8f);
        // Half the cost, rounded up: three that cost 5 each give 15 * 0.5 = 7.5, so 8.
        case DailyOfferType::POWER_UP: return RoundedUp(amount * dailyOfferPackage->powerUpData->cost, 0.5f);
        case DailyOfferType::UPGRADE_ITEM: return amount * dailyOffer->saveables.upgradeItem->GetCost() * 5;
        case DailyOfferType::REROLL_POINT: return amount * 250;
    }
    return 0;
}

void ShopDailyOfferPackageBehaviour::Claim() {
    // A second tap, or one on an offer already bought, stops here before it can pay again.
    if (!IsWaiting()) return;
    const auto currency = Wallet::CurrencyOf(dailyOfferPackage->dailyOfferType);
    const int mustFit = dailyOfferPackage->isFree ? 1 : dailyOfferPackage->volumen;  // a gift may be lost in part
    // Comes before the payment. With a volumen of 5, a paid offer needs room for all 5, while a
    // free one passes with room for 1.
    if (currency && !Wallet::HasRoomFor(*currency, mustFit)) return;
    if (!dailyOfferPackage->isFree && !Wallet::Spend(CurrencyType::CASH, price)) return;
    dailyOffer->saveables.status = DailyOfferStatus::PURCHASED_TODAY;
    ShowStatus();
    Grant();
    TrySave(&SaveManagerLink::SavePlayerDataToFirestore);
    // A claim changes both the player and the offer, so both are saved; with the player alone, the
    // stored offer would still be waiting for its purchase.
    TrySave(&SaveManagerLink::SaveShopDailyOffersToFirestore);
}

void ShopDailyOfferPackageBehaviour::Grant() {
    const DailyOfferPackage& package = *dailyOfferPackage;
    if (const auto currency = Wallet::CurrencyOf(package.dailyOfferType)) {
        Wallet::PayOut(*currency, package.volumen, contentPicGO);
    } else if (package.dailyOfferType == DailyOfferType::POWER_UP) {
        Records().PowerUpInventoryData()->PowerUpIncreaseVolumen(package.powerUpData, package.volumen);
        ResourceIconMover::SharedInstance->DoCollectPowerUp(package.powerUpData, package.volumen, contentPicGO);
    } else {
        // A copy: what the player does with it leaves the offer as it was.
        Records().UpgradeItemsData()->AddToInventory(New<UpgradeItem>(*dailyOffer->saveables.upgradeItem));
        ResourceIconMover::SharedInstance->DoCollectUpgradeItem(contentUpgradeItemGO, package.volumen,
                                                                contentUpgradeItemGO);
    }
}

}  // namespace GVLEngine::Shop
