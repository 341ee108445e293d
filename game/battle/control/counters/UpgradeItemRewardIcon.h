#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct UpgradeItem;
}

namespace GVLEngine::PlayState::Management::GUI {

// A piece of equipment that was won.
class UpgradeItemRewardIcon : public Component {
public:
    Ref<Image> iconPlaceholderRef;
    Ref<SceneObject> levelTxtGO;
    Ref<Text> levelTxt;

    void Init(Shared<Data::UpgradeItem> upgradeItem);
    void HideTexts();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::GUI
