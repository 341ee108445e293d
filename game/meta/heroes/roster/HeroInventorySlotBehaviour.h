#pragma once
#include "game/Common.h"
#include "game/data/items/UpgradeItem.h"

namespace GVLEngine::LocationStage::Heroes {

class HeroManagerBody;

// What a hero wears of one type. A tap opens the inventory at that type.
class HeroInventorySlotBehaviour : public Component {
public:
    Data::UpgradeItemType slotType{};
    Ref<HeroManagerBody> heroManagerBodyRef;
    Colour emptyColor;
    Ref<SceneObject> itemSlotGO, equipIconGO;
    Ref<Image> itemBg, itemPic;
    Ref<Text> levelTxt;

    Shared<Data::UpgradeItem> itemOfThisSlot;

    void OnEnable() override { ReDraw(); }

    void ReDraw();
    Shared<Data::UpgradeItem> GetItem() const { return itemOfThisSlot; }
    void Click();
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Heroes
