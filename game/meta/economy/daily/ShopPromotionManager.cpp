/*
 * Shows the double-reward icon and popup, and refills the runs once per event day.
 * TryShowDoubleRewardPromotionWindow first checks the event and the time left, then grants the
 * runs, and only then asks whether the popup was already shown in this session. The day of the
 * last grant is kept in the saved player data, so a restart on the same day does not refill the
 * runs.
 */
#include "game/meta/economy/daily/ShopPromotionManager.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/player/PlayerData.h"
#include "game/meta/economy/daily/DoubleRewardDaysManager.h"

namespace GVLEngine::Shop {

using Business::Marketing::DoubleRewardDaysManager;

FIELDS(ShopPromotionManager, promotionWindowTr, doubleRewardEventBtnGO)

Ref<ShopPromotionManager> ShopPromotionManager::SharedInstance;

void ShopPromotionManager::OnWake() { BecomeShared(SharedInstance, this); }

bool ShopPromotionManager::TryShowDoubleRewardIcon() {
    const bool isShown = DoubleRewardDaysManager::HasTimeLeft();
    SetActive(doubleRewardEventBtnGO, isShown);
    return isShown;
}

bool ShopPromotionManager::TryShowDoubleRewardPromotionWindow() {
    const Ref<DoubleRewardDaysManager> days = DoubleRewardDaysManager::SharedInstance;
    if (!days || !days->IsEventOngoing()) return false;
    if (days->GetTimeUntilEndOfDayUtc() <= 0) {
        // In the day's last second the runs are taken away, not granted, and no popup opens.
        days->EndTodaysRuns();
        return false;
    }
    GrantTodaysRuns();
    bool& hasShown = DataManager::SharedInstance->PlayerData()->doubleRewardPromotionHasShowedInThisSession;
    // Sets the mark and reads its former value in one step: the first call gets false and goes on,
    // later ones stop here.
    if (std::exchange(hasShown, true)) return false;
    instantiatedWindowGO = MakeCopy(days->popupPrefab, promotionWindowTr);
    return true;
}

// Whether or not the popup follows: a program that runs for days shows it only on the first.
void ShopPromotionManager::GrantTodaysRuns() {
    Data::PlayerSaveableMetaData& player = DataManager::SharedInstance->PlayerData()->saveables;
    const DateTime now = Time::UtcNow();
    // Stores today's number and returns the one before it. With 120 stored on day 123 the runs are
    // refilled; a second call gets 123 and returns, leaving runs already used as used.
    const int grantedOn = std::exchange(player.doubleRewardEventStartDayOfYear, now.DayOfYear());
    if (grantedOn == now.DayOfYear()) return;
    Log::Message("currentTimeUtc: " + now.ToText());
    Log::Message(fmt::format("dayOfYear: {}", now.DayOfYear()));
    Log::Message(
        fmt::format("DataManager.SharedInstance.PlayerData.saveables.doubleRewardEventStartDayOfYear: {}", grantedOn));
    player.availableRunsLeftToday = DoubleRewardDaysManager::runsOfADay;
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
}

}  // namespace GVLEngine::Shop
