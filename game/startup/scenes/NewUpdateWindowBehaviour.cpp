/*
 * Opens the store page, or closes the window in two steps: Close triggers the closing animation,
 * and the Closed event destroys the object, which therefore stays visible until then.
 */
#include "game/startup/scenes/NewUpdateWindowBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "game/startup/audio/AudioManager.h"
#include "services/phone/Browser.h"

namespace GVLEngine {

FIELDS(NewUpdateWindowBehaviour, animator)
OPERATIONS(NewUpdateWindowBehaviour, GoUpdate, Close)
EVENTS(NewUpdateWindowBehaviour, Closed)

void NewUpdateWindowBehaviour::GoUpdate() {
    PlayUISound("Click3");
    services::Browser::Current().OpenSetting("storePage");
}

void NewUpdateWindowBehaviour::Close() { animator->SetTrigger("Close"); }

void NewUpdateWindowBehaviour::Closed() { Destroy(Ref<SceneObject>(object)); }

}  // namespace GVLEngine
