#include "game/battle/objects/workplaces/DoorBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathGraph.h"
#include "engine/paths/PathObstacle.h"
#include "engine/physics/Collider.h"

namespace GVLEngine {

ENUM(DoorStatus, CLOSED, OPENED)
FIELDS(DoorBehaviour, doorStatus)

void DoorBehaviour::Open() {
    if (const Ref<Collider> collider = Get<Collider>()) collider->SetEnabled(false);
    if (const Ref<engine::PathObstacle> obstacle = Get<engine::PathObstacle>()) obstacle->UpdateGraph();
    if (const Ref<PathGraph> graph = PathGraph::SharedInstance) graph->Flush();
    if (const Ref<AnimationMachine> animator = Get<AnimationMachine>()) animator->SetTrigger("Open");
    doorStatus = DoorStatus::OPENED;
}

}  // namespace GVLEngine
