/*
 * Declares a component that keeps the scene's wave objectives as pairs of object and behaviour.
 */
#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Events {
// A declaration is enough for the Ref below; the source file includes the full type for its Get
// call.
class EnemyWavesObjective;
}

namespace GVLEngine::PlayState::Management::Controllers {

struct EnemyWavesObjectiveType {
    Ref<SceneObject> GO;
    Ref<Events::EnemyWavesObjective> ewo;
};

// The wave objectives of the scene. Nothing reads them.
class GameEventsController : public Component {
public:
    static Ref<GameEventsController> SharedInstance;

    std::vector<EnemyWavesObjectiveType> enemyWavesObjectiveList;

    void OnWake() override;
    void OnFirstFrame() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::Controllers
