/*
 * Closes a window through its animation and offers a camera shake as an event.
 */
#include "game/battle/control/windows/InfoWindowBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/CameraShake.h"

namespace GVLEngine {

FIELDS(InfoWindowBehaviour, animator)
OPERATIONS(InfoWindowBehaviour, Open, Close)
EVENTS(InfoWindowBehaviour, Shake)

void InfoWindowBehaviour::Close() {
    PlayUISound("CloseWindow1");
    // This only starts the closing animation; the object is not destroyed here.
    animator->SetTrigger("Close");
}

void InfoWindowBehaviour::Shake() { CameraShake::Shake(0.1f, 5); }

}  // namespace GVLEngine
