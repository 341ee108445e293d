/*
 * Passes the clip's events to the shared IntroControl: the flash brings up the tips as well, and
 * the start event releases the preloaded scene.
 */
#include "game/startup/scenes/IntroControlUtils.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/startup/scenes/IntroControl.h"

namespace GVLEngine {

FIELDS(IntroControlUtils)
EVENTS(IntroControlUtils, Flash, StartGame)

void IntroControlUtils::Flash() {
    IntroControl::SharedInstance->Flash();
    IntroControl::SharedInstance->ShowTips();
}

void IntroControlUtils::StartGame() {
    Log::Message("StartGame");
    IntroControl::SharedInstance->operation.Release();
}

}  // namespace GVLEngine
