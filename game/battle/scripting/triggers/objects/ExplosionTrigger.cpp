/*
 * Sets off explosives, with an optional cinematic around them, and completes when they are done.
 * Activation runs StartExplosion; the completion check then looks for the end of the blasts and
 * starts EndExplosion, which gives back the screen before it completes the node.
 */
#include "game/battle/scripting/triggers/objects/ExplosionTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/objects/hazards/ExplosiveBehaviour.h"
#include "game/battle/scripting/cinematics/Cinematics.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/waves/EnemyController.h"

#include <algorithm>

namespace GVLEngine::PlayState::Events {

using Management::EnemyController;
using Management::GUI::GUIManager;
using Management::MapDataManager;

DERIVED_FIELDS(ExplosionTrigger, GameEventTrigger, explosives, destroyableObjects, cinematicDetonation)

Routine ExplosionTrigger::StartExplosion() {
    if (cinematicDetonation) {
        co_await StartCinematicInTheFight();
        // Both waits come before the blasts, so the camera is there when they go off.
        co_await ZoomInAbove(object, 1);
    }
    for (const Ref<ExplosiveBehaviour>& explosive : explosives)
        if (explosive) explosive->BlowUp();
    for (const Ref<SceneObject>& gone : destroyableObjects) Destroy(gone);
}

void ExplosionTrigger::CheckCompletion() {
    if (!endProcessStarted && CheckIfAllExploded()) StartRoutine(EndExplosion());
}

bool ExplosionTrigger::CheckIfAllExploded() const {
    // A missing explosive counts as exploded, or it would hold up the node for good.
    return std::ranges::all_of(explosives, [](const auto& one) { return !one || one->hasExplosionEnded; });
}

Routine ExplosionTrigger::EndExplosion() {
    // Set before the wait below, so later checks don't start a second ending.
    endProcessStarted = true;
    if (cinematicDetonation) {
        // Taken before the wait, to compare with the count after it.
        const int takeovers = CountTakeovers();
        co_await GUIManager::SharedInstance->EndCinematic();
        if (CountTakeovers() == takeovers) {  // else the next scene has the control by now
            GUIManager::SharedInstance->TryShowGUI();
            ClickManager::SetControlMode(ControlMode::MOVE_YOUR_SQUAD);
        }
        if (!MapDataManager::SharedInstance->missionHasEnded) EnemyController::SharedInstance->cutieMode = false;
    }
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
