#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct HeroData;
}

namespace GVLEngine::LocationStage::Heroes {

class HeroInventorySlotBehaviour;
class UpgradeItemSynergySlotBehaviour;

// A hero's figure on the heroes screen. While the hero is selected, its equipment stands around it.
class HeroManagerBody : public Component {
public:
    Ref<Data::HeroData> heroData;
    Ref<SceneObject> unselectedGO, selectedGO;
    Ref<HeroInventorySlotBehaviour> hygienicSlotBehaviour, foodSlotBehaviour, meleeSlotBehaviour, rangedSlotBehaviour,
        shieldSlotBehaviour, relicSlotBehaviour;
    Ref<UpgradeItemSynergySlotBehaviour> synergySlotBehaviour;

    bool forcedDrawAsUnselected = false;

    void OnEnable() override { forcedDrawAsUnselected = false; }
    void OnFirstFrame() override { OnFrame(); }
    void OnFrame() override;

    void ForceDrawAsUnselected() { forcedDrawAsUnselected = true; }
    void ReDrawSlots();  // and the badge
    void ShowUpgradeItemSynergyInfo();
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Heroes
