#pragma once
#include "game/Common.h"

namespace GVLEngine::Shop {

enum class ShopCategories {
    BOXES = 2, CASH = 3, DIESEL = 4, NONE = 12, KEYS = 13, DAILY_OFFERS = 14, EVENT_TICKETS = 15, DEALER = 16,
};

// The shop screen; so far only what the map asks of it.
class ShopManager : public Component {
public:
    bool isCheckIfFirstlyOpenNeeded = false, isForcedToJumpCategory = false;
    ShopCategories currentShopCategory = ShopCategories::NONE;

    void Signal() {}
    DESCRIBED
};

}  // namespace GVLEngine::Shop
