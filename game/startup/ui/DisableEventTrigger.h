#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// Lets a tutorial take the pointer bindings of this object away for a while.
class DisableEventTrigger : public Component {
public:
    void DisableInteractivity();
    void EnableInteractivity();  // gives back what was taken, if anything
    DESCRIBED

private:
    Ref<Component> silenced;
};

}  // namespace GVLEngine::Utils
