/*
 * Fills the table of packages for the daily offers, draws four offers from it for each new local
 * day and finds currency packages by ID. Both ways to today's offers take one path:
 * DailyCycle::Refresh compares the noted day, ResetDailyOffers replaces the list, and a new day is
 * then saved. An offer keeps no more of its package than the ID, so the table must be filled
 * before a draw and its IDs must stay the same for as long as saved offers refer to them.
 */
#include "game/data/daily/ShopData.h"

#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/daily/DailyCycle.h"
#include "game/data/daily/RandomChoice.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/items/UpgradeItem.h"

namespace GVLEngine::Data {

namespace {

using Packages = std::vector<Shared<DailyOfferPackage>>;

// The ID is the size of the table before the append, so in a table filled only through here it
// equals the row's index: the first row gets 0, the ninth 8. The reference returned is to the
// package, not to a slot of the vector, so later appends leave it valid.
DailyOfferPackage& Add(Packages& packages, DailyOfferType type, const std::string& name, bool isFree, int volumen = 1) {
    const auto package = New<DailyOfferPackage>();
    package->name = name + (isFree ? " - Free" : " - Priced");
    package->ID = static_cast<int>(packages.size());
    package->dailyOfferType = type;
    package->isFree = isFree;
    package->volumen = volumen;
    packages.push_back(package);
    return *package;
}

void AddAmounts(Packages& packages, DailyOfferType type, const std::string& prefix, const std::vector<int>& free,
                const std::vector<int>& priced) {
    for (const int volumen : free) Add(packages, type, prefix + std::to_string(volumen), true, volumen);
    for (const int volumen : priced) Add(packages, type, prefix + std::to_string(volumen), false, volumen);
}

// Narrows the table to the free or the priced rows, then picks one. Without such a row
// GetRandomElement throws, so the table needs at least one of each kind.
Shared<DailyOffer> DrawOffer(const Packages& packages, bool isFree) {
    Packages choice;
    for (const auto& package : packages)
        if (package && package->isFree == isFree) choice.push_back(package);
    const auto offer = New<DailyOffer>();
    offer->saveables.dailyOfferID = GetRandomElement(choice)->ID;
    return offer;
}

}  // namespace

ENUM(DailyOfferType, CASH, DIESEL, ALU_KEY, GOLD_KEY, POWER_UP, UPGRADE_ITEM, REROLL_POINT)
ENUM(DailyOfferStatus, WAITING_FOR_PURCHASE, PURCHASED_TODAY)

FIELDS(CurrencyPackage, adPlacementID, ingameID, dieselPrice, value, currency)
FIELDS(DailyOfferPackage, name, ID, dailyOfferType, isFree, volumen, powerUpData, rarity)
FIELDS(DailyOfferSaveableMetaData, dailyOfferID, status, upgradeItem)
FIELDS(DailyOfferFirestore, dailyOfferID, status)
FIELDS(DailyOffer, saveables)
FIELDS(ShopData, currencyPackages, dailyOfferPackages, currentDailyOfferStartedAtDayOfYear, dailyOffersOfToday)

std::vector<Shared<DailyOffer>>& ShopData::GetDailyOffersOfToday() {
    RecreateDailyOffersOfToday();  // draws within the call; only the save goes on
    return *dailyOffersOfToday;
}

Task<> ShopData::RecreateDailyOffersOfToday() {
    if (DailyCycle::Refresh(currentDailyOfferStartedAtDayOfYear, dailyOffersOfToday.has_value(),
                            [this] { ResetDailyOffers(); }))
        co_await TrySave(&SaveManagerLink::SaveShopDailyOffersToFirestore);
}

void ShopData::ResetDailyOffers() {
    dailyOffersOfToday.emplace();
    // Each draw starts again from the whole table, so two of the priced offers can be the same
    // package.
    for (const bool isFree : {true, false, false, false})
        dailyOffersOfToday->push_back(DrawOffer(dailyOfferPackages, isFree));
}

bool ShopData::TryCheckIfNextDayCame() const { return DailyCycle::Today() == currentDailyOfferStartedAtDayOfYear; }

double ShopData::TryGetDailyOffersRemainingTime() const { return DailyCycle::SecondsLeftToday(); }

Shared<CurrencyPackage> ShopData::TryGetCurrencyPackageByAdPlacementID(const std::string& adPlacementID) const {
    return FindFirst(currencyPackages, [&](const auto& package) { return package.adPlacementID == adPlacementID; });
}

Shared<CurrencyPackage> ShopData::TryGetCurrencyPackageByIngameProdID(const std::string& ingameID) const {
    return FindFirst(currencyPackages, [&](const auto& package) { return package.ingameID == ingameID; });
}

// The advertisement IDs are searched first, so an ID found in both fields gives the package that
// has it as its adPlacementID.
Shared<CurrencyPackage> ShopData::TryGetCurrencyPackageByGeneralPackageID(const std::string& generalPackageID) const {
    const Shared<CurrencyPackage> package = TryGetCurrencyPackageByAdPlacementID(generalPackageID);
    return package ? package : TryGetCurrencyPackageByIngameProdID(generalPackageID);
}

void ShopData::Initialize() {
    Packages& table = dailyOfferPackages;
    const std::vector<int> upTo3 = {1, 2, 3}, upTo10 = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10};
    AddAmounts(table, DailyOfferType::CASH, "Cash ", {25, 50, 75, 100, 125, 150, 175, 200}, {});
    AddAmounts(table, DailyOfferType::DIESEL, "Diesel ", {5, 10}, {5, 10, 15, 20, 25});
    AddAmounts(table, DailyOfferType::ALU_KEY, "Alu Key ", upTo3, upTo10);
    AddAmounts(table, DailyOfferType::GOLD_KEY, "Gold Key ", upTo3, upTo10);
    // Reads the inventory of power-ups, which must be there by now. Each power-up adds two rows,
    // so one more of them moves the IDs of all rows below by 2.
    for (const auto& entry : DataManager::SharedInstance->PowerUpInventoryData()->inventory) {
        const Ref<PowerUpData> powerUp = entry ? entry->powerUpData : nullptr;
        if (!powerUp) continue;
        for (const bool isFree : {true, false})
            Add(table, DailyOfferType::POWER_UP, "Power Up - " + powerUp->name, isFree).powerUpData = powerUp;
    }
    // Counts up to LEGENDARY by number, so a rarity placed after it would get no rows.
    for (int rarity = 0; rarity <= static_cast<int>(UpgradeItemRarity::LEGENDARY); ++rarity) {
        const std::string name = "Upgrade Item - " + engine::EnumNames::NameOf(typeid(UpgradeItemRarity), rarity);
        for (const bool isFree : {true, false})
            Add(table, DailyOfferType::UPGRADE_ITEM, name, isFree).rarity = static_cast<UpgradeItemRarity>(rarity);
    }
    // Three equal free rows give the single point three entries in the draw instead of one.
    AddAmounts(table, DailyOfferType::REROLL_POINT, "Reroll Point ", {1, 1, 1}, upTo10);
}

}  // namespace GVLEngine::Data
