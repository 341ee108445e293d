/*
 * Switches one of the three face objects on and the other two off in a single pass.
 */
#include "game/battle/scripting/tutorials/JanaFaces.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

FIELDS(JanaFaces, smilingGO, waitingGO, watchingGO)

void JanaFaces::ShowOnly(Ref<SceneObject> face) {
    for (const Ref<SceneObject>& each : {smilingGO, waitingGO, watchingGO}) SetActive(each, each == face);
}

}  // namespace GVLEngine::PlayState::Events
