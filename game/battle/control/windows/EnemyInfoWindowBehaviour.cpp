/*
 * Presents the first kind of enemy in EnemyController's waiting list and takes it off the list
 * when the window goes. The HUD is asked to hide at the start and to show again at the end.
 * Nothing remembers the kind in between, so the front of the list has to stay the same while the
 * window is open.
 */
#include "game/battle/control/windows/EnemyInfoWindowBehaviour.h"

#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/windows/ZombiepediaPageBehaviour.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/data/DataManager.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/EnemyData.h"

namespace GVLEngine {

using PlayState::Management::EnemyController;
using PlayState::Management::GUI::GUIManager;

FIELDS(EnemyInfoWindowBehaviour)

static Ref<Data::EnemyData> FirstWaiting() {
    const Ref<EnemyController> enemies = EnemyController::SharedInstance;
    return enemies && !enemies->enemiesWaitingForCheck.empty() ? enemies->enemiesWaitingForCheck.front() : nullptr;
}

static Ref<Data::EnemyCollectionData> Collection() {
    return DataManager::SharedInstance ? DataManager::SharedInstance->EnemyCollectionData() : nullptr;
}

void EnemyInfoWindowBehaviour::OnFirstFrame() {
    if (GUIManager::SharedInstance) GUIManager::SharedInstance->TryHideGUI();
    // The book's own record: a battle may have changed the values of the one that was met.
    const auto entry = FirstWaiting() && Collection() ? Collection()->GetEnemyEntry(FirstWaiting()) : nullptr;
    const auto page = Get<Zombiepedia::ZombiepediaPageBehaviour>();
    // A kind without an entry in the collection is shown from the record that was met. With
    // nothing waiting, the page gets null.
    page->enemyData = entry ? entry->enemyData : FirstWaiting();
    page->Refresh();
}

void EnemyInfoWindowBehaviour::OnDestroy() {
    if (const Ref<Data::EnemyData> kind = FirstWaiting()) {
        // Marked before the erase, while kind is still the front. One window removes one entry: of
        // three waiting kinds, two are left for the next windows.
        if (Collection()) Collection()->SetChecked(kind);
        auto& waiting = EnemyController::SharedInstance->enemiesWaitingForCheck;
        waiting.erase(waiting.begin());
    }
    if (GUIManager::SharedInstance) GUIManager::SharedInstance->TryShowGUI();
}

}  // namespace GVLEngine
