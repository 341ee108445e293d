#include "game/battle/objects/vision/DestroyableObjectController.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/vision/Sight.h"

namespace GVLEngine {

FIELDS(DestroyableObjectController)

Ref<DestroyableObjectController> DestroyableObjectController::SharedInstance;

void DestroyableObjectController::OnWake() { BecomeShared(SharedInstance, this); }

void DestroyableObjectController::OnFirstFrame() {
    for (const Ref<SceneObject> blockade : SceneObject::FindAllByTag("DestroyableObject"))
        destroyableObjectList.push_back(blockade);
}

void DestroyableObjectController::OnFrame() {}

bool DestroyableObjectController::GetUnderUsingStatus() const { return false; }

bool DestroyableObjectController::AreThereHeroSeenThis(Ref<SceneObject> blockade) const {
    return SeenBySquad(blockade, objectSightMargin);
}

bool DestroyableObjectController::AreThereStaticVisionSeenThis(Ref<SceneObject> blockade) const {
    return SeenByStaticVision(blockade);
}

void DestroyableObjectController::Show(Ref<SceneObject>) {}
void DestroyableObjectController::Hide(Ref<SceneObject>) {}

}  // namespace GVLEngine
