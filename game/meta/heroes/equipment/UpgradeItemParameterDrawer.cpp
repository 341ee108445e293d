/*
 * Draws an item's modifiers as a table whose names, values and reroll buttons are separate
 * columns. Nothing but their order ties the cells of a row together, so the columns must be filled
 * in the same order, that of ListedModifiers. The draw methods start by emptying the columns, and
 * so can be called again. plannedLevelUp must be set before DrawParametersWithNextValue, which
 * shows what that plan would bring.
 */
#include "game/meta/heroes/equipment/UpgradeItemParameterDrawer.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/items/RerollScreen.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/meta/heroes/equipment/ItemTexts.h"
#include "game/startup/ui/DeployableParamName.h"
#include "game/startup/ui/DeployableParamValue.h"

namespace GVLEngine::LocationStage::Heroes {

using namespace Data;
using Utils::DeployableParamValue;

FIELDS(UpgradeItemParameterDrawer, parameterNamePrefab, parameterValuePrefab, rerollButtonPrefab,
       disabledRerollButtonPrefab, parameterNameTr, parameterValueTr, parameterRerollButtonTr)

void UpgradeItemParameterDrawer::DrawParameters(Shared<UpgradeItem> item) {
    Clear();
    for (const UpgradeItemModifier* modifier : ListedModifiers(*item)) AddRow(*item, *modifier)->HideNext();
}

void UpgradeItemParameterDrawer::DrawParametersWithNextValue(Shared<UpgradeItem> item, int additionalLvl) {
    Clear();
    // The plan knows modifiers by name, while the rows show their label, so the match below is on
    // the name.
    const std::vector<std::string> raised = plannedLevelUp.UpgradeableParameters(*item, additionalLvl);
    const LvlBonus gain = UpgradeItemsData::SumOfLvlBonuses(item->changeables.lvlCurrent, additionalLvl);
    for (const UpgradeItemModifier* modifier : ListedModifiers(*item)) {
        const Ref<DeployableParamValue> value = AddRow(*item, *modifier);
        // A cooldown shows no gain, even when the plan names it.
        if (Contains<std::string>(raised, modifier->name) && modifier->group != ModifierGroup::COOLDOWN)
            value->SetNext("+ " + modifier->TextOf(modifier->IsFlat() ? gain.flat : gain.percentage));
        else value->HideNext();
    }
    // UpgradeableParameters leaves out an empty bonus, and any bonus when there is no new level,
    // so this returns when no modifier would be added.
    if (!Contains(raised, plannedLevelUp.bonusParameterAddOnUpgrade)) return;
    Log::Message(plannedLevelUp.bonusParameterAddOnUpgrade);
    // The row tells that a stat will come but not which; its name goes to the log.
    AddRow("New stat ", "+1", Mark::New)->HideNext();
}

void UpgradeItemParameterDrawer::DrawParametersWithRerollOption(Shared<UpgradeItem> item) {
    DrawParameters(item);
    // The same list as in DrawParameters, so the buttons line up with the rows. A main modifier
    // can't be rerolled but still gets a disabled button, since a gap would put the later buttons
    // beside the wrong rows.
    for (const UpgradeItemModifier* modifier : ListedModifiers(*item)) {
        if (modifier->mainOf == item->itemType) MakeCopy(disabledRerollButtonPrefab, parameterRerollButtonTr);
        else AddRerollButton(item, modifier->name);
    }
}

void UpgradeItemParameterDrawer::Clear() {
    // A layout may leave a column out.
    for (const Ref<SceneObject>& column : {parameterNameTr, parameterValueTr, parameterRerollButtonTr})
        if (column) column->DestroyChildren();
}

int UpgradeItemParameterDrawer::GetAdditionalValueFlat(Shared<UpgradeItem> item, int additionalLvl) {
    return UpgradeItemsData::SumOfLvlBonuses(item->changeables.lvlCurrent, additionalLvl).flat;
}

float UpgradeItemParameterDrawer::GetAdditionalValuePercent(Shared<UpgradeItem> item, int additionalLvl) {
    return UpgradeItemsData::SumOfLvlBonuses(item->changeables.lvlCurrent, additionalLvl).percentage;
}

// Returns the value cell for the caller to finish with SetNext or HideNext.
Ref<DeployableParamValue> UpgradeItemParameterDrawer::AddRow(const std::string& name, const std::string& value,
                                                             Mark mark) {
    const auto nameCell = MakeCopy(parameterNamePrefab, parameterNameTr)->Get<Utils::DeployableParamName>();
    nameCell->SetName(name);
    if (mark == Mark::Main) nameCell->SetPrimaryBG();
    if (mark == Mark::New) nameCell->SetNewBG();
    const auto valueCell = MakeCopy(parameterValuePrefab, parameterValueTr)->Get<DeployableParamValue>();
    valueCell->SetCurrent(value);
    return valueCell;
}

Ref<DeployableParamValue> UpgradeItemParameterDrawer::AddRow(const UpgradeItem& item,
                                                             const UpgradeItemModifier& modifier) {
    return AddRow(modifier.label, modifier.sign + modifier.TextOf(item.*modifier.field),
                  modifier.mainOf == item.itemType ? Mark::Main : Mark::None);
}

void UpgradeItemParameterDrawer::AddRerollButton(Shared<UpgradeItem> item, const std::string& modifierName) {
    const Ref<SceneObject> cell = MakeCopy(rerollButtonPrefab, parameterRerollButtonTr);
    cell->GetInChildren<Text>()->text = std::to_string(item->GetRerollPrice());
    // Captured by value, since the press comes after this call has ended: the item is kept alive,
    // and the name is a copy.
    cell->GetInChildren<Button>()->onClick.Add(this, [this, item, modifierName] {
        // The screen is looked up at the press, and there must be one above this object by then.
        DataManager::SharedInstance->UpgradeItemsData()->RerollAParameter(item, *object->GetInParents<RerollScreen>(),
                                                                          modifierName);
    });
}

}  // namespace GVLEngine::LocationStage::Heroes
