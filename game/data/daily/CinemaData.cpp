/*
 * Draws the day's five advertisement offers from a table of packages and renews them when the
 * local day changes. Initialize must fill the table before the first draw, since an offer stores
 * no more than its package's ID and its own progress. Both ways to today's offers go through
 * DailyCycle::Refresh, which calls ResetCinemaOffers when a draw is due; afterwards they save, one
 * without waiting and one waiting for the end.
 */
#include "game/data/daily/CinemaData.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/daily/DailyCycle.h"
#include "game/data/daily/RandomChoice.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"

namespace GVLEngine::Data {

namespace {

enum class OfferGroup { CASH, STANDARD, BONUS };

// The order here is the order of the offers in the day's list. Too many entries won't compile, but
// missing ones would silently become CASH, the zero value.
constexpr OfferGroup offersOfADay[CinemaData::offerCount] = {
    OfferGroup::CASH, OfferGroup::STANDARD, OfferGroup::STANDARD, OfferGroup::STANDARD, OfferGroup::BONUS};

OfferGroup GroupOf(CinemaOfferType type) {
    switch (type) {
        case CinemaOfferType::CASH: return OfferGroup::CASH;
        case CinemaOfferType::DIESEL_BONUS:
        case CinemaOfferType::GOLD_KEY_BONUS:
        case CinemaOfferType::REROLL_POINT_BONUS: return OfferGroup::BONUS;
        // Alu keys, power-ups, event tickets and plain reroll points share this group, and a new
        // offer type lands here unless it gets a case.
        default: return OfferGroup::STANDARD;
    }
}

struct PackageRow {
    CinemaOfferType type;
    const char* name;
    int volumen;
    int howManyAdsNeedToWatch;
};
constexpr PackageRow rowsBeforePowerUps[] = {
    {CinemaOfferType::CASH, "Cash 50", 50, 1},
    {CinemaOfferType::CASH, "Cash 100", 100, 2},
    {CinemaOfferType::CASH, "Cash 150", 150, 3},
    {CinemaOfferType::ALU_KEY, "Alu Key 1", 1, 2},
    {CinemaOfferType::ALU_KEY, "Alu Key 2", 2, 2},
};
// The repeated reroll row is entered three times, each with its own ID, and so takes three places
// among the standard packages.
constexpr PackageRow rowsAfterPowerUps[] = {
    {CinemaOfferType::EVENT_TICKET, "Event Ticket 1", 1, 2},
    {CinemaOfferType::EVENT_TICKET, "Event Ticket 2", 2, 2},
    {CinemaOfferType::DIESEL_BONUS, "Diesel 5 - Bonus", 5, 6},
    {CinemaOfferType::GOLD_KEY_BONUS, "Gold Key 1 - Bonus", 1, 6},
    {CinemaOfferType::REROLL_POINT_BONUS, "Reroll Point 6 - Bonus", 6, 6},
    {CinemaOfferType::REROLL_POINT, "Reroll Point 1", 1, 1},
    {CinemaOfferType::REROLL_POINT, "Reroll Point 1", 1, 1},
    {CinemaOfferType::REROLL_POINT, "Reroll Point 1", 1, 1},
};

using Packages = std::vector<Shared<CinemaOfferPackage>>;

// The ID is the package's position in the list: the cash rows get 0 to 2 in an empty list, the key
// rows 3 and 4. Saved offers refer to these numbers, so inserting or moving a row gives old offers
// another package.
CinemaOfferPackage& Add(Packages& packages, const PackageRow& row) {
    const auto package = New<CinemaOfferPackage>();
    package->name = row.name;
    package->ID = static_cast<int>(packages.size());
    package->cinemaOfferType = row.type;
    package->volumen = row.volumen;
    package->howManyAdsNeedToWatch = row.howManyAdsNeedToWatch;
    packages.push_back(package);
    // The reference stays valid when the list grows, because the list holds pointers to the
    // packages.
    return *package;
}

Shared<CinemaOffer> DrawOffer(const Packages& packages, OfferGroup group) {
    // Each group needs at least one package, as the drawn element is used without a test. Draws
    // are independent, so one package can appear twice among the standard offers of a day.
    Packages choice;
    for (const auto& package : packages)
        if (package && GroupOf(package->cinemaOfferType) == group) choice.push_back(package);
    const auto offer = New<CinemaOffer>();
    offer->saveables.cinemaOfferID = GetRandomElement(choice)->ID;
    return offer;
}

}  // namespace

ENUM(CinemaOfferType, CASH, ALU_KEY, POWER_UP, EVENT_TICKET, DIESEL_BONUS, GOLD_KEY_BONUS, REROLL_POINT_BONUS,
     REROLL_POINT)
ENUM(CinemaOfferStatus, WAITING_FOR_WATCH_ALL, CLAIMED_TODAY)

FIELDS(CinemaOfferPackage, name, ID, cinemaOfferType, volumen, powerUpData, howManyAdsNeedToWatch)
FIELDS(CinemaOfferSaveableMetaData, cinemaOfferID, status, howManyAdsWatched)
FIELDS(CinemaOffer, saveables)
FIELDS(CinemaData, cinemaOfferPackages, currentCinemaOfferStartedAtDayOfYear, cinemaOffersOfToday)

std::vector<Shared<CinemaOffer>>& CinemaData::GetCinemaOffersOfToday() {
    // After this call the optional has a value: a missing list is drawn even on the same day. A
    // later reset replaces the vector's contents, so callers should not hold on to its elements by
    // reference.
    if (DailyCycle::Refresh(currentCinemaOfferStartedAtDayOfYear, cinemaOffersOfToday.has_value(),
                            [this] { ResetCinemaOffers(); }))
        TrySave(&SaveManagerLink::SaveCinemaOffersToFirestore);
    return *cinemaOffersOfToday;
}

Task<> CinemaData::RecreateCinemaOffersOfToday() {
    // Taken before Refresh, so it still tells below that the old list was short. A list of 3
    // offers is replaced by five new ones, and the progress of the 3 is lost.
    const bool isComplete = cinemaOffersOfToday && cinemaOffersOfToday->size() >= std::size(offersOfADay);
    const bool isNewDay =
        DailyCycle::Refresh(currentCinemaOfferStartedAtDayOfYear, isComplete, [this] { ResetCinemaOffers(); });
    // Refresh reports a change of day but not a redraw on the same day, hence the second test.
    if (isNewDay || !isComplete) co_await TrySave(&SaveManagerLink::SaveCinemaOffersToFirestore);
}

void CinemaData::ResetCinemaOffers() {
    Log::Warning("ResetCinemaOffers()");
    cinemaOffersOfToday.emplace();
    for (const OfferGroup group : offersOfADay) cinemaOffersOfToday->push_back(DrawOffer(cinemaOfferPackages, group));
}

bool CinemaData::TryCheckIfNextDayCame() const { return DailyCycle::Today() == currentCinemaOfferStartedAtDayOfYear; }

double CinemaData::TryGetCinemaOffersRemainingTime() const { return DailyCycle::SecondsLeftToday(); }

void CinemaData::Initialize() {
    // Adds to what is there, so a second call would enter all packages again under new IDs.
    for (const PackageRow& row : rowsBeforePowerUps) Add(cinemaOfferPackages, row);
    // The inventory must be loaded by now. Its size shifts the IDs that follow: with 4 usable
    // power-ups at 5 to 8, "Event Ticket 1" gets 9, with 5 it gets 10.
    for (const auto& entry : DataManager::SharedInstance->PowerUpInventoryData()->inventory) {
        if (!entry || !entry->powerUpData) continue;
        // The row just borrows the characters; Add copies them into the package before this string
        // ends.
        const std::string name = "Power Up - " + entry->powerUpData->name;
        Add(cinemaOfferPackages, {CinemaOfferType::POWER_UP, name.c_str(), 1, 1}).powerUpData = entry->powerUpData;
    }
    for (const PackageRow& row : rowsAfterPowerUps) Add(cinemaOfferPackages, row);
}

}  // namespace GVLEngine::Data
