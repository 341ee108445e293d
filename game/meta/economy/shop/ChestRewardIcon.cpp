/*
 * Turns one drawn reward into a picture, a change of the player's holdings and a flight.
 * chestRewardType, which the chest screen leaves as the prefab has it, picks the branch in each
 * method and so the fields that must be set first: upgradeItem for an item, powerUpData and
 * volumen for a power-up, volumen alone for cash or diesel. Grant changes the records and Collect
 * only animates, so the reward does not depend on its flight being seen.
 */
#include "game/meta/economy/shop/ChestRewardIcon.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/meta/wallet/ResourceIconMover.h"
#include "game/meta/wallet/Wallet.h"

namespace GVLEngine::Shop {

ENUM(ChestRewardType, UPGRADE_ITEM, CASH, DIESEL, POWER_UP)

FIELDS(ChestRewardIcon, chestRewardType, iconPlaceholderRef, tierTxt, levelTxt, volumenTxt)

using Data::CurrencyType;

void ChestRewardIcon::Draw() {
    if (chestRewardType == ChestRewardType::UPGRADE_ITEM) {
        iconPlaceholderRef->picture = upgradeItem->GetUpgradeItemMetaData()->icon;
        tierTxt->text = "Tier " + std::to_string(upgradeItem->tier);
        // Shown one higher than stored: a stored 0 reads as Lvl 1.
        levelTxt->text = "Lvl " + std::to_string(upgradeItem->changeables.lvlCurrent + 1);
        return;
    }
    // Cash and diesel keep the picture that is already on the icon.
    if (chestRewardType == ChestRewardType::POWER_UP) iconPlaceholderRef->picture = powerUpData->pic;
    volumenTxt->text = std::to_string(volumen);
}

void ChestRewardIcon::Grant() {
    const Ref<DataManager> records = DataManager::SharedInstance;
    switch (chestRewardType) {
        case ChestRewardType::UPGRADE_ITEM: return records->UpgradeItemsData()->AddToInventory(upgradeItem);
        case ChestRewardType::POWER_UP:
            return records->PowerUpInventoryData()->PowerUpIncreaseVolumen(powerUpData, volumen);
        case ChestRewardType::CASH: return Wallet::Earn(CurrencyType::CASH, volumen);
        case ChestRewardType::DIESEL: return Wallet::Earn(CurrencyType::DIESEL, volumen);
    }
}

void ChestRewardIcon::Collect() {
    const auto mover = Utils::ResourceIconMover::SharedInstance;
    switch (chestRewardType) {
        case ChestRewardType::UPGRADE_ITEM:
            return mover->DoCollectUpgradeItem(iconPlaceholderRef->object, 1, object);
        case ChestRewardType::POWER_UP: return mover->DoCollectPowerUp(powerUpData, volumen, object);
        case ChestRewardType::CASH: return mover->DoCollectCash(volumen, object);
        case ChestRewardType::DIESEL: return mover->DoCollectDiesel(volumen, object);
    }
}

}  // namespace GVLEngine::Shop
