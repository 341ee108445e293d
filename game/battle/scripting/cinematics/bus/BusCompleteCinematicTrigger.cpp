/*
 * Ends the mission at the bus. CheckCompletion polls for the repair and starts the scene a single
 * time, which then marks the mission as ended, takes the battle from the player, empties the
 * turrets and calls the squad in. Boarding hides the heroes one after another as they arrive, and
 * the bus must not leave before it returns. The node itself completes last, after the bars have
 * gone.
 */
#include "game/battle/scripting/cinematics/bus/BusCompleteCinematicTrigger.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathAgent.h"
#include "game/battle/control/camera/CameraZoom.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/objects/deployables/InteractiveTurretBehaviour.h"
#include "game/battle/scripting/cinematics/Cinematics.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Entity::BaseCamp::BaseCampBehaviour;
using Entity::Hero::HeroAIBehaviour;
using Management::GUI::GUIManager;
using Management::MapDataManager;
using Management::Team::TeamController;

DERIVED_FIELDS(BusCompleteCinematicTrigger, BusSceneTrigger, zoomInObject, triggersToComplete)

void BusCompleteCinematicTrigger::CheckCompletion() {
    // A failed mission never gets this scene, even if the bus is repaired afterwards.
    if (isCutSceneStarted || MapDataManager::SharedInstance->failedMission) return;
    if (!BaseCampBehaviour::SharedInstance || !BaseCampBehaviour::SharedInstance->isRepaired) return;
    Log::Message("VÉGE");
    isCutSceneStarted = true;
    StartRoutine(PlayCutScene());
}

static void LeaveTheTurrets() {
    for (const Ref<SceneObject> seat : SceneObject::FindAllByTag("InteractiveTurret")) {
        const Ref<InteractiveTurretBehaviour> turret = seat->Get<InteractiveTurretBehaviour>();
        // Only turrets with a hero in them are cleared. This runs before StepIntoBus, so the
        // gunners are out when the squad is called.
        if (!turret || !turret->userHeroAI) continue;
        turret->userHeroAI->SitOutTurret();
        turret->TryClear(true);
    }
}

Routine BusCompleteCinematicTrigger::PlayCutScene() {
    Log::Message("VÉGE CUTSCENE");
    // Set before the first wait, so the mission already counts as ended while the scene is still
    // playing.
    MapDataManager::SharedInstance->missionHasEnded = true;
    CompleteAll(triggersToComplete);
    co_await StartCinematicInTheFight();
    LeaveTheTurrets();
    co_await TeamController::SharedInstance->StepIntoBus();
    CameraZoom::SharedInstance->ZoomCameraIn(zoomInObject ? zoomInObject : bus, 1.5f, false);
    co_await CameraZoom::SharedInstance->GetCoroutine();
    co_await OpenDoor();
    co_await Boarding();
    GetBaseCampBehaviour()->CloseDoor();
    GUIManager::SharedInstance->teamGO->SetActive(false);
    co_await Seconds(0.5);
    GetBaseCampBehaviour()->GoAway();
    co_await GUIManager::SharedInstance->EndCinematic();
    Complete();
}

static RefList<HeroAIBehaviour> Passengers() {
    RefList<HeroAIBehaviour> heroes;
    for (const auto& member : TeamController::SharedInstance->teamMemberObjectList) heroes.Add(member.ai);
    // Heroes still waiting to join ride along too; AddOnce keeps one who is in both lists from
    // being handled twice.
    for (const Ref<SceneObject> waiting : TeamController::SharedInstance->joinWaitingMemberGOList)
        heroes.AddOnce(waiting->Get<HeroAIBehaviour>());
    return heroes;
}

static bool IsGameObjectVisible(const SceneObject& hero) {
    // The edges count as visible. On a screen 1920 wide, a hero at x 1920 is seen and one at x
    // 1921 is not.
    const Vector2 point = CameraZoom::SharedInstance->cameraRef->WorldToScreen(hero.Position());
    const Vector2 screen = engine::Screen::Size();
    return point.x >= 0 && point.x <= screen.x && point.y >= 0 && point.y <= screen.y;
}

// Those who are out of sight hurry.
Routine BusCompleteCinematicTrigger::Boarding() {
    for (;;) {
        bool isAnybodyRunning = false;
        for (const Ref<HeroAIBehaviour> hero : Passengers()) {
            // An inactive hero is already aboard, or was never out, and is not waited for.
            if (!hero->object->IsActive()) continue;
            if (hero->isRunning) {
                // Chosen anew in each pass: a hero runs at 20 out of sight and drops to 7 once he
                // comes into view. The path agent's limit has to change along with his own speed.
                hero->speed = hero->GetAIPath()->maxSpeed = IsGameObjectVisible(*hero->object) ? 7 : 20;
                isAnybodyRunning = true;
                continue;
            }
            // Whoever has stopped running counts as arrived. The pause makes them vanish one by
            // one, while the others keep running.
            hero->object->SetActive(false);
            co_await Seconds(0.5);
        }
        // A pass that met no runner has hidden everybody who was still active, so boarding is
        // over.
        if (!isAnybodyRunning) co_return;
        co_await NextFrame();
    }
}

}  // namespace GVLEngine::PlayState::Events
