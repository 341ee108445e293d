#pragma once
#include "game/Common.h"
#include "game/data/items/ItemList.h"

namespace GVLEngine::LocationStage::Heroes {

class UpgradingItemSlotBehaviour;

// The slots for the items that are given up to level another, and what they will bring and cost.
class UpgradeItemUpgradingPanel : public Component {
public:
    Ref<Text> lvlTxt, additionalLvlTxt, pointsTxt, pointsAddedTxt, upgradeCostTxt;
    Ref<SceneObject> pointsBar, pointsBarTemp;  // grow along x: the points now, and with the slots'
    Ref<SceneObject> maxGO, slotTutorialGO, enhanceBtnGO, enhanceBtnInactiveGO;
    Ref<SceneObject> slotClickTipPrefab, paffPrefab;
    std::vector<Ref<UpgradingItemSlotBehaviour>> slotList;

    Shared<Data::UpgradeItem> upgradeableItem;
    int pointsToNextLvl = 0;  // from the item's present level
    int additionalLvl = 0, currentUpgradeCost = 0;
    int totalPoints = 0;                // left over after those levels
    bool isInUpgradingProcess = false;  // from the payment to the result
    Ref<SceneObject> slotClickTipGO;

    void Init(Shared<Data::UpgradeItem> selectedItem);
    void CalculatePoints();
    static int CalculatePointsToNextLevel(int tier, int level);
    bool HasMaxLevelReached() const;

    Ref<UpgradingItemSlotBehaviour> GetNextEmptySlot() const;  // absent when all are used
    Data::ItemList SlottedItems() const;
    bool IsAnySlotContainsThis(Shared<Data::UpgradeItem> item) const;
    void ShowSlotTip(Ref<UpgradingItemSlotBehaviour> slot);
    void ClearSlotTip();

    void OnUpgrade();
    Routine ClearSlotsWithAnimation();
    DESCRIBED

private:
    int PointsNeeded() const;  // for the level after those that are planned
};

}  // namespace GVLEngine::LocationStage::Heroes
