/*
 * Keeps the button's number equal to the length of EnemyController's waiting list and opens the
 * enemy window on a click. The click leaves the list alone; EnemyInfoWindowBehaviour shortens it
 * when it is destroyed, and the next frame here shows the lower number.
 */
#include "game/battle/control/windows/InBattleZombiepediaBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/scripting/waves/EnemyController.h"

namespace GVLEngine::PlayState::Management::GUI {

FIELDS(InBattleZombiepediaBehaviour, volumenText)
OPERATIONS(InBattleZombiepediaBehaviour, PointerDown, PointerClick)

void InBattleZombiepediaBehaviour::OnFrame() {
    const Ref<EnemyController> enemies = EnemyController::SharedInstance;
    // A missing controller counts as an empty list, so the button is hidden then too.
    const int waiting = enemies ? static_cast<int>(enemies->enemiesWaitingForCheck.size()) : 0;
    SetVolumen(waiting);
    if (waiting == 0 && GUIManager::SharedInstance) GUIManager::SharedInstance->HideZombiepediaBtn();
}

void InBattleZombiepediaBehaviour::SetVolumen(int volumen) { volumenText->text = std::to_string(volumen); }

void InBattleZombiepediaBehaviour::PointerDown() { Events::ClickManager::ClaimTouch(); }

// With no controller or no window prefab the click does nothing.
void InBattleZombiepediaBehaviour::PointerClick() {
    const Ref<EnemyController> enemies = EnemyController::SharedInstance;
    if (enemies && enemies->enemyInfoWindowPrefab)
        MakeCopy(enemies->enemyInfoWindowPrefab, GUIManager::SharedInstance->windows);
}

}  // namespace GVLEngine::PlayState::Management::GUI
