#include "game/meta/heroes/equipment/UpgradeItemRerollPanel.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/heroes/RarityColours.h"
#include "game/meta/heroes/equipment/ItemTexts.h"
#include "game/meta/heroes/equipment/UpgradeItemParameterDrawer.h"
#include "game/save/GameSaveManager.h"

namespace GVLEngine::LocationStage::Heroes {

using namespace Data;
using SaveGame::GameSaveManager;

FIELDS(UpgradeItemRerollPanel, itemNameTxt, tierTxt, lvlValueTxt, collectionTxt, rarityTxt, typeTxt, fullRerollPriceTxt,
       selectedItemPic, itemBg, userHeroPic, userHeroThumbGO, unequippedGO, maxLvlSignGO, parameterDrawer)
OPERATIONS(UpgradeItemRerollPanel, FullReroll)

void UpgradeItemRerollPanel::Init(Shared<UpgradeItem> item) {
    upgradeItem = item;
    const UpgradeItemMetaData& kind = *item->GetUpgradeItemMetaData();
    const int shownLvl = item->changeables.lvlCurrent + 1;
    itemNameTxt->text = kind.itemName;
    tierTxt->text = std::to_string(item->tier);
    lvlValueTxt->text = std::to_string(shownLvl);
    selectedItemPic->picture = kind.icon;
    collectionTxt->text = NameOf(item->synergyType);
    rarityTxt->text = NameOf(kind.rarity);
    rarityTxt->colour = itemBg->colour = ColourOf(kind.rarity);
    typeTxt->text = NameOf(kind.type);
    fullRerollPriceTxt->text = std::to_string(item->GetRerollPrice());
    ShowOwner();
    maxLvlSignGO->SetActive(shownLvl >= item->GetMaxLvl());
    parameterDrawer->DrawParametersWithRerollOption(item);
}

void UpgradeItemRerollPanel::ShowOwner() {
    const std::string& owner = upgradeItem->changeables.ownerHeroName;
    unequippedGO->SetActive(owner.empty());
    userHeroThumbGO->SetActive(!owner.empty());
    if (owner.empty()) return;
    if (const Ref<HeroData> hero = DataManager::SharedInstance->SurvivorsData()->GetHeroDataByName(owner))
        userHeroPic->picture = hero->markerPortrait;
}

void UpgradeItemRerollPanel::FullReroll() {
    FullRerollScreen& screen = *GetInParents<FullRerollScreen>();
    if (!screen.TryPayRerollPoints(upgradeItem->GetRerollPrice())) return screen.ShowNotEnoughRerollPointsWarning();
    const int lvl = upgradeItem->changeables.lvlCurrent;
    const LvlBonus bonus = UpgradeItemsData::SumOfLvlBonuses(lvl, lvl);
    upgradeItem = DataManager::SharedInstance->UpgradeItemsData()->RerollItemInCollectionAndKeepItsLvl(
        upgradeItem, bonus.flat, bonus.percentage, screen);
    TrySave(&SaveManagerLink::SavePlayerDataToFirestore);
    TrySave(&SaveManagerLink::SaveUpgradeItemWithoutDateDataToFirestore, upgradeItem);
    // It has been taken off, and counts as new again.
    if (GameSaveManager::SharedInstance)
        GameSaveManager::SharedInstance->SaveUpgradeItemChangeablesDataToFirestore(upgradeItem);
    screen.ShowFullRerolledItem(upgradeItem);
    screen.ReDraw(upgradeItem);
    screen.TryReDrawHeroSlots();
}

}  // namespace GVLEngine::LocationStage::Heroes
