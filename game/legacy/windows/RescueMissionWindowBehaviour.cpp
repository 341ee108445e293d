/*
 * Lets the player choose one of two missions and leads to the perk selection scene. Opening saves
 * the map's control mode and replaces it, and closing puts it back. Either click records its
 * mission as the selected one, and Go passes that selection to the scene player.
 */
#include "game/legacy/windows/RescueMissionWindowBehaviour.h"

#include "engine/audio/Sound.h"
#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/player/PlayerData.h"
#include "game/legacy/data/GlobalLearningData.h"
#include "game/legacy/map/EpisodeMapTutorialManager.h"
#include "game/legacy/ui/OldStage.h"
#include "game/legacy/ui/ResourcePanel.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::Deprecated {

DERIVED_FIELDS(RescueMissionWindowBehaviour, LocationStage::ClosingWindow, mission1Data, mission2Data, closeBtn,
               goMission1Btn, goMission2Btn, cardSound)
OPERATIONS(RescueMissionWindowBehaviour, ClickMission1Btn, ClickMission2Btn)
EVENTS(RescueMissionWindowBehaviour, PlayCardShownSound)

void RescueMissionWindowBehaviour::Opened() {
    // The exchange marks the window as seen and returns the old mark, so the tutorial object is
    // destroyed on the first opening only.
    if (!std::exchange(OldLearning().rescueMissionWindowHaveSeen, true))
        Destroy(EpisodeMapTutorialManager::SharedInstance->rescueTutorial);
    savedControlMode =
        std::exchange(ClickManagerEpisodeMap::SharedInstance->controlMode, ControlModeEpisodeMap::ON_WINDOW_OPENED);
}

void RescueMissionWindowBehaviour::Closed() {
    // If Opened() has saved no mode, the map's mode is left as it is.
    if (savedControlMode) ClickManagerEpisodeMap::SharedInstance->controlMode = *savedControlMode;
    ClosingWindow::Closed();
}

void RescueMissionWindowBehaviour::PlayCardShownSound() {
    AudioManager::SharedInstance->PlaySFX(cardSound, object->Position());
}

void RescueMissionWindowBehaviour::ClickMission1Btn() {
    PlayUISound("Click3");
    selectedMissionData = mission1Data;
    // Without a successful payment the window stays open and its buttons stay usable; only the
    // selection has changed.
    if (ResourcePanelManager::SpendPremiumGas(mission1Data->cost)) Go();
}

void RescueMissionWindowBehaviour::ClickMission2Btn() {
    PlayUISound("Click3");
    selectedMissionData = mission2Data;
    Go();
}

void RescueMissionWindowBehaviour::Go() {
    // All three buttons are locked before the closing and the fade begin, so no second choice can
    // be made during them.
    closeBtn->interactable = goMission1Btn->interactable = goMission2Btn->interactable = false;
    Close();
    ScenePlayer().missionDataToLoad = selectedMissionData;
    FadeToOldScene("PerkSelectionStage");
}

}  // namespace GVLEngine::Deprecated
