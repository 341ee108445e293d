#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct UpgradeItem;
}

namespace GVLEngine::LocationStage::Heroes {

class UpgradeItemsLayerBehaviour;

// A cell of the inventory's grid.
class UpgradeItemSelectionHolder : public Component {
public:
    Ref<Image> bg, itemPic, userHeroPic;
    Ref<Text> levelTxt;
    Ref<SceneObject> userHeroThumbGO, newFlagGO, markedGO, selectedGO, upgradingSignGO, addedSignGO, maxedSignGO;

    Shared<Data::UpgradeItem> upgradeItem;
    Ref<UpgradeItemsLayerBehaviour> upgradeItemsUIBehaviourRef;

    void OnLateFrame() override;

    // The first cell selects its item when nothing is selected.
    void Init(Shared<Data::UpgradeItem> item, Ref<UpgradeItemsLayerBehaviour> layer, bool isFirst);
    void OnSelect();
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Heroes
