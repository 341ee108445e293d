/*
 * Shows the time until a wave as a shrinking arc and destroys itself when that time is over. Init
 * sets both the due time and the span against which the arc is measured.
 */
#include "game/battle/control/markers/WaveGuideBehaviour.h"

#include "engine/content/Companions.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "game/battle/objects/common/PausableObject.h"

namespace GVLEngine {

FIELDS(WaveGuideBehaviour, bar, arrow, pausableObject, enemyFaceSprite)
COMPANIONS(WaveGuideBehaviour, pausableObject)

void WaveGuideBehaviour::Init(float seconds) {
    initialTimeRemaining = timeRemaining = seconds;
    dueTime = Time::SinceScene() + seconds;
}

void WaveGuideBehaviour::OnFrame() {
    // Moving the due time along with the clock keeps the remaining time constant during a pause.
    if (pausableObject->isPaused) dueTime += Time::Frame();
    timeRemaining = dueTime - Time::SinceScene();
    if (timeRemaining <= 0) return Destroy(object);
    // With half of the time left the angle is 179.5.
    bar->startAngle = timeRemaining / initialTimeRemaining * 359;
}

void WaveGuideBehaviour::TrySetFace(Ref<Picture> face) {
    if (face) enemyFaceSprite->picture = face;
}

}  // namespace GVLEngine
