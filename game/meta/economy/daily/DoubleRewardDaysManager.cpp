/*
 * Decides whether today is a double-reward day and whether the next run still pays double. The day
 * comes from the UTC clock and from what the player has learned, the number of runs from the saved
 * player data. ShopPromotionManager grants those runs; EndTodaysRuns takes back what is left.
 */
#include "game/meta/economy/daily/DoubleRewardDaysManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"

namespace GVLEngine::Business::Marketing {

FIELDS(DoubleRewardDaysManager, popupPrefab)

Ref<DoubleRewardDaysManager> DoubleRewardDaysManager::SharedInstance;

void DoubleRewardDaysManager::OnWake() { BecomeSharedForever(SharedInstance, this); }

bool DoubleRewardDaysManager::IsEventOngoing() const {
    constexpr int sunday = 0, wednesday = 3, saturday = 6;
    const int day = Time::UtcNow().DayOfWeek();
    // Even on the right weekday there is no event until the player has learned this step.
    return (day == sunday || day == wednesday || day == saturday) &&
           DataManager::SharedInstance->GlobalLearningData()->HasLearned(
               Data::GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_DO_FIRST_AIRDROP_RUN);
}

double DoubleRewardDaysManager::GetTimeUntilEndOfDayUtc() const {
    const DateTime now = Time::UtcNow();
    // At 18:00:00 UTC this gives 21599 seconds.
    return DateTime::Of(now.Year(), now.Month(), now.Day(), 23, 59, 59).SecondsSince(now);
}

bool DoubleRewardDaysManager::HasTimeLeft() {
    return SharedInstance && SharedInstance->IsEventOngoing() && SharedInstance->GetTimeUntilEndOfDayUtc() > 0;
}

bool DoubleRewardDaysManager::DoesNextRunPayDouble() {
    // Goes by the runs left, not by the seconds left, so the runs must be set to 0 when the day
    // closes.
    return SharedInstance && SharedInstance->IsEventOngoing() &&
           DataManager::SharedInstance->PlayerData()->saveables.availableRunsLeftToday > 0;
}

void DoubleRewardDaysManager::EndTodaysRuns() {
    DataManager::SharedInstance->PlayerData()->saveables.availableRunsLeftToday = 0;
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
}

}  // namespace GVLEngine::Business::Marketing
