/*
 * Closes a single-use window in two stages. The first Close sets a flag, fires the animation
 * trigger and plays two sounds; the object itself goes later, when Closed is called.
 */
#include "game/meta/map/ClosingWindow.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/CameraShake.h"

namespace GVLEngine::LocationStage {

FIELDS(ClosingWindow)
OPERATIONS(ClosingWindow, Close)
EVENTS(ClosingWindow, Opened, Closed, Shake)

void ClosingWindow::Close() {
    if (!StartClosing()) return;
    PlayUISound("Click3");
    PlayUISound("CloseWindow1");
}

void ClosingWindow::Closed() { Destroy(Ref<SceneObject>(object)); }

void ClosingWindow::Shake() { CameraShake::Shake(0.1f, 0.05f); }

bool ClosingWindow::StartClosing() {
    // exchange returns the old value, so a repeated call leaves before the trigger is set again.
    if (std::exchange(isClosing, true)) return false;
    Get<AnimationMachine>()->SetTrigger("Close");
    return true;
}

}  // namespace GVLEngine::LocationStage
