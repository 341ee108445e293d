/*
 * Opens fences a second after activation, or after a camera move as well if the node is cinematic.
 * The completion check waits until they are all open; Complete then closes the cinematic and
 * destroys the node's object.
 */
#include "game/battle/scripting/triggers/objects/FenceOpenTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/camera/CameraZoom.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/objects/workplaces/FenceBehaviour.h"

#include <algorithm>

namespace GVLEngine::PlayState::Events {

using Management::GUI::GUIManager;

DERIVED_FIELDS(FenceOpenTrigger, GameEventTrigger, fences, destroyableObjects, isCinematic)

Routine FenceOpenTrigger::StartOpeningFences() {
    co_await Seconds(1);
    if (isCinematic) {
        co_await GUIManager::SharedInstance->StartCinematic(false, true);
        CameraZoom::SharedInstance->ZoomCameraIn(Ref<SceneObject>(object));
        // Waits for the zoom to finish, and two seconds more, before a fence moves.
        co_await CameraZoom::SharedInstance->GetCoroutine();
        co_await Seconds(2);
    }
    for (const Ref<FenceBehaviour>& fence : fences)
        if (fence) fence->OpenFence();
    for (const Ref<SceneObject>& gone : destroyableObjects) Destroy(gone);
}

void FenceOpenTrigger::CheckCompletion() {
    if (CheckIfAllExploded()) Complete();
}

bool FenceOpenTrigger::CheckIfAllExploded() const {
    // A missing fence counts as open, so it can't block the rest.
    return std::ranges::all_of(fences, [](const auto& fence) { return !fence || fence->state == FenceState::OPENED; });
}

void FenceOpenTrigger::Complete() {
    // The check can call this again while Closing waits for the cinematic to end; only the first
    // call starts it.
    if (!std::exchange(isClosing, true)) StartRoutine(Closing());
}

Routine FenceOpenTrigger::Closing() {
    if (isCinematic) co_await GUIManager::SharedInstance->EndCinematic();
    Destroy(object);
}

}  // namespace GVLEngine::PlayState::Events
