/*
 * Shows the tips only while a consent object exists and reports consent; this is checked in each
 * frame, so losing it hides them again.
 */
#include "game/startup/scenes/StartUIController.h"

#include "engine/data/Fields.h"
#include "game/startup/platform/ConsentSettings.h"

namespace GVLEngine {

FIELDS(StartUIController, tipsGO)

void StartUIController::OnFrame() {
    const auto consent = Utils::ConsentSettings::SharedInstance;
    SetActive(tipsGO, consent && consent->isConsentOkay);
}

}  // namespace GVLEngine
