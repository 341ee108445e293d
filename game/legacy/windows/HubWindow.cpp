/*
 * Windows of the old map that switch the click control to its window mode while they are open and
 * put the earlier mode back when closed. The mode to return to is either handed over through Init
 * or picked up on opening. The package details window stands apart, as it has no saved mode.
 */
#include "game/legacy/windows/HubWindow.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/legacy/data/GlobalLearningData.h"
#include "game/legacy/map/EpisodeMapTutorialManager.h"
#include "game/legacy/ui/GameMenuGUIManager.h"
#include "game/legacy/ui/IconFlight.h"
#include "game/legacy/ui/OldStage.h"
#include "game/legacy/ui/ResourcePanel.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::Deprecated::EpisodeMapState::Windows {

DERIVED_FIELDS(HubWindow, LocationStage::ClosingWindow)
DERIVED_FIELDS(DailyRewardWindowBehaviour, HubWindow)
DERIVED_FIELDS(UnPurchasedHeroWindowBehaviour, HubWindow)
OPERATIONS(UnPurchasedHeroWindowBehaviour, GoToSurvivors)
DERIVED_FIELDS(NewDeployableWindowBehaviour, HubWindow, supportItemData, flyingRewardIconPrefab)
DERIVED_FIELDS(MissionPackageDetailsWindowBehaviour, LocationStage::ClosingWindow)

using Events::ControlMode;

void HubWindow::Opened() {
    const ControlMode before =
        std::exchange(Events::ClickManager::SharedInstance->controlMode, ControlMode::ON_WINDOW_OPENED);
    // A mode given by Init wins over the one found here, so Init has to come before Opened.
    if (!savedControlMode) savedControlMode = before;
}

void HubWindow::Closed() {
    if (savedControlMode) Events::ClickManager::SharedInstance->controlMode = *savedControlMode;
    ClosingWindow::Closed();
}

void DailyRewardWindowBehaviour::Init(ControlMode modeAfterwards) {
    PlayUISound("OpenWindow1");
    savedControlMode = modeAfterwards;
}

void DailyRewardWindowBehaviour::Opened() {
    HubWindow::Opened();
    // The exchange returns the old flag, so the tutorial is ended only the first time the window
    // is seen.
    if (!std::exchange(OldLearning().dailyRewardHaveSeen, true))
        EpisodeMapTutorialManager::SharedInstance->KillDailyRewardTutorial();
}

void UnPurchasedHeroWindowBehaviour::Closed() {
    Log::Message("Zááááár!");
    HubWindow::Closed();
}

void UnPurchasedHeroWindowBehaviour::GoToSurvivors() { FadeToOldScene("SurvivorsManager"); }

void NewDeployableWindowBehaviour::Init(ControlMode modeAfterwards) {
    savedControlMode = modeAfterwards;
    // The mode is saved first, so that opening switches the control without replacing it.
    HubWindow::Opened();
}

void NewDeployableWindowBehaviour::Close() {
    // When closing can't start, the sound, the flight and the unlock mark are all skipped.
    if (!StartClosing()) return;
    PlayUISound("TakeUpReward");
    Deprecated::Shake(5);
    IconFlight flight{flyingRewardIconPrefab,
                      ResourcePanelManager::SharedInstance->starPanelBehaviour->flyingIconsTransform,
                      States::GameMenuGUIManager::SharedInstance->supportItemsBtn->object, "Click2"};
    // The control mode comes back only when the icon has landed. The callback holds this window,
    // which must therefore outlive the flight.
    flight.onLanded = [this] { HubWindow::Closed(); };
    flight.Start(*this, 1, object->Position());
    // Marked at once, without waiting for the icon to land.
    DataManager::SharedInstance->DeployablesData()->GetDeployable(supportItemData)->isUnlockPopupOpened = true;
}

void MissionPackageDetailsWindowBehaviour::Init() { PlayUISound("OpenWindow1"); }

}  // namespace GVLEngine::Deprecated::EpisodeMapState::Windows
