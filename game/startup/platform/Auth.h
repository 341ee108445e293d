#pragma once
#include "engine/data/Event.h"
#include "game/save/account/CloudAccount.h"

namespace GVLEngine::Utils {

enum class SIGN_IN_PROVIDER { UNDEFINED, DEVELOPER_TEST, ANONYMOUS, GOOGLE_PLAY };
enum class GOOGLE_PLAY_SIGN_IN_STATUS {
    NOT_STARTED,
    IN_PROGRESS,
    AUTH_CANCELED,
    AUTH_FAULTED,
    AUTH_SUCCESSED,
    SIGN_IN_ERROR
};

// Decides who the player is, and has that player's game loaded. Every step shows on the status overlay.
class Auth : public CloudAccount {
public:
    static Ref<Auth> SharedInstance;

    engine::Event onInitialized;    // the sign-in is over, with a user or without
    engine::Event onLoadSavedGame;  // the save is loaded, or there is nobody whose save could be
    SIGN_IN_PROVIDER currentLoginProvider{};
    GOOGLE_PLAY_SIGN_IN_STATUS googlePlaySignInStatus{};

    void OnWake() override;
    void OnFirstFrame() override;

    // A connect run: sign-in, then the load. It waits for "Intro", and ends the run before it.
    void TryInitializeExternalGameSystemsWithCoroutine();
    void ReturnToIntro();  // with a new connect run
    void FirebaseAuthFinished();
    void AddOnLoadSavedGameEvent(Component* listener, std::function<void()> action);  // instead of the one before

    // ---- for the settings. Another user leads back to "Intro": one with a save loads it, one without takes over the
    // game in play. When that fails, the user from before stays signed in.
    Routine ReTrySignInWithGooglePlay();
    Routine TrySignInAnonymouslyCoroutine();
    Routine SignOutFromGooglePlay();
    DESCRIBED

private:
    Routine TryConnectFirestoreCoroutine();
    void InitializeFirebase();
    Routine ChooseProvider();
    void UseProvider(SIGN_IN_PROVIDER provider);
    Routine UseProviderAfterSaves(SIGN_IN_PROVIDER provider);
    Routine TrySignInWithGooglePlay();
    Routine TrySignInWithGooglePlayCredential();
    Routine SignInAnonymously();

    Task<> StartLoadSavedGame(int run);
    Task<> LoadOrBeginGame(int run);
    Task<> ReturnToGameLeftBehind(int run);
    Task<> LoadSavedGame(int run);
    Task<> BeginNewGame(int run);

    Routine OneChangeAtATime(Routine signIn);
    Routine ChangeAccount(Routine signIn);
    Task<bool> PassGameOn(SIGN_IN_PROVIDER providerBefore);
    bool SignOutFor(SIGN_IN_PROVIDER provider);
    std::string UserId() const { return currentUser ? currentUser->id : ""; }

    int newestRun = 0;
    bool isReturning = false;  // until "Intro" is up
    engine::RoutineHandle connecting, changingAccount;
    Task<> loading;
};

}  // namespace GVLEngine::Utils
