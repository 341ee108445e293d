/*
 * Switches colliders or a content object on and off as their own object comes into view or leaves
 * it.
 */
#include "game/startup/ui/Optimizers.h"

#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"

namespace GVLEngine::Utils {

FIELDS(ClickableOptimizer, circleCollider2D, boxCollider2D)
FIELDS(VisibilityBasedOptimizer, content)

void ClickableOptimizer::SetTouchable(bool on) {
    for (const Ref<Collider>& area : {circleCollider2D, boxCollider2D})
        if (area) area->SetEnabled(on);
}

void VisibilityBasedOptimizer::Show(bool seen) {
    // Remembered for the first frame, which applies it again.
    isSeen = seen;
    SetActive(content, seen);
}

}  // namespace GVLEngine::Utils
