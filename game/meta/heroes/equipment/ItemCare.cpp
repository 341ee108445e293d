/*
 * Answers common questions about an item and its owner, colours its background and passes its
 * changes on to be saved. An item knows its hero by name, and an empty name means that nobody
 * wears it.
 */
#include "game/meta/heroes/equipment/ItemCare.h"

#include "engine/ui/Image.h"
#include "game/data/DataManager.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/heroes/RarityColours.h"
#include "game/save/GameSaveManager.h"

namespace GVLEngine::LocationStage::Heroes {

// The saved list itself and not a copy, so a change made through it changes the player's data.
Data::ItemList& Inventory() { return DataManager::SharedInstance->UpgradeItemsData()->saveable.upgradeItems; }

bool IsWorn(const Data::UpgradeItem& item) { return !item.changeables.ownerHeroName.empty(); }

// Levels count from 0: with a maximum of 10, level 9 is the last, as 9 + 1 >= 10.
bool IsAtMaxLevel(const Data::UpgradeItem& item) { return item.changeables.lvlCurrent + 1 >= item.GetMaxLvl(); }

Ref<Picture> PortraitOfOwner(const Data::UpgradeItem& item) {
    if (!IsWorn(item)) return nullptr;
    const auto owner = DataManager::SharedInstance->SurvivorsData()->GetHeroDataByName(item.changeables.ownerHeroName);
    // Covers a name for which no hero is found.
    return owner ? owner->markerPortrait : nullptr;
}

void TintByRarity(Image& background, Shared<Data::UpgradeItem> item) {
    constexpr Colour empty{0.60f, 0.46f, 0.29f, 1}, paper{1, 0.98f, 0.94f, 1};
    background.outline = item ? ColourOf(item->GetUpgradeItemMetaData()->rarity) : empty;
    // Mixed with the paper, since a clear fill would fade the outline too.
    background.colour = Lerp(paper, background.outline, 0.25f);
}

void SaveChangeables(Shared<Data::UpgradeItem> item) {
    // Without a save manager nothing is saved.
    if (const auto saves = SaveGame::GameSaveManager::SharedInstance)
        saves->SaveUpgradeItemChangeablesDataToFirestore(item);
}

}  // namespace GVLEngine::LocationStage::Heroes
