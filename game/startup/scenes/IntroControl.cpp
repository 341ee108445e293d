/*
 * Leads from the title screen into the game in stages. A loaded save, present already or announced
 * by Auth, starts a preload of the opening cutscene or the map. OnFrame waits for consent, the
 * preload and readyToStart, then activates the closing clip, whose event releases the scene held
 * in operation. The update window is a side path that leaves readyToStart as it is.
 */
#include "game/startup/scenes/IntroControl.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/content/Content.h"
#include "engine/content/Setting.h"
#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/UserNavigationData.h"
#include "game/save/GameSaveManager.h"
#include "game/save/account/ExternalLoader.h"
#include "game/startup/platform/Auth.h"
#include "game/startup/platform/ConsentSettings.h"
#include "game/startup/scenes/SceneChanger.h"
#include "game/startup/settings/SettingsUI.h"

namespace GVLEngine {

using namespace Data;
using SaveGame::GameSaveManager;
using Utils::ExternalLoader;

static const engine::Setting debugBuild("debugBuild", engine::Setting::Kind::Bool);

FIELDS(IntroControl, userNavigationData, settingsGO, windowTransform, newUpdateWindowPrefab, whiteGO, flashGO, tipGO)
OPERATIONS(IntroControl, OpenSettings)

Ref<IntroControl> IntroControl::SharedInstance;

namespace {

// The map shows what was gained since.
void SnapshotWallet() {
    const PlayerSaveableMetaData& player = DataManager::SharedInstance->PlayerData()->saveables;
    MissionResultData& result = *DataManager::SharedInstance->MissionResultData();
    result.moneyBeforeMission = player.moneyNum;
    result.aluKeyBeforeMission = player.aluKeyNum;
    result.brassKeyBeforeMission = player.brassKeyNum;
    result.goldKeyBeforeMission = player.goldKeyNum;
}

}  // namespace

void IntroControl::OnWake() {
    BecomeShared(SharedInstance, this);
    // Code that knows only the IntroLink interface reaches this object through the second pointer.
    IntroLink::SharedInstance = SharedInstance;
}

void IntroControl::OnFirstFrame() {
    FadeInIfLoadedDirectly();
    // A save that is loaded already needs no event; otherwise the same handler waits for the one
    // from Auth.
    if (const auto save = GameSaveManager::SharedInstance; save && save->isSaveGameLoaded) {
        Log::Message("ÉRDEKES!");
        OnLoadSavedGame();
    } else if (const auto auth = Utils::Auth::SharedInstance) {
        auth->AddOnLoadSavedGameEvent(this, [this] { OnLoadSavedGame(); });
    }
}

void IntroControl::OnFrame() {
    // Else the cutscene and the first battle would pass behind the consent layer.
    const auto consent = Utils::ConsentSettings::SharedInstance;
    if (consent && !consent->isConsentOkay) return;
    if (!asyncLoadCompleted || !readyToStart) return;
    SetActive(whiteGO, true);
    // Evaluated in each frame from here on, so opening the settings freezes the clip at speed 0
    // and closing them lets it go on from the same point.
    if (const auto ending = whiteGO->Get<engine::AnimationMachine>()) ending->speed = IsInSettings() ? 0.0f : 1.0f;
}

void IntroControl::TryShowNewUpdateWindow() {
    const auto save = GameSaveManager::SharedInstance;
    // Versions are compared for equality, not order, so any difference shows the window unless
    // debugBuild is set. Without a save manager there is nothing to compare, and the start goes
    // on.
    const bool isOutdated = save && save->latestVersionData.latestVersion != engine::App::Version();
    if (isOutdated && !engine::Content::Settings()["debugBuild"].Bool()) ShowNewUpdateWindow();
    else readyToStart = true;
}

void IntroControl::ShowNewUpdateWindow() {
    if (const auto overlay = ExternalLoader::SharedInstance) overlay->HideLoaderBar();
    // A repeated call replaces the earlier copy, so two windows never lie on top of each other.
    Destroy(newUpdateWindowGO);
    newUpdateWindowGO = MakeCopy(newUpdateWindowPrefab, windowTransform);
}

void IntroControl::OnLoadSavedGame() {
    const auto save = GameSaveManager::SharedInstance;
    if (!save->isSaveGameLoaded) return SetActive(settingsGO, true);  // where the player can sign in
    readyToStart = true;
    save->hiddenLoaderMode = true;
    const auto overlay = ExternalLoader::SharedInstance;
    overlay->SetStatus(Utils::ExternalSystemStatus::ON_SYNCRONIZING);
    overlay->Show();
    StartLoadNextScene();
}

void IntroControl::StartLoadNextScene() {
    SnapshotWallet();
    userNavigationData->command = MapCommand::NO_COMMAND;
    const auto learning = GameSaveManager::SharedInstance->globalLearningData;
    // A missing phase counts as a new game, just like one that has not been learned.
    const auto phase = learning->GetPhase(GLOBAL_LEARNING_STATE::NEW_GAME_STARTED);
    (phase && phase->hasLearned ? TryContinueGame() : TryStartNewGame()).EndWith(this);
}

Task<> IntroControl::TryStartNewGame() {
    const auto save = GameSaveManager::SharedInstance;
    const auto firstAdventure = save->worldData->locationList.at(0)->adventureList.at(0);
    // The cutscene reads this mission and the command below to choose what it preloads, so both
    // are set before its scene is.
    save->playerData->missionDataToLoad = firstAdventure->missionDataList.at(0);
    userNavigationData->cutsceneCommand = CutsceneCommand::TO_MISSION;
    // Makes a settings window that is already open hold up the clip too; on the way to the map,
    // only OpenSettings sets this.
    waitsForSettings = true;
    return Preload("CutScene01");
}

Task<> IntroControl::TryContinueGame() { return Preload("LocationStage"); }

Task<> IntroControl::Preload(std::string sceneName) {
    Time::SetScale(1);
    // Progress stops at 0.9 while the scene is held, so waiting for 1 would never end; the release
    // comes later, from the closing clip.
    operation = engine::Scenes::Preload(sceneName);
    while (operation.Progress() < preloadedProgress) co_await NextFrame();

    const auto save = GameSaveManager::SharedInstance;
    save->hiddenLoaderMode = false;
    ExternalLoader::SharedInstance->HideLoaderBar();
    SetActive(settingsGO, true);
    save->SaveUserMetaDataToFirestore();
    save->SaveSystemVersionDataToFirestore();
    DataManager::SharedInstance->TasksData()->GetTasksOfToday();
    // Replaces the values taken before the preload, so that changes made while it ran do not count
    // as gains.
    SnapshotWallet();
    // Set last, because OnFrame may start the closing clip as soon as it sees this flag.
    asyncLoadCompleted = true;
}

void IntroControl::Flash() { SetActive(flashGO, true); }

void IntroControl::ShowTips() { SetActive(tipGO, true); }

void IntroControl::OpenSettings() {
    if (!Utils::SettingsUI::SharedInstance) return;
    Utils::SettingsUI::SharedInstance->OpenSettingsWindow();
    waitsForSettings = true;
}

bool IntroControl::IsInSettings() const {
    const auto settings = Utils::SettingsUI::SharedInstance;
    return waitsForSettings && settings && settings->settingsWindowGO->IsActive();
}

}  // namespace GVLEngine
