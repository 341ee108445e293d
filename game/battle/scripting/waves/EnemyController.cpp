/*
 * Keeps the list of zombies in play and answers questions about them. Zombies come in through the
 * search in the first frame or through AddEnemyToScene(), and both ways lead through Register(),
 * which also sets the multipliers of a supply run. Entries whose object is gone are dropped late
 * in the frame. Until then they are still met on a walk, so the walks test an entry before they
 * use it.
 */
#include "game/battle/scripting/waves/EnemyController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/objects/vision/EntityVisibilityController.h"
#include "game/battle/objects/vision/Sight.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/targets/AttackerSlotController.h"
#include "game/battle/units/targets/Target.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/battle/units/zombies/EnemyTargetChecker.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/EnemyData.h"

namespace GVLEngine::PlayState::Management {

using Entity::BaseCamp::BaseCampBehaviour;
using Entity::Enemy::EnemyAIBehaviour;
using Entity::Enemy::EnemyStrategy;

FIELDS(ControlledEnemyObject, GO, ai)
FIELDS(EnemyController, enemyInfoWindowPrefab)

Ref<EnemyController> EnemyController::SharedInstance;

void EnemyController::OnWake() { BecomeShared(SharedInstance, this); }

// Those that woke before the mission did have missed its multipliers.
void EnemyController::OnFirstFrame() {
    // Zombies that were added before this frame are in the list already. Clearing it keeps those
    // that the search finds again from having two entries.
    enemyList.clear();
    for (const Ref<SceneObject> enemy : SceneObject::FindAllByTag("Enemy")) Register(enemy);
}

void EnemyController::OnLateFrame() {
    // Erasing an entry during a walk would break the iterator that stands on it, so removal waits
    // for this step. Adding to the end of a std::list breaks none.
    enemyList.remove_if([](const ControlledEnemyObject& entry) { return !entry.GO; });
}

void EnemyController::AddEnemyToScene(Ref<SceneObject> enemy) {
    // Register() adds an entry in every case, so back() below is the one for this zombie.
    Register(enemy);
    // The zombies that the scene starts with are announced when the fog of war shows them.
    if (HasStarted()) TryAddEnemyToZombiepedia(enemyList.back().ai);
}

void EnemyController::Register(Ref<SceneObject> enemy) {
    const Ref<EnemyAIBehaviour> ai = enemy->Get<EnemyAIBehaviour>();
    // An object without an AI gets an entry too. GetEnemiesInRange() can return it, while the
    // questions about fighting pass over it.
    enemyList.push_back({enemy, ai});
    if (!ai || !MapDataManager::IsSupplyRun()) return;
    // The values are assigned, not multiplied in, so a zombie that is registered twice still has
    // 0.5, 5 and 0.8.
    ai->hpMultiplicator = 0.5f;
    ai->dmgMultiplicator = 5;
    ai->speedMultiplicator = 0.8f;
}

// The list is not touched here; the entry goes in OnLateFrame().
void EnemyController::KillEnemy(Ref<SceneObject> enemy) { Destroy(enemy); }

// Once in each battle, until the player has opened the kind's page.
void EnemyController::TryAddEnemyToZombiepedia(Ref<EnemyAIBehaviour> ai) {
    const Ref<DataManager> records = DataManager::SharedInstance;
    const Ref<Data::EnemyCollectionData> encyclopedia = records ? records->EnemyCollectionData() : nullptr;
    if (!ai || !encyclopedia) return;
    const Ref<Data::EnemyData> kind = ai->enemyData;
    if (Data::Contains(enemiesWaitingForCheck, kind)) return;
    // A kind that is turned away here is not put on the waiting list, so the next call asks about
    // it again.
    if (!encyclopedia->GetEnemyEntry(kind) || !encyclopedia->ShouldItBeAlerted(kind)) return;
    // The button is optional. Without a GUI the kind is still noted as waiting and discovered, and
    // later calls pass over it while it waits.
    if (const auto gui = GUI::GUIManager::SharedInstance) gui->TryShowZombiepediaBtn();
    enemiesWaitingForCheck.push_back(kind);
    encyclopedia->SetDiscovered(kind);
}

// ---- for the fog of war

bool EnemyController::AreThereHeroSeenThisEnemy(Ref<SceneObject> enemy) const {
    return SeenBySquad(enemy, unitSightMargin);
}

bool EnemyController::AreThereStaticVisionSeenThisEnemy(Ref<SceneObject> enemy) const {
    return SeenByStaticVision(enemy);
}

void EnemyController::ShowEnemy(Ref<SceneObject> enemy) {
    // An enemy without a visibility controller is left as it is.
    if (const auto visibility = enemy->Get<Entity::EntityVisibilityController>()) visibility->Show();
}

void EnemyController::HideEnemy(Ref<SceneObject> enemy) {
    if (const auto visibility = enemy->Get<Entity::EntityVisibilityController>()) visibility->Hide();
}

// ---- all at once

void EnemyController::SetAllPaused(bool paused) {
    // Inactive zombies are included, so one that is activated later already has the flag.
    for (const ControlledEnemyObject& enemy : enemyList)
        if (enemy.ai && enemy.ai->GetPausableObject()) enemy.ai->GetPausableObject()->isPaused = paused;
}

void EnemyController::SetAllEnemiesUnTargeted() {
    // Unlike the pause, this passes over inactive zombies.
    for (const ControlledEnemyObject& enemy : enemyList)
        if (enemy.ai && enemy.GO->IsActive() && enemy.ai->GetBodyFlash()) enemy.ai->GetBodyFlash()->Release();
}

// ---- who fights whom

bool EnemyController::AreThereEnemyAttackingTheBus() const {
    const Ref<BaseCampBehaviour> bus = BaseCampBehaviour::SharedInstance;
    // Both conditions must hold for the same zombie: one that is after the base but still outside
    // the hot zone does not count, nor does one in the zone with another strategy.
    return bus && std::ranges::any_of(enemyList, [&](const ControlledEnemyObject& enemy) {
        return enemy.ai && enemy.ai->strategy == EnemyStrategy::DESTROY_PLAYER_BASE &&
               bus->CheckIfIAmInTheHotZone(enemy.GO);
    });
}

bool EnemyController::AreThereEnemyAttackedByThisHero(Ref<SceneObject> heroGO) const {
    // Asks each zombie's own attacker slots whether the hero is in them.
    return heroGO && std::ranges::any_of(enemyList, [&](const ControlledEnemyObject& enemy) {
        return enemy.ai && enemy.ai->GetAttackerSlots() && enemy.ai->GetAttackerSlots()->AmIAttacker(heroGO);
    });
}

bool EnemyController::IsThisHeroAttackedByAnEnemy(Ref<Entity::Hero::HeroAIBehaviour> heroAIBehavior) const {
    // Reads the hero's own slots instead of walking the list, so the cost does not grow with the
    // crowd.
    return heroAIBehavior && heroAIBehavior->GetAttackerSlots() &&
           heroAIBehavior->GetAttackerSlots()->GetAttackersCount() > 0;
}

bool EnemyController::AreThereEnemyChasingThisHero(Ref<SceneObject> heroGO) const {
    return heroGO && std::ranges::any_of(enemyList, [&](const ControlledEnemyObject& enemy) {
        // Any link from the AI to its target may be absent, and then the zombie does not count.
        // Distance plays no part: having the hero as target is enough.
        const auto checker = enemy.ai ? enemy.ai->GetTargetChecker() : nullptr;
        const auto target = checker ? checker->GetTarget() : nullptr;
        return target && target->targetEntity == heroGO;
    });
}

RefList<SceneObject> EnemyController::GetEnemiesInRange(Vector2 position, float radius) const {
    RefList<SceneObject> found;
    // Measured in x and y only, and the edge is outside: with a radius of 5, a zombie exactly 5
    // away is not returned. Inactive zombies are.
    for (const ControlledEnemyObject& enemy : enemyList)
        if (enemy.GO && Distance(position, Vector2(enemy.GO->Position())) < radius) found.Add(enemy.GO);
    return found;
}

}  // namespace GVLEngine::PlayState::Management
