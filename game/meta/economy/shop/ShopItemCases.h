#pragma once
#include "game/Common.h"
#include "game/data/economy/LootContent.h"

namespace GVLEngine::Shop {

// The card of one class of boxes: it sells one together with its keys, and leads to those that the player owns.
class ShopItemCases : public Component {
public:
    Data::LOOTBOX_CLASS lootboxClass{};
    Ref<Text> titleText, descText, priceText, youHaveText, volumenText;
    Ref<SceneObject> haveCasesUIGO, dontHaveCasesUIGO, openTutorialLabelGO, counterTutorialLabelGO, flashGO;

    int price = 0;  // diesel

    void OnFirstFrame() override;
    void OnFrame() override;

    void PurchaseABox();
    void ShowChestOpenUI();
    DESCRIBED
};

}  // namespace GVLEngine::Shop
