#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct PowerUpData;
struct UpgradeItem;
}  // namespace GVLEngine::Data

namespace GVLEngine::Shop {

enum class ChestRewardType { UPGRADE_ITEM, CASH, DIESEL, POWER_UP };

// One thing that was drawn from a box.
class ChestRewardIcon : public Component {
public:
    ChestRewardType chestRewardType{};
    Ref<Image> iconPlaceholderRef;
    Ref<Text> tierTxt, levelTxt, volumenTxt;

    Shared<Data::UpgradeItem> upgradeItem;
    Ref<Data::PowerUpData> powerUpData;
    int volumen = 0;

    void Draw();
    void Grant();    // makes it the player's, who is to be saved then
    void Collect();  // lets it fly to where it is kept
    DESCRIBED
};

}  // namespace GVLEngine::Shop
