#pragma once
#include "game/meta/tutorials/CoachedLayer.h"

namespace GVLEngine::Data {
struct UpgradeItem;
}

namespace GVLEngine::LocationStage::Heroes {

enum class UpgradeItemSearchFilterType { All, Hygienic, Food, LightWeapon, HeavyWeapon, Shield, Relic };

// The inventory of upgrade items; so far only what the map asks of it.
class UpgradeItemsLayerBehaviour : public CoachedLayer {
public:
    UpgradeItemSearchFilterType currentTypeFilter{};
    Shared<Data::UpgradeItem> currentItem;

    void Init() {}
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Heroes
