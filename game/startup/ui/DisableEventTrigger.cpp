/*
 * Switches off the pointer bindings of its object and remembers them. Bindings that were already
 * off are not taken, so enabling leaves them off, and a repeated disable keeps the first memory.
 */
#include "game/startup/ui/DisableEventTrigger.h"

#include "engine/data/Fields.h"
#include "engine/input/PointerBindings.h"

namespace GVLEngine::Utils {

FIELDS(DisableEventTrigger)

void DisableEventTrigger::DisableInteractivity() {
    const Ref<engine::PointerBindings> bindings = Get<engine::PointerBindings>();
    if (!bindings || !bindings->IsEnabled()) return;
    silenced = bindings;
    silenced->SetEnabled(false);
}

void DisableEventTrigger::EnableInteractivity() {
    if (silenced) silenced->SetEnabled(true);
    silenced = nullptr;
}

}  // namespace GVLEngine::Utils
