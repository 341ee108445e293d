#pragma once
#include "game/Common.h"

namespace GVLEngine::Business::Marketing {

// The pause that the cinema takes after each video or claim. Lives as long as the program, and is never saved. Only the
// open cinema ends it.
class DuskreelTechnicalBreakManager : public Component {
public:
    static Ref<DuskreelTechnicalBreakManager> SharedInstance;

    bool isInTechnicalBreak = false;
    DateTime startTimeOfTechnicalBreak, endTimeOfTechnicalBreak;  // UTC
    double technicalBreakRemainingTime = 0;                       // seconds

    void OnWake() override;

    void StartBreak();
    int GetAvailableCinemaOffers() const;
    DESCRIBED
};

}  // namespace GVLEngine::Business::Marketing
