/*
 * Tests a group once a frame until it passes, then raises its flag and ends.
 */
#include "game/battle/scripting/enemies/GroupListener.h"

#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(GroupListener)

Routine GroupListener::Listening() {
    for (bool havePassed = IsEmpty(); !havePassed;) {
        havePassed = DoAllPass();
        co_await NextFrame();
    }
    Raise();
}

}  // namespace GVLEngine
