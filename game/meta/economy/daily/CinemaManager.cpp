/*
 * Fills the cinema's offer slots, and keeps the countdown and the technical break up to date on
 * every frame. Opening the screen loads today's offers, and DayWatch loads them again when the day
 * has changed. The break's state lives in DuskreelTechnicalBreakManager, which outlasts this
 * screen; WatchBreak reads the clock, ends the break there and shows the time left. The offers
 * call back here for the bonus offer, for a reload and for the break warning.
 */
#include "game/meta/economy/daily/CinemaManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/daily/CinemaData.h"
#include "game/meta/economy/daily/CinemaOfferPackageBehaviour.h"
#include "game/meta/economy/daily/DuskreelTechnicalBreakManager.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/TimeSpanText.h"

namespace GVLEngine::Cinema {

using Break = Business::Marketing::DuskreelTechnicalBreakManager;
using Shell = LocationStage::Events::LocationUIManager;

FIELDS(CinemaManager, cinemaOfferPackageBehaviourList, cinemaOffersRemainingTimeTxt, technicalBreakLabelGO,
       technicalBreakRemainingTimeTxt, technicalBreakWarningPrefab)

Ref<CinemaManager> CinemaManager::SharedInstance;

void CinemaManager::OnWake() { BecomeShared(SharedInstance, this); }

void CinemaManager::OnEnable() {
    PlayUISound("OpenWindow2");
    ResetCinemaOffers();
}

void CinemaManager::OnFrame() {
    // A video pays the offer that it was started for, also when midnight passes meanwhile.
    const Ref<Shell> shell = Shell::SharedInstance;
    // While the waiter is up Watch is not called, so it keeps its old date and still notices the
    // change on the first frame afterwards. TryCheckIfNextDayCame is true as long as the stored
    // offers belong to today.
    if (!shell || !shell->externalWaiterUIGO->IsActive())
        day.Watch([] { return DataManager::SharedInstance->CinemaData()->TryCheckIfNextDayCame(); },
                  [this] { ResetCinemaOffers(); });
    cinemaOffersRemainingTimeTxt->text = ClockText(day.remainingTime);
    if (Break::SharedInstance) WatchBreak();
}

void CinemaManager::WatchBreak() {
    Break& pause = *Break::SharedInstance;
    // The label follows the flag as the last frame left it: when the time reaches 0 the flag falls
    // below, and the label goes on the next frame.
    technicalBreakLabelGO->SetActive(pause.isInTechnicalBreak);
    if (!pause.isInTechnicalBreak) return;
    pause.technicalBreakRemainingTime = TryGetTechnicalBreakRemainingTime();
    pause.isInTechnicalBreak = pause.technicalBreakRemainingTime > 0;
    technicalBreakRemainingTimeTxt->text =
        "I'm taking a short technical break. Please come back in " + ClockText(pause.technicalBreakRemainingTime);
}

void CinemaManager::ResetCinemaOffers() {
    const auto& offers = DataManager::SharedInstance->CinemaData()->GetCinemaOffersOfToday();
    // The shorter list sets the limit, so spare offers or spare slots are left alone. The index
    // goes along because slot 0 is kept for cash.
    for (int i = 0; i < std::min(std::ssize(offers), std::ssize(cinemaOfferPackageBehaviourList)); ++i)
        cinemaOfferPackageBehaviourList[i]->Init(offers[i], i);
}

Ref<CinemaOfferPackageBehaviour> CinemaManager::GetBonusCinemaOffer() const {
    return Data::FindFirst(cinemaOfferPackageBehaviourList,
                           [](const CinemaOfferPackageBehaviour& offer) { return offer.IsBonus(); });
}

double CinemaManager::TryGetTechnicalBreakRemainingTime() const {
    const Break& pause = *Break::SharedInstance;
    const DateTime now = Time::UtcNow();
    // Ends the break at once. Otherwise a clock set back by an hour would stretch five minutes to
    // 65.
    if (now < pause.startTimeOfTechnicalBreak) return 0;  // the clock ran ahead
    return std::max(0.0, pause.endTimeOfTechnicalBreak.SecondsSince(now));
}

void CinemaManager::ShowTechnicalBreakWarning() {
    // The former warning goes first, so repeated taps do not pile up copies.
    Destroy(technicalBreakWarningGO);
    technicalBreakWarningGO = MakeCopy(technicalBreakWarningPrefab, object);
}

}  // namespace GVLEngine::Cinema
