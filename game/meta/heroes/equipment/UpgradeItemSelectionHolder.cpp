/*
 * Fills one cell with an item's picture, level, owner and state signs, and passes taps on to the
 * inventory layer. Init keeps the item and the layer for the later calls. The selection frame is
 * compared with the layer's selected item on each frame, so choosing another item needs no cell to
 * be redrawn.
 */
#include "game/meta/heroes/equipment/UpgradeItemSelectionHolder.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/meta/heroes/equipment/ItemCare.h"
#include "game/meta/heroes/equipment/UpgradeItemUpgradingPanel.h"
#include "game/meta/heroes/equipment/UpgradeItemsLayerBehaviour.h"

namespace GVLEngine::LocationStage::Heroes {

FIELDS(UpgradeItemSelectionHolder, bg, itemPic, userHeroPic, levelTxt, userHeroThumbGO, newFlagGO, markedGO, selectedGO,
       upgradingSignGO, addedSignGO, maxedSignGO)
OPERATIONS(UpgradeItemSelectionHolder, OnSelect)

void UpgradeItemSelectionHolder::OnLateFrame() {
    selectedGO->SetActive(upgradeItemsUIBehaviourRef && upgradeItemsUIBehaviourRef->selectedItem == upgradeItem);
}

void UpgradeItemSelectionHolder::Init(Shared<Data::UpgradeItem> item, Ref<UpgradeItemsLayerBehaviour> layer,
                                      bool isFirst) {
    upgradeItem = item;
    upgradeItemsUIBehaviourRef = layer;
    // Cells are filled again with other items, so each sign is set both ways and nothing is left
    // from the item before.
    upgradingSignGO->SetActive(layer->IsLevelling() && layer->upgradingPanel->upgradeableItem == item);
    addedSignGO->SetActive(layer->IsLevelling() && layer->upgradingPanel->IsAnySlotContainsThis(item));
    maxedSignGO->SetActive(IsAtMaxLevel(*item));
    TintByRarity(*bg, item);
    itemPic->picture = item->GetUpgradeItemMetaData()->icon;
    userHeroPic->picture = PortraitOfOwner(*item);
    userHeroThumbGO->SetActive(IsWorn(*item));
    levelTxt->text = "Lvl " + std::to_string(item->changeables.lvlCurrent + 1);
    newFlagGO->SetActive(item->changeables.isNew);
    markedGO->SetActive(item->changeables.isMarked);
    if (isFirst && !layer->selectedItem) layer->SelectItem(item);
}

void UpgradeItemSelectionHolder::OnSelect() {
    if (!upgradeItem) return;
    // This comes before the selection because the warning about full slots is left out for an item
    // that is already selected. Selecting first would silence it on the first tap, too.
    upgradeItemsUIBehaviourRef->TryPutItemIntoNextUpgradeSlot(upgradeItem);
    if (upgradeItemsUIBehaviourRef->selectedItem != upgradeItem) upgradeItemsUIBehaviourRef->SelectItem(upgradeItem);
    // Only the first tap on a new item goes on to save.
    if (!std::exchange(upgradeItem->changeables.isNew, false)) return;
    newFlagGO->SetActive(false);
    SaveChangeables(upgradeItem);
}

}  // namespace GVLEngine::LocationStage::Heroes
