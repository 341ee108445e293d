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
    static inline Ref<UpgradeItemsLayerBehaviour> SharedInstance;

    UpgradeItemSearchFilterType currentTypeFilter{};
    Shared<Data::UpgradeItem> currentItem;

    void OnWake() override { SharedInstance = this; }

    void Init() {}
    void SelectItem(Shared<Data::UpgradeItem> item) {}
    void DoEquip(const std::string& heroName) {}
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Heroes
