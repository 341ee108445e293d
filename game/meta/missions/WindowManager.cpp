/*
 * Makes the mission window on request: it copies the prefab into the window container and hands
 * the mission to the copy.
 */
#include "game/meta/missions/WindowManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/meta/missions/MissionWindowBehaviour.h"

namespace GVLEngine::LocationStage {

FIELDS(WindowManager, windowContainerTransform, promotionWindowTr, missionWindowPrefab)

Ref<WindowManager> WindowManager::SharedInstance;

void WindowManager::OnWake() { BecomeShared(SharedInstance, this); }

void WindowManager::OpenMissionWindow(Ref<Data::MissionData> mission) {
    // Only the latest window is remembered here; opening another overwrites the reference without
    // closing the earlier window.
    instantiatedWindow = MakeCopy(missionWindowPrefab, windowContainerTransform);
    instantiatedWindow->Get<Windows::MissionWindowBehaviour>()->Init(mission);
}

}  // namespace GVLEngine::LocationStage
