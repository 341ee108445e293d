/*
 * Makes itself the shared instance on waking, and on its first frame lists the objects tagged as
 * wave objectives together with their components.
 */
#include "game/battle/scripting/framework/GameEventsController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/scripting/waves/EnemyWavesObjective.h"

namespace GVLEngine::PlayState::Management::Controllers {

using Events::EnemyWavesObjective;

FIELDS(GameEventsController)

Ref<GameEventsController> GameEventsController::SharedInstance;

void GameEventsController::OnWake() { BecomeShared(SharedInstance, this); }

void GameEventsController::OnFirstFrame() {
    // This is done once, so an objective that appears later is missing from the list.
    for (const Ref<SceneObject> node : SceneObject::FindAllByTag("EnemyWavesObjective"))
        enemyWavesObjectiveList.push_back({node, node->Get<EnemyWavesObjective>()});
}

}  // namespace GVLEngine::PlayState::Management::Controllers
