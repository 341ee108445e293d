#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

enum class CurrencyType;
enum class UpgradeItemRarity;
struct PowerUpData;
struct UpgradeItem;

enum class DailyOfferType {
    CASH = 0, DIESEL = 1, ALU_KEY = 2, GOLD_KEY = 4, POWER_UP = 5, UPGRADE_ITEM = 11, REROLL_POINT = 12,
};
enum class DailyOfferStatus { WAITING_FOR_PURCHASE, PURCHASED_TODAY };

struct CurrencyPackage {
    std::string adPlacementID;  // of the advertisement that gives it for free
    std::string ingameID;
    int dieselPrice = 0;
    int value = 0;
    CurrencyType currency{};
    DESCRIBED
};

struct DailyOfferPackage {
    std::string name;
    int ID = 0;
    DailyOfferType dailyOfferType{};
    bool isFree = false;
    int volumen = 1;
    Ref<PowerUpData> powerUpData;
    UpgradeItemRarity rarity{};
    DESCRIBED
};

struct DailyOfferSaveableMetaData {
    int dailyOfferID = -1;  // the ID of its package
    DailyOfferStatus status{};
    Shared<UpgradeItem> upgradeItem;  // on sale; made when the shop first shows the offer
    DESCRIBED
};

struct DailyOfferFirestore {
    int dailyOfferID = 0;
    DailyOfferStatus status{};
    DESCRIBED
};

struct DailyOffer {
    DailyOfferSaveableMetaData saveables;
    DESCRIBED
};

struct ShopData : Record {
    std::vector<Shared<CurrencyPackage>> currencyPackages;
    std::vector<Shared<DailyOfferPackage>> dailyOfferPackages;
    int currentDailyOfferStartedAtDayOfYear = 0;
    std::optional<std::vector<Shared<DailyOffer>>> dailyOffersOfToday;  // a free one, then three priced ones

    std::vector<Shared<DailyOffer>>& GetDailyOffersOfToday();
    Task<> RecreateDailyOffersOfToday();  // the same, and waits for the save
    void ResetDailyOffers();
    bool TryCheckIfNextDayCame() const;             // true while the day has not changed
    double TryGetDailyOffersRemainingTime() const;  // seconds

    Shared<CurrencyPackage> TryGetCurrencyPackageByAdPlacementID(const std::string& adPlacementID) const;
    Shared<CurrencyPackage> TryGetCurrencyPackageByIngameProdID(const std::string& ingameID) const;
    Shared<CurrencyPackage> TryGetCurrencyPackageByGeneralPackageID(const std::string& generalPackageID) const;
    void Initialize();  // appends the table of packages
    DESCRIBED
};

}  // namespace GVLEngine::Data
