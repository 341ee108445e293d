/*
 * Keeps lists of a mission's collectibles and switches each item between seen and unseen. The base
 * class works on whatever list `List` returns; the two derived classes own one each, share
 * themselves on waking and fill it by tag on their first frame. Seen means in sight of the squad
 * or of a static source, and the answer goes to the `Collectible` found under the tagged object.
 */
#include "game/battle/objects/vision/CollectibleRegistry.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/control/markers/WindowGuidePost.h"
#include "game/battle/objects/vision/Sight.h"
#include "game/battle/objects/workplaces/Collectible.h"

namespace GVLEngine::PlayState::Management::Controllers {

FIELDS(CollectibleRegistry)
DERIVED_FIELDS(CollectibleRepairPartsController, CollectibleRegistry)
DERIVED_FIELDS(CollectibleFoodItemController, CollectibleRegistry)

Ref<CollectibleRepairPartsController> CollectibleRepairPartsController::SharedInstance;
Ref<CollectibleFoodItemController> CollectibleFoodItemController::SharedInstance;

static Ref<Collectible> BehaviourOf(Ref<SceneObject> object) {
    return object ? object->GetInChildren<Collectible>() : nullptr;
}

bool CollectibleRegistry::CheckIfAllIsCollected() {
    // Only an entry that still exists with status `SHOW` holds the answer back, so an empty list
    // counts as all collected.
    for (const Ref<SceneObject> listed : List())
        if (const auto item = BehaviourOf(listed); item && item->status == RepairPartStartStatus::SHOW) return false;
    return true;
}

bool CollectibleRegistry::AreThereHeroSeen(Ref<SceneObject> collectible) const {
    return SeenBySquad(collectible, objectSightMargin);
}

bool CollectibleRegistry::AreThereStaticVisionSeenThis(Ref<SceneObject> collectible) const {
    return SeenByStaticVision(collectible);
}

void CollectibleRegistry::HideRepairPart(Ref<SceneObject> collectible) {
    if (const Ref<Collectible> item = BehaviourOf(collectible)) item->SetSeen(false);
}

void CollectibleRegistry::ShowRepairPart(Ref<SceneObject> collectible) {
    if (const Ref<Collectible> item = BehaviourOf(collectible)) item->SetSeen(true);
}

void CollectibleRegistry::ShowIfSeen(Ref<SceneObject> collectible) {
    const bool isSeen = AreThereHeroSeen(collectible) || AreThereStaticVisionSeenThis(collectible);
    isSeen ? ShowRepairPart(collectible) : HideRepairPart(collectible);
}

void CollectibleRepairPartsController::OnWake() { BecomeShared(SharedInstance, this); }

void CollectibleRepairPartsController::OnFirstFrame() {
    // An object that is already listed is not added again and does not raise the total.
    for (const Ref<SceneObject> part : SceneObject::FindAllByTag("RepairPart")) TryAdd(part);
    // Comes after the search, so that the list is already filled when the guide sets up its parts.
    if (const Ref<WindowGuidePost> guide = WindowGuidePost::SharedInstance) guide->InitParts();
    Log::Message("FIND REPAIRPARTS");
}

void CollectibleFoodItemController::OnWake() { BecomeShared(SharedInstance, this); }

void CollectibleFoodItemController::OnFirstFrame() {
    for (const Ref<SceneObject> item : SceneObject::FindAllByTag("FoodItem")) TryAdd(item);
}

}  // namespace GVLEngine::PlayState::Management::Controllers
