/*
 * Keeps the times of the cinema's break and counts the offers still open. StartBreak only sets the
 * flag and the two times; CinemaManager::WatchBreak works out what is left and clears the flag.
 */
#include "game/meta/economy/daily/DuskreelTechnicalBreakManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/daily/CinemaData.h"

namespace GVLEngine::Business::Marketing {

FIELDS(DuskreelTechnicalBreakManager)

Ref<DuskreelTechnicalBreakManager> DuskreelTechnicalBreakManager::SharedInstance;

void DuskreelTechnicalBreakManager::OnWake() { BecomeSharedForever(SharedInstance, this); }

// A call during a break starts the five minutes over from now. The start is kept too, so that a
// clock set back can be told from a running break.
void DuskreelTechnicalBreakManager::StartBreak() {
    constexpr double seconds = 5 * 60;
    isInTechnicalBreak = true;
    startTimeOfTechnicalBreak = Time::UtcNow();
    endTimeOfTechnicalBreak = startTimeOfTechnicalBreak.PlusSeconds(seconds);
}

// Draws nothing: the cinema does, and must see the change of day itself. All offers of a new day are open.
int DuskreelTechnicalBreakManager::GetAvailableCinemaOffers() const {
    const Data::CinemaData& cinema = *DataManager::SharedInstance->CinemaData();
    // TryCheckIfNextDayCame is true while the stored offers are still today's; without such a list
    // the full number is given.
    if (!cinema.cinemaOffersOfToday || !cinema.TryCheckIfNextDayCame()) return Data::CinemaData::offerCount;
    return Data::CountOf(*cinema.cinemaOffersOfToday, [](const Data::CinemaOffer& offer) {
        return offer.saveables.status == Data::CinemaOfferStatus::WAITING_FOR_WATCH_ALL;
    });
}

}  // namespace GVLEngine::Business::Marketing
