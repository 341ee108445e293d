/*
 * Takes an item that is offered up for levelling another, shows it, and keeps the upgrade panel
 * and the item list in step. Adding an item and clicking one out both run through ChangeTo, which
 * redraws the slot, has the panel recount its points and then refreshes the list and the
 * parameters. Clear only empties and redraws the slot, so the points and the list stay as they
 * were.
 */
#include "game/meta/heroes/equipment/UpgradingItemSlotBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/meta/heroes/equipment/ItemCare.h"
#include "game/meta/heroes/equipment/UpgradeItemUpgradingPanel.h"
#include "game/meta/heroes/equipment/UpgradeItemsLayerBehaviour.h"

namespace GVLEngine::LocationStage::Heroes {

FIELDS(UpgradingItemSlotBehaviour, itemSlotGO, equipIconGO, itemBg, itemPic, tierTxt, levelTxt)
OPERATIONS(UpgradingItemSlotBehaviour, Click)

constexpr auto firstUse = Data::GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_USE_UPGRADE_ITEM_UPGRADING_SLOT;

static UpgradeItemsLayerBehaviour& Layer() { return *UpgradeItemsLayerBehaviour::SharedInstance; }
static UpgradeItemUpgradingPanel& Panel() { return *Layer().upgradingPanel; }

bool UpgradingItemSlotBehaviour::HasEverBeenUsed() {
    return DataManager::SharedInstance->GlobalLearningData()->HasLearned(firstUse);
}

bool UpgradingItemSlotBehaviour::AddItem(Shared<Data::UpgradeItem> item) {
    if (AddItemWithoutWarnings(item)) return true;
    Layer().ShowMaxLvlWarning();
    return false;
}

bool UpgradingItemSlotBehaviour::AddItemWithoutWarnings(Shared<Data::UpgradeItem> item) {
    // The first use is marked as learned and the tips go away even if the item is then turned
    // down.
    DataManager::SharedInstance->GlobalLearningData()->LearnOnce(firstUse);
    Panel().slotTutorialGO->SetActive(false);
    Panel().ClearSlotTip();
    // Asked before the slot changes, so a refused item leaves the old content in place.
    if (Panel().HasMaxLevelReached()) return false;
    ChangeTo(item);
    return true;
}

void UpgradingItemSlotBehaviour::Clear() {
    itemOfThisSlot = nullptr;
    ReDraw();
}

void UpgradingItemSlotBehaviour::Click() {
    if (Panel().isInUpgradingProcess) return;
    // An empty slot shows its tip only once the first use has been learned.
    if (itemOfThisSlot) ChangeTo(nullptr);
    else if (HasEverBeenUsed()) Panel().ShowSlotTip(this);
}

void UpgradingItemSlotBehaviour::ChangeTo(Shared<Data::UpgradeItem> item) {
    // Emptying the slot passes null, so the former item is kept to find the list entry that needs
    // redrawing.
    const Shared<Data::UpgradeItem> before = std::exchange(itemOfThisSlot, item);
    ReDraw();
    Layer().ClearSlotWarnings();
    Panel().CalculatePoints();
    Layer().RedrawAnItem(item ? item : before);
    Layer().TryRedrawParameters(Panel().upgradeableItem);
}

void UpgradingItemSlotBehaviour::ReDraw() {
    equipIconGO->SetActive(!itemOfThisSlot);
    itemSlotGO->SetActive(static_cast<bool>(itemOfThisSlot));
    TintByRarity(*itemBg, itemOfThisSlot);
    if (!itemOfThisSlot) return;
    itemPic->picture = itemOfThisSlot->GetUpgradeItemMetaData()->icon;
    tierTxt->text = "Tier " + std::to_string(itemOfThisSlot->tier);
    // Levels are stored from zero: a lvlCurrent of 4 reads "Lvl 5".
    levelTxt->text = "Lvl " + std::to_string(itemOfThisSlot->changeables.lvlCurrent + 1);
}

}  // namespace GVLEngine::LocationStage::Heroes
