/*
 * Passes touches on the map to the input handler and opens the menu layers for the buttons. Each
 * frame follows the settings window first, then the pointer's place in the world, and lets the
 * handler run in BASE mode only. While the settings are open the mode is REMOTE and the earlier
 * one is kept aside. The button handlers take a separate path, to the shell or the settings, and
 * don't look at the mode.
 */
#include "game/meta/map/ClickManager.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/meta/economy/shop/ShopManager.h"
#include "game/meta/heroes/equipment/UpgradeItemsLayerBehaviour.h"
#include "game/meta/map/InputEventHandler.h"
#include "game/meta/map/InternetDependentFunction.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/map/UnlockableFeatureBtnBehaviour.h"
#include "game/meta/rewards/StarRewardsGUIBehaviour.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/settings/SettingsUI.h"
#include "services/cloud/Analytics.h"
#include "services/phone/Reachability.h"

namespace GVLEngine::LocationStage::Events {

FIELDS(ClickManager, minTimeToClick, maxTimeToClick, isdebug, mainCamera)
OPERATIONS(ClickManager, ClickStarRewardButton, ClickAdventuresButton, ClickLocationsButton, ClickHeroesButton,
           ClickSupportItemsButton, ClickAchievementsButton, ClickEquipsButton, ClickGarageButton,
           ClickZombiepediaButton, ClickTasksButton, ClickUpgradeItemsButton, ClickUpgradeItemSynergyInfoButton,
           ClickTutorialsButton, ClickNewsButton, ClickCinemaButton, ClickShopButton, ClickScavengerButton,
           ClickWeeklyEventButton, ClickSettingsButton)

Ref<ClickManager> ClickManager::SharedInstance;

namespace {

using engine::Pointer;
using Utils::SettingsUI;

LocationUIManager& Shell() { return *LocationUIManager::SharedInstance; }

// A null event name is allowed: nothing is logged, but the click still sounds.
void Announce(const char* analyticsEvent) {
    if (analyticsEvent) services::Analytics::Current().LogEvent(analyticsEvent);
    PlayUISound("Click3");
}

// Offline, the tap ends here; the warning is signalled if the caller has one, and a null one is
// skipped.
bool IsOnline(Ref<InternetDependentFunction> warning) {
    if (services::Reachability::Current().IsReachable()) return true;
    if (warning) warning->Signal();
    return false;
}

// Looks again each frame until the rewards are refreshed, because the scroll has to wait for that.
// The reference is tested on every pass and once more after the loop, so a null one ends the wait
// without a scroll.
Routine ScrollWhenRefreshed(Ref<StarRewardsGUIBehaviour> rewards) {
    while (rewards && !rewards->isRefreshed) co_await NextFrame();
    if (rewards) rewards->ScrollToTarget();
}

}  // namespace

void ClickManager::OnWake() { BecomeShared(SharedInstance, this); }

void ClickManager::OnFirstFrame() { inputEventsLocationBase = Get<InputEventHandler>(); }

void ClickManager::OnFrame() {
    // Comes first so that settings found open stop the handler in this same frame.
    WatchSettings();
    // Kept current in every mode, and before the handler runs, since RaycastMap takes this stored
    // position.
    actualMousePosition = mainCamera->ScreenToWorld(Pointer::ScreenPosition());
    if (controlMode != ControlMode::BASE) return;
    inputEventsLocationBase->OnMouseJustPressed();
    inputEventsLocationBase->OnMousePressed();
    inputEventsLocationBase->OnMouseJustReleased();
}

void ClickManager::WatchSettings() {
    const bool isOpen = SettingsUI::SharedInstance && SettingsUI::SharedInstance->settingsWindowGO->IsActiveSelf();
    // Only a change gets past this line. Without it, the second frame with the settings open would
    // store REMOTE as the earlier mode, and closing them would leave the map without touches.
    if (isOpen == settingsIsOpened) return;
    settingsIsOpened = isOpen;
    if (isOpen) {
        // If the mode was BASE, BASE is stored and REMOTE takes its place; closing the window puts
        // BASE back.
        controlModeBeforeSettingOpened = std::exchange(controlMode, ControlMode::REMOTE);
        return;
    }
    // The handler didn't run while the window was open and could have missed a release, so the old
    // press is dropped before the mode returns.
    tapStatus = TapStatus::NONE;
    isMousePressed = false;
    controlMode = controlModeBeforeSettingOpened;
}

// Every call counts as a press. With the default times, a press at 10.0 opens a span from 10.05 to
// 10.6. A second at 10.3 falls inside and gives true; one at 10.02 is too early, gives false and
// moves the span to 10.07 to 10.62.
bool ClickManager::DoubleClick() {
    const float now = Time::SinceScene();
    if (now >= minCurrentTime && now <= maxCurrentTime) {
        // Clearing the span makes a third quick press start a new pair instead of pairing with the
        // second.
        minCurrentTime = maxCurrentTime = 0;
        if (isdebug) Log::Message("Double Click");
        return true;
    }
    minCurrentTime = now + minTimeToClick;
    maxCurrentTime = now + maxTimeToClick;
    return false;
}

Ref<SceneObject> ClickManager::RaycastMap() {
    // A call has this side effect even if nothing is hit, so calling it in mid-drag would move the
    // start of the press.
    mouseStartPos2D = actualMousePosition;
    // The mask limits the search to one layer, so colliders on other layers can't hide a pin.
    const Ref<Collider> hit = engine::Physics::PointTop(mouseStartPos2D, engine::Layers::Mask({"ClickableObjects"}));
    return hit ? hit->object : nullptr;
}

Ref<SceneObject> ClickManager::RaycastSlotElements() const {
    // Goes through the hits until one has the tag, so untagged elements listed before the slot are
    // passed over.
    for (const Ref<SceneObject> hit : Pointer::InterfaceHits(Pointer::ScreenPosition()))
        if (hit->Tag() == "PowerUpSlot") return hit;
    return nullptr;
}

// The settings give back the mode that they found, so one that is set meanwhile must take its place.
void ClickManager::SetControlMode(ControlMode mode) {
    if (!SharedInstance) return;
    if (SharedInstance->settingsIsOpened) SharedInstance->controlModeBeforeSettingOpened = mode;
    else SharedInstance->controlMode = mode;
}

void ClickManager::SwitchOff() {
    if (!SharedInstance) return;
    SharedInstance->isMousePressed = false;
    SharedInstance->object->SetActive(false);
}

void ClickManager::SwitchOn() {
    if (SharedInstance) SharedInstance->object->SetActive(true);
}

// ---- the menu buttons

void ClickManager::Open(MenuLayer layer) {
    Announce(LocationUIManager::AnalyticsEventOf(layer));
    Shell().ShowLayer(layer);
}

void ClickManager::OpenUncovered(MenuLayer layer) {
    Shell().HideTutorialCover();
    Open(layer);
}

void ClickManager::ClickStarRewardButton() {
    OpenUncovered(MenuLayer::StarRewards);
    // The shell runs the routine because layers switch this manager's object off while they are
    // open.
    Shell().StartRoutine(ScrollWhenRefreshed(Shell().starRewardLayerGO->Get<StarRewardsGUIBehaviour>()));
}

void ClickManager::ClickUpgradeItemsButton() {
    // Open isn't used because this layer is shown through a call of its own with a filter and an
    // item, so the event and the click are made here.
    Announce(LocationUIManager::AnalyticsEventOf(MenuLayer::UpgradeItems));
    Shell().ShowUpgradeItems(Heroes::UpgradeItemSearchFilterType::All, nullptr);
}

void ClickManager::ClickCinemaButton() {
    if (IsOnline(Shell().duskreelInternetDependencyHandler)) Open(MenuLayer::Cinema);
}

void ClickManager::ClickShopButton() {
    using enum Data::GLOBAL_LEARNING_STATE;
    using Shop::ShopCategories;
    if (!IsOnline(Shell().shopInternetDependencyHandler)) return;
    Announce("Shop_opened");
    // The learned step decides both arguments: a player without it gets true and NONE, one who has
    // it gets false and DAILY_OFFERS.
    const bool isKnown = DataManager::SharedInstance->GlobalLearningData()->HasLearned(LOCATIONS_WAIT_FOR_TAP_SHOP);
    Shell().ShowShop(!isKnown, isKnown ? ShopCategories::DAILY_OFFERS : ShopCategories::NONE, false);
}

void ClickManager::ClickWeeklyEventButton() {
    if (!IsOnline(Shell().weeklyEventInternetDependencyHandler)) return;
    const Data::StarRewardData& ladder = *DataManager::SharedInstance->StarRewardData();
    const Shared<Data::StarReward> feature = ladder.GetStarRewardForWeeklyEventsFeature();
    // The layer opens only after its star reward has been collected. Before that, the tap is still
    // logged and heard but just lights a label.
    if (feature->saveables.isCollected) return Open(MenuLayer::WeeklyEvent);
    Announce(LocationUIManager::AnalyticsEventOf(MenuLayer::WeeklyEvent));
    const UnlockableFeatureBtnBehaviour& button = *Shell().weeklyEventBtnBehaviour;
    // An uncollected reward can already be available, in which case the label about claiming is
    // shown; otherwise it is the one about unlocking.
    SetActive(ladder.GetAvailabilityOf(feature) ? button.letsClaimRulesLabelGO : button.unlockRulesLabelGO, true);
}

void ClickManager::ClickSettingsButton() {
    // The mode needs no change here, since WatchSettings notices the open window by itself.
    if (SettingsUI::SharedInstance) SettingsUI::SharedInstance->OpenSettingsWindow();
}

}  // namespace GVLEngine::LocationStage::Events
