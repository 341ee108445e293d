/*
 * Runs the main menu from animation clips and button clicks, and a small separate menu for test
 * levels. Clips show the logo, then the interface once the saved game is loaded, and
 * MainMenuUIEvents passes their calls from other objects to the shared menu. GameSaveManager
 * decides much of the flow, and the menu also works without one: it then shows the interface at
 * once, offers to continue and plays on from the map. Play ends the menu by storing what the next
 * scene needs and fading to it.
 */
#include "game/legacy/stages/MainMenuGUI.h"

#include "engine/audio/Sound.h"
#include "engine/content/Content.h"
#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/core/Scene.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/UserNavigationData.h"
#include "game/legacy/ui/OldStage.h"
#include "game/save/GameSaveManager.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/platform/Auth.h"
#include "game/startup/scenes/SceneChanger.h"
#include "game/startup/ui/CameraShake.h"
#include "services/phone/Browser.h"

namespace GVLEngine::Deprecated {

// newUpdateWindowGO and dontShowInDevWarning are not listed, since the code itself sets them while
// the menu runs.
FIELDS(MainMenuGUI, userNavigationData, logoGO, uiGO, flashGO, creditsUI, settingsGO, newsWindowGO, externalWaiterUIGO,
       noSaveFileUI, haveSavefileUI, newGameButton, continueButton, versionText, music, windowTransform,
       inDevWarningWindowGO, newUpdateWindowPrefab)
EVENTS(MainMenuGUI, StartLoadingExternals, LogoIn, Flash, ShakeTheCamera, ShowUI, DrawMenu, ShowExternalWaiterUI,
       HideExternalWaiterUI, TryShowInDevWarningWindow)
OPERATIONS(MainMenuGUI, CloseInDevWarningWindow, ClickDontShowInDevWarning, ShowNewsWindow, CloseNews, Credits,
           CloseCredits, ClickFacebook, ClickInsta, ClickTwitter, ClickDiscord, ClickNews, Play)
FIELDS(MainMenuUIEvents)
EVENTS(MainMenuUIEvents, StartLoadingExternals, LogoIn, ShowUI, Flash, ScreenShake)
FIELDS(MainMenu, saveGameIsLoaded, optionsForNewPlayer, optionsForExistingSaveGame)
OPERATIONS(MainMenu, OnPressStartBtn, OnPressStartBtn1, OnPressStartBtn2)

Ref<MainMenuGUI> MainMenuGUI::SharedInstance;

using engine::Preferences;
using SaveGame::GameSaveManager;

void MainMenuGUI::OnWake() {
    BecomeShared(SharedInstance, this);
    // Hidden here so that LogoIn, ShowUI and Flash can bring each part in at its own moment.
    for (const Ref<SceneObject>& part : {logoGO, uiGO, flashGO}) part->SetActive(false);
}

void MainMenuGUI::OnFirstFrame() {
    FadeInIfLoadedDirectly();
    versionText->text = engine::App::Version();
    AudioManager::SharedInstance->PlayMusic(music);
}

void MainMenuGUI::StartLoadingExternals() {
    LogoIn();
    const Ref<GameSaveManager> save = GameSaveManager::SharedInstance;
    // Without a save manager there is nothing to wait for. If the save is still loading, ShowUI is
    // left with Auth as a handler and the logo stands alone until then.
    if (!save || save->isSaveGameLoaded) ShowUI();
    else Utils::Auth::SharedInstance->AddOnLoadSavedGameEvent(this, [this] { ShowUI(); });
}

void MainMenuGUI::ShakeTheCamera() {
    Shake();
    PlayUISound("OpenWindow1");
}

void MainMenuGUI::ShowUI() {
    uiGO->SetActive(true);
    const Ref<GameSaveManager> save = GameSaveManager::SharedInstance;
    // Any difference counts, not just an older build: an app at 1.3 with 1.2 as the latest version
    // is outdated here too.
    const bool isOutdated = save && save->latestVersionData.latestVersion != engine::App::Version();
    if (isOutdated && !engine::Content::Settings()["debugBuild"].Bool()) ShowNewUpdateWindow();
}

void MainMenuGUI::ShowNewUpdateWindow() {
    // ShowUI may run more than once, so the previous window goes first and at most one stays.
    Destroy(newUpdateWindowGO);
    newUpdateWindowGO = MakeCopy(newUpdateWindowPrefab, windowTransform);
}

void MainMenuGUI::DrawMenu() {
    SetActive(settingsGO, true);
    // Picks exactly one of the two panels. Without a manager the player may continue, which fits
    // Play, where that case goes to LocationStage.
    const bool canContinue =
        !GameSaveManager::SharedInstance || GameSaveManager::SharedInstance->isSavedGameInFirebaseExists;
    haveSavefileUI->SetActive(canContinue);
    noSaveFileUI->SetActive(!canContinue);
}

void MainMenuGUI::TryShowInDevWarningWindow() {
    // Only a stored 1 keeps the window away; any other number lets it open.
    dontShowInDevWarning = Preferences::Number(DontShowInDevWarningKey) == 1;
    Log::Message(std::string("dontShowInDevWarning: ") + (dontShowInDevWarning ? "True" : "False"));
    if (!dontShowInDevWarning) SetActive(inDevWarningWindowGO, true);
}

void MainMenuGUI::ClickDontShowInDevWarning() {
    dontShowInDevWarning = true;
    Preferences::Set(DontShowInDevWarningKey, 1);
    // Flushed at once, so the choice does not depend on a later write.
    Preferences::Flush();
    CloseInDevWarningWindow();
}

// The address is the name of a setting, such as socialPage, which the browser service looks up.
void MainMenuGUI::OpenLink(const std::string& sound, const std::string& address) {
    PlayUISound(sound);
    services::Browser::Current().OpenSetting(address);
}

void MainMenuGUI::Play() {
    // Both buttons go dead first, so a second click cannot repeat the saves or start another fade.
    newGameButton->interactable = continueButton->interactable = false;
    // Clears a command left from an earlier visit, so that the map does not act on it.
    userNavigationData->command = Data::MapCommand::NO_COMMAND;
    const Ref<GameSaveManager> save = GameSaveManager::SharedInstance;
    if (save) {
        save->SaveUserMetaDataToFirestore();
        save->SaveSystemVersionDataToFirestore();
    }
    // The null test must stay on the left, as the right side reads through save.
    if (!save || save->globalLearningData->HasLearned(Data::GLOBAL_LEARNING_STATE::NEW_GAME_STARTED))
        return FadeToScene("LocationStage", true);
    // A new player starts with the first mission of the first adventure in the first location, so
    // none of these three lists may be empty.
    const Ref<Data::MissionData> first =
        save->worldData->locationList.at(0)->adventureList.at(0)->missionDataList.at(0);
    // Stored before the fade, so the mission is known whichever scene comes next.
    save->playerData->missionDataToLoad = first;
    // A mission with a comic opens the comic's scene in place of its own.
    if (first->comicName.empty()) FadeToScene(first->sceneName, true);
    else FadeToScene(first->comicName, false);
}

// Shakes the canvas directly instead of calling the menu's ShakeTheCamera, so no window sound is
// played, and adds the flash.
void MainMenuUIEvents::ScreenShake() {
    CameraShake::ShakeCanvas(0.2f, 7);
    Flash();
}

void MainMenu::OnFirstFrame() {
    FadeInIfLoadedDirectly();
    optionsForExistingSaveGame->SetActive(saveGameIsLoaded);
    optionsForNewPlayer->SetActive(!saveGameIsLoaded);
}

void MainMenu::Load(const std::string& sceneName) {
    // A scene that IsSceneGone reports as gone is not loaded, and the click has no effect.
    if (!IsSceneGone(sceneName)) engine::Scenes::Load(sceneName);
}

}  // namespace GVLEngine::Deprecated
