#pragma once
#include "game/battle/scripting/waves/WaveTrigger.h"

namespace GVLEngine::Entity::Enemy {
class EnemyAIBehaviour;
enum class EnemyStrategy;
}  // namespace GVLEngine::Entity::Enemy

namespace GVLEngine::PlayState::Events {

struct SpawnerGroup {
    std::vector<Ref<SceneObject>> spawnerList;  // spawn points
    DESCRIBED
};

// Waves that are numbered from 1 and that the node's pause flag holds.
class EnemyWaves : public WaveTrigger {
public:
    Ref<SceneObject> fixTargetForPassives;  // where the kinds with a fixed target walk

    void Complete() override;
    virtual void CallNextWave() {}
    DESCRIBED

protected:
    void OnActivated() override;
    Routine WhilePaused();
    Routine CountDown(float seconds);
    Routine FinishWave();
    // The last two are for the kinds without a fixed target.
    Ref<SceneObject> Send(Ref<SceneObject> enemyType, Vector3 position, int level, bool autoTarget,
                          Entity::Enemy::EnemyStrategy strategy);
};

}  // namespace GVLEngine::PlayState::Events
