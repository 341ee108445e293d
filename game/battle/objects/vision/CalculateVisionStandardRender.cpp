/*
 * Shows and hides without drawing anything, one object per frame and then a pause. Zombies are
 * judged here by the sight of heroes alone. If either registry is missing at the start, the
 * routine ends at once.
 */
#include "game/battle/objects/vision/CalculateVisionStandardRender.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/vision/CrateController.h"
#include "game/battle/scripting/waves/EnemyController.h"

namespace GVLEngine {

using PlayState::Management::EnemyController;

FIELDS(CalculateVisionStandardRender, renderInterval)

Routine CalculateVisionStandardRender::RenderVision() {
    const Ref<CrateController> crates = CrateController::SharedInstance;
    const Ref<EnemyController> enemies = EnemyController::SharedInstance;
    while (crates && enemies) {
        // A copy, because the list may change in the frames between two steps, which would break
        // the iteration.
        for (const Ref<SceneObject>& crate : std::vector(crates->crateList)) {
            crates->ShowIfSeen(crate);
            co_await NextFrame();
        }
        for (const auto& enemy : std::list(enemies->enemyList)) {
            if (enemy.GO && enemies->AreThereHeroSeenThisEnemy(enemy.GO)) enemies->ShowEnemy(enemy.GO);
            else if (enemy.GO) enemies->HideEnemy(enemy.GO);
            co_await NextFrame();
        }
        co_await Seconds(renderInterval);
    }
}

}  // namespace GVLEngine
