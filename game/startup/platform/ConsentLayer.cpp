/*
 * Redraws the privacy window from the stored consent in each late frame, so a change made through
 * ConsentSettings shows without a call to this class.
 */
#include "game/startup/platform/ConsentLayer.h"

#include "engine/data/Fields.h"
#include "game/startup/platform/ConsentSettings.h"

namespace GVLEngine::Utils {

FIELDS(ConsentLayer, consentWindowGO, acceptedGO, notAcceptedGO, okayBtnGO, closeBtnGO, detailsGO)
OPERATIONS(ConsentLayer, ShowDetails, HideDetails)

void ConsentLayer::OnEnable() {
    if (const auto consent = ConsentSettings::SharedInstance) consent->ReadConsent();
}

void ConsentLayer::OnLateFrame() {
    // Without a ConsentSettings the player counts as not having accepted, and the close button
    // stays hidden.
    const auto consent = ConsentSettings::SharedInstance;
    const bool isAccepted = consent && consent->privacyPolicyAccepted;
    SetActive(consentWindowGO, true);
    SetActive(acceptedGO, isAccepted);
    SetActive(closeBtnGO, isAccepted);
    SetActive(notAcceptedGO, !isAccepted);
}

void ConsentLayer::ShowDetails() { SetActive(detailsGO, true); }

void ConsentLayer::HideDetails() { SetActive(detailsGO, false); }

}  // namespace GVLEngine::Utils
