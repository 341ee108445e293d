#pragma once
#include "game/Common.h"
#include "game/meta/economy/daily/DayWatch.h"

namespace GVLEngine::Cinema {

class CinemaOfferPackageBehaviour;

// The cinema screen: today's five offers for watching videos, the time until the next ones, and the break.
class CinemaManager : public Component {
public:
    static Ref<CinemaManager> SharedInstance;

    std::vector<Ref<CinemaOfferPackageBehaviour>> cinemaOfferPackageBehaviourList;  // in the order of the offers
    Ref<Text> cinemaOffersRemainingTimeTxt;
    Ref<SceneObject> technicalBreakLabelGO;
    Ref<Text> technicalBreakRemainingTimeTxt;
    Ref<SceneObject> technicalBreakWarningPrefab;

    Ref<SceneObject> technicalBreakWarningGO;
    DayWatch day;

    void OnWake() override;
    void OnEnable() override;
    void OnFrame() override;

    void ResetCinemaOffers();
    Ref<CinemaOfferPackageBehaviour> GetBonusCinemaOffer() const;
    double TryGetTechnicalBreakRemainingTime() const;  // seconds, never below 0
    void ShowTechnicalBreakWarning();
    DESCRIBED

private:
    void WatchBreak();
};

}  // namespace GVLEngine::Cinema
