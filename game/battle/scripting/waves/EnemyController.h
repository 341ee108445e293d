#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct EnemyData;
}
namespace GVLEngine::Entity::Enemy {
class EnemyAIBehaviour;
}

namespace GVLEngine::PlayState::Management {

struct ControlledEnemyObject {
    Ref<SceneObject> GO;
    Ref<Entity::Enemy::EnemyAIBehaviour> ai;
};

// The zombies in play.
class EnemyController : public Component {
public:
    static constexpr int order = -100;  // zombies register as soon as they wake
    static Ref<EnemyController> SharedInstance;

    std::vector<ControlledEnemyObject> enemyList;  // as they came; inactive ones too
    std::vector<Ref<Data::EnemyData>> enemiesWaitingForCheck;  // kinds that the player has not read about yet
    bool cutieMode = false;                        // their blows are only heard

    void OnWake() override;
    void AddEnemyToScene(Ref<SceneObject> enemy);
    void TryAddEnemyToZombiepedia(Ref<Entity::Enemy::EnemyAIBehaviour> ai);
    void KillEnemy(Ref<SceneObject> enemy);
    void SetAllEnemiesUnTargeted();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management
