/*
 * Collects the tagged blockades once, on the first frame. From then on, each frame sends the bus
 * panel's destroy animator one of two triggers, depending on whether a listed blockade is being
 * worked on.
 */
#include "game/battle/objects/vision/DestroyableObjectController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/control/hud/BaseCampUIBehaviour.h"

namespace GVLEngine {

DERIVED_FIELDS(DestroyableObjectController, WorkRegistry)

Ref<DestroyableObjectController> DestroyableObjectController::SharedInstance;

void DestroyableObjectController::OnWake() { BecomeShared(SharedInstance, this); }

void DestroyableObjectController::OnFirstFrame() {
    for (const Ref<SceneObject> blockade : SceneObject::FindAllByTag("DestroyableObject"))
        destroyableObjectList.push_back(blockade);
}

void DestroyableObjectController::OnFrame() {
    const Ref<BusPanel> panel = BusPanel::SharedInstance;
    // A mission without blockades sends nothing, so the panel's animator is left as it is.
    if (panel && !destroyableObjectList.empty())
        Animate(panel->destroyAnimator, GetUnderUsingStatus() ? "OnDestroy" : "OnWaitingDestroy");
}

}  // namespace GVLEngine
