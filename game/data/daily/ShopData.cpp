#include "game/data/daily/ShopData.h"

#include "engine/data/Fields.h"
#include "game/data/Find.h"
#include "game/data/PowerUpData.h"
#include "game/data/daily/DailyCycle.h"
#include "game/data/items/UpgradeItem.h"

namespace GVLEngine::Data {

ENUM(DailyOfferType, CASH, DIESEL, ALU_KEY, GOLD_KEY, POWER_UP, UPGRADE_ITEM, REROLL_POINT)
ENUM(DailyOfferStatus, WAITING_FOR_PURCHASE, PURCHASED_TODAY)

FIELDS(CurrencyPackage, adPlacementID, ingameID, dieselPrice, value, currency)
FIELDS(DailyOfferPackage, name, ID, dailyOfferType, isFree, volumen, powerUpData, rarity)
FIELDS(DailyOfferSaveableMetaData, dailyOfferID, status, upgradeItem)
FIELDS(DailyOfferFirestore, dailyOfferID, status)
FIELDS(DailyOffer, saveables)
FIELDS(ShopData, currencyPackages, dailyOfferPackages, currentDailyOfferStartedAtDayOfYear, dailyOffersOfToday)

bool ShopData::TryCheckIfNextDayCame() const { return DailyCycle::Today() == currentDailyOfferStartedAtDayOfYear; }

double ShopData::TryGetDailyOffersRemainingTime() const { return DailyCycle::SecondsLeftToday(); }

Shared<CurrencyPackage> ShopData::TryGetCurrencyPackageByAdPlacementID(const std::string& adPlacementID) const {
    return FindFirst(currencyPackages, [&](const auto& package) { return package.adPlacementID == adPlacementID; });
}

Shared<CurrencyPackage> ShopData::TryGetCurrencyPackageByIngameProdID(const std::string& ingameID) const {
    return FindFirst(currencyPackages, [&](const auto& package) { return package.ingameID == ingameID; });
}

Shared<CurrencyPackage> ShopData::TryGetCurrencyPackageByGeneralPackageID(const std::string& generalPackageID) const {
    const Shared<CurrencyPackage> package = TryGetCurrencyPackageByAdPlacementID(generalPackageID);
    return package ? package : TryGetCurrencyPackageByIngameProdID(generalPackageID);
}

}  // namespace GVLEngine::Data
