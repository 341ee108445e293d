/*
 * Pauses and resumes the battle from the pause button, and leaves it for a restart or for the map.
 * Pause and Resume go through PausingWindow, which keeps the control mode to return to; Restart
 * and Exit settle their records first and then share LeaveFor, which saves and changes the scene.
 */
#include "game/battle/control/windows/PauseUIBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/windows/SceneButtons.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/outcome/Payout.h"
#include "game/data/DataManager.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/player/UserNavigationData.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/scenes/SceneChanger.h"

namespace GVLEngine::PlayState::Management::GUI {

DERIVED_FIELDS(PauseUIBehaviour, PausingWindow, pauseLayer, pauseBtnGO)
OPERATIONS(PauseUIBehaviour, PointerDown, Pause, Resume, Restart, Exit)

void PauseUIBehaviour::OnFirstFrame() { SetActive(pauseLayer, false); }

// The finger may have left the button before it was lifted.
void PauseUIBehaviour::OnLateFrame() {
    if (GUIManager::SharedInstance && !engine::Pointer::IsHeld()) GUIManager::SharedInstance->pauseButtonDown = false;
}

void PauseUIBehaviour::PointerDown() {
    if (GUIManager::SharedInstance) GUIManager::SharedInstance->pauseButtonDown = true;
}

void PauseUIBehaviour::Pause() {
    // A second pause would save the pause mode itself as the mode to return to, and Resume could
    // then not bring the battle's controls back.
    if (!GUIManager::SharedInstance || GUIManager::SharedInstance->isPaused) return;
    PlayUISound("HeroUIButtonClick");
    PauseBattle(Events::ControlMode::ON_PAUSE_GAME);
    SetActive(pauseLayer, true);
}

void PauseUIBehaviour::Resume() {
    PlayUISound("HeroUIButtonClick");
    ResumeBattle();
    SetActive(pauseLayer, false);
}

static void LeaveFor(const std::string& sceneName) {
    PlayUISound("HeroUIButtonClick");
    // Locked before the fade begins, since the window is still on screen while the scene changes.
    LockSceneButtons();
    if (Data::TasksLink::SharedInstance) Data::TasksLink::SharedInstance->TrySaveToFirestore();
    FadeToScene(sceneName, true);
}

void PauseUIBehaviour::Restart() {
    const Ref<Data::MissionData> mission = MapDataManager::Mission();
    // Without a mission there is no scene name to load, so the window stays as it is.
    if (!mission) return;
    SaveFoundShield(mission);
    LeaveFor(mission->sceneName);
}

void PauseUIBehaviour::Exit() {
    const Ref<DataManager> records = DataManager::SharedInstance;
    // The map command and the shield are dealt with before LeaveFor, which tries to save and then
    // starts the fade.
    if (const auto navigation = records ? records->UserNavigationData() : nullptr)
        navigation->command = Data::MapCommand::NO_COMMAND;
    KeepFoundShield(MapDataManager::Mission());
    LeaveFor("LocationStage");
}

}  // namespace GVLEngine::PlayState::Management::GUI
