#pragma once
#include "game/Common.h"

namespace GVLEngine::Business::Marketing {

// On three days of the week, by UTC, the first supply runs pay double. Lives as long as the program.
class DoubleRewardDaysManager : public Component {
public:
    static Ref<DoubleRewardDaysManager> SharedInstance;
    static constexpr int runsOfADay = 5;

    Ref<SceneObject> popupPrefab;

    void OnWake() override;

    bool IsEventOngoing() const;
    double GetTimeUntilEndOfDayUtc() const;  // seconds to 23:59:59, so not above 0 in the day's last
    static bool HasTimeLeft();               // of such a day; not without a manager
    static bool DoesNextRunPayDouble();
    void EndTodaysRuns();
    DESCRIBED
};

}  // namespace GVLEngine::Business::Marketing
