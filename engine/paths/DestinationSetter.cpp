/*
 * Passes the target straight on to the object's path agent and keeps nothing; without an agent
 * nothing happens.
 */
#include "engine/paths/DestinationSetter.h"

#include "engine/data/Fields.h"
#include "engine/paths/PathAgent.h"

namespace engine {

FIELDS(DestinationSetter)

void DestinationSetter::SetTarget(Ref<SceneObject> target) {
    if (const Ref<PathAgent> agent = Get<PathAgent>()) agent->SetTarget(target);
}

}  // namespace engine
