#include "game/data/daily/CinemaData.h"

#include "engine/data/Fields.h"
#include "game/data/PowerUpData.h"
#include "game/data/daily/DailyCycle.h"

namespace GVLEngine::Data {

ENUM(CinemaOfferType, CASH, ALU_KEY, POWER_UP, EVENT_TICKET, DIESEL_BONUS, GOLD_KEY_BONUS, REROLL_POINT_BONUS,
     REROLL_POINT)
ENUM(CinemaOfferStatus, WAITING_FOR_WATCH_ALL, CLAIMED_TODAY)

FIELDS(CinemaOfferPackage, name, ID, cinemaOfferType, volumen, powerUpData, howManyAdsNeedToWatch)
FIELDS(CinemaOfferSaveableMetaData, cinemaOfferID, status, howManyAdsWatched)
FIELDS(CinemaOffer, saveables)
FIELDS(CinemaData, cinemaOfferPackages, currentCinemaOfferStartedAtDayOfYear, cinemaOffersOfToday)

bool CinemaData::TryCheckIfNextDayCame() const { return DailyCycle::Today() == currentCinemaOfferStartedAtDayOfYear; }

double CinemaData::TryGetCinemaOffersRemainingTime() const { return DailyCycle::SecondsLeftToday(); }

}  // namespace GVLEngine::Data
