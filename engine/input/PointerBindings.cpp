/*
 * Tells for each pointer callback whether something is bound to it at this moment, so that an
 * object with only a click binding takes clicks and leaves a drag to what lies around it. The
 * answer is worked out anew each time.
 */
#include "engine/input/PointerBindings.h"

#include "engine/data/Fields.h"

namespace engine {

FIELDS(PointerBindings, down, up, enter, leave, click, beginDrag, drag, endDrag, drop)

bool PointerBindings::TakesNow(Callback callback) const {
    switch (callback) {
        case Callback::PointerDown: return !down.IsEmpty();
        case Callback::PointerUp: return !up.IsEmpty();
        case Callback::PointerEnter: return !enter.IsEmpty();
        case Callback::PointerLeave: return !leave.IsEmpty();
        case Callback::Click: return !click.IsEmpty();
        case Callback::BeginDrag: return !beginDrag.IsEmpty();
        case Callback::Drag: return !drag.IsEmpty();
        case Callback::EndDrag: return !endDrag.IsEmpty();
        case Callback::Drop: return !drop.IsEmpty();
        // A callback that has no event here is left to others.
        default: return false;
    }
}

}  // namespace engine
