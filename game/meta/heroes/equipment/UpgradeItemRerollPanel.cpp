/*
 * Shows one item with its level, rarity, owner and full reroll price, and lets the player pay to
 * have its modifiers drawn anew. Init fills the panel and keeps the item, so it has to run before
 * FullReroll. FullReroll pays through the screen above it, replaces the kept item by the one that
 * comes back, saves that and hands it to the screen to show.
 */
#include "game/meta/heroes/equipment/UpgradeItemRerollPanel.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/meta/heroes/RarityColours.h"
#include "game/meta/heroes/equipment/ItemCare.h"
#include "game/meta/heroes/equipment/ItemTexts.h"
#include "game/meta/heroes/equipment/UpgradeItemParameterDrawer.h"

namespace GVLEngine::LocationStage::Heroes {

using namespace Data;

FIELDS(UpgradeItemRerollPanel, itemNameTxt, tierTxt, lvlValueTxt, collectionTxt, rarityTxt, typeTxt, fullRerollPriceTxt,
       selectedItemPic, itemBg, userHeroPic, userHeroThumbGO, unequippedGO, maxLvlSignGO, parameterDrawer)
OPERATIONS(UpgradeItemRerollPanel, FullReroll)

void UpgradeItemRerollPanel::Init(Shared<UpgradeItem> item) {
    upgradeItem = item;
    const UpgradeItemMetaData& kind = *item->GetUpgradeItemMetaData();
    itemNameTxt->text = kind.itemName;
    tierTxt->text = std::to_string(item->tier);
    // Levels are stored from zero, so a stored 0 is shown as 1.
    lvlValueTxt->text = std::to_string(item->changeables.lvlCurrent + 1);
    selectedItemPic->picture = kind.icon;
    collectionTxt->text = NameOf(item->synergyType);
    rarityTxt->text = NameOf(kind.rarity);
    rarityTxt->colour = InkOf(kind.rarity);
    itemBg->colour = ColourOf(kind.rarity);
    typeTxt->text = NameOf(kind.type);
    fullRerollPriceTxt->text = std::to_string(item->GetRerollPrice());
    userHeroPic->picture = PortraitOfOwner(*item);
    userHeroThumbGO->SetActive(IsWorn(*item));
    unequippedGO->SetActive(!IsWorn(*item));
    maxLvlSignGO->SetActive(IsAtMaxLevel(*item));
    parameterDrawer->DrawParametersWithRerollOption(item);
}

void UpgradeItemRerollPanel::FullReroll() {
    FullRerollScreen& screen = *GetInParents<FullRerollScreen>();
    // Nothing has changed yet at this point, so a refused payment needs no undoing.
    if (!screen.TryPayRerollPoints(upgradeItem->GetRerollPrice())) return screen.ShowNotEnoughRerollPointsWarning();
    const int lvl = upgradeItem->changeables.lvlCurrent;
    // The item keeps its level, so the bonuses of the levels already reached are handed over with
    // it.
    const LvlBonus bonus = UpgradeItemsData::SumOfLvlBonuses(lvl, lvl);
    // The kept item is replaced by the answer, since the saves and the screen below must work on
    // the rerolled one.
    upgradeItem = DataManager::SharedInstance->UpgradeItemsData()->RerollItemInCollectionAndKeepItsLvl(
        upgradeItem, bonus.flat, bonus.percentage, screen);
    TrySave(&SaveManagerLink::SavePlayerDataToFirestore);
    TrySave(&SaveManagerLink::SaveUpgradeItemWithoutDateDataToFirestore, upgradeItem);
    SaveChangeables(upgradeItem);  // it has been taken off, and counts as new again
    screen.ShowFullRerolledItem(upgradeItem);
    screen.ReDraw(upgradeItem);
    screen.TryReDrawHeroSlots();
}

}  // namespace GVLEngine::LocationStage::Heroes
