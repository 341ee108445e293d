#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::Garage {

class BusShieldSlot;
class ShieldSubmenu;

// The bus's slots for shields: both wheels, and as many windows as its level has opened.
class ShieldLayerBehaviour : public Component {
public:
    Ref<SceneObject> blackBGLayerGO;
    Ref<ShieldSubmenu> shieldTopSubMenu, shieldBottomSubMenu;  // for windows, and for wheels
    std::vector<Ref<BusShieldSlot>> windowShieldSlots;
    Ref<BusShieldSlot> frontWheelShieldSlot, rearWheelShieldSlot;

    void OnEnable() override { RefreshSlots(); }

    void RefreshSlots();
    void ShowNewBusLevel();
    void ShowSubMenu(Ref<BusShieldSlot> slot);
    void HideSubMenu();
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Garage
