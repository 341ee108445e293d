/*
 * Keeps one settings window for all scenes and redraws its account part in each frame from the
 * current user, so that a sign-in or sign-out shows without any notification. The volume sliders
 * are filled from the mixer on opening and write back to it on change. The buttons pass their work
 * on to Auth, the consent layer, the review manager or a copied window.
 */
#include "game/startup/settings/SettingsUI.h"

#include "engine/audio/Audio.h"
#include "engine/core/App.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Slider.h"
#include "game/startup/audio/Mixer.h"
#include "game/startup/platform/Auth.h"
#include "game/startup/platform/ConsentSettings.h"
#include "game/startup/platform/InitializeGamingServices.h"
#include "game/startup/settings/GVLReviewManager.h"

namespace GVLEngine::Utils {

using engine::Audio;

FIELDS(SettingsUI, settingsWindowGO, soundFxSlider, musicSlider, userAuthTypeTxt, userIdTxt, userNameTxt,
       signInWithGooglePlayBtn, signInAnonimouslyBtn, logoutFromGooglePlayBtn, ugsTxt, skillAimControlSettingsWindowGO,
       versionText, closeBtn)
OPERATIONS(SettingsUI, OpenSettingsWindow, CloseSettingsWindow, OnSoundFxVolumeChange, OnMusicVolumeChange,
           SignInWithGooglePlay, SignInAnonimously, SignOutFromGooglePlay, ClickPrivacyPolicy,
           ClickChangeSkillAimControl, ClickRate)

Ref<SettingsUI> SettingsUI::SharedInstance;

namespace {

// Turns the mixer's decibels into the slider's linear value: 0 dB gives 1, and -20 dB gives 10^-1
// = 0.1.
float GainOf(float decibels) { return std::pow(10.0f, decibels / 20); }
// The inverse of GainOf: 1 gives 0 dB, and 0.5 gives about -6 dB.
float DecibelsOf(float gain) { return 20 * std::log10(gain); }

struct AccountPanel {
    std::string authType, userId, userName;  // empty ones are hidden
    bool offersSignIn = false, offersAnonymous = false, offersSignOut = false;
};

// Tells apart no Auth, no user, an anonymous user and a Google Play user. Fields not named keep
// their defaults, so their lines and buttons are hidden; an anonymous user can still sign in, but
// is not offered a sign-out.
AccountPanel CurrentAccount() {
    if (!Auth::SharedInstance) return {.authType = "You need to be authenticated. Try restart."};
    const auto user = Auth::SharedInstance->GetCurrentUser();
    if (!user) return {.authType = "You need to sign in to play.", .offersSignIn = true, .offersAnonymous = true};
    if (user->isAnonymous)
        return {.authType = "You are logged in anonymously.",
                .userId = "UserID: " + user->id,
                .userName = "User name: Anonymous user has no username.",
                .offersSignIn = true};
    return {.authType = "You are logged in with Google Play.",
            .userId = "User ID: " + user->id,
            .userName = "User name: " + user->displayName,
            .offersSignOut = true};
}

void ShowLine(Text& line, const std::string& text) {
    line.text = text;
    line.object->SetActive(!text.empty());
}

}  // namespace

void SettingsUI::OnWake() {
    // Only the instance that becomes the shared one closes its window; a duplicate from another
    // scene skips this.
    if (BecomeSharedForever(SharedInstance, this)) CloseSettingsWindow();
}

void SettingsUI::OnFrame() {
    const AccountPanel panel = CurrentAccount();
    ShowLine(*userAuthTypeTxt, panel.authType);
    ShowLine(*userIdTxt, panel.userId);
    ShowLine(*userNameTxt, panel.userName);
    signInWithGooglePlayBtn->object->SetActive(panel.offersSignIn);
    signInAnonimouslyBtn->object->SetActive(panel.offersAnonymous);
    logoutFromGooglePlayBtn->object->SetActive(panel.offersSignOut);
    // The text keeps its last value while either object is absent.
    if (Auth::SharedInstance && InitializeGamingServices::SharedInstance)
        ugsTxt->text = InitializeGamingServices::SharedInstance->informationText;
}

void SettingsUI::OpenSettingsWindow() {
    settingsWindowGO->SetActive(true);
    // Read anew on each opening, so the sliders start from the mixer's present volumes; the two
    // change handlers are then called by hand.
    soundFxSlider->SetSilently(GainOf(Audio::Current().Volume(Mixer::effects)));
    musicSlider->SetSilently(GainOf(Audio::Current().Volume(Mixer::music)));
    OnSoundFxVolumeChange();
    OnMusicVolumeChange();
    versionText->text = engine::App::Version();
}

void SettingsUI::CloseSettingsWindow() { settingsWindowGO->SetActive(false); }

void SettingsUI::OnSoundFxVolumeChange() {
    Audio::Current().SetVolume(Mixer::effects, DecibelsOf(soundFxSlider->Value()));
}

void SettingsUI::OnMusicVolumeChange() { Audio::Current().SetVolume(Mixer::music, DecibelsOf(musicSlider->Value())); }

// Needs Auth to exist, as do the two methods below; CurrentAccount offers their buttons only when
// it does.
void SettingsUI::SignInWithGooglePlay() { StartRoutine(Auth::SharedInstance->ReTrySignInWithGooglePlay()); }

void SettingsUI::SignInAnonimously() { StartRoutine(Auth::SharedInstance->TrySignInAnonymouslyCoroutine()); }

void SettingsUI::SignOutFromGooglePlay() { StartRoutine(Auth::SharedInstance->SignOutFromGooglePlay()); }

void SettingsUI::ClickPrivacyPolicy() {
    if (ConsentSettings::SharedInstance) SetActive(ConsentSettings::SharedInstance->consentLayerGO, true);
}

void SettingsUI::ClickChangeSkillAimControl() {
    // Each click makes a new copy under this object and leaves the template as it is.
    if (skillAimControlSettingsWindowGO) MakeCopy(skillAimControlSettingsWindowGO, object);
}

void SettingsUI::ClickRate() {
    const auto reviews = LocationStage::Review::GVLReviewManager::SharedInstance;
    // Forced, so that a player who has already rated can still open the window, and no offer is
    // counted.
    if (reviews) reviews->ForceToShowReviewWindow(object);
}

}  // namespace GVLEngine::Utils
