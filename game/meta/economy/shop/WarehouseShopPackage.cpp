/*
 * Lists the fields and the operation of the power-up package, and writes its diesel price on the
 * card at the first frame.
 */
#include "game/meta/economy/shop/WarehouseShopPackage.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/gear/PowerUpData.h"

namespace GVLEngine::Shop {

FIELDS(PowerPack, data, volumen)
FIELDS(WarehouseShopPackage, costText, premiumGasCost, content)
OPERATIONS(WarehouseShopPackage, PurchaseWithDiesel)

void WarehouseShopPackage::OnFirstFrame() { costText->text = std::to_string(premiumGasCost); }

}  // namespace GVLEngine::Shop
