/*
 * Connects the game to a cloud account, then loads its save or begins a new game. A connect run
 * checks the services, chooses a user and raises onInitialized; FirebaseAuthFinished starts the
 * load, which ends with onLoadSavedGame. Each connect run raises newestRun, and a load compares
 * its own number with it after its waits, so an overtaken one stops. A change of account waits for
 * both, signs in, hands the game over if one is in play, and returns to "Intro" with a new run.
 * When that fails, the former provider is put back.
 */
#include "game/startup/platform/Auth.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/data/player/PlayerData.h"
#include "game/save/GameSaveManager.h"
#include "game/save/account/DeveloperModeLayer.h"
#include "game/save/account/ExternalLoader.h"
#include "game/startup/platform/AndroidPushNotification.h"
#include "game/startup/scenes/IntroControl.h"
#include "game/startup/scenes/SceneChanger.h"
#include "services/accounts/GamePlatform.h"
#include "services/cloud/Analytics.h"

namespace GVLEngine::Utils {

using services::Accounts;
using services::DependencyStatus;
using services::GamePlatform;
using enum ExternalSystemStatus;
using enum GOOGLE_PLAY_SIGN_IN_STATUS;
using enum SIGN_IN_PROVIDER;

DERIVED_FIELDS(Auth, CloudAccount, onInitialized, onLoadSavedGame)
EVENTS(Auth, FirebaseAuthFinished)

Ref<Auth> Auth::SharedInstance;

namespace {

constexpr float readingTime = 0.25f;  // real seconds: a run may begin in a paused battle
constexpr const char* nobodySignedIn = "Failed to sign in. You can try again in the settings.";
constexpr const char* nobodySignedOut = "Failed to sign out. You can try again in the settings.";

// The platform's user and the anonymous one live in separate instances, so both can be signed in
// at once. Handing a game over and turning back to the former user depend on that.
services::Authentication& DefaultAuth() { return Accounts::Current().Instance(); }
services::Authentication& AnonymousAuth() { return Accounts::Current().Instance("AnonymousInstance"); }
ExternalLoader& Overlay() { return *ExternalLoader::SharedInstance; }
SaveGame::GameSaveManager& SaveManager() { return *SaveGame::GameSaveManager::SharedInstance; }

void ShowStep(const char* text) { Overlay().SetStatusText(ON_SYNCRONIZING, text); }
void ShowStep(const char* text, float bar) {
    ShowStep(text);
    Overlay().SetStatusValue(bar);
}

void ShowFailure(std::string text) {
    Overlay().SetStatusText(FAILED, std::move(text));
    Overlay().Show();
}

const char* ProblemOf(DependencyStatus status) {
    switch (status) {
        case DependencyStatus::Disabled: return "Database connention error: Google Play services is disabled.";
        case DependencyStatus::Invalid: return "One or more required services is in an invalid state.";
        case DependencyStatus::Missing: return "One or more required services is not installed.";
        case DependencyStatus::NoPermission:
            return "One or more required services does not have the correct permissions.";
        case DependencyStatus::UpdateRequired: return "One or more required services needs to be updated.";
        case DependencyStatus::Updating: return "One or more required services is currently updating.";
        default: return "One or more required services is unavailable for an unknown reason.";
    }
}

// One that is fading out would take the update window and the end of the load with it.
bool IsIntroUp() { return IntroControl::SharedInstance && !IsSceneBeingLeft(); }

// The promotion marks go with the records, so the promotions can show again in the game that
// follows.
void ResetRecords() {
    SaveManager().ResetSaveGame();
    Data::PlayerData& player = *SaveManager().playerData;
    player.promotionHasShowedInThisSession = false;
    player.doubleRewardPromotionHasShowedInThisSession = false;
    player.weekendOfferPromotionHasShowedInThisSession = false;
}

}  // namespace

void Auth::OnWake() {
    CloudAccount::OnWake();
    if (!SharedInstance) SharedInstance = this;
}

void Auth::OnFirstFrame() { FadeInIfLoadedDirectly(); }

// ---- the connect run

void Auth::TryInitializeExternalGameSystemsWithCoroutine() {
    // The number goes up before the loading is called off, so a load that fails because of it sees
    // that it was overtaken and shows no error.
    ++newestRun;
    SaveManager().CallOffLoading();
    Overlay().Show();
    Overlay().ShowLoaderBar();
    // Starts the new run, stores it and stops the one it replaces.
    std::exchange(connecting, StartRoutine(TryConnectFirestoreCoroutine())).Stop();
}

void Auth::ReturnToIntro() {
    // The run started below waits until "Intro" is up. This flag lets it ask for the scene again
    // when another change of scene got in between.
    isReturning = true;
    TryInitializeExternalGameSystemsWithCoroutine();
    FadeToScene("Intro", false);
}

Routine Auth::TryConnectFirestoreCoroutine() {
    ShowStep("Connecting to database...", 0);
    // Taken before the first wait, so that it is the change that was going on when the run began.
    // ChangeAccount itself waits for the connect run, so waiting for a later change would leave
    // the two waiting for each other.
    const engine::RoutineHandle earlierChange = changingAccount;  // a later one waits for this run
    co_await RealSeconds(readingTime);
    while (!IsIntroUp()) {
        // A mission may have been on its way, whose change of scene came later and won.
        if (isReturning && !IsSceneBeingLeft()) FadeToScene("Intro", false);
        co_await NextFrame();
    }
    isReturning = false;
    co_await earlierChange;  // with a game in play, "Intro" may be over by then

    const DependencyStatus status = co_await Accounts::Current().CheckDependencies();
    // A failure ends the run here: no user is chosen and onInitialized is not raised.
    if (status != DependencyStatus::Available) co_return ShowFailure(ProblemOf(status));
    InitializeFirebase();
    ShowStep("Connected to database...ok!", 0.1f);
    co_await RealSeconds(readingTime);

    co_await ChooseProvider();
    onInitialized.Raise();
}

void Auth::InitializeFirebase() {
    isInitialized = true;
    services::Analytics::Current().SetCollectionEnabled(true);
}

Routine Auth::ChooseProvider() {
    co_await SaveManager().FinishSaves();  // of an account that is being left
    // Developer mode comes first, then a user who is still signed in, the platform's before the
    // anonymous one. A sign-in is tried when there is neither.
    if (const auto developer = DeveloperModeLayer::SharedInstance; developer && developer->developerMode) {
        UseProvider(DEVELOPER_TEST);
        ShowStep("Firebase switched into developer mode!", 0.3f);
        co_await RealSeconds(readingTime);
    } else if (DefaultAuth().CurrentUser()) {
        UseProvider(GOOGLE_PLAY);
    } else if (AnonymousAuth().CurrentUser()) {
        UseProvider(ANONYMOUS);
    } else {
        co_await TrySignInWithGooglePlay();
        Overlay().SetStatusValue(0.3f);
    }
}

// Sets provider and user together and then renews the database references. Developer mode takes
// its user from the default instance, as Google Play does. The user may be empty afterwards, which
// ChangeAccount checks.
void Auth::UseProvider(SIGN_IN_PROVIDER provider) {
    currentLoginProvider = provider;
    if (provider == UNDEFINED) currentUser.reset();
    else currentUser = (provider == ANONYMOUS ? AnonymousAuth() : DefaultAuth()).CurrentUser();
    RefreshDatabaseReferences();
}

// Saves that still wait would be refused under another user.
Routine Auth::UseProviderAfterSaves(SIGN_IN_PROVIDER provider) {
    co_await NextFrame();
    co_await SaveManager().FinishSaves();
    UseProvider(provider);
}

Routine Auth::TrySignInWithGooglePlay() {
    // Success is read from the user that the attempt leaves behind, not from a result. After a
    // failure or a cancellation the anonymous sign-in takes over.
    if (!DefaultAuth().CurrentUser()) co_await TrySignInWithGooglePlayCredential();
    if (DefaultAuth().CurrentUser()) {
        co_await UseProviderAfterSaves(GOOGLE_PLAY);
        if (const auto developer = DeveloperModeLayer::SharedInstance)
            developer->SetDebugMsg("SuccessedGoogleSignIn! UserId: " + UserId());
    } else {
        co_await SignInAnonymously();
    }
}

Routine Auth::TrySignInWithGooglePlayCredential() {
    // Notes the outcome and shows it, but throws nothing, so TrySignInWithGooglePlay goes on.
    const auto fail = [this](GOOGLE_PLAY_SIGN_IN_STATUS status, std::string text) {
        googlePlaySignInStatus = status;
        ShowFailure(std::move(text));
    };
    ShowStep("Logging in to Google Play Games...");
    co_await RealSeconds(readingTime);
    googlePlaySignInStatus = IN_PROGRESS;
    if (!co_await GamePlatform::Current().Authenticate())
        co_return fail(SIGN_IN_ERROR, "Failed to sign in to Google Play Games.");
    ShowStep("Logging in to Google Play Games...done!");
    try {
        // Being signed in to the platform gives no database user yet; its server code is exchanged
        // for one below.
        const std::string code = co_await GamePlatform::Current().RequestServerCode();
        ShowStep("Authenticating with database...");
        co_await DefaultAuth().SignInWithServerCode(code);
        googlePlaySignInStatus = AUTH_SUCCESSED;
    } catch (const services::Cancelled&) {
        fail(AUTH_CANCELED, "Sign in to Google Play Games is canceled.");
    } catch (const services::ServiceError& error) {
        fail(AUTH_FAULTED, std::string("Sign in to Google Play Games is faulted: ") + error.what());
    }
}

Routine Auth::SignInAnonymously() {
    // An anonymous user who is still signed in is kept, and so is the id under which their save is
    // stored.
    if (!AnonymousAuth().CurrentUser()) {
        Overlay().ShowLoaderBar();
        try {
            co_await AnonymousAuth().SignInAnonymously();
        } catch (const services::ServiceError& error) {
            const std::string reason = *error.what() ? error.what() : "unknown";
            Log::Warning("[Auth] Anonymous sign-in failed: " + reason + ". Continuing without a Firebase user.");
        }
    }
    // This also runs after a failed sign-in. The user is then empty, which makes ChangeAccount go
    // back to the former provider.
    co_await UseProviderAfterSaves(ANONYMOUS);
}

// ---- the load

void Auth::FirebaseAuthFinished() {
    ShowStep("You are fully authenticated.");
    if (const auto push = Notification::AndroidPushNotification::SharedInstance) push->Init();
    // The load keeps the number of this moment, so any connect run that begins later outdates it.
    loading = StartLoadSavedGame(newestRun);
}

void Auth::AddOnLoadSavedGameEvent(Component* listener, std::function<void()> action) {
    onLoadSavedGame.ClearHandlers();
    if (onLoadSavedGame.IsEmpty()) onLoadSavedGame.Add(listener, std::move(action));
}

Task<> Auth::StartLoadSavedGame(int run) {
    try {
        if (SaveManager().IsUserMeta4FirestoreReady()) co_await LoadOrBeginGame(run);
        else ShowFailure(nobodySignedIn);
    } catch (const std::exception& error) {
        if (run != newestRun) co_return;  // it was called off
        const std::string text = std::string("The game could not be loaded: ") + error.what();
        Log::Error(text);
        co_return ShowFailure(text);
    }
    if (run != newestRun) co_return;
    Log::Message("GameSaveManager.SharedInstance.saveSystemVersionData.upgradeItemsDataVersion: " +
                 SaveManager().saveSystemVersionData.upgradeItemsDataVersion);
    onLoadSavedGame.Raise();
}

Task<> Auth::LoadOrBeginGame(int run) {
    // The choice below depends on isSavedGameInFirebaseExists, so the user's document has to be
    // asked for first.
    co_await SaveManager().TrySyncronizeUserMetaDatasFromFirestore();
    if (run == newestRun) co_await ReturnToGameLeftBehind(run);
    if (run != newestRun) co_return;
    // A game in play is never reset, not even one whose first save is still to come.
    if (SaveManager().isSaveGameLoaded) Overlay().SetStatusText(SUCCESS, "Everything is okay!");
    else if (SaveManager().isSavedGameInFirebaseExists) co_await LoadSavedGame(run);
    else co_await BeginNewGame(run);
}

// The program may have ended between a sign-in and its hand-over. The player is then who they were before.
Task<> Auth::ReturnToGameLeftBehind(int run) {
    // With a game in play, or a save under the present user, there is nothing to turn back to.
    if (SaveManager().isSaveGameLoaded || SaveManager().isSavedGameInFirebaseExists) co_return;
    const auto anonymous = AnonymousAuth().CurrentUser();
    if (currentLoginProvider != GOOGLE_PLAY || !anonymous) co_return;
    // The anonymous user's own document shows that they have a save. Without it the run stays with
    // the platform's user.
    const services::Document root = co_await SaveGame::ReadDocument(usersRef.Document(anonymous->id));
    if (run != newestRun || !root.exists) co_return;
    UseProvider(ANONYMOUS);
    // ChooseProvider asks for the platform's user first, so without this the next connect run
    // would choose that one again.
    SignOutFor(ANONYMOUS);
    // What is known about a save still concerns the platform's user, so it is asked again before
    // LoadOrBeginGame decides.
    co_await SaveManager().TrySyncronizeUserMetaDatasFromFirestore();
}

Task<> Auth::LoadSavedGame(int run) {
    // The reset has to come before the load, since TakePlayer puts stored loot boxes next to those
    // in memory and does not replace them.
    ResetRecords();
    co_await SaveManager().PrepareLoading();
    // A reference, not a copy, so that the loop notices when the intro comes up or is replaced
    // during the wait.
    const auto& intro = IntroControl::SharedInstance;
    while (run == newestRun && !(intro && intro->readyToStart)) co_await NextFrame();
    if (run != newestRun) co_return;
    co_await SaveManager().LoadGame();
    if (run == newestRun) Overlay().SetStatusText(SUCCESS, "Everything is okay!");
}

Task<> Auth::BeginNewGame(int run) {
    ShowStep("Everything is okay!", 1);
    co_await RealSeconds(0.5);
    if (run != newestRun) co_return;
    Overlay().HideLoaderBar();
    ResetRecords();
    // WriteSystemVersions stamps a save with these versions, so they are fetched before the new
    // game counts as loaded.
    co_await SaveManager().TrySyncronizeLatestVersionDataFromFirestore();
    if (run != newestRun) co_return;
    co_await SaveManager().TrySyncronizeNewsDatasFromFirestore();
    if (run != newestRun) co_return;
    // Set after the last check of the run, because LoadOrBeginGame leaves a loaded game as it is:
    // an overtaken run that set it would keep the next one from loading.
    SaveManager().isSaveGameLoaded = true;
    if (const auto intro = IntroControl::SharedInstance) intro->readyToStart = true;
}

// ---- another account

Routine Auth::ReTrySignInWithGooglePlay() { return OneChangeAtATime(TrySignInWithGooglePlay()); }

Routine Auth::TrySignInAnonymouslyCoroutine() { return OneChangeAtATime(SignInAnonymously()); }

// The signing out itself comes last, when the game is safe with the anonymous user.
Routine Auth::SignOutFromGooglePlay() { return TrySignInAnonymouslyCoroutine(); }

// The change runs on here when the window that asked for it closes.
Routine Auth::OneChangeAtATime(Routine signIn) {
    // A request that comes during a change starts no second one; its caller waits for the first.
    if (!changingAccount.IsRunning()) changingAccount = StartRoutine(ChangeAccount(std::move(signIn)));
    co_await changingAccount;
}

Routine Auth::ChangeAccount(Routine signIn) {
    // Both must have ended before the sign-in, or the user would change under a load. What is
    // remembered below is settled by then.
    co_await connecting;
    co_await loading;
    const bool isGameInPlay = SaveManager().isSaveGameLoaded;
    // Provider and user id are noted now because the sign-in replaces them, and the way back needs
    // them.
    const SIGN_IN_PROVIDER providerBefore = currentLoginProvider;
    const std::string userBefore = UserId();

    Overlay().Show();
    Overlay().ShowLoaderBar();
    ShowStep("Authenticating with database...", 0);
    co_await std::move(signIn);
    Overlay().SetStatusValue(0.3f);
    Overlay().HideLoaderBar();

    // The same user again means nothing to hand over. An anonymous player whose Google Play
    // sign-in failed ends here, for example: the fallback finds the same anonymous user. The
    // failure stays on the overlay, as a status still in progress is the one turned into a
    // success.
    if (currentUser && UserId() == userBefore) {
        if (Overlay().status == ON_SYNCRONIZING) Overlay().status = SUCCESS;
    } else if (currentUser && (isGameInPlay ? co_await PassGameOn(providerBefore) : SignOutFor(currentLoginProvider))) {
        // The next load would otherwise take the game in memory for one in play and keep it,
        // instead of loading the save of the new user.
        SaveManager().isSaveGameLoaded = false;
        ReturnToIntro();
    } else {
        // Reached without a user, when the game could not be passed on, or when the sign-out
        // failed.
        UseProvider(providerBefore);
        // Matters when the former user was anonymous: a platform user who has just signed in must
        // go, or the next connect run would prefer that one.
        SignOutFor(providerBefore);
        SaveManager().isSaveGameLoaded = isGameInPlay;
        ShowFailure(providerBefore == GOOGLE_PLAY ? nobodySignedOut : nobodySignedIn);
    }
}

// Whether the account can be left, with its game stored whole: given to the new user, or kept when that one has a save.
Task<bool> Auth::PassGameOn(SIGN_IN_PROVIDER providerBefore) {
    using SaveGame::HandOver;
    const SIGN_IN_PROVIDER provider = currentLoginProvider;
    try {
        // DONE means that the new user has the game, and HAS_A_SAVE that they keep their own, so
        // this one must be stored under the former user below. With any other answer the account
        // is not left.
        const HandOver answer = co_await SaveManager().HandRecordsOver();
        // The game is with the new user by now, so the change counts even if this sign-out fails.
        if (answer == HandOver::DONE) SignOutFor(provider);
        if (answer != HandOver::HAS_A_SAVE) co_return answer == HandOver::DONE;
    } catch (const std::exception& error) {
        Log::Error(std::string("The game could not be handed over: ") + error.what());
        co_return false;
    }
    UseProvider(providerBefore);  // until "Intro" is up, so that what is still won or bought is saved
    co_await SaveManager().FinishSaves();
    // While the gate still owes something the answer is false, and && then keeps the sign-out from
    // being tried.
    co_return !SaveManager().gate.Owes() && SignOutFor(provider);
}

// The next connect run would prefer the platform's user to an anonymous one.
bool Auth::SignOutFor(SIGN_IN_PROVIDER provider) {
    // Going to the platform's user needs no sign-out. The anonymous user stays signed in beside
    // it, where ReturnToGameLeftBehind can find them.
    if (provider != ANONYMOUS) return true;
    try {
        DefaultAuth().SignOut();
        return true;
    } catch (const services::ServiceError& error) {
        Log::Error(std::string("[Auth] Sign-out failed: ") + error.what());
        return false;
    }
}

}  // namespace GVLEngine::Utils
