/*
 * Fills the list of static sources from the tagged objects on the first frame; later ones come in
 * through Add when they are enabled.
 */
#include "game/battle/objects/vision/StaticVisionController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/vision/StaticVision.h"

namespace GVLEngine {

FIELDS(StaticVisionController)

Ref<StaticVisionController> StaticVisionController::SharedInstance;

void StaticVisionController::OnWake() { BecomeShared(SharedInstance, this); }

void StaticVisionController::OnFirstFrame() {
    for (const Ref<SceneObject> vision : SceneObject::FindAllByTag("StaticVision")) Add(vision);
}

void StaticVisionController::Add(Ref<SceneObject> vision) {
    // Doesn't look for duplicates, so readers must cope with repeats.
    if (vision) visionList.Add(vision->Get<StaticVision>());
}

}  // namespace GVLEngine
