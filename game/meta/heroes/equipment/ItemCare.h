#pragma once
#include "game/Common.h"
#include "game/data/items/ItemList.h"

// What the inventory's parts all ask about an item, and do with it.
namespace GVLEngine::LocationStage::Heroes {

Data::ItemList& Inventory();
bool IsWorn(const Data::UpgradeItem& item);
bool IsAtMaxLevel(const Data::UpgradeItem& item);
Ref<Picture> PortraitOfOwner(const Data::UpgradeItem& item);  // absent when nobody wears it
// Outlined in the colour of its rarity, and filled with a quarter of it. Without an item it looks empty.
void TintByRarity(Image& background, Shared<Data::UpgradeItem> item);
void SaveChangeables(Shared<Data::UpgradeItem> item);

}  // namespace GVLEngine::LocationStage::Heroes
