#pragma once
#include "game/meta/map/ClosingWindow.h"

namespace GVLEngine::Data {
enum class CurrencyType;
}

namespace GVLEngine::Shop {

// Shows an amount that the player has just been paid, and lets it fly into the wallet.
class CurrencyPurchaseSuccessWindowBehaviour : public LocationStage::ClosingWindow {
public:
    Ref<SceneObject> cashValueRowRef, dieselValueRowRef, powerupValueRowRef;
    Ref<Text> cashValueText, dieselValueText;

    void Init(Data::CurrencyType purchasedCurrencyType, int value);
    void Close() override;
    DESCRIBED

private:
    void ShowOnly(Ref<SceneObject> shown);
};

}  // namespace GVLEngine::Shop
