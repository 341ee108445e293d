#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct BusShieldData;
}

namespace GVLEngine::LocationStage::Garage {

class BusShieldSlot;

// One kind of free shield, and how many there are.
class ShieldSubMenuItem : public Component {
public:
    Ref<Text> durabilityValueText, quantityText;
    Ref<SceneObject> iconTr;

    Ref<BusShieldSlot> slot;  // that the menu was opened for
    Ref<Data::BusShieldData> data;
    int quantity = 0;

    void SetData(Ref<BusShieldSlot> target, Ref<Data::BusShieldData> shield);
    void IncreaseQuantity();
    void AttachShield();
    DESCRIBED
};

// The free shields that fit a slot.
class ShieldSubmenu : public Component {
public:
    Ref<SceneObject> listTr, busShieldItemRef;
    Ref<SceneObject> emptyNoteGO;

    RefList<ShieldSubMenuItem> menuItemList;

    void ClearMenu();
    void TryAddMenuItem(Ref<BusShieldSlot> slot, Ref<Data::BusShieldData> shield);
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Garage
