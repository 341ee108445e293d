/*
 * Runs the windows that start a mission from the episode map. Init fills a window and Go hands its
 * button to Launch, which locks the buttons, waits, closes the window and calls the subclass's
 * StartMission. That step passes the mission to the scene player and fades to the next scene, so
 * missionData must be set before the delay ends.
 */
#include "game/legacy/windows/LaunchWindow.h"

#include "engine/core/waiting/Scheduler.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/legacy/map/FarmCardBehaviour.h"
#include "game/legacy/ui/OldStage.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/scenes/SceneChanger.h"

namespace GVLEngine::Deprecated::EpisodeMapState::Windows {

DERIVED_FIELDS(LaunchWindow, HubWindow, missionData, unlockedContent, closeBtn)
DERIVED_FIELDS(MissionWindowBehaviour, LaunchWindow, contentPic, missionType, heroName, missionTypeText, heroNameText,
               missionNameText, descriptionText, freeButtonRef)
OPERATIONS(MissionWindowBehaviour, Go)
DERIVED_FIELDS(FarmCardWindowBehaviour, LaunchWindow, isCashType, isGasType, lockedContent, goBtn, costText)
OPERATIONS(FarmCardWindowBehaviour, Go)

using enum Data::MissionType;

// An empty team counts as unlocked, because all_of is true for an empty list.
static bool IsSquadUnlocked() {
    const Data::SurvivorsData& roster = *DataManager::SharedInstance->SurvivorsData();
    return std::ranges::all_of(DataManager::SharedInstance->TeamData()->saveables.heroes, [&](const std::string& name) {
        return roster.GetSurvivorStatusByHeroData(roster.GetHeroDataByName(name)) == Data::UnitStatus::UNLOCKED;
    });
}

void LaunchWindow::Close() {
    // The sounds play only when this call really begins the closing.
    if (!StartClosing()) return;
    PlayUISound("Click1");
    PlayUISound("CloseWindow1");
}

void LaunchWindow::Launch(Button& pressed) {
    // Both buttons are locked for the whole delay, so a second press can't queue another launch
    // and the close button can't end the window first.
    pressed.interactable = closeBtn->interactable = false;
    PlayUISound("SpendGas");
    CallAfter(2, [this] {
        Close();
        StartMission();
    });
}

void MissionWindowBehaviour::Init(Ref<Data::MissionData> mission) {
    PlayUISound("OpenWindow1");
    missionData = mission;
    unlockedContent->SetActive(true);
    contentPic->picture = mission->contentPic;
    const Data::MissionType type = mission->missionType;
    missionType->SetActive(type != STORY_EPISODE_MISSION);
    // A story mission shows neither row and a side mission only the type row; the other types show
    // both. Types without a branch below keep the texts that the window already has.
    heroName->SetActive(type != STORY_EPISODE_MISSION && type != SIDE_MISSION);
    if (type == SIDE_MISSION) missionTypeText->text = "Spec Ops";
    if (type == SURVIVOR_PREQUEL_MISSION) {
        missionTypeText->text = "New Survivor";
        heroNameText->text = mission->heroDataReward ? mission->heroDataReward->name : "";
    }
    if (missionNameText) missionNameText->text = mission->title;
    descriptionText->text = mission->description;
    freeButtonRef->object->SetActive(true);
}

void MissionWindowBehaviour::Go() {
    // A story mission with a locked hero in the team isn't launched. Closed() is called directly
    // here, without StartClosing or the closing sounds.
    if (missionData->missionType == STORY_EPISODE_MISSION && !IsSquadUnlocked()) Closed();
    else Launch(*freeButtonRef);
}

void MissionWindowBehaviour::StartMission() {
    const Data::MissionType type = missionData->missionType;
    // For these two types the window closes and no scene is loaded.
    if (type == WEEKLY_EVENT_MISSION || type == SUPPLY_RUN) return;
    ScenePlayer().missionDataToLoad = missionData;
    // The comic comes first where a mission has one, but a story mission goes straight to its own
    // scene even if comicName is filled.
    if (type != STORY_EPISODE_MISSION && !missionData->comicName.empty()) FadeToScene(missionData->comicName, false);
    else FadeToScene(missionData->sceneName, true);
}

void FarmCardWindowBehaviour::Init() {
    PlayUISound("OpenWindow1");
    // Farm::Of receives only isCashType, so a card with neither flag would be taken for a gas
    // farm. Such a card keeps its contents as they are.
    if (!isCashType && !isGasType) return;
    const Farm farm = Farm::Of(isCashType);
    lockedContent->SetActive(!farm.isAvailable);
    unlockedContent->SetActive(farm.isAvailable);
    costText->text = std::to_string(farm.starRequirement);
}

void FarmCardWindowBehaviour::StartMission() {
    ScenePlayer().missionDataToLoad = missionData;
    if (isCashType || isGasType) Farm::Of(isCashType).hasVisited = true;
    FadeToScene(missionData->sceneName, true);
}

}  // namespace GVLEngine::Deprecated::EpisodeMapState::Windows
