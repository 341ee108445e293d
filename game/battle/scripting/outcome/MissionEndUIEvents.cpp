/*
 * Connects the buttons and clips of the end screens to scene changes, shakes and sounds. Both ways
 * out lock the scene buttons before the fade starts.
 */
#include "game/battle/scripting/outcome/MissionEndUIEvents.h"

#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "game/battle/control/windows/SceneButtons.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/outcome/EndScreen.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/scenes/SceneChanger.h"

namespace GVLEngine {

FIELDS(MissionEndUIEvents, continueBtn)
OPERATIONS(MissionEndUIEvents, ClickCompleteBtn, Retry)
EVENTS(MissionEndUIEvents, ContinueBtnMoveInComplete, Flash, PlayUISound)
FIELDS(RewardedAdsButtonNew)

// The very first mission is played until it is won.
void MissionEndUIEvents::ClickCompleteBtn() {
    const auto learning = DataManager::SharedInstance->GlobalLearningData();
    const auto started = learning->GetPhase(Data::GLOBAL_LEARNING_STATE::NEW_GAME_STARTED);
    // Retries as long as the phase exists and is not learned. If GetPhase finds none, the player
    // goes on to the map.
    if (started && !started->hasLearned) return Retry();
    LockSceneButtons();
    FadeToScene("LocationStage", true);
}

void MissionEndUIEvents::Retry() {
    LockSceneButtons();
    // Starts the scene of the running mission again, so there must be one.
    FadeToScene(PlayState::Management::MapDataManager::Mission()->sceneName, true);
}

void MissionEndUIEvents::Flash() { PlayState::Management::GUI::MissionEndUI::EndScreen::Shake(); }

// The namespace is needed: the plain name would find this method, which hides the free function of
// the same name.
void MissionEndUIEvents::PlayUISound(const ClipEvent& animationEvent) { GVLEngine::PlayUISound(animationEvent.text); }

}  // namespace GVLEngine
