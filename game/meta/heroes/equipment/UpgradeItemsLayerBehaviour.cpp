/*
 * Runs the inventory: it lists the items that pass the filters, shows the selected one with the
 * buttons that fit its state, and puts items on heroes, takes them off and sells them. Changes to
 * the items or their wearers go through ReDraw, which rebuilds the list, selects an item if one is
 * given and reloads the cells. listedItems is what the list shows, while Inventory() also holds
 * what the filters hide. Above the heroes screen the hero selected there is the wearer; elsewhere
 * a list of heroes is opened first.
 */
#include "game/meta/heroes/equipment/UpgradeItemsLayerBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/DropDown.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/data/items/UpgradeItemSynergyTypeListData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/heroes/RarityColours.h"
#include "game/meta/heroes/equipment/ItemCare.h"
#include "game/meta/heroes/equipment/ItemTexts.h"
#include "game/meta/heroes/equipment/SynergyInfoCardBehaviour.h"
#include "game/meta/heroes/equipment/UpgradeItemParameterDrawer.h"
#include "game/meta/heroes/equipment/UpgradeItemSelectionHolder.h"
#include "game/meta/heroes/equipment/UpgradeItemUpgradingPanel.h"
#include "game/meta/heroes/roster/HeroInfoPaperBehaviour.h"
#include "game/meta/heroes/roster/HeroManagerBody.h"
#include "game/meta/heroes/roster/HeroThumb.h"
#include "game/meta/heroes/roster/HeroesLayerBehaviour.h"
#include "game/meta/heroes/roster/SkillSelector.h"
#include "game/meta/heroes/roster/TeamManager.h"
#include "game/meta/wallet/Wallet.h"
#include "game/save/GameSaveManager.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage::Heroes {

using Data::UpgradeItem;
using SaveGame::GameSaveManager;

DERIVED_FIELDS(UpgradeItemsLayerBehaviour, CoachedLayer, _recyclableScrollRect, typeDropdownRef, parameterDropdownRef,
               collectionDropdownRef, selectedItemGO, noItemGO, noItemTxt, itemNameTxt, lvlValueTxt, collectionTxt,
               rarityTxt, typeTxt, sellPriceTxt, selectedItemPic, userHeroPic, equipped, userHeroThumbGO, unequippedGO,
               markedStarGO, maxLvlSignGO, rerollPointFlyFromTr, upgradeBtnGO, upgradeBtnInactiveGO, equipBtnGO,
               unequipBtnGO, switchBtnGO, parameterDrawer, collectionIcon, synergyInfoCardGO, heroListGO, contentTr,
               upgradePanelGO, rerollPanelGO, upgradingPanel, rerollPanel, parametersLevelUpUIPrefab,
               parametersRerollUIPrefab, maxLevelPrefab, allSlotsAreInUsePrefab, notEnoughRerollPointsPrefab,
               tradeBtnsGO, tradeCoverGO)
OPERATIONS(UpgradeItemsLayerBehaviour, OnClickMarked, OnEquip, OnUnequip, OnSwitch, OnSell, ClickCollectionIcon,
           CloseSynergyInfo, TestClickCreate, OnUpgrade, ClosePanel, TryPutItemsIntoUpgradeSlotsAutomatically,
           OpenRerollPanel, CloseRerollPanel)

namespace {

bool IsAboveHeroesScreen() { return static_cast<bool>(HeroesLayerBehaviour::SharedInstance); }

std::string SelectedHeroName() {
    if (!IsAboveHeroesScreen()) return "";
    const Ref<Data::HeroData> hero = HeroesLayerBehaviour::SharedInstance->GetSelected();
    return hero ? hero->name : "";
}

// Taking an item off clears its owner's name, so IsWorn is asked as well, or an empty hero name
// would match the items that nobody wears.
Shared<UpgradeItem> FindWorn(const Data::ItemList& items, Data::UpgradeItemType type, const std::string& heroName) {
    return Data::FindFirst(items, [&](const UpgradeItem& item) {
        return IsWorn(item) && item.itemType == type && item.changeables.ownerHeroName == heroName;
    });
}

// The position in the dropdown becomes the filter's value, so the options must stand in the order
// of those values. The filter is held by reference and has to outlive the handler; OnWake passes
// fields of the layer.
template <class Filter>
void Offer(UpgradeItemsLayerBehaviour& layer, engine::DropDown& dropdown, std::vector<std::string> options,
           Filter& filter) {
    dropdown.options = std::move(options);
    dropdown.onChange.Add(&layer, [&layer, &filter](int option) {
        filter = static_cast<Filter>(option);
        layer.ReDraw(nullptr);
    });
}

}  // namespace

Ref<UpgradeItemsLayerBehaviour> UpgradeItemsLayerBehaviour::SharedInstance;

void UpgradeItemsLayerBehaviour::OnWake() {
    BecomeShared(SharedInstance, this);
    Offer(*this, *typeDropdownRef, ItemFilters::TypeOptions(), currentTypeFilter);
    Offer(*this, *parameterDropdownRef, ItemFilters::ParameterOptions(), currentParameterFilter);
    Offer(*this, *collectionDropdownRef, ItemFilters::CollectionOptions(), currentCollectionFilter);
    _recyclableScrollRect->SetSource(this);
}

// ---- the list

void UpgradeItemsLayerBehaviour::Init() {
    // Set silently, because the handler from Offer would redraw the list before the old selection
    // is dropped.
    typeDropdownRef->SetSilently(static_cast<int>(currentTypeFilter));
    typeDropdownRef->interactable = !IsAboveHeroesScreen();
    selectedItem = nullptr;  // the shell sets the filter after the first list has chosen an item
    // With nothing selected, the first cell selects its item when it is filled.
    ReDraw(nullptr);
}

// New items come from the shop, too, which may be open above the list.
void UpgradeItemsLayerBehaviour::OnFrame() {
    // ListItems stores the new count, so a change reloads the list once and not on each frame.
    if (!DataManager::SharedInstance || Inventory().size() == knownItems) return;
    ListItems();
    _recyclableScrollRect->Reload();
}

// Null leaves the present selection as it is and goes to the top of the list.
void UpgradeItemsLayerBehaviour::ReDraw(Item select) {
    ListItems();
    if (select) SelectItem(select);  // whose buttons depend on what is listed
    constexpr int rowsAbove = 2;
    const auto found = std::ranges::find(listedItems, select);
    // With 4 columns, index 13 lies in row 3 and the list is reloaded at row 1, two above it. An
    // item that the filters hide counts as row 0, and the first two rows give negative positions.
    const auto row = found == listedItems.end() ? 0 : (found - listedItems.begin()) / _recyclableScrollRect->columns;
    _recyclableScrollRect->Reload(static_cast<float>(row - rowsAbove));
}

// Rebuilds the list but not the cells, which still need a Reload afterwards.
void UpgradeItemsLayerBehaviour::ListItems() {
    const ItemFilters filters{currentTypeFilter, currentParameterFilter, currentCollectionFilter};
    knownItems = Inventory().size();
    listedItems.clear();
    for (const Item& item : Inventory())
        if (filters.Keeps(*item)) listedItems.push_back(item);
    noItemGO->SetActive(listedItems.empty());
    selectedItemGO->SetActive(!listedItems.empty());
    if (listedItems.empty()) noItemTxt->text = filters.NothingFoundMessage();
}

void UpgradeItemsLayerBehaviour::SetCell(Ref<SceneObject> cell, int index) {
    cell->Get<UpgradeItemSelectionHolder>()->Init(listedItems.at(index), this, index == 0);
}

// Cells are reused, so an item that is scrolled out of view may have none, and the answer is then
// null.
Ref<UpgradeItemSelectionHolder> UpgradeItemsLayerBehaviour::GetUpgradeItemSelectionHolder(Item item) const {
    for (const auto cell : _recyclableScrollRect->object->GetAllInChildren<UpgradeItemSelectionHolder>(true))
        if (cell->upgradeItem == item) return cell;
    return nullptr;
}

void UpgradeItemsLayerBehaviour::RedrawAnItem(Item item) {
    if (const auto cell = GetUpgradeItemSelectionHolder(item)) cell->Init(item, this, false);
}

void UpgradeItemsLayerBehaviour::TryReDrawHeroSlots() {
    const Ref<TeamManager> team = TeamManager::SharedInstance;
    // The slots hang on the selected member's body, so each link down to it has to be there.
    if (!IsAboveHeroesScreen() || !team || !team->selectedMember || !team->selectedMember->heroBody) return;
    team->selectedMember->heroBody->Get<HeroManagerBody>()->ReDrawSlots();
    HeroesLayerBehaviour::SharedInstance->heroInfoPaperBehaviour->skillSelector->RefreshSkill();
}

// ---- the selected item

void UpgradeItemsLayerBehaviour::SelectItem(Item item) {
    PlayUISound("Click3");
    // Set first, since ShowFacts reads it and the two refreshing calls below ignore an item that
    // is not the selected one. The item must not be null.
    selectedItem = item;
    ShowFacts();
    tradeBtnsGO->SetActive(!IsLevelling());
    upgradeBtnGO->SetActive(!IsLevelling() && !IsAtMaxLevel(*item));
    upgradeBtnInactiveGO->SetActive(!IsLevelling() && IsAtMaxLevel(*item));
    TryRefreshSelectedItemButtons(item);
    TryRedrawParameters(item);
}

void UpgradeItemsLayerBehaviour::ShowFacts() {
    const Shared<Data::UpgradeItemMetaData> kind = selectedItem->GetUpgradeItemMetaData();
    itemNameTxt->text = kind->itemName;
    lvlValueTxt->text = std::to_string(selectedItem->changeables.lvlCurrent + 1);
    selectedItemPic->picture = kind->icon;
    TintByRarity(*equipped, selectedItem);
    rarityTxt->text = NameOf(kind->rarity);
    rarityTxt->colour = InkOf(kind->rarity);
    typeTxt->text = NameOf(kind->type);
    collectionTxt->text = NameOf(selectedItem->synergyType);
    collectionIcon->picture = Data::UpgradeItemSynergyTypeListData::FindAuthored(selectedItem->synergyType)->icon;
    sellPriceTxt->text = "+" + std::to_string(selectedItem->GetRerollValue());
    markedStarGO->SetActive(selectedItem->changeables.isMarked);
}

void UpgradeItemsLayerBehaviour::TryRefreshSelectedItemButtons(Item item) {
    if (!item || item != selectedItem) return;
    userHeroPic->picture = PortraitOfOwner(*item);
    userHeroThumbGO->SetActive(IsWorn(*item));
    unequippedGO->SetActive(!IsWorn(*item));

    // At most one of the three buttons is shown, and none during a level-up. A worn item offers
    // the switch if the hero's current item is another one of its type, and otherwise the taking
    // off. An unworn item offers the switch if the selected hero's item of that type is in the
    // list, and otherwise the putting on.
    Ref<SceneObject> offered;
    if (IsWorn(*item)) offered = WornItem() && WornItem() != item ? switchBtnGO : unequipBtnGO;
    else offered = FindWorn(listedItems, item->itemType, SelectedHeroName()) ? switchBtnGO : equipBtnGO;
    for (const Ref<SceneObject>& button : {switchBtnGO, equipBtnGO, unequipBtnGO})
        button->SetActive(button == offered && !IsLevelling());
}

void UpgradeItemsLayerBehaviour::TryRedrawParameters(Item item) {
    if (!item || item != selectedItem) return;
    maxLvlSignGO->SetActive(IsAtMaxLevel(*item));
    // An item that was tapped only to fill a slot is drawn with its plain values; the next values
    // belong to the one being levelled.
    if (IsLevelling() && item == upgradingPanel->upgradeableItem)
        TryRedrawParameters(item, upgradingPanel->additionalLvl);
    else parameterDrawer->DrawParameters(item);
}

void UpgradeItemsLayerBehaviour::TryRedrawParameters(Item item, int additionalLvl) {
    // Ignores an item that is not selected, so that its planned values do not overwrite those of
    // the item on show.
    if (item && item == selectedItem) parameterDrawer->DrawParametersWithNextValue(item, additionalLvl);
}

void UpgradeItemsLayerBehaviour::OnClickMarked() {
    if (!selectedItem) return;
    selectedItem->changeables.isMarked = !selectedItem->changeables.isMarked;
    markedStarGO->SetActive(selectedItem->changeables.isMarked);
    // Only this cell is drawn again, which keeps the list where it has been scrolled to.
    RedrawAnItem(selectedItem);
    SaveChangeables(selectedItem);
}

void UpgradeItemsLayerBehaviour::ClickCollectionIcon() {
    CloseSynergyInfo();
    synergyInfoCardGO->SetActive(true);
    synergyInfoCardGO->Get<SynergyInfoCardBehaviour>()->Init(
        Data::UpgradeItemSynergyTypeListData::FindAuthored(selectedItem->synergyType));
}

void UpgradeItemsLayerBehaviour::CloseSynergyInfo() { synergyInfoCardGO->SetActive(false); }

// ---- wearing

// The current item, unless it has been taken off since, or a full reroll has given it or the selected one another type.
Shared<UpgradeItem> UpgradeItemsLayerBehaviour::WornItem() const {
    // Null means that there is nothing to switch the selected item with, which is also the case
    // away from the heroes screen.
    if (!IsAboveHeroesScreen() || !currentItem || !selectedItem) return nullptr;
    return IsWorn(*currentItem) && currentItem->itemType == selectedItem->itemType ? currentItem : nullptr;
}

void UpgradeItemsLayerBehaviour::OnEquip() {
    PlayUISound("Click3");
    if (IsAboveHeroesScreen()) DoEquip("");
    else ShowHeroSelectionUI();
}

void UpgradeItemsLayerBehaviour::ShowHeroSelectionUI() {
    // Removes the thumbs of the last time, which would otherwise stay beside the new ones.
    contentTr->DestroyChildren();
    heroListGO->SetActive(true);
    for (const Shared<Data::Survivor>& hero : DataManager::SharedInstance->SurvivorsData()->heroes)
        HeroThumb::Make(*hero, contentTr);
}

void UpgradeItemsLayerBehaviour::DoEquip(const std::string& heroName) {
    PlayUISound("Unequip");
    if (!selectedItem) return;
    const std::string wearer = IsAboveHeroesScreen() ? SelectedHeroName() : heroName;
    // Searches the whole inventory, since the filters may hide the item that the hero wears now.
    const Item displaced = FindWorn(Inventory(), selectedItem->itemType, wearer);
    // This comes before the new owner is set: if the hero already wears the selected item,
    // displaced is that same item, and the reverse order would take it off.
    if (displaced) displaced->changeables.ownerHeroName.clear();
    selectedItem->changeables.ownerHeroName = wearer;
    // Switching works on currentItem, so it follows only when the item passes the type filter,
    // whatever the other two filters say.
    if (IsAboveHeroesScreen() && ItemFilters{currentTypeFilter}.Keeps(*selectedItem)) currentItem = selectedItem;
    SaveChangeables(selectedItem);
    if (displaced) SaveChangeables(displaced);
    ReDraw(selectedItem);
    heroListGO->SetActive(false);
}

void UpgradeItemsLayerBehaviour::OnUnequip() {
    PlayUISound("Click3");
    if (selectedItem) {
        PlayUISound("Unequip");
        selectedItem->changeables.ownerHeroName.clear();
        SaveChangeables(selectedItem);
    }
    ReDraw(nullptr);
    // ReDraw(nullptr) does not select again and so leaves the buttons of a selected item alone,
    // though its wearer has changed.
    TryRefreshSelectedItemButtons(selectedItem);
}

void UpgradeItemsLayerBehaviour::OnSwitch() {
    if (IsAboveHeroesScreen()) DoSwitch();
    else ShowHeroSelectionUI();
}

void UpgradeItemsLayerBehaviour::DoSwitch() {
    PlayUISound("Click3");
    if (const Item replaced = WornItem(); replaced && selectedItem != replaced) {
        PlayUISound("Unequip");
        // Swapping the owners covers two cases. If the selected item was unworn, the replaced one
        // becomes unworn; if another hero wore it, the two heroes trade.
        std::swap(selectedItem->changeables.ownerHeroName, replaced->changeables.ownerHeroName);
        currentItem = selectedItem;
        SaveChangeables(selectedItem);
        SaveChangeables(replaced);
    }
    ReDraw(nullptr);
    TryRefreshSelectedItemButtons(selectedItem);
}

// ---- coming and going

void UpgradeItemsLayerBehaviour::OnSell() {
    PlayUISound("Click3");
    const Item item = selectedItem;
    if (!item || !Data::Contains(Inventory(), item)) return;
    // The level-up still counts on these items, so they cannot be sold during it.
    if (IsLevelling() && (item == upgradingPanel->upgradeableItem || upgradingPanel->IsAnySlotContainsThis(item)))
        return;
    // Paid before Discard, which saves the player's data, so that the save holds the points.
    Wallet::PayOut(Data::CurrencyType::REROLL_POINT, item->GetRerollValue(), rerollPointFlyFromTr);

    Item neighbour;
    // Looked up before ReDraw builds the list anew. Of A, B and C, selling B selects C, and
    // selling C selects B; a single item has no neighbour.
    if (const auto place = std::ranges::find(listedItems, item); place != listedItems.end()) {
        if (place + 1 != listedItems.end()) neighbour = place[1];
        else if (place != listedItems.begin()) neighbour = place[-1];
    }
    Discard(item);
    ReDraw(neighbour);
    SetActive(tradeCoverGO, true);  // the second of a double tap would sell the neighbour
}

// The player is saved with it, since that has what the item has brought or cost.
void UpgradeItemsLayerBehaviour::Discard(Item item) {
    std::erase(Inventory(), item);
    // Both references are dropped as well, or the layer would go on showing or switching an item
    // that is gone.
    if (selectedItem == item) selectedItem = nullptr;
    if (currentItem == item) currentItem = nullptr;
    TrySave(&GameSaveManager::DeleteUpgradeItemDataFromFirestore, item);
    TrySave(&GameSaveManager::SavePlayerDataToFirestore);
}

void UpgradeItemsLayerBehaviour::TestClickCreate(int rarity) {
    DataManager::SharedInstance->UpgradeItemsData()->GenerateUpgradeItem(Data::UpgradeItemRarity{rarity}, true);
    ReDraw(nullptr);
}

}  // namespace GVLEngine::LocationStage::Heroes
