#pragma once
#include "game/meta/heroes/backpack/CardRack.h"
#include "game/meta/tutorials/CoachedLayer.h"

namespace GVLEngine::Data {
struct PowerUpInventoryItem;
}

namespace GVLEngine::LocationStage::Equips {

// The shelf, with a card for each power-up that is not in the backpack, the cheapest first.
class PowerUpStoreManager : public CoachedShelf {
public:
    static Ref<PowerUpStoreManager> SharedInstance;

    Ref<SceneObject> powerUpDummyPrefab, powerUpDummyListTransform;
    Ref<SceneObject> powerUpCardListTransform;  // holds the backpack's cards too
    Ref<SceneObject> windowTransform, detailWindowPrefab, infoWindowGO;

    Ref<SceneObject> detailWindowGO;

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override { rack.Glide(); }

    Ref<PowerUpStoreCardBehaviour> MakeCard(Shared<Data::PowerUpInventoryItem> item);
    void AddPowerUp(Ref<PowerUpStoreCardBehaviour> card);  // saves its place
    void RemovePowerUp(Ref<PowerUpStoreCardBehaviour> card) { rack.Remove(card); }
    void ShowDetails(Shared<Data::PowerUpInventoryItem> item);
    void StartManager();  // shows the help

    bool IsDrag() const;
    Ref<Button> GetFirstCard() const override;
    Ref<SceneObject> GetFirstBackpackSlot() const override;
    bool IsBusy() const override { return IsDrag() || detailWindowGO; }
    DESCRIBED

private:
    void Shelve(Ref<PowerUpStoreCardBehaviour> card);

    CardRack rack;
};

}  // namespace GVLEngine::LocationStage::Equips
