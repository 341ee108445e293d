#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

struct PowerUpData;

enum class CinemaOfferType {
    CASH, ALU_KEY, POWER_UP, EVENT_TICKET, DIESEL_BONUS, GOLD_KEY_BONUS, REROLL_POINT_BONUS, REROLL_POINT,
};
enum class CinemaOfferStatus { WAITING_FOR_WATCH_ALL, CLAIMED_TODAY };

struct CinemaOfferPackage {
    std::string name;
    int ID = 0;
    CinemaOfferType cinemaOfferType{};
    int volumen = 1;
    Ref<PowerUpData> powerUpData;
    int howManyAdsNeedToWatch = 1;
    DESCRIBED
};

struct CinemaOfferSaveableMetaData {
    int cinemaOfferID = -1;  // the ID of its package
    CinemaOfferStatus status{};
    int howManyAdsWatched = 0;
    DESCRIBED
};
using CinemaOfferFirestore = CinemaOfferSaveableMetaData;

struct CinemaOffer {
    CinemaOfferSaveableMetaData saveables;
    DESCRIBED
};

struct CinemaData : Record {
    static constexpr int offerCount = 5;  // of a day

    std::vector<Shared<CinemaOfferPackage>> cinemaOfferPackages;
    int currentCinemaOfferStartedAtDayOfYear = 0;
    std::optional<std::vector<Shared<CinemaOffer>>> cinemaOffersOfToday;  // cash, three standard ones, a bonus

    std::vector<Shared<CinemaOffer>>& GetCinemaOffersOfToday();
    Task<> RecreateCinemaOffersOfToday();  // also replaces a short list, and waits for the save
    void ResetCinemaOffers();
    bool TryCheckIfNextDayCame() const;              // true while the day has not changed
    double TryGetCinemaOffersRemainingTime() const;  // seconds
    void Initialize();                               // appends the table of packages
    DESCRIBED
};

}  // namespace GVLEngine::Data
