/*
 * Copies window prefabs into one container of the episode map and starts them. The mission and
 * farm windows are filled by Init right after copying, while a support item brings its own card
 * prefab. Both managers register themselves on waking, and the card needs WindowManager awake
 * first because it borrows its container.
 */
#include "game/legacy/windows/WindowManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/ServiceLinks.h"
#include "game/data/gear/DeployablesData.h"
#include "game/legacy/windows/LaunchWindow.h"

namespace GVLEngine::Deprecated::EpisodeMapState::Management {

FIELDS(WindowManager, windowContainerTransform, missionWindowPrefab, cashFarmWindowPrefab, gasFarmWindowPrefab)
FIELDS(SupportItemUnlockManager)

Ref<WindowManager> WindowManager::SharedInstance;
Ref<SupportItemUnlockManager> SupportItemUnlockManager::SharedInstance;

void WindowManager::OnWake() { BecomeShared(SharedInstance, this); }

void WindowManager::OpenMissionWindow(Ref<Data::MissionData> mission) {
    instantiatedWindow = MakeCopy(missionWindowPrefab, windowContainerTransform);
    instantiatedWindow->Get<Windows::MissionWindowBehaviour>()->Init(mission);
}

void WindowManager::OpenFarmWindow(Ref<SceneObject> prefab) {
    // The same steps serve both farms; the prefab's own flags tell Init which farm it shows.
    instantiatedWindow = MakeCopy(prefab, windowContainerTransform);
    instantiatedWindow->Get<Windows::FarmCardWindowBehaviour>()->Init();
}

void SupportItemUnlockManager::OnWake() { BecomeShared(SharedInstance, this); }

void SupportItemUnlockManager::TryShowCard() {
    const Shared<Data::Deployable> item = DataManager::SharedInstance->DeployablesData()->GetDeployableNeedPopupFor();
    // Nothing happens if no item asks for a card or its card has been opened before. The mark is
    // only read here, and currentWindow keeps its earlier value.
    if (!item || item->isUnlockPopupOpened) return;
    currentWindow = MakeCopy(item->unlockUILayerPrefab, WindowManager::SharedInstance->windowContainerTransform);
    Data::ShowAchievementOnce("A tool for a legend");
    Data::CountAchievement("Rira’s 5");
}

}  // namespace GVLEngine::Deprecated::EpisodeMapState::Management
