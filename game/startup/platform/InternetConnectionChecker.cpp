/*
 * Polls the connection in every frame and steers the status overlay by it. While offline it shows
 * INTERNET_ERROR and remembers the status it replaced; once online again it puts that status back
 * and has Auth return to "Intro". Scenes that go on offline are spared the overlay. A resync
 * requested through the overlay also starts here, as soon as there is a connection.
 */
#include "game/startup/platform/InternetConnectionChecker.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/startup/platform/AdsManager.h"
#include "game/startup/platform/Auth.h"
#include "game/startup/platform/InternetWarningBlocker.h"
#include "game/startup/scenes/IntenseScenePreloader.h"
#include "services/phone/Reachability.h"

namespace GVLEngine::Utils {

using enum ExternalSystemStatus;

FIELDS(InternetConnectionChecker)

Ref<InternetConnectionChecker> InternetConnectionChecker::SharedInstance;

namespace {

bool SceneGoesOnOffline() { return InternetWarningBlocker::SharedInstance || IntenseScenePreloader::SharedInstance; }

}  // namespace

void InternetConnectionChecker::OnWake() { BecomeSharedForever(SharedInstance, this); }

void InternetConnectionChecker::OnFirstFrame() { StartRoutine(StartSoon()); }

void InternetConnectionChecker::OnFrame() {
    const auto overlay = ExternalLoader::SharedInstance;
    // StartSoon holds all of this back for the first three frames.
    if (!isStarted || !overlay) return;
    if (services::Reachability::Current().IsReachable()) WhileConnected(*overlay);
    else WhileOffline(*overlay);
}

Routine InternetConnectionChecker::StartSoon() {
    for (int frame = 0; frame < 3; ++frame) co_await NextFrame();
    isStarted = true;
}

void InternetConnectionChecker::WhileOffline(ExternalLoader& overlay) {
    // Both flags change before the scene is looked at, so an outage during a battle also counts
    // for VideoOffer and has the advertising started again on reconnecting.
    thereWasAnInternetError = true;
    adsSdkInitialized = false;
    if (SceneGoesOnOffline()) return;
    // From the second offline frame on, the overlay already says INTERNET_ERROR. Without this test
    // that would overwrite the status to be restored.
    if (overlay.status != INTERNET_ERROR) lastStatus = overlay.status;
    overlay.internetProblem = true;
    overlay.status = INTERNET_ERROR;
    overlay.Show();
}

void InternetConnectionChecker::WhileConnected(ExternalLoader& overlay) {
    if (const auto ads = AdsManager::SharedInstance; ads && !adsSdkInitialized) {
        ads->StartInitialization();
        adsSdkInitialized = true;
    }
    const auto auth = Auth::SharedInstance;
    // Leaving before the overlay's flags are taken keeps them for a later frame in which Auth
    // exists.
    if (!auth) return;
    // A load or a save may have written its own status in the outage's very last frame.
    const bool wasOffline = std::exchange(overlay.internetProblem, false);
    if (overlay.status == INTERNET_ERROR || (wasOffline && !SceneGoesOnOffline())) {
        overlay.status = lastStatus;
        auth->ReturnToIntro();
    }
    // Reading and clearing in one step makes one request start one connect run, not one in each
    // frame.
    if (std::exchange(overlay.needResync, false)) auth->TryInitializeExternalGameSystemsWithCoroutine();
}

}  // namespace GVLEngine::Utils
