// The inventory's side of level-ups and rerolls.
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/data/Find.h"
#include "game/meta/heroes/equipment/ItemCare.h"
#include "game/meta/heroes/equipment/ItemResultList.h"
#include "game/meta/heroes/equipment/ItemTexts.h"
#include "game/meta/heroes/equipment/UpgradeItemParameterDrawer.h"
#include "game/meta/heroes/equipment/UpgradeItemUpgradingPanel.h"
#include "game/meta/heroes/equipment/UpgradeItemsLayerBehaviour.h"
#include "game/meta/heroes/equipment/UpgradingItemSlotBehaviour.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/wallet/Wallet.h"
#include "game/save/GameSaveManager.h"
#include "game/startup/audio/AudioManager.h"

#include <map>

namespace GVLEngine::LocationStage::Heroes {

using Data::ModifierGroup;
using Data::UpgradeItem;
using Data::UpgradeItemModifier;
using SaveGame::GameSaveManager;

namespace {

// An item that lists this many gets no further one from OnUpgrade, which then raises one that it
// has.
constexpr int mostModifiers = 5;

// One line of the level-up result, with the values already turned into text. isNew marks a
// modifier whose value was zero or less before.
struct Change {
    std::string label, before, after;
    bool isNew = false;
};

// Without the space at its end.
std::string LineLabelOf(const UpgradeItemModifier& modifier) {
    // Cuts the last character whatever it is, so the label has to end with that space.
    const std::string label = modifier.label;
    return label.substr(0, label.size() - 1);
}

std::string LevelText(const UpgradeItem& item) { return std::to_string(item.changeables.lvlCurrent + 1); }

// Of the modifiers that fit; the cooldown is never chosen. "" when there is none.
template <class Fits>
std::string DrawModifier(Fits fits) {
    std::vector<const char*> names;
    for (const UpgradeItemModifier& modifier : Data::upgradeItemModifiers)
        if (modifier.group != ModifierGroup::COOLDOWN && fits(modifier)) names.push_back(modifier.name);
    // The index is right only as long as Random::Int leaves out its upper bound: with 3 names it
    // must give 0, 1 or 2.
    return names.empty() ? "" : names[Random::Int(0, static_cast<int>(names.size()))];
}

// Answers what has changed, the level first.
std::vector<Change> Raise(Shared<UpgradeItem> item, const std::vector<std::string>& modifierNames, int levels) {
    // Both amounts are read before the level is raised, because they are counted from the item's
    // present level. Afterwards the same calls would answer for the levels above.
    const auto flat = static_cast<float>(UpgradeItemParameterDrawer::GetAdditionalValueFlat(item, levels));
    const float percent = UpgradeItemParameterDrawer::GetAdditionalValuePercent(item, levels);
    const std::string oldLevel = LevelText(*item);
    item->changeables.lvlCurrent += levels;
    std::vector<Change> changes{{"Level:", oldLevel, LevelText(*item) + (IsAtMaxLevel(*item) ? " (Max)" : "")}};
    for (const std::string& name : modifierNames) {
        Log::Message(name);
        const UpgradeItemModifier* modifier = Data::FindModifier(name);
        if (!modifier || modifier->group == ModifierGroup::COOLDOWN) continue;
        // The modifier names its field by a pointer to member, so this code serves them all. A
        // value of 10 with a flat bonus of 4 becomes 14, and the 10 goes into the result as the
        // old value.
        float& value = (*item).*modifier->field;
        const float before = std::exchange(value, value + (modifier->IsFlat() ? flat : percent));
        changes.push_back({LineLabelOf(*modifier), modifier->TextOf(before), modifier->TextOf(value), before <= 0});
    }
    return changes;
}

}  // namespace

// ---- which modifier

std::string UpgradeItemsLayerBehaviour::GetRandomVariableName() {
    return DrawModifier([](const UpgradeItemModifier&) { return true; });
}

// Compares groups rather than names, so a modifier is also left out when the item has another one
// of its group.
std::string UpgradeItemsLayerBehaviour::GetRandomVariableNameFromNonExisting(Item item) {
    const auto present = ListedModifiers(*item);
    return DrawModifier([&](const UpgradeItemModifier& modifier) {
        return !Data::HasAny(present, [&](const UpgradeItemModifier& own) { return own.group == modifier.group; });
    });
}

// A value above zero counts as present. The main modifier of the item's type is left out, so the
// answer is empty for an item that has nothing else.
std::string UpgradeItemsLayerBehaviour::GetRandomVariableNameFromExisting(Item item) {
    return DrawModifier([&](const UpgradeItemModifier& modifier) {
        return (*item).*modifier.field > 0 && modifier.mainOf != item->itemType;
    });
}

// ---- levelling

bool UpgradeItemsLayerBehaviour::IsLevelling() const { return upgradePanelGO->IsActiveSelf(); }

// The modifier is drawn here and not on payment, so that the preview and DoUpgrade work from the
// same plan.
void UpgradeItemsLayerBehaviour::OnUpgrade() {
    PlayUISound("Click3");
    if (!selectedItem || IsAtMaxLevel(*selectedItem)) return;
    LevelUpPlan& plan = parameterDrawer->plannedLevelUp;
    // With the upper bound left out, Random::Int(0, 2) gives 0 or 1. An item with fewer than five
    // modifiers thus has an even chance of a new one; otherwise one of its own is chosen.
    if (std::ssize(ListedModifiers(*selectedItem)) < mostModifiers && Random::Int(0, 2) == 0) {
        plan.bonusParameterAddOnUpgrade = GetRandomVariableNameFromNonExisting(selectedItem);
        Log::Message("Uj parameter: " + plan.bonusParameterAddOnUpgrade);
    } else {
        plan.secondaryParameterToUpgrade = GetRandomVariableNameFromExisting(selectedItem);
    }
    // The panel is made visible and given the item first, since ReDraw looks at both to hide the
    // trade buttons and to draw the next values.
    upgradePanelGO->SetActive(true);
    upgradingPanel->Init(selectedItem);
    ReDraw(selectedItem);
}

void UpgradeItemsLayerBehaviour::ClosePanel() {
    if (upgradingPanel->isInUpgradingProcess) return;  // it is about to go by itself
    // Hidden before the redraw, which brings the trade buttons back only when this panel is no
    // longer active. The slots keep their items until Init empties them.
    upgradePanelGO->SetActive(false);
    ForgetLevelUp();
    ReDraw(upgradingPanel->upgradeableItem);
}

// Ends a level-up, whether it was closed or carried out. OnUpgrade fills only one of the plan's
// two modifiers, so without the reset the other could stay from the last time.
void UpgradeItemsLayerBehaviour::ForgetLevelUp() {
    upgradingPanel->isInUpgradingProcess = false;
    parameterDrawer->plannedLevelUp = {};
    upgradingPanel->ClearSlotTip();
    ClearSlotWarnings();
}

void UpgradeItemsLayerBehaviour::TryPutItemIntoNextUpgradeSlot(Item item) { PutIntoSlot(item, true); }

void UpgradeItemsLayerBehaviour::TryPutItemsIntoUpgradeSlotsAutomatically() {
    std::multimap<float, Item> spare;  // by score; equal ones stay in the inventory's order
    for (const Item& item : Inventory())
        if (!IsWorn(*item)) spare.emplace(item->GetRecycleScore(), item);
    // Goes from the lowest score to the highest until the slots are full. Items that PutIntoSlot
    // turns away, such as the one being levelled, use up no slot.
    for (const auto& [score, item] : spare) {
        if (!upgradingPanel->GetNextEmptySlot()) return;
        PutIntoSlot(item, false);
    }
}

void UpgradeItemsLayerBehaviour::PutIntoSlot(Item item, bool warns) {
    if (!item || !IsLevelling() || upgradingPanel->isInUpgradingProcess) return;
    // An item can neither feed itself nor lie in two slots.
    if (item == upgradingPanel->upgradeableItem || upgradingPanel->IsAnySlotContainsThis(item)) return;
    const Ref<UpgradingItemSlotBehaviour> slot = upgradingPanel->GetNextEmptySlot();
    // With no slot left, a tap on the item that is already selected stays silent, and so does the
    // automatic filling.
    if (slot && warns) slot->AddItem(item);
    else if (slot) slot->AddItemWithoutWarnings(item);
    else if (warns && item != selectedItem) ShowAllSlotsAreInUseWarning();
}

// All is changed and saved with the payment, so that closing the layer during the animation loses nothing.
Routine UpgradeItemsLayerBehaviour::DoUpgrade(Item item, int additionalLvl, int totalPoints, int cost) {
    if (!item || !Wallet::Spend(Data::CurrencyType::CASH, cost)) {
        upgradingPanel->isInUpgradingProcess = false;  // the plan stays, since the panel goes on showing it
        co_return;
    }
    // The slots go on holding these items after they leave the inventory, and the animation below
    // needs that to find the filled ones.
    for (const Item& givenUp : upgradingPanel->SlottedItems()) Discard(givenUp);
    const std::vector<std::string> raised = parameterDrawer->plannedLevelUp.UpgradeableParameters(*item, additionalLvl);
    const std::vector<Change> changes = Raise(item, raised, additionalLvl);
    // The rest replaces the old points instead of being added to them, since CalculatePoints had
    // already counted those in.
    item->changeables.currentPoints = totalPoints;
    TrySave(&GameSaveManager::SavePlayerDataToFirestore);
    TrySave(&GameSaveManager::SaveUpgradeItemWithoutDateDataToFirestore, item);
    ReDraw(nullptr);

    co_await upgradingPanel->ClearSlotsWithAnimation();

    upgradePanelGO->SetActive(false);
    PlayUISound("Unequip");
    const Ref<ItemResultList> result = ShowResult(parametersLevelUpUIGO, parametersLevelUpUIPrefab, item);
    for (const Change& change : changes)
        result->AddParameterLine(change.label, change.before, "", change.after, change.isNew);
    result->AddOkBtnRow();
    result->onOk.Add(this, &UpgradeItemsLayerBehaviour::CloseParameterLevelUpUI);
    // Until here the flag has kept ClosePanel and the filling of slots from interfering with this
    // level-up.
    ForgetLevelUp();
    ReDraw(item);
}

// Selects the raised item again, as another may have been chosen while the result was open.
void UpgradeItemsLayerBehaviour::CloseParameterLevelUpUI() {
    if (!parametersLevelUpUIGO) return;
    const Ref<ItemResultList> result = parametersLevelUpUIGO->Get<ItemResultList>();
    SelectItem(result->upgradedItem);
    result->OnClose();
}

// ---- rerolling

void UpgradeItemsLayerBehaviour::OpenRerollPanel() {
    PlayUISound("Click3");
    if (!selectedItem) return;
    rerollPanel->Init(selectedItem);
    rerollPanelGO->SetActive(true);
}

void UpgradeItemsLayerBehaviour::CloseRerollPanel() {
    Destroy(notEnoughRerollPointsGO);
    rerollPanelGO->SetActive(false);
}

bool UpgradeItemsLayerBehaviour::TryPayRerollPoints(int points) {
    return Wallet::Spend(Data::CurrencyType::REROLL_POINT, points);
}

// The new value's text is ignored, because the result reads the present value from the item. An
// old name that has no modifier is shown as it is.
void UpgradeItemsLayerBehaviour::ShowRerolledItem(Item item, std::string oldParameterName, std::string oldValue,
                                                  std::string newParameterName, std::string) {
    const UpgradeItemModifier* lost = Data::FindModifier(oldParameterName);
    ShowRerollResult(item, newParameterName, lost ? lost->label : oldParameterName, oldValue);
}

// Passes no gained name, so that the listed modifiers get plain lines without an old one beside
// them.
void UpgradeItemsLayerBehaviour::ShowFullRerolledItem(Item item) {
    if (item) ShowRerollResult(item, "", "", "");
}

// The gained modifier stands beside the one that it replaces, unless it is a main one.
void UpgradeItemsLayerBehaviour::ShowRerollResult(Item item, const std::string& gained, const std::string& oldLabel,
                                                  const std::string& oldValue) {
    const Ref<ItemResultList> result = ShowResult(parametersRerollUIGO, parametersRerollUIPrefab, item);
    result->AddParameterLine("Level:", LevelText(*item));
    for (const UpgradeItemModifier* modifier : ListedModifiers(*item)) {
        const std::string label = LineLabelOf(*modifier), value = modifier->TextOf((*item).*modifier->field);
        if (modifier->name == gained && modifier->mainOf != item->itemType)
            result->AddParameterLine(oldLabel, oldValue, label, value, true);
        else result->AddParameterLine(label, value);
    }
    result->AddOkBtnRow();
    result->onOk.Add(this, &UpgradeItemsLayerBehaviour::CloseParameterRerollUI);
}

void UpgradeItemsLayerBehaviour::CloseParameterRerollUI() {
    if (!parametersRerollUIGO) return;
    const Ref<ItemResultList> result = parametersRerollUIGO->Get<ItemResultList>();
    SelectItem(result->upgradedItem);
    // An open reroll panel still shows the texts from before the reroll, since FullReroll changes
    // its item but does not fill it again.
    if (rerollPanelGO->IsActiveSelf()) rerollPanel->Init(result->upgradedItem);
    result->OnClose();
    Events::LocationUIManager::SharedInstance->ShowTapCover();
}

// ---- results and warnings; each replaces the one before it

void UpgradeItemsLayerBehaviour::ShowAnew(Ref<SceneObject>& shown, Ref<SceneObject> prefab) {
    // The field comes in by reference, so that it points to the new copy afterwards and the next
    // call can destroy that one.
    Destroy(shown);
    shown = MakeCopy(prefab, object);
}

Ref<ItemResultList> UpgradeItemsLayerBehaviour::ShowResult(Ref<SceneObject>& shown, Ref<SceneObject> prefab,
                                                           Item item) {
    ShowAnew(shown, prefab);
    const Ref<ItemResultList> result = shown->Get<ItemResultList>();
    result->upgradedItem = item;
    result->InitItemPic();
    return result;
}

void UpgradeItemsLayerBehaviour::ShowMaxLvlWarning() { ShowAnew(maxLevelGO, maxLevelPrefab); }

void UpgradeItemsLayerBehaviour::ShowAllSlotsAreInUseWarning() { ShowAnew(allSlotsAreInUseGO, allSlotsAreInUsePrefab); }

void UpgradeItemsLayerBehaviour::ClearSlotWarnings() {
    Destroy(maxLevelGO);
    Destroy(allSlotsAreInUseGO);
}

void UpgradeItemsLayerBehaviour::ShowNotEnoughRerollPointsWarning() {
    ShowAnew(notEnoughRerollPointsGO, notEnoughRerollPointsPrefab);
}

}  // namespace GVLEngine::LocationStage::Heroes
