#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct PowerUpData;
}

namespace GVLEngine::Shop {

struct PowerPack {
    Ref<Data::PowerUpData> data;
    int volumen = 0;
    DESCRIBED
};

// A package of power-ups with a price. It can't be bought, so the shop's list has none.
class WarehouseShopPackage : public Component {
public:
    Ref<Text> costText;
    int premiumGasCost = 0;  // diesel
    std::vector<PowerPack> content;

    void OnFirstFrame() override;

    void PurchaseWithDiesel() {}
    DESCRIBED
};

}  // namespace GVLEngine::Shop
