/*
 * Lets the answer wait for the closing clip: Close stores it and triggers the animation, and
 * Closed acts on it and destroys the window. The other clip events add a sound and a shake of the
 * camera.
 */
#include "game/startup/settings/ReviewWindowBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/settings/GVLReviewManager.h"
#include "game/startup/ui/CameraShake.h"

namespace GVLEngine::LocationStage::Review {

FIELDS(ReviewWindowBehaviour, animator)
OPERATIONS(ReviewWindowBehaviour, Close)
EVENTS(ReviewWindowBehaviour, Init, Shake, Opened, Closed)

void ReviewWindowBehaviour::Close(bool withReview) {
    closeWithReview = withReview;
    PlayUISound("Click3");
    PlayUISound("CloseWindow1");
    animator->SetTrigger("Close");
}

void ReviewWindowBehaviour::Init() { PlayUISound("OpenWindow1"); }

void ReviewWindowBehaviour::Shake() { CameraShake::Shake(0.1f, 0.05f); }

void ReviewWindowBehaviour::Closed() {
    // The review runs as a routine of the manager, so destroying this window does not end it.
    if (closeWithReview && GVLReviewManager::SharedInstance) GVLReviewManager::SharedInstance->TryStartReview();
    Destroy(Ref<SceneObject>(object));
}

}  // namespace GVLEngine::LocationStage::Review
