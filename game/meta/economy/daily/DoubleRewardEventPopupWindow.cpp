/*
 * Shows the runs left and a countdown to the end of the UTC day, and closes itself when the event
 * is over. Opening it switches map clicks off and Close switches them on again, so the window has
 * to leave through Close. The number of runs is read once on opening, while the time is read on
 * every frame.
 */
#include "game/meta/economy/daily/DoubleRewardEventPopupWindow.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/player/PlayerData.h"
#include "game/meta/economy/daily/DoubleRewardDaysManager.h"
#include "game/meta/economy/daily/ShopPromotionManager.h"
#include "game/meta/map/ClickManager.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/TimeSpanText.h"

namespace GVLEngine::Business::Marketing {

using LocationStage::Events::ClickManager;

FIELDS(DoubleRewardEventPopupWindow, endTimeTxt, haveAvailableTxt, haventAvailableTxt, haveGO, haventGO)
OPERATIONS(DoubleRewardEventPopupWindow, Close)

Ref<DoubleRewardEventPopupWindow> DoubleRewardEventPopupWindow::SharedInstance;

void DoubleRewardEventPopupWindow::OnWake() { BecomeShared(SharedInstance, this); }

void DoubleRewardEventPopupWindow::OnEnable() {
    ClickManager::SwitchOff();
    const int runs = DataManager::SharedInstance->PlayerData()->saveables.availableRunsLeftToday;
    (runs > 0 ? haveAvailableTxt : haventAvailableTxt)->text =
        fmt::format("Available today: {}/{}", runs, DoubleRewardDaysManager::runsOfADay);
    haveGO->SetActive(runs > 0);
    haventGO->SetActive(runs <= 0);
}

void DoubleRewardEventPopupWindow::OnFrame() {
    const Ref<DoubleRewardDaysManager> days = DoubleRewardDaysManager::SharedInstance;
    // Without a manager there is no countdown, and the window stays until it is closed by hand.
    if (!days) return;
    const double left = days->GetTimeUntilEndOfDayUtc();
    endTimeTxt->text = TimeSpanText(left);
    // The runs left are dropped before the window goes; at 0 seconds HasTimeLeft is false as well,
    // so Close follows in the same frame.
    if (left <= 0) days->EndTodaysRuns();
    if (!DoubleRewardDaysManager::HasTimeLeft()) Close();
}

void DoubleRewardEventPopupWindow::Close() {
    PlayUISound("Click3");
    ClickManager::SwitchOn();
    // Clearing this lets the map's start go on, as it waits for the window.
    if (const auto promotions = Shop::ShopPromotionManager::SharedInstance) promotions->instantiatedWindowGO = nullptr;
    Destroy(Ref<SceneObject>(object));
}

}  // namespace GVLEngine::Business::Marketing
