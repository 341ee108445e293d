/*
 * Works out what the items in the slots are worth to the item being levelled, and shows the
 * levels, points and cost that would result. Init takes the item, empties the slots and
 * calculates; CalculatePoints has to run again after a slot changes, because its results are kept
 * in fields. OnUpgrade hands those fields to the inventory layer, which pays, changes the item and
 * then has the slots emptied by ClearSlotsWithAnimation.
 */
#include "game/meta/heroes/equipment/UpgradeItemUpgradingPanel.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/Find.h"
#include "game/data/items/UpgradeItem.h"
#include "game/meta/heroes/equipment/UpgradeItemsLayerBehaviour.h"
#include "game/meta/heroes/equipment/UpgradingItemSlotBehaviour.h"

#include <fmt/format.h>

namespace GVLEngine::LocationStage::Heroes {

FIELDS(UpgradeItemUpgradingPanel, lvlTxt, additionalLvlTxt, pointsTxt, pointsAddedTxt, upgradeCostTxt, pointsBar,
       pointsBarTemp, maxGO, slotTutorialGO, enhanceBtnGO, enhanceBtnInactiveGO, slotClickTipPrefab, paffPrefab,
       slotList)
OPERATIONS(UpgradeItemUpgradingPanel, OnUpgrade)

static void FillBar(Ref<SceneObject> bar, int points, int needed) {
    // A need of zero, which tiers outside 1 to 5 give, leaves the bar empty instead of dividing by
    // it.
    bar->SetLocalScale({needed > 0 ? std::min(static_cast<float>(points) / needed, 1.0f) : 0, 1, 1});
}

void UpgradeItemUpgradingPanel::Init(Shared<Data::UpgradeItem> selectedItem) {
    slotTutorialGO->SetActive(!UpgradingItemSlotBehaviour::HasEverBeenUsed());
    upgradeableItem = selectedItem;
    const Data::UpgradeItemChangeables& state = upgradeableItem->changeables;
    pointsToNextLvl = CalculatePointsToNextLevel(upgradeableItem->tier, state.lvlCurrent);
    lvlTxt->text = fmt::format("Lvl{}", state.lvlCurrent + 1);
    FillBar(pointsBar, state.currentPoints, pointsToNextLvl);
    for (const auto& slot : slotList) slot->Clear();
    CalculatePoints();
}

// Example for tier 1 at stored level 0 with 25 points and the maximum still far off: two levels
// cost 9 and 11, so additionalLvl is 2 and 5 points are left, because the next level needs 17.
void UpgradeItemUpgradingPanel::CalculatePoints() {
    int added = 0;
    currentUpgradeCost = 0;
    for (const Shared<Data::UpgradeItem>& item : SlottedItems()) {
        added += item->GetUpgradePoint();
        currentUpgradeCost += item->GetRecycleCost();
    }
    totalPoints = upgradeableItem->changeables.currentPoints + added;
    additionalLvl = 0;
    // At the top level points are still used up, as long as they would pay for another.
    while (PointsNeeded() > 0 && totalPoints >= PointsNeeded()) {
        totalPoints -= PointsNeeded();
        // From here on the price stays the same, as additionalLvl no longer grows, so the loop
        // ends once less than one price is left.
        if (HasMaxLevelReached()) continue;
        ++additionalLvl;
        Log::Message(fmt::format("_additionalLvl: {}", additionalLvl));
    }

    // As soon as one level is gained, the bar of the present level is shown full, in the example
    // above as 9/9.
    const int shownPoints = additionalLvl > 0 ? pointsToNextLvl : totalPoints;
    pointsTxt->text = fmt::format("{}/{}", shownPoints, pointsToNextLvl);
    FillBar(pointsBarTemp, shownPoints, pointsToNextLvl);
    pointsAddedTxt->text = fmt::format("+{}", added);
    additionalLvlTxt->text = fmt::format("+{}", additionalLvl);
    maxGO->SetActive(additionalLvl > 0 && HasMaxLevelReached());
    upgradeCostTxt->text = std::to_string(currentUpgradeCost);
    enhanceBtnGO->SetActive(currentUpgradeCost > 0);
    enhanceBtnInactiveGO->SetActive(currentUpgradeCost <= 0);
}

// Grows with the square of the stored level: tier 3 at level 2 needs 4 * 2 * 2 + 19 = 35. Zero
// stands for a tier without levels to buy, and it ends the loop in CalculatePoints.
int UpgradeItemUpgradingPanel::CalculatePointsToNextLevel(int tier, int level) {
    constexpr int atFirstLevel[] = {9, 14, 19, 23, 28};
    return tier >= 1 && tier <= 5 ? (tier + 1) * level * level + atFirstLevel[tier - 1] : 0;
}

int UpgradeItemUpgradingPanel::PointsNeeded() const {
    return CalculatePointsToNextLevel(upgradeableItem->tier, upgradeableItem->changeables.lvlCurrent + additionalLvl);
}

bool UpgradeItemUpgradingPanel::HasMaxLevelReached() const {
    // Adds 1 because stored levels start at zero, so a maximum of 10 is reached at stored level 9.
    return upgradeableItem->changeables.lvlCurrent + additionalLvl + 1 >= upgradeableItem->GetMaxLvl();
}

// ---- the slots

Ref<UpgradingItemSlotBehaviour> UpgradeItemUpgradingPanel::GetNextEmptySlot() const {
    return Data::FindFirst(slotList, [](const UpgradingItemSlotBehaviour& slot) { return !slot.itemOfThisSlot; });
}

Data::ItemList UpgradeItemUpgradingPanel::SlottedItems() const {
    Data::ItemList items;
    for (const auto& slot : slotList)
        if (slot->itemOfThisSlot) items.push_back(slot->itemOfThisSlot);
    return items;
}

bool UpgradeItemUpgradingPanel::IsAnySlotContainsThis(Shared<Data::UpgradeItem> item) const {
    return Data::Contains(SlottedItems(), item);
}

void UpgradeItemUpgradingPanel::ShowSlotTip(Ref<UpgradingItemSlotBehaviour> slot) {
    ClearSlotTip();
    slotClickTipGO = MakeCopy(slotClickTipPrefab, slot->object);
}

void UpgradeItemUpgradingPanel::ClearSlotTip() { Destroy(slotClickTipGO); }

// ---- the level-up

void UpgradeItemUpgradingPanel::OnUpgrade() {
    // The flag stays set until the layer clears it, after a refused payment or at the end of the
    // level-up, so a second tap cannot start another payment.
    if (std::exchange(isInUpgradingProcess, true)) return;
    UpgradeItemsLayerBehaviour& layer = *UpgradeItemsLayerBehaviour::SharedInstance;
    layer.ReDraw(upgradeableItem);  // another one may be selected
    // The layer runs it, since it hides this panel on the way.
    layer.StartRoutine(layer.DoUpgrade(upgradeableItem, additionalLvl, totalPoints, currentUpgradeCost));
}

Routine UpgradeItemUpgradingPanel::ClearSlotsWithAnimation() {
    for (const auto& slot : slotList) {
        if (slot->itemOfThisSlot) {
            MakeCopy(paffPrefab, slot->object);
            // Only filled slots cost time, so three of them take about 0.6 seconds.
            co_await Seconds(0.2f);
        }
        slot->Clear();
    }
}

}  // namespace GVLEngine::LocationStage::Heroes
