/*
 * Declares the main menu, the component that forwards clip calls to it, and the menu of the test
 * levels. The main menu is reached through its shared instance and splits its methods into those
 * started by clips and those started by buttons. Most of the short ones just switch an object on
 * or off; the steps that depend on the save or on stored preferences are in the source file.
 */
#pragma once
#include "engine/core/SceneObject.h"
#include "game/Common.h"

namespace GVLEngine::Data {
struct UserNavigationData;
}

namespace GVLEngine::Deprecated {

// The earlier main menu: its logo at once, and its interface when the save is there.
class MainMenuGUI : public Component {
public:
    // Set in OnWake. MainMenuUIEvents uses it without a check, so no clip may fire before the menu
    // has woken.
    static Ref<MainMenuGUI> SharedInstance;
    // Players' stored choices hang on this key; with another one the warning would come back for
    // them.
    static constexpr const char* DontShowInDevWarningKey = "DontShowInDevWarning";

    Ref<Data::UserNavigationData> userNavigationData;
    Ref<SceneObject> logoGO, uiGO, flashGO, creditsUI, settingsGO, newsWindowGO, externalWaiterUIGO;
    Ref<SceneObject> noSaveFileUI, haveSavefileUI;
    Ref<Button> newGameButton, continueButton;
    Ref<Text> versionText;
    Ref<Sound> music;
    // The warning window is an object that is switched on and later destroyed, while the update
    // window is copied from its prefab below windowTransform.
    Ref<SceneObject> windowTransform, inDevWarningWindowGO, newUpdateWindowPrefab;

    // The copy made last, kept so that the next one can replace it.
    Ref<SceneObject> newUpdateWindowGO;
    // Mirrors the stored preference, and is read again by TryShowInDevWarningWindow.
    bool dontShowInDevWarning = false;

    void OnWake() override;
    void OnFirstFrame() override;

    // ---- for clips
    void StartLoadingExternals();
    void LogoIn() { logoGO->SetActive(true); }
    void Flash() { flashGO->SetActive(true); }
    void ShakeTheCamera();
    void ShowUI();
    void ShowNewUpdateWindow();
    void DrawMenu();
    void ShowExternalWaiterUI() { SetActive(externalWaiterUIGO, true); }
    void HideExternalWaiterUI() { SetActive(externalWaiterUIGO, false); }
    void TryShowInDevWarningWindow();

    // ---- for buttons
    void CloseInDevWarningWindow() { Destroy(inDevWarningWindowGO); }
    void ClickDontShowInDevWarning();
    void ShowNewsWindow() { newsWindowGO->SetActive(true); }
    void CloseNews() { newsWindowGO->SetActive(false); }
    void Credits() { creditsUI->SetActive(true); }
    void CloseCredits() { creditsUI->SetActive(false); }
    void ClickFacebook() { OpenLink("Click3", "socialPage"); }
    void ClickInsta() { OpenLink("Click2", "photoPage"); }
    void ClickTwitter() { OpenLink("Click1", "messagePage"); }
    void ClickDiscord() { OpenLink("Click4", "chatInvite"); }
    // The number becomes part of the setting's name: 2 opens announcement2.
    void ClickNews(int number) { OpenLink("Click3", "announcement" + std::to_string(number)); }
    void Play();
    DESCRIBED

private:
    static void OpenLink(const std::string& sound, const std::string& address);
};

// For the clips of objects below the menu.
class MainMenuUIEvents : public Component {
public:
    void StartLoadingExternals() { MainMenuGUI::SharedInstance->StartLoadingExternals(); }
    void LogoIn() { MainMenuGUI::SharedInstance->LogoIn(); }
    void ShowUI() { MainMenuGUI::SharedInstance->ShowUI(); }
    void Flash() { MainMenuGUI::SharedInstance->Flash(); }
    void ScreenShake();
    DESCRIBED
};

// The menu of the test levels.
class MainMenu : public Component {
public:
    // A plain field, not asked of the save manager; it decides which of the two option groups is
    // shown.
    bool saveGameIsLoaded = true;
    Ref<SceneObject> optionsForNewPlayer, optionsForExistingSaveGame;

    void OnFirstFrame() override;

    // The button numbers do not follow the levels: this one opens level 2, and the next two open
    // levels 1 and 3.
    void OnPressStartBtn() { Load("TestLevel2"); }
    void OnPressStartBtn1() { Load("TestLevel1"); }
    void OnPressStartBtn2() { Load("TestLevel3"); }
    DESCRIBED

private:
    static void Load(const std::string& sceneName);
};

}  // namespace GVLEngine::Deprecated
