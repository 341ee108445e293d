/*
 * Keeps one shared warning object and shows it when asked, as VideoOffer does after an outage;
 * nothing here hides it again.
 */
#include "game/startup/platform/InternetErrorUI.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Utils {

FIELDS(InternetErrorUI, internetWarningUI)

Ref<InternetErrorUI> InternetErrorUI::SharedInstance;

void InternetErrorUI::OnWake() { BecomeSharedForever(SharedInstance, this); }

void InternetErrorUI::ShowInternetErrorWarning() { SetActive(internetWarningUI, true); }

}  // namespace GVLEngine::Utils
