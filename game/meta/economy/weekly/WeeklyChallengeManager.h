#pragma once
#include "engine/core/waiting/Task.h"
#include "game/Common.h"
#include "game/data/economy/WeeklyEventData.h"

namespace GVLEngine::Multiplayer {

// The weekly events; so far only what the map asks of them.
class WeeklyChallengeManager : public Component {
public:
    static inline Ref<WeeklyChallengeManager> SharedInstance;

    std::vector<Ref<Data::WeeklyEventPlayerData>> outdatedWeeklyEventPlayerDataWithPendingReward;

    Task<> TryGetOutdatedWeeklyEventPlayerDataWithPendingReward() { co_return; }
    Task<> TryGetOngoingWeeklyEvents() { co_return; }
    bool IsEventOngoing() const { return false; }
    bool OutdatedPlayerDataIsOkay() const { return false; }
};

}  // namespace GVLEngine::Multiplayer
