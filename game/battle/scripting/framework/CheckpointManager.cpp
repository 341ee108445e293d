/*
 * Gathers the objects of six tags into one list on waking, and then makes itself the shared
 * instance through which the list is reached. Objects that appear later are not added here.
 */
#include "game/battle/scripting/framework/CheckpointManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(CheckpointManager)

Ref<CheckpointManager> CheckpointManager::SharedInstance;

void CheckpointManager::OnWake() {
    for (const char* tag : {"Checkpoint", "RepairableItemChecker", "FoodItemChecker", "FirstAidBoxCheckerTrigger",
                            "HealNPCCheckerTrigger", "ShieldCrateOpenTutorialTrigger"})
        for (const Ref<SceneObject> node : SceneObject::FindAllByTag(tag)) checkpointList.Add(node);
    BecomeShared(SharedInstance, this);
}

}  // namespace GVLEngine
