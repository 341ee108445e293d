/*
 * Shows or hides the developer consoles each frame according to the switches, and copies the
 * latest debug message to its text.
 */
#include "game/save/account/DeveloperModeLayer.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"

namespace GVLEngine::Utils {

FIELDS(DeveloperModeLayer, developerMode, hideDevModeDisplay, adDesktopTesterMode, testDbMode, debugMode, testUserID,
       testUserName, testUserEmail, adDesktopTesterConsoleGO, developerConsoleGO, debugConsoleGO, debugMsgText)

Ref<DeveloperModeLayer> DeveloperModeLayer::SharedInstance;

void DeveloperModeLayer::OnWake() { BecomeSharedForever(SharedInstance, this); }

void DeveloperModeLayer::OnFrame() {
    SetActive(adDesktopTesterConsoleGO, adDesktopTesterMode);
    // Developer mode can stay on with its console hidden; the other two consoles follow one switch
    // each.
    SetActive(developerConsoleGO, developerMode && !hideDevModeDisplay);
    SetActive(debugConsoleGO, debugMode);
    if (debugMsgText) debugMsgText->text = debugMsg;
}

}  // namespace GVLEngine::Utils
