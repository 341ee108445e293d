#include "game/meta/economy/shop/ChestOpeningUI.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Shop {

FIELDS(ChestOpeningUI)

}  // namespace GVLEngine::Shop
