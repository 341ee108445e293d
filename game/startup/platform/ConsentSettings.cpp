/*
 * Takes the boot scene from the consent question to "Intro". The first frame begins preloading
 * that scene and opens the consent window if no consent is stored. From then on OnFrame waits for
 * isConsentOkay, starts the advertising once, and logs when the services are ready. The preload
 * runs beside this as its own task and is released when AreServicesReady turns true.
 */
#include "game/startup/platform/ConsentSettings.h"

#include "engine/core/Preferences.h"
#include "engine/core/Scene.h"
#include "engine/core/SharedInstance.h"
#include "engine/core/waiting/Task.h"
#include "engine/data/Fields.h"
#include "game/startup/platform/AdsManager.h"
#include "game/startup/platform/ConsentLayer.h"
#include "game/startup/platform/InitializeGamingServices.h"
#include "services/cloud/Analytics.h"
#include "services/phone/Browser.h"

namespace GVLEngine::Utils {

using engine::Preferences;
using services::Analytics;

FIELDS(ConsentSettings, consentLayerGO, consentLayer)
OPERATIONS(ConsentSettings, AcceptPrivacyPolicy, WithdrawPrivacyPolicy, ClickPrivacy, Close)

Ref<ConsentSettings> ConsentSettings::SharedInstance;

namespace {

constexpr const char* PrivacyPolicyAcceptedKey = "PrivacyPolicyAccepted";

// A manager that does not exist yet counts as not ready, so the callers keep polling. A failed
// start of the gaming services still counts as finished and does not hold the game here.
bool AreServicesReady() {
    const auto ads = AdsManager::SharedInstance;
    const auto gamingServices = InitializeGamingServices::SharedInstance;
    return ads && ads->isInitializationFinished && gamingServices && gamingServices->isInitializationFinished;
}

}  // namespace

void ConsentSettings::OnWake() {
    BecomeSharedForever(SharedInstance, this);
    ReadConsent();
}

void ConsentSettings::OnFirstFrame() {
    LoadAsyncronously().EndWith(this);
    Analytics::Current().LogEvent("Consent_started");
    // Consent from an earlier run opens the gate at once; otherwise it opens in
    // AcceptPrivacyPolicy.
    isConsentOkay = privacyPolicyAccepted;
    SetActive(consentLayerGO, !privacyPolicyAccepted);
}

void ConsentSettings::OnFrame() {
    if (!atStart || !isConsentOkay) return;
    // The frame that starts the advertising does not test for readiness; that begins with the next
    // frame, and atStart then ends the polling.
    if (!serviceInitializationStarted) {
        Analytics::Current().LogEvent("Service_init_started");
        if (const auto ads = AdsManager::SharedInstance) ads->StartInitialization();
        serviceInitializationStarted = true;
    } else if (AreServicesReady()) {
        Analytics::Current().LogEvent("Service_init_okay");
        atStart = false;
    }
}

Task<> ConsentSettings::LoadAsyncronously() {
    engine::ScenePreload operation = engine::Scenes::Preload("Intro");
    while (!AreServicesReady()) co_await NextFrame();
    operation.Release();
}

void ConsentSettings::ReadConsent() { privacyPolicyAccepted = Preferences::Number(PrivacyPolicyAcceptedKey) == 1; }

void ConsentSettings::StoreConsent(bool accepted) {
    privacyPolicyAccepted = accepted;
    Preferences::Set(PrivacyPolicyAcceptedKey, accepted ? 1 : 0);
    Preferences::Flush();
}

void ConsentSettings::AcceptPrivacyPolicy() {
    StoreConsent(true);
    Close();
    isConsentOkay = true;
}

// Only the stored answer changes. isConsentOkay stays set, so a start already under way goes on.
void ConsentSettings::WithdrawPrivacyPolicy() { StoreConsent(false); }

void ConsentSettings::ClickPrivacy() { services::Browser::Current().OpenSetting("privacyPolicy"); }

void ConsentSettings::Close() { SetActive(consentLayerGO, false); }

}  // namespace GVLEngine::Utils
