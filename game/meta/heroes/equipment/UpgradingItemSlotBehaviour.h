#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct UpgradeItem;
}

namespace GVLEngine::LocationStage::Heroes {

// Holds an item that will be given up to level another.
class UpgradingItemSlotBehaviour : public Component {
public:
    Ref<SceneObject> itemSlotGO, equipIconGO;  // its looks when filled and empty
    Ref<Image> itemBg, itemPic;
    Ref<Text> tierTxt, levelTxt;

    Shared<Data::UpgradeItem> itemOfThisSlot;

    static bool HasEverBeenUsed();

    void OnEnable() override { ReDraw(); }

    // False once the other slots lead to the top level.
    bool AddItem(Shared<Data::UpgradeItem> item);
    bool AddItemWithoutWarnings(Shared<Data::UpgradeItem> item);
    void Clear();
    void Click();
    DESCRIBED

private:
    void ChangeTo(Shared<Data::UpgradeItem> item);
    void ReDraw();
};

}  // namespace GVLEngine::LocationStage::Heroes
