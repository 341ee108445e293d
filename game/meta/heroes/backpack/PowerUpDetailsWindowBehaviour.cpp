/*
 * Shows one power-up from the inventory and sells further pieces of it for cash. Init fills in the
 * fixed texts and pictures once, while the count is read from the item each frame, so Buy does not
 * touch the text itself. The item is held from Init on, and Buy needs it.
 */
#include "game/meta/heroes/backpack/PowerUpDetailsWindowBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/CameraShake.h"

namespace GVLEngine::LocationStage::Equips {

DERIVED_FIELDS(PowerUpDetailsWindowBehaviour, ClosingWindow, thumbPic, presentationPic, powerUpNameText,
               descriptionText, powerUpVolumenText, costText, volumenTransform, paffPrefab)
OPERATIONS(PowerUpDetailsWindowBehaviour, Buy)

void PowerUpDetailsWindowBehaviour::OnFrame() {
    // There is no item until Init has run, and frames may come before that.
    if (inventoryItem) powerUpVolumenText->text = "x" + std::to_string(inventoryItem->saveables.volumen);
}

void PowerUpDetailsWindowBehaviour::Init(Shared<Data::PowerUpInventoryItem> item) {
    PlayUISound("OpenWindow1");
    inventoryItem = item;
    const Data::PowerUpData& powerUp = *item->powerUpData;
    thumbPic->picture = powerUp.detailWindowThumb;
    presentationPic->picture = powerUp.detailWindowPresentation;
    powerUpNameText->text = powerUp.name;
    descriptionText->text = powerUp.description;
    costText->text = std::to_string(powerUp.cost);
    // Draws the count at once, so that the window does not open with the template's text.
    OnFrame();
}

void PowerUpDetailsWindowBehaviour::Buy() {
    PlayUISound("Click1");
    // Without enough cash, nothing is added or saved; only the click is heard. The save comes
    // after both payment and piece, so it holds the two together.
    if (!Wallet::Spend(Data::CurrencyType::CASH, inventoryItem->powerUpData->cost)) return;
    DataManager::SharedInstance->PowerUpInventoryData()->PowerUpIncreaseVolumen(inventoryItem->powerUpData, 1);
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
    MakeCopy(paffPrefab, volumenTransform);
}

void PowerUpDetailsWindowBehaviour::Close() {
    // The sounds belong to the start of the closing, so a call that does not start it stays
    // silent.
    if (!StartClosing()) return;
    PlayUISound("Click1");
    PlayUISound("CloseWindow1");
}

void PowerUpDetailsWindowBehaviour::Shake() { CameraShake::ShakeCanvas(0.1f, 7); }

}  // namespace GVLEngine::LocationStage::Equips
