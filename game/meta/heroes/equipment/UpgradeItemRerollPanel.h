#pragma once
#include "game/Common.h"
#include "game/data/items/RerollScreen.h"

namespace GVLEngine::LocationStage::Heroes {

class UpgradeItemParameterDrawer;

// What the panel asks of the screen that it stands on.
class FullRerollScreen : public Data::RerollScreen {
public:
    virtual void ShowFullRerolledItem(Shared<Data::UpgradeItem> item) = 0;
    virtual void ReDraw(Shared<Data::UpgradeItem> item) = 0;
    virtual void TryReDrawHeroSlots() = 0;

protected:
    ~FullRerollScreen() = default;
};

// A panel of the inventory layer, on which reroll points buy another modifier for an item, or all of them anew.
class UpgradeItemRerollPanel : public Component {
public:
    Ref<Text> itemNameTxt, tierTxt, lvlValueTxt, collectionTxt, rarityTxt, typeTxt, fullRerollPriceTxt;
    Ref<Image> selectedItemPic, itemBg, userHeroPic;
    Ref<SceneObject> userHeroThumbGO, unequippedGO, maxLvlSignGO;
    Ref<UpgradeItemParameterDrawer> parameterDrawer;

    Shared<Data::UpgradeItem> upgradeItem;

    void Init(Shared<Data::UpgradeItem> item);
    void FullReroll();
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Heroes
