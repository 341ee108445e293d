#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

class ConsentLayer;

// The gate of the boot scene: asks for consent, starts the advertising, and lets "Intro" in once all is ready.
class ConsentSettings : public Component {
public:
    static Ref<ConsentSettings> SharedInstance;

    Ref<SceneObject> consentLayerGO;
    Ref<ConsentLayer> consentLayer;
    bool privacyPolicyAccepted = false;  // as it is stored
    bool isConsentOkay = false;          // it was given at some time in this run

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    void ReadConsent();
    void AcceptPrivacyPolicy();
    void WithdrawPrivacyPolicy();
    void ClickPrivacy();
    void Close();
    DESCRIBED

private:
    Task<> LoadAsyncronously();
    void StoreConsent(bool accepted);

    bool atStart = true;
    bool serviceInitializationStarted = false;
};

}  // namespace GVLEngine::Utils
