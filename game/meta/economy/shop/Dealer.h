#pragma once
#include "game/Common.h"

namespace GVLEngine::Shop {

class CraftingSlot;

// Makes a gold key of an aluminium key and some diesel, for a player who has few.
class Dealer : public Component {
public:
    Ref<SceneObject> hereGO, notHereGO, craftBtnGO, craftBtnInactiveGO, flashGO;
    Ref<SceneObject> tutorialLabelGO, missingIngredientLabelGO;
    std::vector<Ref<CraftingSlot>> slotList;
    Ref<SceneObject> paffPrefab, goldKeyTr;

    bool isInCrafting = false;  // keeps the labels away

    void OnEnable() override;
    void OnFrame() override;

    void OnCraft();
    DESCRIBED

private:
    void Refresh();
    bool AreAllPlaced() const;
    Routine Crafting();
    bool Exchange();
};

}  // namespace GVLEngine::Shop
