/*
 * Closes a window: with an animation machine Close only sets the trigger, and the object stays
 * active until Closed; without one it goes off at once.
 */
#include "engine/ui/Dialog.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"

namespace engine {

FIELDS(Dialog)
OPERATIONS(Dialog, Close)
EVENTS(Dialog, Opened, Closed)

void Dialog::Close() {
    if (const Ref<AnimationMachine> machine = Get<AnimationMachine>()) machine->SetTrigger("Close");
    else object->SetActive(false);
}

void Dialog::Closed() {
    // Another component with its own Closed decides about switching off.
    for (const Component* other : object->Components())
        if (other != this && other->DescribedType()->FindOperation("Closed")) return;
    object->SetActive(false);
}

}  // namespace engine
