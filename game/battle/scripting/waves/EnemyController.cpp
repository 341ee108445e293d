#include "game/battle/scripting/waves/EnemyController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/EnemyData.h"

namespace GVLEngine::PlayState::Management {

FIELDS(EnemyController)

Ref<EnemyController> EnemyController::SharedInstance;

void EnemyController::OnWake() { BecomeShared(SharedInstance, this); }

void EnemyController::AddEnemyToScene(Ref<SceneObject> enemy) {
    const auto ai = enemy->Get<Entity::Enemy::EnemyAIBehaviour>();
    enemyList.push_back({enemy, ai});
    if (ai && MapDataManager::IsSupplyRun()) {
        ai->hpMultiplicator = 0.5f;
        ai->dmgMultiplicator = 5;
        ai->speedMultiplicator = 0.8f;
    }
    if (ai) TryAddEnemyToZombiepedia(ai);
}

// Once in each battle, until the player has opened the kind's page.
void EnemyController::TryAddEnemyToZombiepedia(Ref<Entity::Enemy::EnemyAIBehaviour> ai) {
    const Ref<DataManager> records = DataManager::SharedInstance;
    const Ref<Data::EnemyCollectionData> encyclopedia = records ? records->EnemyCollectionData() : nullptr;
    const Ref<Data::EnemyData> kind = ai->enemyData;
    if (!encyclopedia || !encyclopedia->GetEnemyEntry(kind) || !encyclopedia->ShouldItBeAlerted(kind)) return;
    if (Data::Contains(enemiesWaitingForCheck, kind)) return;
    enemiesWaitingForCheck.push_back(kind);
    encyclopedia->SetDiscovered(kind);
}

void EnemyController::KillEnemy(Ref<SceneObject> enemy) {
    const auto found = std::find_if(enemyList.begin(), enemyList.end(),
                                    [&](const ControlledEnemyObject& entry) { return entry.GO == enemy; });
    if (found != enemyList.end()) enemyList.erase(found);
    Destroy(enemy);
}

void EnemyController::SetAllEnemiesUnTargeted() {
    for (const ControlledEnemyObject& enemy : enemyList)
        if (enemy.ai && enemy.GO->IsActive() && enemy.ai->GetBodyFlash()) enemy.ai->GetBodyFlash()->Release();
}

}  // namespace GVLEngine::PlayState::Management
