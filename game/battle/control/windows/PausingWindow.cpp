#include "game/battle/control/windows/PausingWindow.h"

#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/input/ClickManager.h"

namespace GVLEngine {

using PlayState::Events::ClickManager;
using PlayState::Management::GUI::GUIManager;

FIELDS(PausingWindow)

static Ref<PausingWindow> holder;

// One that is switched off without resuming has left the battle to the script.
bool PausingWindow::IsOneOpen() { return holder && holder->object->IsActive(); }

PlayState::Events::ControlMode& PausingWindow::BattleMode() {
    return IsOneOpen() ? holder->savedControlMode : ClickManager::SharedInstance->controlMode;
}

void PausingWindow::PauseBattle(PlayState::Events::ControlMode windowMode) {
    if (!GUIManager::SharedInstance || !ClickManager::SharedInstance) return;
    savedControlMode = std::exchange(ClickManager::SharedInstance->controlMode, windowMode);
    holder = this;
    GUIManager::SharedInstance->PauseGame();
}

void PausingWindow::ResumeBattle() {
    if (!GUIManager::SharedInstance || !ClickManager::SharedInstance) return;
    if (holder != this && IsOneOpen()) {  // it was still opening when this one paused, and has the battle now
        BattleMode() = savedControlMode;
        return;
    }
    holder = nullptr;
    GUIManager::SharedInstance->ResumeGame();
    ClickManager::SharedInstance->controlMode = savedControlMode;
}

}  // namespace GVLEngine
