/*
 * Runs the game from its first scene to the cutscene or the map, under good conditions and bad:
 * new and returning players, failed sign-ins, outages, another published version and changes of
 * account. A test sets errors, cancellations or delays on the local services, plays until a scene
 * or a status appears, then reads the overlay, the user and the money. Money tells games apart:
 * two accounts get different amounts, so the number shows whose save was loaded. A restart begins
 * from what was stored, so an amount that has to survive one goes through Earn, which waits for
 * the save.
 */
#include "engine/core/App.h"
#include "engine/core/Preferences.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/UserNavigationData.h"
#include "game/save/account/DeveloperModeLayer.h"
#include "game/startup/platform/Auth.h"
#include "game/startup/platform/ConsentSettings.h"
#include "game/startup/platform/InitializeGamingServices.h"
#include "game/startup/platform/InternetConnectionChecker.h"
#include "game/startup/platform/InternetErrorUI.h"
#include "game/startup/scenes/IntroControl.h"
#include "services/accounts/LocalAccounts.h"
#include "services/accounts/LocalGamePlatform.h"
#include "services/cloud/LocalAnalytics.h"
#include "services/cloud/LocalGamingServices.h"
#include "services/documents/LocalDocumentStore.h"
#include "services/phone/LocalBrowser.h"
#include "services/phone/LocalReachability.h"
#include "tests/kit/WebAddress.h"
#include "tests/kit/WholeGame.h"

#include <gmock/gmock.h>

#include <filesystem>

using namespace engine;
using namespace services;
using namespace GVLEngine;
using namespace GVLEngine::Utils;
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

namespace {

// The accessors go through SharedInstance or Current() at each call instead of keeping a
// reference, so they still hold after a restart has replaced the objects. What they return should
// not be kept across one either.
class Start : public WholeGame {
protected:
    static ExternalLoader& Overlay() { return *ExternalLoader::SharedInstance; }
    static ExternalLoaderUI& Panel() { return *Overlay().standardUI; }
    static Auth& Account() { return *Auth::SharedInstance; }
    // The cast is unchecked and holds only while the current store is the local one.
    static LocalDocumentStore& Store() { return static_cast<LocalDocumentStore&>(DocumentStore::Current()); }
    static int& Money() { return Save().playerData->saveables.moneyNum; }
    // The phone's connection and the store are two switches, and this turns both. Tests that flip
    // just one get another case: a load that fails although the phone is online, or a lost
    // connection while saves still go through.
    static void SetOnline(bool on) {
        Local<LocalReachability>().reachable = on;
        Store().SetReachable(on);
    }
    static std::string ShownText() {
        return Panel().loaderStatusText->object->IsActive() ? Panel().loaderStatusText->text : "";
    }

    // What the overlay says until the scene is up, as "text bar"; `began` has the time of each.
    std::map<std::string, float> began;
    // A status that stays for many frames is listed once; one that returns after another is listed
    // again and overwrites its time in `began`. While the overlay is missing or has no text the
    // answer is false, so the scene counts as reached only once there is a status.
    std::vector<std::string> StepsUntil(const std::string& scene) {
        std::vector<std::string> steps;
        const auto note = [&] {
            if (!ExternalLoader::SharedInstance || Overlay().statusText.empty()) return false;
            const std::string step = fmt::format("{} {}", Overlay().statusText, Overlay().statusValue);
            if (steps.empty() || steps.back() != step) steps.push_back(step), began[step] = Time::SinceStart();
            return Scenes::CurrentName() == scene;
        };
        PlayUntil(note, scene);
        return steps;
    }
    void PlayUntilFailure() {
        PlayUntil([] { return Overlay().status == ExternalSystemStatus::FAILED; }, "a failure");
        // Time for anything that would still move the game on, so that the checks see where it
        // really stops.
        Play(5);
    }
    // As the end of the first mission leaves the player.
    void WinFirstMission(int money) {
        AcceptConsent();
        PlayUntilScene("CutScene01");
        // This makes the next restart lead to the map; without it the cutscene would come again.
        Save().globalLearningData->LearnOnce(Data::GLOBAL_LEARNING_STATE::NEW_GAME_STARTED);
        Earn(money);
    }
    void Earn(int money) {
        Money() = money;
        Await(Save().SavePlayerDataToFirestore());
    }
    // Waits for the end of the routine, whether it succeeded or not. The caller then goes on with
    // ReturnToTheMap or, after a failure, reads ShownText.
    void ChangeAccount(Routine (Auth::*change)()) {
        const RoutineHandle changing = Account().StartRoutine((Account().*change)());
        PlayUntil([&] { return !changing.IsRunning(); }, "the change of account has ended");
    }
    // The title has to come first: the map that is about to be left has the same name as the one
    // waited for, and would be taken for it at once.
    void ReturnToTheMap() {
        PlayUntilScene("Intro");
        PlayUntilScene("LocationStage");
    }
};

TEST_F(Start, ANewPlayerGoesFromTheConsentIntoTheFirstMission) {
    Frames(2);
    EXPECT_THAT(Local<LocalAnalytics>().Events(), ElementsAre("Consent_started"));
    ExpectScreenFits();
    Tap("ConsentSettings/Accept");
    EXPECT_TRUE(std::filesystem::exists(App::UserFolder() + "/preferences.json")) << "the phone may end the game";

    // The list is exact, so an extra, missing or swapped step fails here. The number behind a text
    // is the overlay's statusValue at that moment.
    EXPECT_THAT(StepsUntil("CutScene01"),
                ElementsAre("Connecting to database... 0", "Connected to database...ok! 0.1",
                            "Logging in to Google Play Games... 0.1", "Logging in to Google Play Games...done! 0.1",
                            "Authenticating with database... 0.1", "You are fully authenticated. 0.3",
                            "Everything is okay! 1"));
    // The sign-in starts a quarter of a second after the connection; 0.03 s is left for the length
    // of the frames.
    EXPECT_NEAR(began["Logging in to Google Play Games... 0.1"] - began["Connected to database...ok! 0.1"], 0.25, 0.03);
    EXPECT_THAT(Local<LocalAnalytics>().Events(),
                ElementsAre("Consent_started", "Service_init_started", "Service_init_okay"));
    EXPECT_EQ(Local<LocalGamingServices>().Environment(), "production");
    EXPECT_EQ(Account().currentLoginProvider, SIGN_IN_PROVIDER::GOOGLE_PLAY);
    EXPECT_TRUE(Await(Store().Get(Account().usersRef.Document(Account().GetCurrentUser()->id))).exists);
    EXPECT_FALSE(Panel().object->IsActive());
    EXPECT_EQ(Save().playerData->missionDataToLoad->title, "Day One");

    const auto hasLeft = [] { return Scenes::CurrentName() != "CutScene01"; };
    PlayUntil(hasLeft, "the cutscene has ended");
    EXPECT_EQ(Scenes::CurrentName(), Save().playerData->missionDataToLoad->sceneName);
    Play(3);
}

TEST_F(Start, AReturningPlayerReachesTheMapWithEverythingLoaded) {
    WinFirstMission(321);
    Restart();
    Frames(2);
    EXPECT_FALSE(ConsentSettings::SharedInstance->consentLayerGO->IsActive());
    // A leftover from before the load. The start has to reset it, which the check for NO_COMMAND
    // below shows.
    DataManager::SharedInstance->UserNavigationData()->command = Data::MapCommand::SHOW_REVIEW_WINDOW;

    const auto steps = StepsUntil("LocationStage");
    EXPECT_THAT(steps, testing::IsSupersetOf({"Syncing User... 0.03", "Checking version... 0.05",
                                              "Loading Grimvale News... 1", "Everything is okay! 1"}));
    // Whoever is still signed in is not sent through the platform's sign-in again.
    EXPECT_THAT(steps, Not(Contains("Logging in to Google Play Games... 0.1")));
    EXPECT_EQ(Money(), 321);
    EXPECT_EQ(DataManager::SharedInstance->MissionResultData()->moneyBeforeMission, 321);
    EXPECT_EQ(DataManager::SharedInstance->UserNavigationData()->command, Data::MapCommand::NO_COMMAND);
    EXPECT_FALSE(Save().tasksData->tasksOfToday->empty());

    // A save shows its icon and nothing else, and then the overlay goes.
    const Task<bool> saving = Save().SavePlayerDataToFirestore();
    Frames();
    EXPECT_TRUE(Panel().autoSaveIconGO->IsActive());
    EXPECT_EQ(ShownText(), "");
    Await(saving);
    Frames();
    EXPECT_FALSE(Panel().object->IsActive());
}

TEST_F(Start, WhoQuitsBeforeTheFirstWinBeginsWithTheCutsceneAgain) {
    StartAsNewPlayer();
    Earn(7);
    Restart();
    // The player was never marked as having started a game, so the cutscene comes again, but the
    // saved 7 is loaded all the same.
    PlayUntilScene("CutScene01");
    EXPECT_EQ(Money(), 7);
}

TEST_F(Start, TheConsentLayerStaysUntilItIsAccepted) {
    // The services fail after 1 s. At 0.9 s the game still waits for them in Boot; later it goes
    // on to the title without them and stops there for the consent.
    Local<LocalGamingServices>().start = {.seconds = 1, .error = "out of order"};
    Play(0.9f);
    EXPECT_EQ(Scenes::CurrentName(), "Boot");
    Play(20);
    EXPECT_EQ(Scenes::CurrentName(), "Intro");
    EXPECT_THAT(InitializeGamingServices::SharedInstance->informationText, testing::EndsWith("error: out of order."));
    // The failure of the services is not reported, since nobody has accepted yet.
    EXPECT_THAT(Local<LocalAnalytics>().Events(), ElementsAre("Consent_started"));
    Tap("ConsentSettings/Details");
    ExpectScreenFits();
    Tap("ConsentSettings/Back");
    Tap("ConsentSettings/Accept");

    const Ref<SceneObject> layer = ConsentSettings::SharedInstance->consentLayerGO;
    // Shown again after the consent, the layer can be closed. Withdrawing takes the close button
    // away, so accepting is the way out again, also after a restart.
    layer->SetActive(true);
    Frames();
    ExpectScreenFits();
    EXPECT_TRUE(SceneObject::FindByName("CloseButton"));
    Tap("ConsentSettings/Withdraw");
    EXPECT_FALSE(SceneObject::FindByName("CloseButton"));
    Restart();
    Frames(2);
    EXPECT_TRUE(ConsentSettings::SharedInstance->consentLayerGO->IsActive());
}

TEST_F(Start, AFailedPlatformSignInFallsBackToAnAnonymousUser) {
    // The three places where the platform's sign-in can break: its own authentication, a code
    // sign-in that is cancelled and one that ends in an error. Each has its own text, and each has
    // to end with an anonymous user in the cutscene.
    const struct {
        std::function<void()> trouble;
        const char* text;
    } cases[] = {
        {[] { Local<LocalGamePlatform>().authentication = {.cancelled = true}; },
         "Failed to sign in to Google Play Games. 0.1"},
        {[] { Local<LocalAccounts>().codeSignIn = {.cancelled = true}; },
         "Sign in to Google Play Games is canceled. 0.1"},
        {[] { Local<LocalAccounts>().codeSignIn = {.error = "bad code"}; },
         "Sign in to Google Play Games is faulted: bad code 0.1"},
    };
    // Gives the consent without the layer, so that no round needs a tap.
    Preferences::Set("PrivacyPolicyAccepted", 1);
    for (const auto& [trouble, text] : cases) {
        trouble();
        EXPECT_THAT(StepsUntil("CutScene01"), Contains(text));
        EXPECT_TRUE(Account().GetCurrentUser()->isAnonymous) << text;
        // Otherwise the next round would find this user still signed in and would not try the
        // platform at all.
        Accounts::Current().Instance("AnonymousInstance").SignOut();
        Restart();
    }
}

TEST_F(Start, WithoutAnyUserTheTitleWaitsForASignIn) {
    // One error for both, so that the anonymous sign-in cannot step in for the platform's.
    Local<LocalGamePlatform>().authentication = Local<LocalAccounts>().anonymousSignIn = {.error = "no"};
    AcceptConsent();
    PlayUntilFailure();
    EXPECT_EQ(Scenes::CurrentName(), "Intro");
    EXPECT_THAT(ShownText(), testing::StartsWith("Failed to sign in."));
    EXPECT_TRUE(IntroControl::SharedInstance->settingsGO->IsActive());
    EXPECT_EQ(IntroControl::SharedInstance->operation.Progress(), 0);
    ExpectScreenFits();

    // The platform still refuses; the way on is the anonymous user alone.
    Local<LocalAccounts>().anonymousSignIn = {};
    ChangeAccount(&Auth::TrySignInAnonymouslyCoroutine);
    PlayUntilScene("CutScene01");
}

TEST_F(Start, TheFilmWaitsForWhoIsInTheSettings) {
    AcceptConsent();
    // A reference to SharedInstance itself, not a copy: the title does not exist yet, and the
    // condition has to see it appear.
    const auto& title = IntroControl::SharedInstance;
    PlayUntil([&] { return title && title->settingsGO->IsActive(); }, "the gear is shown");
    Tap("Screen/Settings");
    // Far longer than the title needs to go on by itself. The same wait after signing out shows
    // that the new title respects the open window too, and the film starts once it is closed.
    Play(10);
    EXPECT_EQ(Scenes::CurrentName(), "Intro");
    Tap("SettingsUI/SignOut");  // to another title
    Play(10);
    EXPECT_EQ(Scenes::CurrentName(), "Intro");
    Tap("SettingsUI/Window/CloseButton");
    PlayUntilScene("CutScene01");
}

TEST_F(Start, MissingDependenciesEndTheRunUntilAnotherIsAskedFor) {
    Local<LocalAccounts>().dependencies = DependencyStatus::UpdateRequired;
    AcceptConsent();
    PlayUntilFailure();
    EXPECT_EQ(ShownText(), "One or more required services needs to be updated.");
    EXPECT_FALSE(Panel().loader->IsActive());
    // The run ended before any sign-in was tried.
    EXPECT_EQ(Account().currentLoginProvider, SIGN_IN_PROVIDER::UNDEFINED);

    Local<LocalAccounts>().dependencies = DependencyStatus::Available;
    // Mending the cause does not start anything: the failed run is taken off the screen and a new
    // one is asked for.
    Overlay().Hide();
    Overlay().ResyncRequest();
    PlayUntilScene("CutScene01");
}

TEST_F(Start, DevelopersPlayAsTheTestUserInTheTestDatabase) {
    AcceptConsent();
    // Both flags have to be set before the run gets to the sign-in. No account is used then, and
    // the game is kept in the document "developer" of test_users.
    DeveloperModeLayer::SharedInstance->developerMode = DeveloperModeLayer::SharedInstance->testDbMode = true;
    EXPECT_THAT(StepsUntil("CutScene01"), Contains("Firebase switched into developer mode! 0.3"));
    EXPECT_FALSE(Account().GetCurrentUser());
    const auto developer = DeveloperModeLayer::SharedInstance;
    EXPECT_TRUE(developer->developerConsoleGO->IsActive());
    developer->hideDevModeDisplay = true;
    Frames();
    EXPECT_FALSE(developer->developerConsoleGO->IsActive());
    EXPECT_TRUE(Await(Store().Get(CollectionPath("test_users").Document("developer"))).exists);
}

TEST_F(Start, ALentPanelShowsTheStatusInsteadOfTheStandardOne) {
    Frames();
    const auto lent = MakeCopy(Overlay().standardUI);
    // The run goes through several scenes while the panel is lent, and without this the copy would
    // go with the scene that it was made in.
    lent->object->KeepAcrossScenes();
    Overlay().LinkCustomUI(lent);
    Frames(6);
    EXPECT_EQ(lent->loaderStatusText->text, "Connecting to database...");
    EXPECT_FALSE(Panel().object->IsActive());
    Overlay().UnlinkCustomUI();
    // The standard panel takes over the status that the lent one was showing, without waiting for
    // a new one.
    Overlay().ShowLoaderBar();
    Frames();
    EXPECT_EQ(ShownText(), "Connecting to database...");
}

TEST_F(Start, OfflineTheGameWaitsForTheConnection) {
    SetOnline(false);
    AcceptConsent();
    Play(5);
    EXPECT_TRUE(Panel().internetErrorGO->IsActive());
    ExpectScreenFits();
    EXPECT_EQ(Overlay().statusText, "");
    EXPECT_EQ(InternetConnectionChecker::SharedInstance->lastStatus, ExternalSystemStatus::ON_SYNCRONIZING);
    SetOnline(true);
    // Exactly once: the wait for the connection must not leave a second run beside the first.
    EXPECT_THAT(StepsUntil("CutScene01"), Contains("Connected to database...ok! 0.1").Times(1));
    EXPECT_FALSE(Panel().object->IsActive());
}

TEST_F(Start, AnOutageInTheCutsceneLeadsBackToTheTitleButOneInAMissionDoesNot) {
    AcceptConsent();
    PlayUntilScene("CutScene01");
    Money() = 12;  // not saved: the game in play is not loaded again
    Play(1.5f);
    // In the cutscene an outage shows the error at once, and the return of the connection leads
    // through the title into the cutscene again.
    SetOnline(false);
    Frames(3);
    EXPECT_TRUE(Panel().internetErrorGO->IsActive());
    SetOnline(true);
    PlayUntilScene("Intro");
    PlayUntilScene("CutScene01");
    EXPECT_EQ(Money(), 12);
    EXPECT_FALSE(Panel().object->IsActive());

    const std::string mission = Save().playerData->missionDataToLoad->sceneName;
    PlayUntilScene(mission);
    // Cleared because of the outage in the cutscene, so that the check below can only be met by
    // the one in the mission.
    InternetConnectionChecker::SharedInstance->thereWasAnInternetError = false;
    // During a mission the outage is just noted: no panel, no change of scene, but
    // thereWasAnInternetError is set for later.
    Local<LocalReachability>().reachable = false;
    Frames(3);
    EXPECT_FALSE(Panel().internetErrorGO->IsActive());
    Local<LocalReachability>().reachable = true;
    Play(1);
    EXPECT_EQ(Scenes::CurrentName(), mission);
    EXPECT_TRUE(InternetConnectionChecker::SharedInstance->thereWasAnInternetError);

    InternetErrorUI::SharedInstance->ShowInternetErrorWarning();
    Play(0.3f);
    ExpectScreenFits(InternetErrorUI::SharedInstance->object);
    Tap("Warning/Okay");
    Play(0.3f);
    EXPECT_FALSE(InternetErrorUI::SharedInstance->internetWarningUI->IsActive());
}

// Each moment meets the run in another wait: sign-in, preparation, load, closing clip.
TEST_F(Start, AShortOutageAtAnyMomentOfTheStartLosesNothing) {
    WinFirstMission(321);
    Log::ExpectError("the document store can't be reached");
    // Thirteen starts, cut off at frames 5, 18, 31 and so on up to 161. The outage lasts two
    // frames, and the saved 321 has to be there after each of them.
    for (int frames = 5; frames < 170; frames += 13) {
        SCOPED_TRACE(frames);
        Restart();
        Frames(frames);
        SetOnline(false);
        Frames(2);
        SetOnline(true);
        Play(0.5f);
        PlayUntilScene("LocationStage");
        EXPECT_EQ(Money(), 321);
        EXPECT_FALSE(Panel().object->IsActive());
        // A save that still goes through shows that the outage left nothing stuck.
        EXPECT_TRUE(Await(Save().SavePlayerDataToFirestore()));
    }
}

TEST_F(Start, AFailedLoadIsShownAndRunsAgainAtTheNextConnection) {
    WinFirstMission(321);
    Restart();
    Frames();
    PlayUntil([] { return Overlay().statusText == "Loading Team..."; }, "the load is under way");
    Log::ExpectError("could not be loaded");
    // Only the store fails. The phone stays online, so the load itself runs into the error instead
    // of being held back by the connection check.
    Store().SetReachable(false);
    PlayUntilFailure();
    EXPECT_THAT(ShownText(), testing::StartsWith("The game could not be loaded: the document store"));
    EXPECT_EQ(Scenes::CurrentName(), "Intro");
    // The phone's connection has to go and come back, because its return is what starts the load
    // again; the store's recovery alone would not be noticed.
    SetOnline(false);
    Frames(2);
    SetOnline(true);
    PlayUntilScene("LocationStage");
    EXPECT_EQ(Money(), 321);
}

TEST_F(Start, AnotherPublishedVersionStopsAReturningPlayerOnly) {
    const WebAddress store("storePage", "https://example.org/store");
    const auto publish = [] {
        const Value::Map versions{{"latestVersion", "99.0"}};
        Store().Publish(Value::Map{{"latestVersion", Value::Map{{"latestVersion2", versions}}}});
    };
    // The first publication meets a new player, who has to reach the cutscene in spite of it. The
    // second one, after the restart, meets the returning player, who is stopped at the title.
    publish();
    WinFirstMission(321);
    Restart();
    publish();
    Play(8);
    ExpectScreenFits();
    EXPECT_FALSE(Panel().loader->IsActive());
    Tap("NewUpdateWindow/Update");
    EXPECT_THAT(Local<LocalBrowser>().Opened(), ElementsAre("https://example.org/store"));
    // Closing the window is no way in: 8 s later the save is still not loaded.
    Tap("NewUpdateWindow/CloseButton");
    Play(8);
    EXPECT_FALSE(IntroControl::SharedInstance->newUpdateWindowGO);
    EXPECT_FALSE(Save().isSaveGameLoaded);
}

TEST_F(Start, AnAccountWithoutASaveTakesOverTheGameAndOneWithASaveLoadsItsOwn) {
    WinFirstMission(100);
    // The user who is left keeps a save of 100. The anonymous user has none yet and takes the game
    // over, then earns 200, so that from here on the amount names the account.
    ChangeAccount(&Auth::SignOutFromGooglePlay);
    ReturnToTheMap();
    EXPECT_TRUE(Account().GetCurrentUser()->isAnonymous);
    EXPECT_EQ(Money(), 100);
    Earn(200);

    Restart();
    PlayUntilScene("LocationStage");
    EXPECT_EQ(Money(), 200);
    // A change of account has to get through while the game is paused.
    Time::SetScale(0);
    ChangeAccount(&Auth::ReTrySignInWithGooglePlay);
    ReturnToTheMap();
    EXPECT_EQ(Money(), 100);
    ChangeAccount(&Auth::SignOutFromGooglePlay);
    ReturnToTheMap();
    EXPECT_EQ(Money(), 200);
}

TEST_F(Start, WhenTheGameCannotBeHandedOverTheUserStaysSignedIn) {
    Preferences::Set("PrivacyPolicyAccepted", 1);
    // The first round starts with a cancelled authentication and so as an anonymous user, who then
    // tries to sign in. The second starts as a platform user, who tries to sign out. In both the
    // store is cut off before the change, so the game cannot be handed over.
    for (const bool isAnonymous : {true, false}) {
        SCOPED_TRACE(isAnonymous);
        Local<LocalGamePlatform>().authentication = {.cancelled = isAnonymous};
        PlayUntilScene("CutScene01");
        const std::string user = Account().GetCurrentUser()->id;
        Local<LocalGamePlatform>().authentication = {};
        Log::ExpectError("could not be handed over");
        Store().SetReachable(false);
        ChangeAccount(isAnonymous ? &Auth::ReTrySignInWithGooglePlay : &Auth::SignOutFromGooglePlay);
        EXPECT_THAT(ShownText(), testing::StartsWith(isAnonymous ? "Failed to sign in." : "Failed to sign out."));
        Store().SetReachable(true);
        // Saving still works for the user who stayed, and the restart shows that the same user
        // owns the 55.
        Earn(55);

        Restart();
        PlayUntilScene("CutScene01");
        EXPECT_EQ(Account().GetCurrentUser()->id, user);
        EXPECT_EQ(Money(), 55);
        // Leaves no anonymous user behind, or the second round would begin with that one.
        Accounts::Current().Instance("AnonymousInstance").SignOut();
        Restart();
    }
}

TEST_F(Start, WhoCannotBeSignedInOrOutIsToldAndPlaysOn) {
    WinFirstMission(100);
    ChangeAccount(&Auth::SignOutFromGooglePlay);
    ReturnToTheMap();
    // The refusal comes before anything has changed, so the player stays on the map and just reads
    // the message.
    Local<LocalGamePlatform>().authentication = {.cancelled = true};
    ChangeAccount(&Auth::ReTrySignInWithGooglePlay);
    Play(1);
    EXPECT_EQ(ShownText(), "Failed to sign in to Google Play Games.");
    EXPECT_EQ(Scenes::CurrentName(), "LocationStage");
    Local<LocalGamePlatform>().authentication = {};
    ChangeAccount(&Auth::ReTrySignInWithGooglePlay);
    ReturnToTheMap();
    std::filesystem::create_directory(App::UserFolder() + "/accounts.json.new");  // so that nothing can be written
    Log::ExpectError("Sign-out failed");
    ChangeAccount(&Auth::SignOutFromGooglePlay);
    Frames(2);
    EXPECT_THAT(ShownText(), testing::StartsWith("Failed to sign out."));
    Earn(55);
    // The failed sign-out must not have left half a change behind: the same platform user comes
    // back with the newest save.
    Restart();
    PlayUntilScene("LocationStage");
    EXPECT_FALSE(Account().GetCurrentUser()->isAnonymous);
    EXPECT_EQ(Money(), 55);
}

TEST_F(Start, WhatIsSavedDuringAChangeOfAccountStaysWithTheAccountThatIsLeft) {
    WinFirstMission(100);
    ChangeAccount(&Auth::SignOutFromGooglePlay);
    ReturnToTheMap();

    // Each frame of the change meets a queue of saves.
    for (int frames = 0; frames < 8; ++frames) {
        SCOPED_TRACE(frames);
        ChangeAccount(&Auth::ReTrySignInWithGooglePlay);
        ReturnToTheMap();
        const RoutineHandle changing = Account().StartRoutine(Account().SignOutFromGooglePlay());
        Frames(frames);
        if (!changing.IsRunning()) break;
        // Three saves that nobody waits for stand in the queue before the one that is awaited, and
        // that one has to succeed although the account is being left.
        for (int save = 0; save < 3; ++save) Save().SaveTeamDataToFirestore();
        EXPECT_TRUE(Await(Save().SavePlayerDataToFirestore()));
        ReturnToTheMap();
    }
}

TEST_F(Start, AnAccountIsNotLeftWhileSomeOfItsProgressCannotBeStored) {
    WinFirstMission(100);
    ChangeAccount(&Auth::SignOutFromGooglePlay);
    ReturnToTheMap();
    Log::ExpectError("Firestore failed");
    Store().SetReachable(false);
    // This save fails, so the 200 exist only in the running game.
    Earn(200);

    // The store is reachable only right after a save has failed: just long enough to read the other account.
    const RoutineHandle changing = Account().StartRoutine(Account().ReTrySignInWithGooglePlay());
    // The frames are driven by hand, because the store has to be switched anew before each one.
    while (changing.IsRunning()) {
        Store().SetReachable(Save().isSavingProcessAlreadyRunning);
        Frames();
    }
    Store().SetReachable(true);
    Restart();
    PlayUntilScene("LocationStage");
    // The platform user's save holds 100. Finding 200 shows that the guest's game was not given up
    // for it.
    EXPECT_EQ(Money(), 200);
}

TEST_F(Start, WhoQuitsBetweenSignInAndHandOverFindsTheGameAgain) {
    // Makes the start end with an anonymous user, whose game of 100 is the one to be handed over.
    Local<LocalGamePlatform>().authentication = {.cancelled = true};
    WinFirstMission(100);
    Local<LocalGamePlatform>().authentication = {};
    // Walks through the sign-in by hand up to the signed-in account and leaves out the hand-over;
    // the restart is the player quitting in between. The server code has to be fetched before it
    // can be used.
    ASSERT_TRUE(Await(GamePlatform::Current().Authenticate()));
    Await(Accounts::Current().Instance().SignInWithServerCode(Await(GamePlatform::Current().RequestServerCode())));

    Restart();
    PlayUntil([] { return SaveGame::GameSaveManager::SharedInstance && Save().isSaveGameLoaded; }, "a game is there");
    ASSERT_EQ(Money(), 100);
    // Doing the sign-in again completes what was cut off, and the 100 go along.
    ChangeAccount(&Auth::ReTrySignInWithGooglePlay);
    ReturnToTheMap();
    EXPECT_FALSE(Account().GetCurrentUser()->isAnonymous);
    EXPECT_EQ(Money(), 100);
}

TEST_F(Start, AnOutageDuringASlowChangeOfAccountDoesNotBlockTheNextChange) {
    WinFirstMission(100);
    // The sign-in takes 10 s and then fails, the outage falls into its first frames, and the 15 s
    // below cover the rest. By then the overlay has to be closed, and a second sign-out has to
    // work.
    Local<LocalAccounts>().anonymousSignIn = {.seconds = 10, .error = "down"};
    Account().StartRoutine(Account().SignOutFromGooglePlay());
    SetOnline(false);
    Frames(2);
    SetOnline(true);
    Play(15);
    EXPECT_FALSE(Panel().object->IsActive());
    Local<LocalAccounts>().anonymousSignIn = {};
    ChangeAccount(&Auth::SignOutFromGooglePlay);
    EXPECT_TRUE(Account().GetCurrentUser()->isAnonymous);
}

TEST_F(Start, AnOutageThatIsOverIsNotBlamedForALaterFailure) {
    WinFirstMission(100);
    // Only the phone goes offline, so the save in the mission still succeeds.
    Local<LocalReachability>().reachable = false;
    PlayUntilScene(Save().playerData->missionDataToLoad->sceneName);
    Earn(200);  // closes the overlay
    Local<LocalReachability>().reachable = true;
    Frames(2);
    // A failure with another cause, after the connection is back: the player has to read about the
    // sign-out and stay where they are, not be sent to the title as after an outage.
    Local<LocalAccounts>().anonymousSignIn = {.error = "down"};
    ChangeAccount(&Auth::SignOutFromGooglePlay);
    Play(1);
    EXPECT_NE(Scenes::CurrentName(), "Intro");
    EXPECT_THAT(ShownText(), testing::StartsWith("Failed to sign out."));
}

}  // namespace
