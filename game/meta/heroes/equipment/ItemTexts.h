#pragma once
#include "game/data/items/UpgradeItemModifier.h"

namespace GVLEngine::LocationStage::Heroes {

std::string NameOf(Data::UpgradeItemSynergyType collection);  // "Cool Guy", "Biochemist"
std::string NameOf(Data::UpgradeItemRarity rarity);           // "RARE"
std::string NameOf(Data::UpgradeItemType type);               // "Light Weapon"

// Those that the item has, as every list shows them: the main ones of its type first.
std::vector<const Data::UpgradeItemModifier*> ListedModifiers(const Data::UpgradeItem& item);

}  // namespace GVLEngine::LocationStage::Heroes
