#include "game/meta/economy/shop/ShopManager.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Shop {

FIELDS(ShopManager)

}  // namespace GVLEngine::Shop
