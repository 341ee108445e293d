#pragma once
#include "game/Common.h"

namespace engine {
class Slider;
}

namespace GVLEngine::Utils {

// The settings window, the same one in every scene: volumes, the account, and the ways to three other windows.
class SettingsUI : public Component {
public:
    static Ref<SettingsUI> SharedInstance;

    Ref<SceneObject> settingsWindowGO;
    Ref<engine::Slider> soundFxSlider, musicSlider;  // linear gain; the mixer has decibels
    Ref<Text> userAuthTypeTxt, userIdTxt, userNameTxt;
    Ref<Button> signInWithGooglePlayBtn, signInAnonimouslyBtn, logoutFromGooglePlayBtn;
    Ref<Text> ugsTxt;  // the state of the gaming services
    Ref<SceneObject> skillAimControlSettingsWindowGO;  // a template
    Ref<Text> versionText;
    Ref<Button> closeBtn;

    void OnWake() override;
    void OnFrame() override;

    void OpenSettingsWindow();
    void CloseSettingsWindow();
    void OnSoundFxVolumeChange();
    void OnMusicVolumeChange();
    void SignInWithGooglePlay();
    void SignInAnonimously();
    void SignOutFromGooglePlay();
    void ClickPrivacyPolicy();
    void ClickChangeSkillAimControl();
    void ClickRate();
    DESCRIBED
};

}  // namespace GVLEngine::Utils
