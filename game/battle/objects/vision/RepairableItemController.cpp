/*
 * Keeps the list of things to repair, filled by tag on the first frame and open to changes through
 * TryAdd and TryRemove. Each frame it sends the panel's repair animator the trigger that fits
 * whether one is being worked on.
 */
#include "game/battle/objects/vision/RepairableItemController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/control/hud/BaseCampUIBehaviour.h"

namespace GVLEngine {

DERIVED_FIELDS(RepairableItemController, WorkRegistry)

Ref<RepairableItemController> RepairableItemController::SharedInstance;

void RepairableItemController::OnWake() { BecomeShared(SharedInstance, this); }

void RepairableItemController::OnFirstFrame() {
    for (const Ref<SceneObject> item : SceneObject::FindAllByTag("RepairableItem")) TryAdd(item);
}

void RepairableItemController::OnFrame() {
    const Ref<BusPanel> panel = BusPanel::SharedInstance;
    if (panel && !repairableItemList.empty())
        Animate(panel->repairAnimator, GetUnderUsingStatus() ? "OnRepair" : "OnWaitingRepair");
}

void RepairableItemController::TryAdd(Ref<SceneObject> item) {
    // An item that was added before the first frame and also has the tag is still listed once.
    if (!std::ranges::count(repairableItemList, item)) repairableItemList.push_back(item);
}

}  // namespace GVLEngine
