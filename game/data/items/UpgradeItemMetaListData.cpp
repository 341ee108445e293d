#include "game/data/items/UpgradeItemMetaListData.h"

#include "engine/data/Fields.h"
#include "engine/render/Picture.h"

namespace GVLEngine::Data {

FIELDS(UpgradeItemMetaData, synergyType, type, rarity, icon, itemName)
FIELDS(UpgradeItemMetaListData, upgradeItemMetaDataList)

UpgradeItemRarity UpgradeItemMetaListData::GetRarityOfSynergyType(UpgradeItemSynergyType synergyType) {
    using enum UpgradeItemSynergyType;
    if (synergyType < Survivor || synergyType > Cool_Guy) return UpgradeItemRarity::COMMON;
    if (synergyType >= Military) return UpgradeItemRarity::LEGENDARY;
    if (synergyType >= Ranger) return UpgradeItemRarity::EPIC;
    if (synergyType >= Urban) return UpgradeItemRarity::RARE;
    return UpgradeItemRarity::UNCOMMON;
}

}  // namespace GVLEngine::Data
