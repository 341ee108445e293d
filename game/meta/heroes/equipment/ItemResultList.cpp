/*
 * Fills the result window line by line with texts that its maker supplies. upgradedItem must be
 * set before InitItemPic, which reads the icon from it, and AddOkBtnRow comes after the last line.
 * A press of the button raises onOk and leaves the closing to the listener.
 */
#include "game/meta/heroes/equipment/ItemResultList.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "game/data/items/UpgradeItemMetaListData.h"

namespace GVLEngine::LocationStage::Heroes {

FIELDS(ItemResultLine, parameterNameTxt, prevParameterValueTxt, newParameterNameTxt, newParameterValueTxt, arrowGO,
       newBG, newSignGO)
DERIVED_FIELDS(ItemResultList, ClosingWindow, selectedItemPic, parameterListTr, parameterLinePrefab, okBtn)
OPERATIONS(ItemResultList, OnOk)

void ItemResultList::InitItemPic() { selectedItemPic->picture = upgradedItem->GetUpgradeItemMetaData()->icon; }

void ItemResultList::AddParameterLine(const std::string& name, const std::string& value, const std::string& newName,
                                      const std::string& newValue, bool isNew) {
    const Ref<ItemResultLine> line = MakeCopy(parameterLinePrefab, parameterListTr)->Get<ItemResultLine>();
    line->parameterNameTxt->text = name;
    line->prevParameterValueTxt->text = value;
    // A line prefab may lack this text; the other fields must be there.
    if (line->newParameterNameTxt) line->newParameterNameTxt->text = newName;
    line->newParameterValueTxt->text = newValue;
    // An unchanged value comes with an empty newValue, and so stands without an arrow.
    line->arrowGO->SetActive(!newValue.empty());
    line->newBG->SetActive(isNew);
    line->newSignGO->SetActive(isNew);
}

void ItemResultList::AddOkBtnRow() { okBtn->object->SetActive(true); }

void ItemResultList::OnOk() {
    // Switched off before the event, so that a second press can't raise it again.
    okBtn->interactable = false;
    onOk.Raise();
}

}  // namespace GVLEngine::LocationStage::Heroes
