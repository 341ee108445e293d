#pragma once
#include "engine/data/Event.h"
#include "game/meta/map/ClosingWindow.h"

namespace GVLEngine::Data {
struct UpgradeItem;
}

namespace GVLEngine::LocationStage::Heroes {

// A line of the list. A value that has changed stands before an arrow, and a replaced modifier has a second name.
class ItemResultLine : public Component {
public:
    Ref<Text> parameterNameTxt, prevParameterValueTxt, newParameterNameTxt, newParameterValueTxt;
    Ref<SceneObject> arrowGO, newBG, newSignGO;
    DESCRIBED
};

// The window that tells what a level-up or a reroll has made of an item. Whoever makes it adds the lines and the
// button, and closes it when that is pressed.
class ItemResultList : public ClosingWindow {
public:
    Ref<Image> selectedItemPic;
    Ref<SceneObject> parameterListTr, parameterLinePrefab;
    Ref<Button> okBtn;  // hidden until the list is complete

    Shared<Data::UpgradeItem> upgradedItem;
    engine::Event onOk;

    void InitItemPic();
    void AddParameterLine(const std::string& name, const std::string& value, const std::string& newName = "",
                          const std::string& newValue = "", bool isNew = false);
    void AddOkBtnRow();
    void OnOk();
    void OnClose() { StartClosing(); }
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Heroes
