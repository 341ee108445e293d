/*
 * Shows the item a hero wears in one slot and opens the inventory for that slot on a tap. ReDraw
 * looks the item up and keeps it in itemOfThisSlot; Click relies on that stored result, so ReDraw
 * must run again after the equipment changes.
 */
#include "game/meta/heroes/roster/HeroInventorySlotBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/Find.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/data/units/HeroData.h"
#include "game/meta/heroes/RarityColours.h"
#include "game/meta/heroes/equipment/UpgradeItemsLayerBehaviour.h"
#include "game/meta/heroes/roster/HeroManagerBody.h"
#include "game/meta/map/LocationUIManager.h"

namespace GVLEngine::LocationStage::Heroes {

FIELDS(HeroInventorySlotBehaviour, slotType, heroManagerBodyRef, emptyColor, itemSlotGO, equipIconGO, itemBg, itemPic,
       levelTxt)
OPERATIONS(HeroInventorySlotBehaviour, Click)

void HeroInventorySlotBehaviour::ReDraw() {
    // Takes the first item of the slot's type; the result is null when the hero wears none.
    itemOfThisSlot = FindFirst(heroManagerBodyRef->heroData->GetUpgradeItems(),
                               [&](const Data::UpgradeItem& item) { return item.itemType == slotType; });
    equipIconGO->SetActive(!itemOfThisSlot);
    itemSlotGO->SetActive(static_cast<bool>(itemOfThisSlot));
    const Shared<Data::UpgradeItemMetaData> kind = itemOfThisSlot ? itemOfThisSlot->GetUpgradeItemMetaData() : nullptr;
    itemBg->colour = itemBg->outline = kind ? ColourOf(kind->rarity) : emptyColor;
    // Set after the shared assignment, so the fill turns faint while the outline keeps its own
    // alpha.
    itemBg->colour.a = 0.25f;
    if (!kind) return;
    itemPic->picture = kind->icon;
    // Levels are stored from 0 and shown from 1: a stored 0 reads "Lvl 1".
    levelTxt->text = "Lvl " + std::to_string(itemOfThisSlot->changeables.lvlCurrent + 1);
}

void HeroInventorySlotBehaviour::Click() {
    // The filter's values lie one above the item types, so type 0 becomes filter 1. The two enums
    // must keep the same order.
    const auto filter = static_cast<UpgradeItemSearchFilterType>(static_cast<int>(slotType) + 1);
    Events::LocationUIManager::SharedInstance->ShowUpgradeItems(filter, itemOfThisSlot);
    // The inventory is opened first, as the item is then selected on its shared instance.
    if (itemOfThisSlot) UpgradeItemsLayerBehaviour::SharedInstance->SelectItem(itemOfThisSlot);
}

}  // namespace GVLEngine::LocationStage::Heroes
