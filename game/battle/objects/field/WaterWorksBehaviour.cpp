/*
 * Watches a switch and, when it goes on, plays one cut-scene: the camera visits the generator,
 * then this object, whose door changes from closed to open. The steps run in order in a single
 * routine, and the event status is completed last.
 */
#include "game/battle/objects/field/WaterWorksBehaviour.h"

#include "engine/data/Fields.h"
#include "game/battle/control/camera/CameraZoom.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/objects/field/ElectricSwitchBehaviour.h"
#include "game/battle/scripting/cinematics/Cinematics.h"
#include "game/battle/scripting/framework/GameEventStatus.h"

namespace GVLEngine {

using PlayState::Management::GUI::GUIManager;

FIELDS(WaterWorksBehaviour, eventStatus, doorClosedViewRef, doorOpenedViewRef, electricSwitchBehaviourRef, generatorRef)

void WaterWorksBehaviour::OnFrame() {
    if (cutSceneStarted || !electricSwitchBehaviourRef || !electricSwitchBehaviourRef->isOn) return;
    // Set before the routine starts and not cleared here, since the switch stays on and the next
    // frame would start a second scene.
    cutSceneStarted = true;
    StartRoutine(CutScene());
}

Routine WaterWorksBehaviour::CutScene() {
    const Ref<GUIManager> gui = GUIManager::SharedInstance;
    const Ref<CameraZoom> camera = CameraZoom::SharedInstance;
    PlayState::Events::TakeControl(PlayState::Events::ControlMode::ON_CINEMATIC);
    if (gui) co_await gui->StartCinematic(false, true);
    if (camera) {
        camera->ZoomCameraIn(generatorRef);
        // Holds the scene until the zoom has ended. Without a camera the moves are skipped, but
        // the pauses and the door remain.
        co_await camera->actualCoroutine;
    }
    co_await Seconds(2);
    if (camera) {
        camera->MoveCameraToPosition(object, 1);
        co_await camera->actualCoroutine;
    }
    co_await Seconds(0.3);
    SetActive(doorClosedViewRef, false);
    SetActive(doorOpenedViewRef, true);
    co_await Seconds(2);
    if (gui) co_await gui->EndCinematic();
    if (eventStatus) eventStatus->isComplete = true;
}

}  // namespace GVLEngine
