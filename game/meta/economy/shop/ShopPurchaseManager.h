/*
 * Declares the shared component that shows the success window after currency was bought, and keeps
 * a reference to the copy it opened last.
 */
#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
enum class CurrencyType;
}

namespace GVLEngine::Shop {

class ShopPurchaseManager : public Component {
public:
    static Ref<ShopPurchaseManager> SharedInstance;

    Ref<SceneObject> currencyPurchaseSuccessWindowPrefab;
    Ref<SceneObject> instantiatedWindow;

    void OnWake() override;

    void OpenCurrencyPurchaseSuccessWindow(Data::CurrencyType purchasedCurrencyType, int value);  // already paid
    DESCRIBED
};

}  // namespace GVLEngine::Shop
