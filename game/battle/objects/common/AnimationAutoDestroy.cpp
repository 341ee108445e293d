/*
 * Gives clips the events that end an effect: destroy it, destroy a referenced object, switch it
 * off, or return it to the parent of its pool. Both pooled variants go through `GiveBack`, which
 * leaves the object inactive, the state by which a pool knows an idle copy.
 */
#include "game/battle/objects/common/AnimationAutoDestroy.h"

#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(AnimationAutoDestroy, referenceGO)
EVENTS(AnimationAutoDestroy, DeleteFromScene, DeleteReferenceFromScene, DeletePooledObject, DeletePooledUIObject,
       EndCinematic, SetActiveFalse)

void AnimationAutoDestroy::DeleteFromScene() { Destroy(object); }
void AnimationAutoDestroy::DeleteReferenceFromScene() { Destroy(referenceGO); }
void AnimationAutoDestroy::DeletePooledObject() { GiveBack("_Dynamic"); }
void AnimationAutoDestroy::DeletePooledUIObject() { GiveBack("UIMessages"); }
void AnimationAutoDestroy::SetActiveFalse() { object->SetActive(false); }

void AnimationAutoDestroy::GiveBack(const char* parent) {
    // If no object has that name, the effect keeps its parent and is still switched off.
    if (const Ref<SceneObject> pool = SceneObject::FindByName(parent)) object->SetParent(pool);
    object->SetActive(false);
}

}  // namespace GVLEngine
