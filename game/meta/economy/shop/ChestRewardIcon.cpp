#include "game/meta/economy/shop/ChestRewardIcon.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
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
        levelTxt->text = "Lvl " + std::to_string(upgradeItem->changeables.lvlCurrent + 1);
        return;
    }
    if (chestRewardType == ChestRewardType::POWER_UP) iconPlaceholderRef->picture = powerUpData->pic;
    volumenTxt->text = std::to_string(volumen);
}

void ChestRewardIcon::Grant() {
    const auto mover = Utils::ResourceIconMover::SharedInstance;
    if (chestRewardType == ChestRewardType::UPGRADE_ITEM) {
        DataManager::SharedInstance->UpgradeItemsData()->AddToInventory(upgradeItem);
        mover->DoCollectUpgradeItem(iconPlaceholderRef->object, 1, object);
    } else if (chestRewardType == ChestRewardType::POWER_UP) {
        DataManager::SharedInstance->PowerUpInventoryData()->PowerUpIncreaseVolumen(powerUpData, volumen);
        mover->DoCollectPowerUp(powerUpData, volumen, object);
    } else {
        const bool isCash = chestRewardType == ChestRewardType::CASH;
        Wallet::PayOut(isCash ? CurrencyType::CASH : CurrencyType::DIESEL, volumen, object);
        TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
    }
}

}  // namespace GVLEngine::Shop
