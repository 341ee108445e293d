/*
 * Opens the window that confirms a purchase of currency, as a copy of the prefab placed in the
 * mission window container. It changes no balance itself.
 */
#include "game/meta/economy/shop/ShopPurchaseManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/meta/economy/shop/CurrencyPurchaseSuccessWindowBehaviour.h"
#include "game/meta/missions/WindowManager.h"

namespace GVLEngine::Shop {

FIELDS(ShopPurchaseManager, currencyPurchaseSuccessWindowPrefab)

Ref<ShopPurchaseManager> ShopPurchaseManager::SharedInstance;

void ShopPurchaseManager::OnWake() { BecomeShared(SharedInstance, this); }

void ShopPurchaseManager::OpenCurrencyPurchaseSuccessWindow(Data::CurrencyType purchasedCurrencyType, int value) {
    // The container belongs to WindowManager, so its shared instance must exist before this is
    // called.
    instantiatedWindow = MakeCopy(currencyPurchaseSuccessWindowPrefab,
                                  LocationStage::WindowManager::SharedInstance->windowContainerTransform);
    instantiatedWindow->Get<CurrencyPurchaseSuccessWindowBehaviour>()->Init(purchasedCurrencyType, value);
}

}  // namespace GVLEngine::Shop
