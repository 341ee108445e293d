#pragma once
#include "game/data/items/UpgradeItem.h"

namespace GVLEngine::Data {

// A kind of item: there is one for each pair of synergy type and item type.
struct UpgradeItemMetaData {
    UpgradeItemSynergyType synergyType{};
    UpgradeItemType type{};
    UpgradeItemRarity rarity{};
    Ref<Picture> icon;
    std::string itemName;
    DESCRIBED
};

// The catalogue.
struct UpgradeItemMetaListData : Record {
    std::vector<Shared<UpgradeItemMetaData>> upgradeItemMetaDataList;

    static UpgradeItemRarity GetRarityOfSynergyType(UpgradeItemSynergyType synergyType);
    DESCRIBED
};

}  // namespace GVLEngine::Data
