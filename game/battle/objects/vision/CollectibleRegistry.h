#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::Controllers {

// The collectibles of one kind that a mission starts with. Each operation takes the tagged object.
class CollectibleRegistry : public Component {
public:
    static constexpr int order = -50;  // filled before others ask

    void TryAdd(Ref<SceneObject> collectible) { total += List().AddOnce(collectible); }
    int Total() const { return total; }  // with those that are gone
    // One counts once its clip has removed it, and also while it is still hidden.
    bool CheckIfAllIsCollected();

    bool AreThereHeroSeen(Ref<SceneObject> collectible) const;
    bool AreThereStaticVisionSeenThis(Ref<SceneObject> collectible) const;
    void HideRepairPart(Ref<SceneObject> collectible);
    void ShowRepairPart(Ref<SceneObject> collectible);
    void ShowIfSeen(Ref<SceneObject> collectible);  // else hides it
    DESCRIBED

protected:
    virtual RefList<SceneObject>& List() = 0;

    int total = 0;
};

class CollectibleRepairPartsController : public CollectibleRegistry {
public:
    static Ref<CollectibleRepairPartsController> SharedInstance;

    RefList<SceneObject> repairPartsList;

    void OnWake() override;
    void OnFirstFrame() override;
    DESCRIBED

protected:
    RefList<SceneObject>& List() override { return repairPartsList; }
};

class CollectibleFoodItemController : public CollectibleRegistry {
public:
    static Ref<CollectibleFoodItemController> SharedInstance;

    RefList<SceneObject> foodItemList;

    void OnWake() override;
    void OnFirstFrame() override;
    DESCRIBED

protected:
    RefList<SceneObject>& List() override { return foodItemList; }
};

}  // namespace GVLEngine::PlayState::Management::Controllers
