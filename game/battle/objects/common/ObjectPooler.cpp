/*
 * Fills pools with inactive copies of templates and hands them out by tag. In the first frame each
 * item adds its copies under a common parent; later `Take` looks for an idle copy, or makes one
 * more if an item for that tag may grow. Being active is the only mark of use, so a copy that is
 * taken but not activated can be handed out again.
 */
#include "game/battle/objects/common/ObjectPooler.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/layout/RectPlace.h"

namespace GVLEngine {

FIELDS(ObjectPoolItem, objectToPool, amountToPool, shouldExpand)
FIELDS(ObjectPool, itemsToPool)
DERIVED_FIELDS(ObjectPooler, ObjectPool)
DERIVED_FIELDS(UIMessagePooler, ObjectPool)
DERIVED_FIELDS(UIFlashManager, ObjectPool)

Ref<ObjectPooler> ObjectPooler::SharedInstance;
Ref<UIMessagePooler> UIMessagePooler::SharedInstance;
Ref<UIFlashManager> UIFlashManager::SharedInstance;

void ObjectPool::OnFirstFrame() {
    dynamic = SceneObject::FindByName(ParentName());
    for (const ObjectPoolItem& item : itemsToPool)
        for (int i = 0; i < item.amountToPool; ++i) Add(item);
}

Ref<SceneObject> ObjectPool::Take(const std::string& tag) {
    for (Ref<SceneObject> pooled : pooledObjects) {
        // Copies destroyed in the meantime stay in the list as empty references and are skipped.
        if (!pooled || pooled->IsActive() || pooled->Tag() != tag) continue;
        Prepare(*pooled);
        return pooled;
    }
    bool isKnown = false;
    // With no idle copy left, the items decide. Several can share a tag, and one that may expand
    // is enough, even after one that may not.
    for (const ObjectPoolItem& item : itemsToPool) {
        if (!item.objectToPool || item.objectToPool->Tag() != tag) continue;
        if (item.shouldExpand) return Add(item);
        isKnown = true;
    }
    // A known tag whose copies are all in use gives null silently. An unknown one is logged once,
    // as `insert` tells whether the tag was new.
    if (!isKnown && unknownTags.insert(tag).second)
        Log::Warning(Describe(*this) + " has no pool for objects with the tag \"" + tag + '"');
    return nullptr;
}

Ref<SceneObject> ObjectPool::Add(const ObjectPoolItem& item) {
    if (!item.objectToPool) return nullptr;
    const Ref<SceneObject> copy = MakeCopy(item.objectToPool);
    copy->SetParent(dynamic);
    // This follows `SetParent`, so that the place and scale it sets hold under the final parent.
    Prepare(*copy);
    copy->SetActive(false);
    pooledObjects.push_back(copy);
    return copy;
}

void ObjectPooler::OnWake() { BecomeShared(SharedInstance, this); }
void UIMessagePooler::OnWake() { BecomeShared(SharedInstance, this); }
void UIFlashManager::OnWake() { BecomeShared(SharedInstance, this); }

// A reused message still has the place and scale of its last use.
void UIMessagePooler::Prepare(SceneObject& message) {
    message.SetPosition({});
    message.SetLocalScale({1, 1, 1});
}

void UIFlashManager::Prepare(SceneObject& flash) {
    if (const Ref<engine::RectPlace> place = flash.Get<engine::RectPlace>()) place->SetOffsets({}, {});
    flash.SetLocalScale({1, 1, 1});
}

}  // namespace GVLEngine
