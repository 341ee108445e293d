#pragma once
#include "engine/ui/controls/RecyclingGrid.h"
#include "game/data/items/ItemList.h"
#include "game/meta/heroes/equipment/ItemFilters.h"
#include "game/meta/heroes/equipment/UpgradeItemRerollPanel.h"
#include "game/meta/tutorials/CoachedLayer.h"

namespace engine {
class DropDown;
}

namespace GVLEngine::LocationStage::Heroes {

class ItemResultList;
class UpgradeItemParameterDrawer;
class UpgradeItemSelectionHolder;
class UpgradeItemUpgradingPanel;

// The inventory of upgrade items, where they are worn, sold, levelled and rerolled. Above the heroes screen it acts for
// the hero who is selected there; by itself it asks for one.
class UpgradeItemsLayerBehaviour : public CoachedLayer, public engine::CellSource, public FullRerollScreen {
    using Item = Shared<Data::UpgradeItem>;

public:
    static Ref<UpgradeItemsLayerBehaviour> SharedInstance;

    // ---- the list
    Ref<engine::RecyclingGrid> _recyclableScrollRect;
    Ref<engine::DropDown> typeDropdownRef, parameterDropdownRef, collectionDropdownRef;
    Ref<SceneObject> selectedItemGO, noItemGO;
    Ref<Text> noItemTxt;
    // ---- the selected item
    Ref<Text> itemNameTxt, lvlValueTxt, collectionTxt, rarityTxt, typeTxt, sellPriceTxt;
    Ref<Image> selectedItemPic, userHeroPic, equipped;  // the last is its frame
    Ref<SceneObject> userHeroThumbGO, unequippedGO, markedStarGO, maxLvlSignGO, rerollPointFlyFromTr;
    Ref<SceneObject> upgradeBtnGO, upgradeBtnInactiveGO, equipBtnGO, unequipBtnGO, switchBtnGO;
    Ref<SceneObject> tradeBtnsGO;   // reroll and sell; the level-up panel takes their place
    Ref<SceneObject> tradeCoverGO;  // takes the taps on them, and switches itself off after half a second
    Ref<UpgradeItemParameterDrawer> parameterDrawer;
    Ref<Image> collectionIcon;
    Ref<SceneObject> synergyInfoCardGO;
    // ---- what opens above them
    Ref<SceneObject> heroListGO, contentTr;
    Ref<SceneObject> upgradePanelGO, rerollPanelGO;
    Ref<UpgradeItemUpgradingPanel> upgradingPanel;
    Ref<UpgradeItemRerollPanel> rerollPanel;
    Ref<SceneObject> parametersLevelUpUIPrefab, parametersRerollUIPrefab;
    Ref<SceneObject> maxLevelPrefab, allSlotsAreInUsePrefab, notEnoughRerollPointsPrefab;

    UpgradeItemSearchFilterType currentTypeFilter{};
    UpgradeItemSearchFilterParameter currentParameterFilter{};
    UpgradeItemSearchFilterCollection currentCollectionFilter{};
    Data::ItemList listedItems;
    Item selectedItem;
    Item currentItem;  // in the hero's slot that the layer was opened from
    Ref<SceneObject> parametersLevelUpUIGO, parametersRerollUIGO;
    Ref<SceneObject> maxLevelGO, allSlotsAreInUseGO, notEnoughRerollPointsGO;

    void OnWake() override;
    void OnEnable() override { Init(); }
    void OnFrame() override;
    void OnDisable() override { TryReDrawHeroSlots(); }

    // ---- the list
    void Init();
    void ReDraw(Item select) override;  // which may be none
    int GetItemCount() override { return static_cast<int>(listedItems.size()); }
    void SetCell(Ref<SceneObject> cell, int index) override;
    Ref<UpgradeItemSelectionHolder> GetUpgradeItemSelectionHolder(Item item) const;  // absent when out of view
    void RedrawAnItem(Item item);
    void TryReDrawHeroSlots() override;

    // ---- the selected item
    void SelectItem(Item item);
    void TryRefreshSelectedItemButtons(Item item);
    void TryRedrawParameters(Item item);
    void TryRedrawParameters(Item item, int additionalLvl);
    void OnClickMarked();
    void OnEquip();
    void DoEquip(const std::string& heroName);
    void OnUnequip();
    void OnSwitch();
    void OnSell();
    void ClickCollectionIcon();
    void CloseSynergyInfo();
    void TestClickCreate(int rarity);  // for a developer's button

    // ---- levelling (UpgradeItemsImproving.cpp, as is the rest)
    bool IsLevelling() const;
    void OnUpgrade();
    void ClosePanel();
    void TryPutItemIntoNextUpgradeSlot(Item item);
    void TryPutItemsIntoUpgradeSlotsAutomatically();
    Routine DoUpgrade(Item item, int additionalLvl, int totalPoints, int cost);
    void CloseParameterLevelUpUI();
    void ShowMaxLvlWarning();
    void ShowAllSlotsAreInUseWarning();
    void ClearSlotWarnings();  // both

    // ---- rerolling
    void OpenRerollPanel();
    void CloseRerollPanel();
    bool TryPayRerollPoints(int points) override;
    void ShowNotEnoughRerollPointsWarning() override;
    void ShowRerolledItem(Item item, std::string oldParameterName, std::string oldValue, std::string newParameterName,
                          std::string newValue) override;
    void ShowFullRerolledItem(Item item) override;
    void CloseParameterRerollUI();
    static std::string GetRandomVariableName();
    std::string GetRandomVariableNameFromNonExisting(Item item) override;
    std::string GetRandomVariableNameFromExisting(Item item) override;
    DESCRIBED

private:
    std::size_t knownItems = 0;  // in the inventory, when it was last listed

    void ListItems();
    void ShowFacts();
    Item WornItem() const;
    void DoSwitch();
    void ShowHeroSelectionUI();
    void Discard(Item item);
    void PutIntoSlot(Item item, bool warns);
    void ForgetLevelUp();
    void ShowAnew(Ref<SceneObject>& shown, Ref<SceneObject> prefab);
    Ref<ItemResultList> ShowResult(Ref<SceneObject>& shown, Ref<SceneObject> prefab, Item item);
    void ShowRerollResult(Item item, const std::string& gained, const std::string& oldLabel,
                          const std::string& oldValue);
};

}  // namespace GVLEngine::LocationStage::Heroes
