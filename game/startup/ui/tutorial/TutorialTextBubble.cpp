/*
 * Moves a hint back and forth between its target and an offset place, with one tween each way, and
 * idles while it has no target.
 */
#include "game/startup/ui/tutorial/TutorialTextBubble.h"

#include "engine/data/Fields.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine::Utils {

FIELDS(TutorialTextBubble, objectToShowGO, posModification)
FIELDS(FunctionsTutorialCoatch, labels)

Routine TutorialTextBubble::Swaying() {
    while (true) {
        while (!objectToShowGO) co_await NextFrame();
        co_await Tween(1, Clock::Game, [this](float share) { Place(share); });
        co_await Tween(1, Clock::Game, [this](float share) { Place(1 - share); });
    }
}

void TutorialTextBubble::Place(float shareOfWayOut) {
    // The target can be cleared during a tween, which then runs on without moving the bubble.
    if (!objectToShowGO) return;
    const Vector3 target = objectToShowGO->Position();
    object->SetPosition(Lerp(target, Vector3(Vector2(target) + posModification), shareOfWayOut));
}

}  // namespace GVLEngine::Utils
