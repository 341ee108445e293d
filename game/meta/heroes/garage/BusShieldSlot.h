#pragma once
#include "game/Common.h"
#include "game/data/gear/BusShieldData.h"

namespace GVLEngine::Data {
struct BusSlotItem;
}

namespace GVLEngine::LocationStage::Garage {

// The owned shield that is mounted there; empty when none is. A wheel has one slot, whatever its number.
Shared<Data::BusSlotItem> MountedShield(Data::BusShieldType type, int slotID);
std::string DurabilityText(const Data::BusShieldData& shield);  // "+60"

// One place for a shield.
class BusShieldSlot : public Component {
public:
    Data::BusShieldType busShieldType{};
    int slotID = 0;
    Ref<SceneObject> iconTr, lockedIconGO, emptyIconGO, parameterGO, clearBtnGO, slotWhite;
    Ref<Text> durabilityText;

    Ref<Data::BusShieldData> data;  // what is shown

    void SetLocked();
    void ShowMounted();
    void Flash();

    void Select();
    void Mount(Ref<Data::BusShieldData> shield);  // one from the store; what was here goes back
    void ClearSlot();
    DESCRIBED

private:
    void Show(Ref<Data::BusShieldData> shield, bool isLocked);
    void Unmount();
};

}  // namespace GVLEngine::LocationStage::Garage
