/*
 * Shows the row of the paid currency, writes the amount and starts its flight into the wallet. The
 * payment itself is the caller's task, as Init only displays it.
 */
#include "game/meta/economy/shop/CurrencyPurchaseSuccessWindowBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::Shop {

using Data::CurrencyType;

DERIVED_FIELDS(CurrencyPurchaseSuccessWindowBehaviour, LocationStage::ClosingWindow, cashValueRowRef, dieselValueRowRef,
               powerupValueRowRef, cashValueText, dieselValueText)

void CurrencyPurchaseSuccessWindowBehaviour::Init(CurrencyType purchasedCurrencyType, int value) {
    PlayUISound("OpenWindow1");
    // A power-up has a row, but neither an amount text nor a flight.
    if (purchasedCurrencyType == CurrencyType::POWERUP) return ShowOnly(powerupValueRowRef);
    const bool isCash = purchasedCurrencyType == CurrencyType::CASH;
    // Other currencies have no row here, so the rows stay as they were.
    if (!isCash && purchasedCurrencyType != CurrencyType::DIESEL) return;
    const Ref<SceneObject> row = isCash ? cashValueRowRef : dieselValueRowRef;
    // The row is made visible before the flight, which is handed that same row.
    ShowOnly(row);
    (isCash ? cashValueText : dieselValueText)->text = std::to_string(value);
    Wallet::Fly(purchasedCurrencyType, value, row);
}

void CurrencyPurchaseSuccessWindowBehaviour::Close() {
    ClosingWindow::Close();
    LocationStage::Events::LocationUIManager::SharedInstance->ShowTapCover();
}

void CurrencyPurchaseSuccessWindowBehaviour::ShowOnly(Ref<SceneObject> shown) {
    for (const Ref<SceneObject>& row : {cashValueRowRef, dieselValueRowRef, powerupValueRowRef})
        SetActive(row, row == shown);
}

}  // namespace GVLEngine::Shop
