#pragma once
#include "game/Common.h"

namespace GVLEngine::Shop {

// The card of the vault that missions fill with cash. Emptying it costs diesel, and makes it larger.
class WastelandBankVault : public Component {
public:
    Ref<Text> currentLvlTxt, currentTresholdTxt, collectedCashTxt, priceTxt, priceTxtInactive;
    Ref<SceneObject> barGO, flashGO, cashGO, purchaseBtnGO, purchaseBtnInactiveGO, fullLabelGO;

    void OnEnable() override { Refresh(); }

    void Purchase();
    DESCRIBED

private:
    void Refresh();
};

}  // namespace GVLEngine::Shop
