#pragma once
#include "game/meta/heroes/backpack/CardRack.h"

namespace GVLEngine::Data {
struct PowerUpInventoryItem;
}

namespace GVLEngine::LocationStage::Equips {

// The slots of the power-ups that the squad takes on its missions.
class BackpackManager : public Component {
public:
    static Ref<BackpackManager> SharedInstance;

    std::vector<Ref<SceneObject>> slotList;

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override { rack.Glide(); }

    int GetSlotIDBySlotGO(Ref<SceneObject> slot) const;  // -1 for anything else
    Ref<SceneObject> SlotOf(const Data::PowerUpInventoryItem& item) const;  // absent unless it is packed
    bool IsFree(Ref<SceneObject> slot) const;  // as stored: a dragged card still holds its own
    void AddPowerUp(Ref<SceneObject> slot, Ref<PowerUpStoreCardBehaviour> card);  // saves its place
    void RemovePowerUp(Ref<PowerUpStoreCardBehaviour> card) { rack.Remove(card); }
    DESCRIBED

private:
    void Pack(Ref<SceneObject> slot, Ref<PowerUpStoreCardBehaviour> card);

    CardRack rack;
};

}  // namespace GVLEngine::LocationStage::Equips
