#include "game/battle/objects/vision/RepairableItemController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/vision/Sight.h"

namespace GVLEngine {

FIELDS(RepairableItemController)

Ref<RepairableItemController> RepairableItemController::SharedInstance;

void RepairableItemController::OnWake() { BecomeShared(SharedInstance, this); }

void RepairableItemController::OnFirstFrame() {
    for (const Ref<SceneObject> item : SceneObject::FindAllByTag("RepairableItem")) TryAdd(item);
}

void RepairableItemController::OnFrame() {}

void RepairableItemController::TryAdd(Ref<SceneObject> item) {
    if (!std::ranges::count(repairableItemList, item)) repairableItemList.push_back(item);
}

bool RepairableItemController::GetUnderUsingStatus() const { return false; }

bool RepairableItemController::AreThereHeroSeenThis(Ref<SceneObject> item) const {
    return SeenBySquad(item, objectSightMargin);
}

bool RepairableItemController::AreThereStaticVisionSeenThis(Ref<SceneObject> item) const {
    return SeenByStaticVision(item);
}

void RepairableItemController::Show(Ref<SceneObject>) {}
void RepairableItemController::Hide(Ref<SceneObject>) {}

}  // namespace GVLEngine
