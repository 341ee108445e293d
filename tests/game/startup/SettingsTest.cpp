/*
 * Checks the settings window in the running game: the account panel, the volume sliders, the way
 * of aiming and the request for a rating. Tests open the window, tap its buttons by path and read
 * either what is shown or what comes back after a restart. Trouble is set on the local services
 * beforehand, so the same taps go through success and failure. The helpers reach windows and
 * player data through SharedInstance and Save() at each call, so they still hold after a restart
 * or a change of account.
 */
#include "engine/audio/Audio.h"
#include "engine/core/App.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/layout/RectPlace.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/startup/platform/Auth.h"
#include "game/startup/platform/InitializeGamingServices.h"
#include "game/startup/settings/GVLReviewManager.h"
#include "game/startup/settings/SettingsUI.h"
#include "services/accounts/LocalAccounts.h"
#include "services/accounts/LocalGamePlatform.h"
#include "services/phone/LocalBrowser.h"
#include "services/phone/LocalStoreReview.h"
#include "tests/kit/WebAddress.h"
#include "tests/kit/WholeGame.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace services;
using namespace GVLEngine;
using namespace GVLEngine::Utils;
using LocationStage::Review::GVLReviewManager;
using testing::ElementsAre;

namespace {

class Settings : public WholeGame {
protected:
    static SettingsUI& Window() { return *SettingsUI::SharedInstance; }
    static GVLReviewManager& Reviews() { return *GVLReviewManager::SharedInstance; }
    static auto& Player() { return Save().playerData->saveables; }
    static std::string UserId() { return Auth::SharedInstance->GetCurrentUser()->id; }

    void StartOnTheMap() {
        AcceptConsent();
        PlayUntilScene("CutScene01");
        // Makes the coming restart lead to the map; without it the player would get the first
        // cutscene again.
        Save().globalLearningData->LearnOnce(Data::GLOBAL_LEARNING_STATE::NEW_GAME_STARTED);
        Earn(100);
        RestartToTheMap();
    }
    void RestartToTheMap() {
        Restart();
        PlayUntilScene("LocationStage");
    }
    void Earn(int money) {
        Player().moneyNum = money;
        Await(Save().SavePlayerDataToFirestore());
    }
    void Open() {
        Window().OpenSettingsWindow();
        Play(0.3f);
    }
    // Waits for the title first, because the old map still counts as LocationStage until it is
    // left. Tests read the account panel right afterwards without another Open, so the window must
    // be up by then.
    void ChangeAccount(const std::string& button) {
        Tap("Actions/" + button);
        PlayUntilScene("Intro");
        PlayUntilScene("LocationStage");
    }
    // What the account panel shows: its lines, then the names of its buttons.
    static std::vector<std::string> Account() {
        ExpectScreenFits(Window().object);
        std::vector<std::string> shown;
        for (const auto& line : {Window().userAuthTypeTxt, Window().userIdTxt, Window().userNameTxt})
            if (line->object->IsActive()) shown.push_back(line->text);
        // A button counts as shown when it can be found by name, a line when its object is active;
        // the fixed order lets tests compare whole lists.
        for (const char* button : {"SignIn", "SignInAnonymously", "SignOut"})
            if (SceneObject::FindByName(button)) shown.push_back(button);
        return shown;
    }
    // Needs an open rating window: it is measured, answered, and has to be gone half a second
    // after the tap.
    void Answer(const std::string& button) {
        Play(0.8f);
        ExpectScreenFits(Reviews().instantiatedWindow);
        Tap("ReviewWindow/" + button);
        Play(0.5f);
        EXPECT_FALSE(Reviews().instantiatedWindow);
    }
};

TEST_F(Settings, SigningOutAndInAgainBringsEachUserTheirGame) {
    Local<LocalGamePlatform>().playerName = "Ana";
    StartOnTheMap();
    Local<LocalGamePlatform>().playerName = "Ana";
    Open();
    const std::vector<std::string> ana{"You are logged in with Google Play.", "User ID: " + UserId(), "User name: Ana",
                                       "SignOut"};
    EXPECT_EQ(Account(), ana);
    EXPECT_EQ(Window().versionText->text, App::Version());
    EXPECT_EQ(Window().ugsTxt->text, InitializeGamingServices::SharedInstance->informationText);

    ChangeAccount("SignOut");
    EXPECT_THAT(Account(), ElementsAre("You are logged in anonymously.", "UserID: " + UserId(),
                                       "User name: Anonymous user has no username.", "SignIn"));
    EXPECT_EQ(Player().moneyNum, 100);
    // Now the two games differ, so the 100 after the next sign-in can only be the first user's own
    // save.
    Earn(200);

    ChangeAccount("SignIn");
    EXPECT_EQ(Account(), ana);
    EXPECT_EQ(Player().moneyNum, 100);
    Tap("SettingsUI/CloseButton");
    EXPECT_FALSE(Window().settingsWindowGO->IsActive());
}

TEST_F(Settings, APlayerWhomNobodySignedInDoesItFromTheTitle) {
    // Both ways to a user fail, the platform's and the anonymous one.
    Local<LocalGamePlatform>().authentication = Local<LocalAccounts>().anonymousSignIn = {.error = "no"};
    AcceptConsent();
    Play(4);
    Tap("Settings");
    Play(0.3f);
    EXPECT_THAT(Account(), ElementsAre("You need to sign in to play.", "SignIn", "SignInAnonymously"));
    Tap("Actions/SignIn");
    Play(2);
    EXPECT_EQ(Account().front(), "You need to sign in to play.");

    Local<LocalAccounts>().anonymousSignIn = {.seconds = 1};
    Tap("Actions/SignInAnonymously");
    // Closed during the second that the sign-in takes, since the title does not go on while the
    // window is open.
    Tap("SettingsUI/CloseButton");
    PlayUntilScene("CutScene01");
    Open();
    EXPECT_EQ(Account().front(), "You are logged in anonymously.");

    // The open panel has to cope with the loss of Auth: one line, no buttons.
    Destroy(Ref<Component>(Auth::SharedInstance));
    Frames();
    EXPECT_THAT(Account(), ElementsAre("You need to be authenticated. Try restart."));
}

TEST_F(Settings, TheSlidersAreTheMixersVolumesAsGain) {
    StartAsNewPlayer();
    Time::SetScale(0);
    // 10^(-6.0206 / 20) = 0.5, the slider's middle. Opening the window has to read this volume and
    // leave it as it is.
    Audio::Current().SetVolume("SoundFX", -6.0206f);
    Open();
    EXPECT_NEAR(Window().soundFxSlider->Value(), 0.5, 1e-4);
    EXPECT_NEAR(Audio::Current().Volume("SoundFX"), -6.0206, 1e-3);

    for (const auto& [slider, volume] :
         {std::pair{Window().soundFxSlider, "SoundFX"}, {Window().musicSlider, "MusicMaster"}}) {
        // Corners 0 and 2 are opposite, so their mean is the middle: 0.5, or -6.02 dB. Corner 0 is
        // the low end, where the gain has to be exactly 0.
        const auto corners = slider->Place()->ScreenCorners();
        Pointer::Press((corners[0] + corners[2]) / 2);
        Frames();
        EXPECT_NEAR(Audio::Current().Volume(volume), -6.0206, 0.1);
        Pointer::Move(corners[0]);
        Pointer::Release(corners[0]);
        Frames(2);
        // Opened again to show that a gain of 0 in the mixer comes back as 0 on the slider.
        Open();
        EXPECT_EQ(Audio::Current().Gain(volume), 0);
        EXPECT_EQ(slider->Value(), 0);
    }

    Tap("SettingsUI/Privacy");
    Play(0.3f);
    Tap("ConsentSettings/Withdraw");
}

TEST_F(Settings, TheWayOfAimingIsChosenInItsOwnWindowAndKept) {
    using enum Data::SKILL_AIM_CONTROL;
    StartOnTheMap();
    for (const auto& [option, choice] : {std::pair("Slingshot", SLINGSHOT), {"DragToAim", DRAG_TO_AIM}}) {
        Open();
        Tap("SettingsUI/AimControl");
        Play(0.3f);
        Tap(std::string("AimControlWindow/") + option);
        ExpectScreenFits(SceneObject::FindByName("AimControlWindow"));
        Tap("AimControlWindow/Continue");
        EXPECT_FALSE(SceneObject::FindByName("AimControlWindow"));
        // Only a choice that was saved outlives this.
        RestartToTheMap();
        EXPECT_EQ(Player().skillAimControl, choice);
    }
    Open();
    Tap("SettingsUI/AimControl");
    Play(0.3f);
    EXPECT_TRUE(SceneObject::FindByName("DragToAim")->FindChild("Mark")->IsActive()) << "the present choice";
}

TEST_F(Settings, TheStoryAsksForARatingUntilOneIsGiven) {
    const WebAddress store("storePage", "https://example.org/store");
    StartOnTheMap();
    const auto offer = [] { Reviews().TryShowReviewWindow(Window().object); };
    offer();
    const Ref<SceneObject> replaced = Reviews().instantiatedWindow;
    // The second offer replaces the open window and still counts, hence the counter of 2 below.
    offer();
    EXPECT_FALSE(replaced);
    Answer("No");
    RestartToTheMap();
    EXPECT_EQ(Player().reviewWindowCounter, 2);

    // The rating fails first in the request, then in the launch, and neither may count as given.
    for (Trouble LocalStoreReview::*step : {&LocalStoreReview::request, &LocalStoreReview::launch}) {
        Local<LocalStoreReview>().*step = {.error = "no store"};
        offer();
        Answer("Yes");
        Local<LocalStoreReview>().*step = {};
    }
    EXPECT_FALSE(Player().isReviewGiven);
    offer();
    Answer("Yes");
    RestartToTheMap();
    EXPECT_TRUE(Player().isReviewGiven);
    offer();
    EXPECT_FALSE(Reviews().instantiatedWindow);

    Open();
    Tap("SettingsUI/Rate");
    Answer("Yes");
    // Two offers at first, two that failed and one that went through make 5; the refused offer and
    // the Rate button add nothing.
    EXPECT_EQ(Player().reviewWindowCounter, 5);
    EXPECT_THAT(Local<LocalBrowser>().Opened(), ElementsAre("https://example.org/store"));
}

TEST_F(Settings, NobodyCanRateTheGameWithoutAStorePage) {
    const WebAddress none("storePage", "");
    Frames(2);
    Open();
    ExpectScreenFits(Window().object);
    EXPECT_FALSE(SceneObject::FindByName("Rate"));
}

}  // namespace
